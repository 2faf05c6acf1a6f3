#pragma once

#include <optional>

#include "src/earlier/outside/GameObjects.h"
#include "src/earlier/screens/summon/SummonShow.h"

namespace earlier {

class s_drawTen;
class s_newPetShow;

// One rare pet in the spotlight. At a tap it flies to its place on the screen that opened this one,
// and that screen goes on; it does so too when this one is removed early.
class s_drawSpecial : public SummonShow {
public:
    static constexpr std::string_view className = "s_drawSpecial";

    void setDropData(const Drop& drop, int showType = Basic);
    void setPetData(const PetPtr& pet);
    void setNormalScene(s_newPetShow* screen);
    void setTenScene(s_drawTen* screen);
    // The slot of a ten-summon, into which the pet shrinks at the end.
    void setRunToPos(Vec2 slot) { runTo_ = slot; }

    void fadeInWithin(float seconds);
    void showEndAction();
    void showEnd();

private:
    void init() override;
    void onEnter() override;
    void onExit() override;
    void onTap();

    Node* stage_ = nullptr;
    Node* portrait_ = nullptr;
    Label* quality_ = nullptr;
    TouchArea* touches_ = nullptr;
    TouchCaptureLock entrance_;
    Handler<> resumeNormal_;
    Handler<> resumeTen_;
    std::optional<Vec2> runTo_;
};

}  // namespace earlier
