/*
 * Plays the lucky cat, the wheel and the bingo board and checks both what is drawn and what is
 * paid. reels() and litCell() read the result of an animation from the positions of its nodes,
 * framesOf() runs it with frames of a chosen length, and traffic tells how many commands were sent
 * and what the last one held. A reply that is to be changed, lost or refused has to be named
 * before the press that asks for it.
 */
#include "ActivityFixture.h"
#include "src/app/views/Activity/ActiveBingo/BingoBoard.h"
#include "src/app/views/Activity/ActiveWheel/WheelRoundNode.h"
#include "src/app/views/Activity/LuckyCat/ActiveLuckyCatNumNode.h"
#include "src/app/views/MainTown/AwardListNode.h"
#include "src/data/activity/ActiveCatModeData.h"
#include "src/enum/text/ActiveBingoText.h"
#include "src/enum/text/ActiveWheelText.h"

class ActiveLuckyCatView;

namespace {

struct GamesTest : ActivityFixture {
    // The digits that stand exactly in the middle of the reels' windows.
    std::string reels() const {
        std::string digits;
        for (const ActiveLuckyCatNumNode* reel : findAll<ActiveLuckyCatNumNode>()) {
            for (const auto& cell : reel->children().front()->children()) {
                const std::string picture = cell->shownPicture();
                // The digit is what follows the last '_' of the picture's name. A reel that stops
                // between two cells adds none, so the string comes out shorter than six and the
                // comparison fails.
                if (std::abs(cell->worldPosition().y - reel->worldPosition().y) < 0.01)
                    digits += picture[picture.rfind('_') + 1];
            }
        }
        return digits;
    }

    // The cell of the ring on which the light stands, counted from 0.
    int litCell() const {
        // The light is the last child and the cells come before it. When it stands on no cell, the
        // search ends at the light itself, and the result is its own index.
        const auto& parts = find<WheelRoundNode>()->children();
        auto cell = std::ranges::find(parts, parts.back()->position(),
                                      [](const auto& part) { return part->position(); });
        return static_cast<int>(cell - parts.begin());
    }

    void nextSpinWins(const char* results) {
        // The lambda keeps only the pointer, so the text has to live until the reply comes, as
        // string literals do.
        traffic.changeNext("getActiveTurnTableLuckDraw",
                           [results](Record& reply) { reply.set("luckDrawData", Value::parse(results)); });
    }

    void framesOf(double seconds, const std::function<bool()>& done) {
        // The limit turns an animation that hangs into a failed check instead of an endless loop;
        // at 240 frames a second it is reached after about 21 seconds of game time.
        for (int frame = 0; frame < 5000 && !done(); ++frame) app().step(seconds);
    }

    void give(std::int64_t item, std::int64_t count) {
        onPlayer([=](server::Player& player) { player.items[item] = count; });
        signInAgain();
    }
};

constexpr char tryButton[] = "LuckyCat_getup";
constexpr char spinOnce[] = "wheel_bottonblue";
constexpr char spinTen[] = "wheel_bottonblueyellow";

}  // namespace

TEST_F(GamesTest, theReelsStopOnTheWinAtAnyFrameRate) {
    onPlayer([](server::Player& player) { player.totalPay = 5000; });
    signInAgain();
    open(ClintEnum::moudleActiveLuckyCat);
    EXPECT_EQ(reels(), "888888");
    // Six reels show six digits: 688 is filled up with zeros, and of the seven digits of 1234567
    // the last is dropped.
    for (const auto& [frame, won, digits] :
         {std::tuple{1.0 / 120, 688, "000688"}, {1.0 / 7, 1234567, "123456"}, {0.9, 0, "000000"}}) {
        traffic.changeNext("activeLuckyCatAward", [won = won](Record& reply) { reply.set("addNum", won); });
        press(tryButton);
        EXPECT_FALSE(shows(tryButton));
        framesOf(frame, [this] { return shows(tryButton); });
        EXPECT_EQ(reels(), digits);
    }
    EXPECT_EQ(sent("activeLuckyCatAward"), R"({"activeId":"100701"})");
    EXPECT_EQ(activeCatModeData.catTimes, 3);
    expectSameAfterFreshLogin();
}

