/*
 * Lays out the game's widgets on three pages so that their looks and states can be seen side by
 * side, and prepares the data they draw on. The harness at the end registers the pages and fills
 * the card, equipment and role data. The first page shows buttons, tabs, bars and a scrolling
 * list, and its buttons open the other two pages as well as tips and dialogs. The icon page refers
 * to cards and equipment by uniqid, so those numbers have to match the ones the harness puts in.
 */
#include "Gallery.h"

#include "engine/scene/ScrollView.h"
#include "src/app/InitViews.h"
#include "src/app/widgets/BloodIcon.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/HeroIcon.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/PropTitleCtrl.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/common/JsonManager.h"
#include "src/common/TimeLiteA3.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/Display.h"
#include "src/display/FlyImg.h"
#include "src/display/PopUpParts.h"
#include "src/display/ScrollCellTable.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"
#include "src/display/TabCtrl.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/display/UIProgressBar.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/Text.h"
#include "src/enum/text/RoleText.h"

// Needed only as the template argument of pushView below, for which this declaration is enough.
class HelpView;

namespace {

// Returns the first count entries of a fixed list of seven, so count must lie between 0 and 7.
// With 3 the result is the gold-like mix of one item, one card and one equip; 7 gives the whole
// list.
AwardList awards(int count) {
    const AwardList all{{ClintEnum::item, 1010002, 120000}, {ClintEnum::card, 118002, 1},
                        {ClintEnum::equip, 60012, 1},       {ClintEnum::zhouyin, 100203, 1},
                        {ClintEnum::item, 4020001, 3},      {ClintEnum::item, 3600103, 1},
                        {ClintEnum::card, 116008, 1}};
    return AwardList(all.begin(), all.begin() + count);
}

// Nothing else takes the loading sign away again, so the delayed call has to go with the first.
void showBusy() {
    display.showMiniLoading(true);
    TimeLiteA3::delayCall(1, [] { display.showMiniLoading(false); });
}

void shadeForASecond() {
    display.unClickShade(true);
    TimeLiteA3::delayCall(1, [] { display.unClickShade(false); });
}

}  // namespace

