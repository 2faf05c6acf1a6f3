// The panels of the pets: their rows in the test of every screen, and what the player does on them.
#include "OlderScreenTest.h"
#include "src/earlier/screens/SevenDayActivity.h"
#include "src/earlier/screens/pets/AllySlot.h"
#include "src/earlier/screens/pets/BattlePetPanel.h"
#include "src/earlier/screens/pets/FateCell.h"
#include "src/earlier/screens/pets/ReinforcePage.h"

namespace earlier {

namespace {

using PopUps = RefAndUpgActMg;

// Needs a row for `kind` in the client's base data. The id is the kind's last two digits: 110002
// gives 2, the battlepetID that the requests below carry.
std::shared_ptr<FakeBattlePet> battlePet(TypeId kind, int power, BattlePet::Attributes attributes) {
    auto pet = std::make_shared<FakeBattlePet>();
    pet->base = g_clientDB->getBaseDataByID(kind).row;
    pet->id = kind % 100;
    pet->attributes = attributes;
    pet->data = Record{{"power", power}, {"level", 12}, {"star", 3}};
    // The null is a gap the panel has to get past. The 350 of the last effect counts hundredths of
    // a percent and is shown as +3.5%.
    pet->effects = Value::parse(
        R"([{"effectType": 1, "effectValue": 40}, null, {"effectType": 103, "effectValue": 350}])");
    pet->skills =
        Value::parse(R"({"base": {"name": "火花", "type": 1}, "extra": [{"name": "烈焰冲击", "type": 2}]})");
    return pet;
}

BattlePetPtr lizard() {
    return battlePet(110001, 900, {100, 2000, 50, 60});
}

BattlePetPtr dolphin() {
    return battlePet(110002, 1400, {160, 1800, 50, 90});
}

// The deployed pet, or null for none, is in the fake before the panel is made, so the panel finds
// it from the start.
BattlePetPanel* openBattlePet(OlderScreenTest& test, Node* parent, BattlePetPtr deployed) {
    test.battlePets.deployed = std::move(deployed);
    BattlePetPanel* panel = parent->addChild(LayoutClass::createNode_ccs<BattlePetPanel>());
    panel->setTeamView(parent);
    return panel;
}

// A team with a gap, an ally in the first slot, an empty one that opens at this very level, and
// four that are locked.
void gatherTeam(OlderScreenTest& test) {
    const Value fates = Value::parse(R"([
        {"group": "同行", "des": "与潮汐獭同时上阵，攻击提升百分之十", "isActive": true},
        {"group": "", "des": "", "isActive": false},
        {"group": "灯火", "des": "装备引路灯", "isActive": false}])");
    // Position 4 stays free. Position 2 gets no fates, so three pets carry the list above, each
    // with a single active fate: three active ones in all.
    for (int position : {1, 2, 3, 5}) {
        FakeObject& pet = test.pets.own(position, 10002 + position);
        pet.teamPos = pet.grade = position;
        if (position != 2) pet.fates = fates;
    }
    // Pet 9 stands in no team position; as an ally it fills slot 1.
    test.pets.own(9, 10011).allyPos = 1;
    // The levels at which the six slots open, one of them as a string, which has to be read as a
    // number too. At level 20 the slots for 5 and 20 are open and those for 30 to 60 are locked.
    test.pets.ally_enable = Value::parse(R"([5, "20", 30, 40, 50, 60])");
    test.self.role->level = 20;
}

ReinforcePage* openAllies(OlderScreenTest& test, Node* parent) {
    gatherTeam(test);
    return parent->addChild(LayoutClass::createNode_ccs<ReinforcePage>());
}

// The fake calculator reports level 2 and the call passes 1 as the level before, so there is a
// rise to announce.
void announceMaster(OlderScreenTest& test, Node* parent) {
    test.calculator.levels = {2, 0, 0, 0};
    PopUps::NodeList texts;
    PopUps::createMasterLabels(fakeObject(10001).get(), 1, &texts, PopUps::EquipUpgrade);
    Vec2 foot = screenCentre;
    PopUps::addNodeList(parent, foot, &texts);
}

// The openers are plain function pointers, so their lambdas can capture nothing and get all they
// need from `test` and `parent`. A row that names no time is pictured after 1 second.
const ScreenRow rows[] = {
    {"battlePet", [](OlderScreenTest& test, Node* parent) { openBattlePet(test, parent, lizard()); }},
    {"battlePetNone", [](OlderScreenTest& test, Node* parent) { openBattlePet(test, parent, nullptr); }},
    {"battlePetChanged",
     [](OlderScreenTest& test, Node* parent) {
         // Choosing a pet just sends a request. The fake server does not swap the deployed pet, so
         // the row does that itself before the reply makes the panel look again.
         openBattlePet(test, parent, lizard())->onPetSelectedCallback(dolphin());
         test.battlePets.deployed = dolphin();
         test.server.reply({});
     }},
    {"allies", [](OlderScreenTest& test, Node* parent) { openAllies(test, parent); }, 0.3},
    {"allyFates",
     [](OlderScreenTest& test, Node* parent) { test.tap(openAllies(test, parent)->getUI("btnInfo")); }, 0.3},
    {"masterLevel", announceMaster},
    {"sevenDays",
     [](OlderScreenTest&, Node* parent) {
         // A part of a layout gets its class when it is first asked for by that type, so asking is
         // enough and the results are not needed.
         SevenDayPage* page = parent->addChild(LayoutClass::createNode_ccs<SevenDayPage>());
         page->getUI<SevenDayDays>("days");
         page->getUI<SevenDayCell>("cell");
         page->getUI<SevenDayHelper>("helper");
     }},
};

using PetPanels = OlderScreenTest;

TEST_F(PetPanels, numbersAreRoundedDownAndCountToTheirEnd) {
    // With the flag set the number counts hundredths of a percent and keeps one decimal, so 350
    // becomes 3.5%. Without it the fraction is cut off: 12.7 becomes 12.
    EXPECT_EQ(PopUps::numToString(true, 350), "3.5%");
    EXPECT_EQ(PopUps::numToString(true, 99.9), "1.0%");
    EXPECT_EQ(PopUps::numToString(false, 12.7), "12");
    // Nothing to count, counting down and counting up. The call-back has to come exactly once in
    // each case, also when start and end are equal.
    for (const auto& [start, end] : {std::pair{5, 5}, {100, 40}, {0, 7}}) {
        Label* label = town->add<Label>();
        int ends = 0;
        PopUps::scrollTxt(label, start, end, false, "<%s>", [&ends] { ++ends; });
        EXPECT_EQ(label->text(), "<" + std::to_string(start) + ">");
        wait(1);
        EXPECT_EQ(label->text(), "<" + std::to_string(end) + ">");
        EXPECT_EQ(label->scaleX(), 1);
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(PetPanels, aSecondCountTakesThePlaceOfTheFirst) {
    Label* label = town->add<Label>();
    // This count is still under way when the next begins on the same label. If it lived on, it
    // could write its own numbers over the second and leave 900 instead of 1400.
    PopUps::scrollTxt(label, 0, 900, false, "%s");
    wait(0.2);
    PopUps::scrollTxt(label, 900, 1400, false, "%s");
    wait(1);
    EXPECT_EQ(label->text(), "1400");
}

TEST_F(PetPanels, aMasterLevelIsAnnouncedOnlyWhenItRose) {
    calculator.levels = {2, 0, 0, 0};
    PopUps::NodeList texts;
    const auto pet = fakeObject(10001);
    // Level 2 before and 2 now: the level is returned, but no label is made.
    EXPECT_EQ(PopUps::createMasterLabels(pet.get(), 2, &texts, PopUps::EquipUpgrade), 2);
    EXPECT_TRUE(texts.empty());
    // Without an earlier level there is nothing to compare, so no level comes back either.
    EXPECT_EQ(PopUps::createMasterLabels(pet.get(), {}, &texts, PopUps::EquipUpgrade), std::nullopt);

    PopUps::createMasterLabels(pet.get(), 1, &texts, PopUps::EquipUpgrade);
    Vec2 foot{320, 200};
    PopUps::addNodeList(town, foot, &texts);
    // The labels have gone over to the town and the list is empty again, ready for another
    // announcement.
    EXPECT_TRUE(texts.empty());
    EXPECT_EQ(expect("攻击+40")->position().y, 200);
    EXPECT_EQ(expect("装备强化大师2级达成")->position().y, foot.y);
    wait(2.3);
    EXPECT_EQ(shownTexts(), "");
}

TEST_F(PetPanels, aBattlePetIsReplacedThroughItsTipAndTheList) {
    openBattlePet(*this, town, lizard());
    int updates = 0;
    // Counts just the updates for index 6, the position of the battle pet. The listener is tied to
    // the town.
    context.addEvt(
        "l_TeamLayer_update", [&](Context::Event& event) { updates += event.data["index"] == 6; }, town);
    tips.battlePetInfo = [this] { return town->tips->add<FakeBattlePetTip>(); };
    expect("暴击 +3.5%");

    const Vec2 icon = middle(*expect("ICON"));
    // A thumb that moves 40 points is dragging, so letting go must not open the tip.
    drag(icon, icon + Vec2{40, 0});
    EXPECT_FALSE(find<FakeBattlePetTip>());
    tap(icon);
    tap("更换");
    EXPECT_FALSE(find<FakeBattlePetTip>());
    tap("REPLACE");
    ASSERT_EQ(findAll<FakeBattlePetList>().size(), 1u);
    // Neither no choice nor the pet already deployed may send a request. lizard() builds a new
    // object on each call, so the panel cannot tell the same pet by its pointer.
    find<FakeBattlePetList>()->choose(nullptr);
    find<FakeBattlePetList>()->choose(lizard());
    EXPECT_EQ(takeCalls(), Texts{});
    find<FakeBattlePetList>()->choose(dolphin());
    EXPECT_EQ(takeCalls(), Texts{R"(s_httpRequest BattlePetjoinFormation {"slot":6,"battlepetID":2})"});

    battlePets.deployed = dolphin();
    server.reply({});
    wait(1);
    // The change flies by first while the old attack of 100 still stands. From lizard to dolphin
    // the attack goes from 100 to 160, +60, and the life from 2000 to 1800, -200.
    for (const char* text : {"小浪豚", "1400", "攻击 +60", "生命 -200", "攻击：100"}) expect(text);
    // The third attribute is 50 for both pets, and a difference of zero gets no text.
    EXPECT_FALSE(findName("flyVal3"));
    wait(2.5);
    expect("攻击：160");
    // Several texts and counts follow the reply, but the team is told of the change once.
    EXPECT_EQ(updates, 1);

    tap(icon);
    tap("下阵");
    EXPECT_EQ(takeCalls(), Texts{R"(s_httpRequest BattlePetleaveFormation {"battlepetID":2})"});
    // As with the replacement, the fake has to change before the reply. Taking the pet out names
    // it in a message but lets no differences fly.
    battlePets.deployed = nullptr;
    server.reply({});
    wait(1);
    EXPECT_TRUE(findText("更换宠物成功") && findText("小浪豚") && !findName("flyVal1"));
    wait(1.3);
    expect("攻击：???");
}

TEST_F(PetPanels, aSecondReplyClearsTheTextsOfTheFirst) {
    BattlePetPanel* panel = openBattlePet(*this, town, lizard());
    // Two replies half a second apart, while the texts of the first are still in sight. The way
    // back to the lizard gives -60, and the +60 of the way there must be gone by then.
    for (const BattlePetPtr& next : {dolphin(), lizard()}) {
        panel->onPetSelectedCallback(next);
        battlePets.deployed = next;
        server.reply({});
        wait(0.5);
    }
    EXPECT_TRUE(findText("攻击 -60") && !findText("攻击 +60"));
}

TEST_F(PetPanels, theBattlePetsPositionOpensTheListOnceItsSystemIsOpen) {
    openBattlePet(*this, town, nullptr);
    const Vec2 home = expect("REPLACE")->position();
    // Sends the team layer's click event for a position and tells whether the list is open 0.2
    // seconds later.
    auto select = [this](int position) {
        context.dispatchEvt({"l_TeamLayerIcon_click", Record{{"id", position}}});
        wait(0.2);
        return find<FakeBattlePetList>() != nullptr;
    };
    // The right position with its system closed, then another position with it open: both must
    // leave the list shut.
    EXPECT_FALSE(select(6));
    systems.open = {5200};
    EXPECT_FALSE(select(5));
    EXPECT_TRUE(select(6));
    // The second click comes 0.2 seconds after the first, in the middle of the slide. A slide that
    // took its current place for its home would leave the button displaced.
    select(6);
    wait(0.5);
    EXPECT_TRUE(expect("REPLACE")->position() == home) << "after a slide that began in the middle of another";
}

TEST_F(PetPanels, allySlotsAskTheTeamView) {
    ReinforcePage* page = openAllies(*this, town);
    page->setTeamView(town->add<FakeTeamView>());
    // Clears the sounds first, so that a check after the tap sees those of this tap alone.
    auto tapSlot = [&](const char* name) {
        sound.played.clear();
        tap(layoutPart(page->getUI(name), "iconBox"));
    };

    // Slot 2 is empty and open at level 20, so the team view is asked for an ally, with nil for
    // the pet to be replaced. Slot 3 opens at 30 and gives a message.
    tapSlot("i2");
    EXPECT_EQ(takeCalls(), Texts{"onBtReplaceAlly nil 2"});
    tapSlot("i3");
    EXPECT_EQ(tips.messages, Texts{"等级达到30级开启"});
    // When the tip does not open, the tap stays silent, though the request for the tip is still
    // among the calls below.
    tips.opensPetTips = false;
    tapSlot("i1");
    EXPECT_EQ(sound.played, Texts{});
    // The tip hands its two choices back through these call-backs. Replacing passes pet 9 and slot
    // 1, removing just the pet.
    tips.petTipOwner.onReplace();
    tips.petTipOwner.onRemove();
    tap(page->getUI("pet5"));
    EXPECT_EQ(takeCalls(), (Texts{"showPetInfoTip 9 2", "onBtReplaceAlly 9 1", "sendAllyPetLevel 9",
                                  "showPetInfoTip 5 1"}));
}

TEST_F(PetPanels, aSlotWhoseAllyHasLeftLosesItsFrame) {
    ReinforcePage* page = openAllies(*this, town);
    auto frameOf = [page](const char* slot) {
        return layoutPart(page->getUI(slot), "iconBox")->shownPicture();
    };
    ASSERT_NE(frameOf("i1"), frameOf("i2"));
    // The pet leaves its slot without the page being told, so the slot is refreshed by hand. Slot
    // 2 is empty and shows what the frame has to look like then.
    std::static_pointer_cast<FakeObject>(pets.getPetByID(9))->allyPos = 0;
    page->getUI<AllySlot>("i1")->onUpdateEvt();
    EXPECT_EQ(frameOf("i1"), frameOf("i2"));
}

TEST_F(PetPanels, aLongFateEndsAboveTheNext) {
    FakeObject& pet = pets.own(1, 10002);
    const std::string description =
        "与潮汐獭、风铃雀、岩甲龟和花冠鹿同时上阵，攻击提升百分之十，生命提升百分之二十";
    pet.fates = Value::list({Record{{"group", "同行"}, {"des", description}}, Record{{"group", "灯火"}}});
    place(town, LayoutClass::createNode_ccs<FateCell>(), {100, 300})->setPetInfo(pet);
    // y grows upwards: the lower edge of the wrapped description may not reach below the next
    // fate's heading. Half a point is left for rounding.
    EXPECT_GE(cascadeBoundingBox(*expect(description)).y + 0.5f, expect("灯火:")->worldPosition().y);
}

TEST_F(PetPanels, fatesAreCountedAlsoWithoutAPictureAndListedByPet) {
    gatherTeam(*this);
    // Fills the gap at position 4 with a pet whose picture does not exist. Its active fate has no
    // group but still counts: 3 + 1 = 4.
    FakeObject& unseen = pets.own(4, 10001);
    unseen.teamPos = 4;
    unseen.base = Record{{"name", "六个字的名字"}, {"code1", "none"}};
    unseen.fates = Value::parse(R"([{"group": "", "isActive": true}])");
    ReinforcePage* page = town->addChild(LayoutClass::createNode_ccs<ReinforcePage>());
    EXPECT_EQ(page->getUI("tYFCount")->shownText(), "4");
    EXPECT_EQ(tips.messages, Texts{"file pet/comCard/none_c.png can not found!"});
    expect("六个字的名字+0");
    expect("风铃雀\n+1");

    tap("btnInfo");
    expect("返回");
    const std::vector<FateCell*> cells = findAll<FateCell>();
    // The list has cells for the pets at 1, 3 and 5. Position 2 was given no fates, and the single
    // fate of the pet at 4 has no group to show.
    ASSERT_EQ(cells.size(), 3u);
    EXPECT_EQ(cells[0]->size().height, 70 + 3 * 26);
}

}  // namespace

// The row names become the test names, so each has to be unique and made of letters, digits or
// underscores.
INSTANTIATE_TEST_SUITE_P(Pets, EveryScreen, testing::ValuesIn(rows), testing::PrintToStringParamName());

}  // namespace earlier