TEST_F(GamesTest, aTryThatFailsStopsTheReelsAndGivesTheButtonBack) {
    onPlayer([](server::Player& player) { player.totalPay = 0; });
    signInAgain();
    open(ClintEnum::moudleActiveLuckyCat);
    // A refusal by the game and an HTTP error must end alike: the reels back at 888888 and the
    // button there for the next press.
    for (const char* trouble :
         {"refuse activeLuckyCatAward common_game_praram", "status activeLuckyCatAward 500"}) {
        server.tell(trouble);
        press(tryButton);
        pass(1);
        EXPECT_EQ(reels(), "888888");
    }
    press(tryButton);
    filmStrip("activity-cat-reels", 4);
    press(tryButton);
    EXPECT_TRUE(tips(text(Text::noTriesLeft)));
    EXPECT_EQ(traffic.count("activeLuckyCatAward"), 3u);
}

TEST_F(GamesTest, theCatTellsTheTruthAfterALostTryANewVipLevelAndItsEnd) {
    onPlayer([](server::Player& player) { player.totalPay = 5000; });
    signInAgain();
    open(ClintEnum::moudleActiveLuckyCat);
    auto price = [](int times) { return ActiveCatModeData::getCatConfigByTimes(times)["cost"].text(); };
    // Both the reply and the question after it are lost, so the client cannot know whether the try
    // counted. The next press only finds out and shows the second price; paying it would take
    // another press.
    traffic.loseNext("activeLuckyCatAward");
    server.tell("drop getActiveLuckyCatInfos");
    press(tryButton);
    EXPECT_TRUE(shows(price(1)));
    press(tryButton);
    EXPECT_TRUE(shows(price(2)));
    EXPECT_EQ(traffic.count("activeLuckyCatAward"), 1u) << "nobody pays more than he has read";

    const std::string tries = "/" + std::to_string(ActiveCatModeData::getMaxCatTimes());
    EXPECT_TRUE(shows(textWith(tries)));
    // A higher total paid changes the number of tries, so the old maximum must vanish from the
    // view.
    onPlayer([](server::Player& player) { player.totalPay = 1000000; });
    ask("roleInfo");
    EXPECT_FALSE(shows(textWith(tries)));

    passDays(60);
    pass(2);
    EXPECT_FALSE(display.isOpen<ActiveLuckyCatView>());
}

TEST_F(GamesTest, theLightRunsItsLapsToTheCellWonAtAnyFrameRate) {
    struct Spin {
        const char* button;
        const char* results;
        double frame;
        int cell, steps;
    };
    // The results decide the laps, not the button; of several, the highest id is spun to.
    const Spin spins[] = {{spinTen, R"([{"id": 6006}])", 1.0 / 60, 5, 17},
                          {spinOnce, R"([{"id": 6003}, {"id": 6010}, {"id": 6003}])", 0.3, 9, 28},
                          {spinOnce, R"([{"id": 6010}])", 1.0 / 240, 9, 12}};
    open(ClintEnum::moudleActiveWheel);
    // Id 6001 is cell 0, so 6006 is cell 5 and 6010 cell 9. Each spin starts where the last one
    // ended: from 0 to 5 with one more lap makes 17 steps, from 5 to 9 with two laps 28, and from
    // 9 to 9 with one lap 12.
    for (const Spin& spin : spins) {
        int steps = 0, cell = litCell();
        nextSpinWins(spin.results);
        press(spin.button);
        EXPECT_TRUE(isLocked());
        framesOf(spin.frame, [&] {
            // Adds the cells passed since the last frame, across the end of the ring too: from 11
            // to 1 is (1 - 11 + 12) % 12 = 2. A full lap within one frame would count as 0.
            steps += (litCell() - std::exchange(cell, litCell()) + 12) % 12;
            return !find<WheelRoundNode>()->isStartPlay();
        });
        EXPECT_EQ(cell, spin.cell);
        EXPECT_EQ(steps, spin.steps);
        EXPECT_TRUE(find<AwardListNode>());
        closePopUps();
    }
    press(spinOnce);
    filmStrip("activity-wheel-spin", 2);
}