WidgetPage::WidgetPage() {
    addAt<FlyImg>(-1, "res/common/uiMain/main_bg.png");
    addTitle(this, JsonManager::getText(40349), {320, 1085});
    addHelpButton(this, 100, {50, 1085});
    addCloseButton(this, {590, 1085});

    // Each entry is a button's name and what it does. The position in this list also picks the
    // caption, so a new entry needs a new number at the same place in captions, or the loop reads
    // past its end.
    const std::pair<const char*, Handler<>> actions[] = {
        {"tip", [] { display.showTip(JsonManager::getText(40232, {12})); }},
        {"question",
         [] { display.confirmView(JsonManager::getText(40597), {}, JsonManager::getText(Text::notices)); }},
        {"award", [] { display.showAward(awards(3)); }},
        {"awards", [] { display.showAward(awards(7)); }},
        {"busy", showBusy},
        {"shade", shadeForASecond},
        {"icons", [] { display.pushView<IconPage>(); }},
        {"figures", [] { display.pushView<FigurePage>(); }},
        {"help", [] { display.pushView<HelpView>(101); }},
    };
    const char* pictures[] = {"btn_smallRed.png", "btn_smallBlue.png", "btn_smallYello.png"};
    const int captions[] = {Text::rename, 40264, 40202, 40203, 40204, 40205, 40206, 40207, 40349};
    int count = 0;
    for (const auto& [name, action] : actions) {
        // Pictures repeat after three buttons and rows after five. The ninth button, with count 8,
        // gets the third picture and stands at x = 70 + 3 * 125 = 445, y = 1000 - 70 = 930.
        auto* button = add<UIButton>(pictures[count % 3], JsonManager::getText(captions[count]));
        button->setName(name);
        button->setPosition(70 + 125.0f * static_cast<float>(count % 5),
                            1000 - 70.0f * static_cast<float>(count / 5));
        button->setButtonEndEvent(action);
        ++count;
    }
    add<UIButton>("btn_normalRed.png", JsonManager::getText(10040))->setPosition(90, 855);
    // Takes three pictures where the other buttons take one, and is switched off to show the
    // disabled look.
    auto* off = add<UIButton>("btn_normalBlue.png", "btn_normalBlue.png", "btn_normalYello.png");
    off->setTitle(JsonManager::getText(40349));
    off->setEnabled(false);
    off->setPosition(260, 855);
    auto* wide = add<UIButton>("btn_normalGreen.png", JsonManager::getText(40232, {12}));
    wide->setSize(270, 60);
    wide->setPosition(485, 855);

    auto* tabs = add<TabCtrl>(Vec2{105, 0});
    tabs->setPosition(80, 780);
    // The function at the end decides whether a tab may be chosen; it turns down id 2 and allows
    // the others.
    tabs->setList("btn_tabLight.png", "btn_tabDark.png",
                  {JsonManager::getText(19805), JsonManager::getText(19806), "vip"},
                  [](int id) { return id != 2; });
    float y = 800;
    // The two ends and a value between them, since an empty and a full bar are where a stretched
    // picture is most likely to look wrong.
    for (float value : {0.0f, 0.65f, 1.0f}) {
        add<UIProgressBar>(value, "res/common/uiMain/main_expFrame.png", "res/common/uiMain/main_exp.png")
            ->setPosition(500, y);
        y -= 24;
    }

    float x = 50;
    // One column for each level, 55 apart: stars at the top, balls below, and the icon form 310
    // further right, so level 6 stands at x = 105 and again at 415.
    for (int level : {1, 6, 12, 20, 32}) {
        addChild(LuaUtil::getBSStar(level))->setPosition(x, 700);
        addChild(UiUtil::getCardBallNode(level))->setPosition(x, 640);
        addChild(UiUtil::getBSStarIcon(level))->setPosition(x + 310, 700);
        x += 55;
    }
    addChild(UiUtil::getWekeStar(7))->setPosition(350, 665);
    addChild(LuaUtil::getVipNode(12))->setPosition(530, 665);

    addSprite9(this, "public_twoFrame.png", {600, 600}, {320, 330});
    // Forty rows whose content comes from the row number alone; the vector only supplies their
    // count. Items repeat after eight: row 9 shows item 1010002 with a count of 10.
    auto* list =
        add<ScrollCellTable>(Rect{50, 50, 540, 560}, 110, std::vector<int>(40), [](Node* cell, int, int row) {
            addSprite9(cell, "public_boardSkill.png", {530, 104}, {270, 0});
            auto* icon = cell->add<ItemIcon>(1010001 + row % 8, row + 1);
            icon->setPosition(65, 0);
            addText(cell, JsonManager::getText(40001 + row), 22, {125, 0})->setBox(260);
            auto* button = cell->add<UIButton>("btn_slightYello.png", JsonManager::getText(10040));
            button->setPosition(460, 0);
            // The row is captured by value, because the button is pressed long after this function
            // has returned.
            button->setButtonEndEvent([row] { display.showTip(JsonManager::getText(40001 + row)); });
        });
    list->scrollView()->setInertia(true);
    list->scrollView()->setBounce(true);
}

namespace {

// Takes the icon over and hands it back, so that it can be named in the middle of the table of
// icons below. Working on the base type lets it serve item, card, equip and blood icons alike.
std::unique_ptr<Icon> named(std::unique_ptr<Icon> icon, int colour) {
    icon->setIconName(colour);
    return icon;
}

// Shows a card from cardModeData, where uid is its uniqid. The id is set first, since the calls
// after it are given none and can only go by what the icon already holds.
std::unique_ptr<Icon> ownHero(int uid) {
    auto icon = std::make_unique<CardIcon>();
    icon->setCardRoleId(uid);
    icon->showOther();
    icon->showBianshengStar();
    icon->setBattleAndAssist();
    return icon;
}

// The same for equipment, with uid as the uniqid in equipModeData.
std::unique_ptr<Icon> ownEquip(int uid) {
    auto icon = std::make_unique<EquipIcon>();
    icon->setEquipRoleId(uid);
    icon->showOther();
    icon->setOnEquip();
    return icon;
}

}  // namespace

