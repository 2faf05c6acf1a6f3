/*
 * Lays out one sheet with the icons of items, heroes, equipment, skills and seals in their various
 * states, and takes a picture of it in Chinese and in English. The fixture fills the data models
 * first, and the test then pushes the view, whose icons look up owned heroes and equipment by the
 * ids 11, 12, 21 and 22. The pictures are the outcome, as no value is compared here.
 */
#include <gtest/gtest.h>

#include "src/app/views/icon/BloodIcon.h"
#include "src/app/views/icon/CardIcon.h"
#include "src/app/views/icon/EquipIcon.h"
#include "src/app/views/icon/HeroIcon.h"
#include "src/app/views/icon/ItemIcon.h"
#include "src/app/views/icon/PropTitleCtrl.h"
#include "src/app/views/icon/SkillIcon.h"
#include "src/data/BloodModeData.h"
#include "src/data/CardModeData.h"
#include "src/data/EquipModeData.h"
#include "src/data/ItemModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Display.h"
#include "src/display/FlyImg.h"
#include "src/enum/ClintEnum.h"
#include "tests/game/GameHarness.h"

namespace {

class IconGallery : public View {
public:
    IconGallery() {
        addAt<FlyImg>(-1, "res/common/uiMain/main_bg.png");
        float x = 110;
        for (int item : {ClintEnum::gold, ClintEnum::diamond, ClintEnum::energy}) {
            add<PropTitleCtrl>(item, true)->setPosition(x, 1100);
            x += 180;
        }

        // Besides plain items, this row has one without a count, one with a six-digit count and
        // the id 0, which stands for no item.
        row(1010,
            {new ItemIcon(1010001, 50), new ItemIcon(5116008, 12), new ItemIcon(3600103), new ItemIcon(0),
             named(new ItemIcon(1010002, 123456), 6), named(new ItemIcon(4020001, 3), 4)});
        row(850, {new CardIcon(118001), new CardIcon(118002, 7), named(new CardIcon(116008, 3), 5),
                  new CardIcon(0), own(11), own(12)});
        auto* byAptitude = new CardIcon();
        // No level is given, and the true makes the frame follow the hero's aptitude instead.
        byAptitude->updataCard(117001, {}, true);
        auto* gray = new CardIcon(118003);
        gray->setGray();
        auto* hero = new CardIcon();
        hero->showHero(118004, 13, 0, 1007);
        auto* free = new CardIcon();
        free->setCardRoleId(-1);
        row(700, {byAptitude, gray, hero, free, new HeroIcon(), new HeroIcon(11800201, 10002)});
        row(560, {new EquipIcon(60012), named(new EquipIcon(60011), 1), new EquipIcon(0), ownEquip(21),
                  ownEquip(22), exclusive()});
        row(410, {new SkillIcon(1800101), new SkillIcon(18001002, 12), new SkillIcon(1800103, 49),
                  named(new BloodIcon(100203), 3), new BloodIcon(100001), discounted()});
    }

private:
    // Returns the icon so that it can be named within the list handed to row.
    static Icon* named(Icon* icon, int colour) {
        icon->setIconName(colour);
        return icon;
    }
    // The id comes first, since the calls after it add details of the hero it selects.
    static Icon* own(int uid) {
        auto* icon = new CardIcon();
        icon->setCardRoleId(uid);
        icon->showOther();
        icon->showBianshengStar();
        icon->setBattleAndAssist();
        return icon;
    }
    static Icon* ownEquip(int uid) {
        auto* icon = new EquipIcon();
        icon->setEquipRoleId(uid);
        icon->showOther();
        icon->setOnEquip();
        return icon;
    }
    static Icon* exclusive() {
        auto* icon = new EquipIcon(67001);
        icon->setCardImg();
        return icon;
    }
    static Icon* discounted() {
        auto* icon = new ItemIcon(1010001, 10);
        icon->setDiscount("text_off99");
        return icon;
    }
    // Takes ownership of the bare pointers by wrapping each one as it is added. Six icons, the
    // number in every row here, stand at x = 70, 170 and so on up to 570.
    void row(float y, std::initializer_list<Icon*> icons) {
        float x = 70;
        for (Icon* icon : icons) {
            addChild(std::unique_ptr<Icon>(icon))->setPosition(x, y);
            x += 100;
        }
    }
};

struct IconPictures : testing::TestWithParam<const char*>, GameHarness {
    IconPictures() : GameHarness(GetParam()) {
        registerView<IconGallery>();
        cardModeData.reflishCard(Value::parse(
            R"([{"uniqid": 11, "card_Id": 118005, "cardLv": 40, "cardTupo": 9},
                {"uniqid": 12, "card_Id": 115002, "cardLv": 9, "cardTupo": 21}])"));
        cardModeData.biansheng[11] = 1006;
        // Hero 11 is in the line-up and 12 is not, so the two owned heroes differ in what
        // setBattleAndAssist has to show.
        cardModeData.cardBattleAry = {11, 0, 0, 0, 0, 0};
        equipModeData.reflishAllEquip(Value::parse(
            R"([{"uniqid": 21, "equip_Id": 60012, "equipLv": 40, "equipJinjie": 5, "wakeLv": 7},
                {"uniqid": 22, "equip_Id": 60011, "equipLv": 9, "equipJinjie": 12, "wakeLv": 0}])"));
        // IconTest has a counter write 99999 in full and shorten amounts from 100000, so gold and
        // diamonds show one form each.
        roleInfoModeData.gold = 1234567;
        roleInfoModeData.diamond = 99999;
        roleInfoModeData.energy = 120;
        roleInfoModeData.spirit = 11600101;
        roleInfoModeData.medal = 10003;
    }
};

}  // namespace

TEST_P(IconPictures, showEveryKind) {
    display.pushView<IconGallery>();
    wait(0.1);
    // The language is part of the name, or the second picture would have the same name as the
    // first.
    screenshot(std::string("icons-") + GetParam());
}

INSTANTIATE_TEST_SUITE_P(Languages, IconPictures, testing::Values("cn", "en"));
