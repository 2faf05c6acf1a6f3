#pragma once

#include <optional>

#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/platform/Nodes.h"
#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/widgets/ProgressBar.h"

namespace earlier {

// A fighter's card in the older battle: its icon, perhaps a bar of its life, and its energy as up to
// five pips. Full energy lights a glow and, when the battle wants them, the tutorial's marks.
class HeadCard : public Node {
public:
    template <class Number>
    using Share = std::optional<std::pair<Number, Number>>;

    // The pet may be null. New pips of energy pop in one by one, or are there at once.
    HeadCard(const Pet* pet, int index, bool withHpBar, bool popsIn = true);

    // A plain bar is of another colour, and has no slower one behind it.
    ProgressBar* initBar(float value, Vec2 position = {}, bool plain = false,
                         Handler<std::string_view> onEnd = {});
    void updEnergyBar(int energy, int full, bool popsIn = true);
    // At 0 the icon turns dark.
    void setBar(std::int64_t current, std::int64_t maximum, bool direct = false);
    // Takes the value itself, held within the maximum, for the percentage.
    void setBarDirect(float value, float maximum);
    // What was last given to updEnergyBar and to setBar.
    Share<int> getEnValue() const { return enValue_; }
    Share<std::int64_t> getHpValue() const { return hpValue_; }
    Size getSize() const { return size(); }
    bool isGray() const { return isGray_; }

    // Called with the card's index. What lies behind the card gets the touch too.
    void setHandler(Handler<int> onTap) { func_ = std::move(onTap); }
    HeadCard& setTouch(bool on);
    void setIcon(std::string_view picture);
    void setIconBg(std::string_view picture);

    // A card shows the marks only once.
    void showGuide();
    void removeGuide();

private:
    enum class Marks { NotYet, Wanted, Made };

    void onEnter() override;
    void onExit() override { removeGuide(); }
    Node* newBar(int energy, int full, Vec2 position, bool popsIn);
    void addPip(Node* bar, int number, bool popsIn);
    void showGlow(bool on);

    int index_;
    Sprite* iconBg_;
    Sprite* icon_;
    Node* moreEnergy_;
    Label* moreLabel_;
    ProgressBar* hpBar_ = nullptr;
    Node* energyBar_ = nullptr;
    Node* glow_ = nullptr;
    TouchArea* touch_;
    int shownEnergy_ = 0;
    Share<int> enValue_;
    Share<std::int64_t> hpValue_;
    bool isGray_ = false;
    Handler<int> func_;
    Marks marks_ = Marks::NotYet;
    NodeRef<Node> guideRing_;
    NodeRef<Node> guideHand_;
};

}  // namespace earlier