IconPage::IconPage() {
    addAt<FlyImg>(-1, "res/common/uiMain/main_bg.png");
    float x = 110;
    for (int item : {ClintEnum::gold, ClintEnum::diamond, ClintEnum::energy}) {
        add<PropTitleCtrl>(item, true)->setPosition(x, 1090);
        x += 180;
    }
    addBackButton(this, {570, 50});

    // Icons that need more than a constructor call are made here and moved into the table
    // afterwards; from then on these variables are empty.
    auto byAptitude = std::make_unique<CardIcon>();
    byAptitude->updataCard(117001, {}, true);
    byAptitude->selected(true);
    auto gray = std::make_unique<CardIcon>(118003);
    gray->setGray();
    auto other = std::make_unique<CardIcon>();
    other->showHero(118004, 13, 0, 1007);
    auto free = std::make_unique<CardIcon>();
    free->setCardRoleId(-1);
    auto exclusive = std::make_unique<EquipIcon>(67001);
    exclusive->setCardImg();
    auto cheaper = std::make_unique<ItemIcon>(1010001, 10);
    cheaper->setDiscount("text_off99");

    // A plain array, because its elements can be moved in, whereas the braces of a std::vector
    // would need copies, which unique_ptr forbids. A row with fewer than six icons would end in
    // null pointers.
    std::unique_ptr<Icon> rows[][6] = {
        {std::make_unique<ItemIcon>(1010001, 50), std::make_unique<ItemIcon>(5116008, 12),
         std::make_unique<ItemIcon>(3600103), std::make_unique<ItemIcon>(0),
         named(std::make_unique<ItemIcon>(1010002, 12345678), 6),
         named(std::make_unique<ItemIcon>(4020001, 3), 4)},
        {std::make_unique<CardIcon>(118001), std::make_unique<CardIcon>(118002, 7),
         named(std::make_unique<CardIcon>(116008, 3), 5), std::make_unique<CardIcon>(0), ownHero(11),
         ownHero(12)},
        {std::move(byAptitude), std::move(gray), std::move(other), std::move(free),
         std::make_unique<HeroIcon>(), std::make_unique<HeroIcon>(11800201, 10002)},
        {std::make_unique<EquipIcon>(60012), named(std::make_unique<EquipIcon>(60011), 1),
         std::make_unique<EquipIcon>(0), ownEquip(21), ownEquip(22), std::move(exclusive)},
        {std::make_unique<SkillIcon>(1800101), std::make_unique<SkillIcon>(18001002, 12),
         std::make_unique<SkillIcon>(1800103, 49), named(std::make_unique<BloodIcon>(100203), 3),
         std::make_unique<BloodIcon>(100001), std::move(cheaper)},
    };
    float y = 980;
    for (auto& row : rows) {
        x = 70;
        for (auto& icon : row) {
            // The page takes over each icon, leaving the table empty. Columns run from x = 70 to
            // 570 and rows from y = 980 down to 300, clear of the back button at 50.
            addChild(std::move(icon))->setPosition(x, y);
            x += 100;
        }
        y -= 170;
    }
}

FigurePage::FigurePage() {
    addAt<FlyImg>(-1, "res/common/uiMain/main_bg.png");
    float x = 110;
    for (int skin : {11800101, 11800201, 11600801}) {
        // Position and scale are set on a node of their own, which leaves the figure's own
        // transform untouched.
        auto* place = add<Node>();
        place->setPosition(x, 600);
        place->setScale(0.6f);
        place->addChild(SpineManager::createSpineBySkin(skin));
        x += 210;
    }
    for (const char* buff : {"wudi:play", "yishang:play"}) {
        // After the loop above x is 740. It is lowered before each use, so the first effect stands
        // at 530 and the second at 320, beneath the last two figures.
        addChild(SpineManager::createCsvBuffSpine(buff))->setPosition(x -= 210, 300);
    }
    addBackButton(this, {570, 50});
}

// The base class is set up first, then the views, then the data. All of it must be in place before
// the icon page opens, because that page builds its icons in its constructor.
GalleryHarness::GalleryHarness(const std::string& language) : GameHarness(language) {
    initViews();
    registerView<WidgetPage>();
    registerView<IconPage>();
    registerView<FigurePage>();
    // Card 11 also gets a biansheng entry and the first of the six battle places, while 12 gets
    // neither, so ownHero shows the marks once with and once without.
    cardModeData.reflishCard(Value::parse(R"([{"uniqid": 11, "card_Id": 118005, "cardLv": 40, "cardTupo": 9},
                         {"uniqid": 12, "card_Id": 115002, "cardLv": 9, "cardTupo": 21}])"));
    cardModeData.biansheng[11] = 1006;
    cardModeData.cardBattleAry = {11, 0, 0, 0, 0, 0};
    equipModeData.reflishAllEquip(Value::parse(
        R"([{"uniqid": 21, "equip_Id": 60012, "equipLv": 40, "equipJinjie": 5, "wakeLv": 7},
            {"uniqid": 22, "equip_Id": 60011, "equipLv": 9, "equipJinjie": 12, "inCard": 1}])"));
    // Equipment 22 is entered as worn here and through inCard above; 21 has neither, for
    // comparison.
    equipModeData.equipBattleAry[1].pos[1] = 22;
    // Seven, five and three digits, to show the amounts on the icon page at different widths.
    roleInfoModeData.gold = 1234567;
    roleInfoModeData.diamond = 99999;
    roleInfoModeData.energy = 120;
    roleInfoModeData.spirit = 11600101;
    roleInfoModeData.medal = 10003;
}
