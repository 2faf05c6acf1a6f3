#pragma once

#include <optional>
#include <string>
#include <vector>

#include "src/earlier/screens/summon/SummonShow.h"
#include "src/earlier/widgets/PetComponents.h"

namespace earlier {

class PushButton;

// The result of a single summon: an effect, the pet, and what it costs to summon once more. A rare
// pet goes through s_drawSpecial first. A plain show has no costs, and a tap anywhere closes it.
class s_newPetShow : public SummonShow {
public:
    static constexpr std::string_view className = "s_newPetShow";

    // How the opener hears of the two buttons.
    struct Delegate {
        Handler<> onceAgain;
        Handler<> onButtonClose;
    };

    void setData(const Drop& drop, int showType = Basic);
    void setDelegate(Delegate delegate) { delegate_ = std::move(delegate); }
    // The show type comes with setData alone.
    void setType(int) {}
    // Settles the screen at the end of the show.
    void showBase();

    // The pieces between the separators, the empty ones too.
    static std::vector<std::string> stringToTable(std::optional<std::string_view> text,
                                                  std::string_view separator);

private:
    void init() override;
    void onEnter() override;
    void onExit() override;

    void onEffectEnd();
    bool openSpecialShow();
    void showChance();
    void showCost();

    void onButtonAgain();
    void onButtonClose();
    void onDetailInfoClicked();

    Node* petPanel_ = nullptr;
    Node* costPanel_ = nullptr;
    Node* callCountPanel_ = nullptr;
    Node* prompt_ = nullptr;
    PushButton* close_ = nullptr;
    TouchCaptureLock summoning_;
    NodeRef<l_DetailedInfo> details_;

    Drop drop_;
    int showType_ = Basic;
    Delegate delegate_;
    bool closable_ = false;
};

}  // namespace earlier
