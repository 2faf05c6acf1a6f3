/*
 * Gives the older screens plain widgets in place of the real ones. Each fake either draws the
 * little that a test looks for or logs its call through noteCall. provideComponents registers the
 * set for the component makers, or leaves those makers empty so that a screen can be tried without
 * its widgets.
 */
#include "tests/src/earlier/fakes/FakeComponents.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/widgets/ResultComponents.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

struct FakeDropLayer : DropLayer {
    // The order is read when the data arrives, so the log shows whether the screen had placed the
    // layer by then.
    void setData(const BattleResultData&) override { noteCall("DropLayer", order()); }
};

struct FakeLevelUpLayer : LevelUpLayer {
    void setData(const BattleResultData&) override { noteCall("LevelUpLayer", order()); }
};

struct FakeArenaIcon : ArenaIcon {
    void setData(const Value& player, Mode) override {
        addImage(this, player["_face"].text(), centreOf(*this));
    }
};

struct FakeBorder : c_SettingBorder {
    void setCloseListener(Handler<> onClose) override {
        // Keeps the button 20 in from the far end of both axes: a border of 600 by 400 puts it at
        // (580, 380).
        const Vec2 corner{size().width - 20, size().height - 20};
        place(this, std::make_unique<PushButton>("ui/public/public_010_up.png"), corner)
            ->onButtonClicked(onClose);
    }
};

struct FakeClickContinue : c_ClickContinue {
    void fadeEver() override { lazy::fadeEver(getUI("bg")); }
};

struct FakeNameTitle : c_nameTitle {
    void setTitle(const std::string& name, int quality, const Value&, bool, int) override {
        getUI<Label>("name")->setText(name);
        UIHelper::colorByQuality(*getUI("name"), quality);
    }
};

struct FakePetTypes : c_petTypes {
    void setType(int) override {}
};

struct FakeSummonedPet : c_callTipPet {
    void setData(const Value& base, bool) override {
        UIHelper::showPetCardByCode(*getUI<Sprite>("pet"), base["code1"].text());
        getUI<Label>("petName")->setText(base["name"].text());
    }
};

struct FakeDetails : l_DetailedInfo {
    void initWithData(PetPtr pet, int mode) override {
        // A null pet is still logged, with an empty Value where its ID would be.
        noteCall("initWithData", pet ? pet->getID() : Value(), mode);
    }
};

// With false the maker ends up null, whatever an earlier test had registered for it.
template <class Interface, class Fake>
void provideIf(bool there) {
    provide<Interface, Fake>();
    if (!there) componentMaker<Interface> = nullptr;
}

}  // namespace

// Both buttons lie at the same place, and the joining one starts hidden and disabled, so a screen
// has to choose which of them shows. Their listener only logs, which tells a test whether it still
// runs after the screen has set its own.
FakeBattlePetTip::FakeBattlePetTip() {
    auto addButton = [this](const char* caption) {
        PushButton* button = place(
            this, std::make_unique<PushButton>("ui/public/public_181.png", "", Size{160, 60}), screenCentre);
        button->setButtonLabelString(caption);
        button->onButtonClicked([] { noteCall("the tip's own listener"); });
        return button;
    };
    btnJoin = addButton("上阵");
    btnLeave = addButton("下阵");
    btnJoin->setVisible(false);
    btnJoin->setButtonEnabled(false);
}

void provideComponents(bool there) {
    provideIf<DropLayer, FakeDropLayer>(there);
    provideIf<LevelUpLayer, FakeLevelUpLayer>(there);
    provideIf<ArenaIcon, FakeArenaIcon>(there);
    provideIf<c_SettingBorder, FakeBorder>(there);
    provideIf<SelectBattlePetView, FakeBattlePetList>(there);
    provideIf<c_ClickContinue, FakeClickContinue>(there);
    provideIf<c_nameTitle, FakeNameTitle>(there);
    provideIf<c_petTypes, FakePetTypes>(there);
    provideIf<c_callTipPet, FakeSummonedPet>(there);
    provideIf<l_DetailedInfo, FakeDetails>(there);
}

}  // namespace earlier