TEST_F(GamesTest, theWheelNeverLeavesTheClientDeaf) {
    open(ClintEnum::moudleActiveWheel);
    // Without a result there is no cell to run to, so the lock must be gone again at once; below,
    // closing the views in mid-spin has to lift it too.
    nextSpinWins("[]");
    press(spinOnce);
    EXPECT_FALSE(isLocked());
    press(spinOnce);
    display.closeAll();
    EXPECT_FALSE(isLocked());

    traffic.changeNext("getTurnTableInfo", [](Record& reply) { reply.set("clintShowList", {}); });
    open(ClintEnum::moudleActiveWheel);
    press(spinOnce);
    EXPECT_FALSE(isLocked());
}

TEST_F(GamesTest, aSpinWhoseReplyWasLostIsFreeNoMore) {
    give(ClintEnum::wheelTicket, 1);
    open(ClintEnum::moudleActiveWheel);
    server.tell("refuse getActiveTurnTableLuckDraw activeNotOpen");
    press(spinOnce);
    EXPECT_EQ(traffic.count("getTurnTableInfo"), 1u) << "a refusal has told all, and is heard once";
    for (int spin = 0; spin < 3; ++spin) {
        traffic.loseNext("getActiveTurnTableLuckDraw");
        // The last time the question that follows is lost too, so the client is left not knowing
        // how many spins are free.
        if (spin == 2) server.tell("drop getTurnTableInfo");
        press(spinOnce);
        pass(2);
    }
    press(spinOnce);
    press(spinOnce);
    // A free spin would send summonType 0; the three lost ones have used those up, so a ticket
    // pays.
    EXPECT_EQ(sent("getActiveTurnTableLuckDraw"), R"({"activeBatch":1,"summonNum":1,"summonType":1})");
    until([this] { return find<AwardListNode>() != nullptr; });
}

TEST_F(GamesTest, spinsArePaidWithFreeOnesFirstAndOpenChests) {
    give(ClintEnum::wheelTicket, 7);
    open(ClintEnum::moudleActiveWheel);
    press(spinOnce);
    EXPECT_EQ(sent("getActiveTurnTableLuckDraw"), R"({"activeBatch":1,"summonNum":1,"summonType":0})");
    until([this] { return find<AwardListNode>() != nullptr; });
    closePopUps();
    press(spinTen);
    EXPECT_TRUE(tips(text(Text::noTriesLeft)));

    press("pve_boxOpen");
    press(Text::claim);
    closePopUps();
    EXPECT_EQ(sent("getActiveTurnTableBox"), R"({"skipID":2})");
    EXPECT_FALSE(shows("pve_boxOpen"));
    EXPECT_EQ(Target("pve_boxEmpty").all().size(), 2u);
    // With 7 tickets ten spins were refused. Eight are enough and all gone afterwards, as two free
    // spins make up the ten.
    give(ClintEnum::wheelTicket, 8);
    open(ClintEnum::moudleActiveWheel);
    EXPECT_TRUE(shows("Left: 3/5"));
    nextSpinWins(R"([{"id": 6001, "num": 0}])");
    press(spinTen);
    EXPECT_EQ(sent("getActiveTurnTableLuckDraw"), R"({"activeBatch":1,"summonNum":10,"summonType":3})");
    until([this] { return find<AwardListNode>() != nullptr; });
    closePopUps();
    EXPECT_TRUE(shows("Left: " + text(Text::noneLeft)));
    press(spinOnce);
    EXPECT_TRUE(tips(text(Text::notEnoughOf, "Wheel Tickets")));
    expectSameAfterFreshLogin();
}

TEST_F(GamesTest, cellsArePickedOnlyAboveTheDimLayerAndForPoints) {
    open(ClintEnum::moudleActiveBingo);
    press(BingoBoard::placeOf(1));
    EXPECT_FALSE(shows(Text::confirm));

    press("Binggo_botton2");
    drag({40, 900}, {40, 650});
    for (int cell : {28, 34}) {
        press(BingoBoard::placeOf(cell));
        EXPECT_TRUE(shows(text(Text::askLightCell, 30, cell)));
        press(Text::confirm);
    }
    EXPECT_EQ(sent("beginActiveBingo"), R"({"num":34,"type":1})");
    EXPECT_EQ(findPicture("fanpai.json")->worldPosition(), BingoBoard::placeOf(28));
    filmStrip("activity-bingo-flip", 0.5);
    press(BingoBoard::placeOf(1));
    EXPECT_TRUE(tips(text(Text::notEnoughOf, text(Text::bingoPoints))));

    // The first tap only lifts the dim layer.
    const Vec2 fourthColumn{355, 500};
    press(fourthColumn);
    EXPECT_EQ(traffic.count("getActiveBingoLineAward"), 0u);
    press(fourthColumn);
    closePopUps();
    EXPECT_EQ(sent("getActiveBingoLineAward"), R"({"skipID":10010})");
    EXPECT_EQ(traffic.count("activeBingoInfo"), 2u);
    EXPECT_EQ(Target(Text::claimed).all().size(), 2u);
}

TEST_F(GamesTest, aBingoDrawWhoseReplyWasLostIsSeen) {
    open(ClintEnum::moudleActiveBingo);
    const auto freeDraws = [](int left) { return captionOf(Text::randomDraws) + std::to_string(left); };
    // Copied before the draw, since the number in the model is expected to fall by one although
    // the reply never comes.
    const int left = bingoModeData.suiji_num;
    EXPECT_TRUE(shows(freeDraws(left)));
    traffic.loseNext("beginActiveBingo");
    press("Binggo_botton1");
    EXPECT_TRUE(shows(freeDraws(left - 1))) << "the next one may cost a ticket";
}

TEST_F(GamesTest, bingoIsPlayedToTheFinalAward) {
    server.tell("seed 3");
    open(ClintEnum::moudleActiveBingo);
    while (bingoModeData.maskData.size() < 35) ask("beginActiveBingo", {{"type", 0}});
    open(ClintEnum::moudleActiveBingo);
    const std::size_t winners = bingoModeData.logList.size();
    // The draw is made to hit cell 7, lit before, which the client has to report as a repeat.
    traffic.changeNext("beginActiveBingo", [](Record& reply) {
        reply.set("draw_num", Record{{"7", 1}}).set("chongFu", 1);
    });
    press("Binggo_botton1");
    EXPECT_EQ(sent("beginActiveBingo"), R"({"type":0})");
    EXPECT_TRUE(tips(text(Text::cellWasLit, 7, 5)));
    press("Binggo_botton2");
    press("Binggo_mask");
    press(Text::confirm);
    EXPECT_TRUE(findPicture("fanpaiguang.json"));
    closePopUps();
    EXPECT_EQ(bingoModeData.logList.size(), winners + 1);

    press("Binggo_botton2");
    while (shows("Binggo_boxClose")) {
        press("Binggo_boxClose");
        press(Text::claim);
        closePopUps();
    }
    EXPECT_EQ(sent("getActiveBingoBox"), R"({"skipID":5})");
    expectSameAfterFreshLogin(
        [] {
            return Record{{"chests", bingoModeData.boxData.size()}};
        },
        {"activeBingoInfo"});
}

TEST_F(GamesTest, aBoardWithoutAFinalAwardIsStillPlayable) {
    // Cuts the list to its first entry, so that the grand prize is missing; drawing has to work
    // all the same.
    traffic.changeNext("activeBingoInfo", [](Record& reply) {
        reply.set("clintShowList", Value::list({reply["clintShowList"].at(0)}));
    });
    open(ClintEnum::moudleActiveBingo);
    EXPECT_FALSE(shows(Text::grandPrize));
    press("Binggo_botton1");
    EXPECT_EQ(traffic.count("beginActiveBingo"), 1u);
}
