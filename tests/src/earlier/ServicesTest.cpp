/*
 * Checks the older game's services that need no scene: events, clocks, the cipher, the account
 * store, sound, texts of times and numbers, and the fixed tables. Each test starts from a fresh
 * fixture, acts on its members and reads the results from the recording fakes, such as the sound
 * lists, the console and the files in the test folder. Clocks and delays move on when a test calls
 * pass(), and texts of times depend on the server time that the fixture holds.
 */
#include "OlderGameTest.h"
#include "src/earlier/services/Clock.h"
#include "src/earlier/services/Xxtea.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/start/Text.h"
#include "src/earlier/tables/AudioConfig.h"
#include "src/earlier/tables/ErrorCode.h"
#include "src/earlier/tables/GuideTalkLines.h"

using namespace earlier;

using Services = OlderGameTest;

TEST_F(Services, EventsIgnoreCaseAndCanBeStopped) {
    Texts heard;
    auto listener = [&](Context::Event& event) { heard.push_back(event.name + event.data["index"].text()); };
    EXPECT_EQ(context.addEvt("l_update", listener), "1");
    EXPECT_EQ(context.addEvt("L_Update", listener), "2");
    context.dispatchEvt({"l_UPDATE", Record{{"index", 6}}});
    // Names reach the listener in capitals, whatever case was used to register or send them. The 6
    // is the index from the event's data.
    EXPECT_EQ(heard, Texts(2, "L_UPDATE6"));
    // A handle removed twice, an unknown one and one that is no number are all ignored, so
    // listener 2 stays and hears the next event.
    for (const char* handle : {"1", "1", "9", "x"}) context.removeEvt(handle);
    context.dispatchEvt({"l_update"});
    EXPECT_EQ(heard.size(), 3u);

    context.addEvt("stop", [](Context::Event& event) { event.stop(); });
    context.addEvt("stop", listener);
    // This listener has handle 5 and removes itself and its successor, 6, while the event is being
    // sent. The successor must then not be called.
    context.addEvt("remove", [&](Context::Event&) { context.removeEvt("5"), context.removeEvt("6"); });
    context.addEvt("remove", listener);
    // The node that owns the listener is destroyed at the end of this statement, so the listener
    // must be skipped when "owned" is sent.
    context.addEvt("owned", listener, std::make_unique<Node>().get());
    for (const char* name : {"stop", "remove", "owned"}) context.dispatchEvt({name});
    // Still three: the stopped event, the removed listener and the lost owner each kept the list
    // from growing.
    EXPECT_EQ(heard.size(), 3u);

    EXPECT_THROW(context.addEvt("", listener), std::invalid_argument);
    context.addEvt("bad", [](Context::Event&) { throw std::runtime_error("bad"); });
    EXPECT_THROW(context.dispatchEvt({"bad"}), std::runtime_error);
}

TEST_F(Services, ClocksShareOneBeatThatEndsWithTheLast) {
    int beats = 0;
    {
        Clock first;
        Clock second;
        first.addTimeFunc(5, [] {});
        // The number 5 and the text "5" are one key, even across two clocks. The second function
        // replaces the first and the console notes an update.
        second.addTimeFunc("5", [&] { ++beats; });
        EXPECT_EQ(console.count("当前定时器5已更新"), 1u);
        // An int is thrown, not a std::exception, so the clock has to catch anything. The function
        // is dropped after its first failure, which is why the message appears once.
        first.addTimeFunc(1, [] { throw 1; });
        pass(2.2);
        EXPECT_EQ(beats, 2);
        EXPECT_FALSE(first.getKeyIsExist(1));
        EXPECT_EQ(console.count("计时器中方法:1捕获到异常,从计时器删除"), 1u);
    }
    pass(2);
    // The count stands still because both clocks went out of scope above.
    EXPECT_EQ(beats, 2);
    Clock().removeTimeFunc(5);
}

// The values come from a separate program, written from the cipher's published description.
TEST_F(Services, CipherGivesKnownValues) {
    EXPECT_EQ(string::tohex(xxtea::encrypt("", "")), "AB043705808C5D57");
    // The text has 15 bytes and the result 20: padding to whole four-byte words, then one word
    // more. In the same way the five bytes of "hello" below become twelve.
    EXPECT_EQ(string::tohex(xxtea::encrypt(R"({"sound":false})", "ab")),
              "13E9207266E0ABD4919DA77EC7F9F4B17E967BF4");
    // This key has 19 characters, more than the 16 bytes that the cipher works with.
    EXPECT_EQ(string::tohex(xxtea::encrypt("hello", "0123456789abcdefXYZ")), "44B08D5D74D5D9C96A2DAEDD");
    // Runs through the lengths 0 to 19, so each remainder of a four-byte word occurs five times.
    // The byte has its high bit set, which would show up a mistake with signed characters.
    for (std::string text; text.size() < 20; text += '\xE4')
        EXPECT_EQ(xxtea::decrypt(xxtea::encrypt(text, "ab"), "ab"), text);
    // A wrong key or too few bytes gives no result instead of garbled text.
    EXPECT_FALSE(xxtea::decrypt(xxtea::encrypt("hello", "ab"), "ac"));
    EXPECT_FALSE(xxtea::decrypt("abcd", "ab"));
}

TEST_F(Services, StoreKeepsAccountsEncrypted) {
    local.update(Local::receipts, "pending");
    EXPECT_TRUE(local.updateAccountList("ann", "first"));
    local.updateAccountList("ben", "hidden-word");
    // A known name gets the new password and no second place in the list.
    local.updateAccountList("ann", "second");
    // Refused are names that the store uses for its own entries, a name with a bar and an empty
    // one.
    for (const char* name : {"receipts", "cur_account", "a|b", ""})
        EXPECT_FALSE(local.updateAccountList(name, "x"));
    local.deleteAccount("receipts");
    // Searches for the hex form, because a password that was merely written as hex would escape a
    // search for the plain word.
    EXPECT_THAT(*readFile(folder / "data.txt"),
                testing::Not(testing::HasSubstr(string::tohex("hidden-word"))));

    // A second store on the same folder has to read everything from the file, so these checks
    // cover what was written and not what was held in memory.
    Local again(folder.path());
    EXPECT_EQ(again.getAccountList(), (Texts{"ann", "ben"}));
    EXPECT_EQ(again.getAccountPswd("ann"), "second");
    EXPECT_EQ(again.get(Local::receipts).text(), "pending");
    EXPECT_EQ(again.getAccountPswd("receipts"), "");
    // Deleting takes the name off the list. The password entry and the current account stay as
    // they were.
    again.deleteAccount("ann");
    EXPECT_EQ(Local(folder.path()).getAccountPswd("ann"), "second");
    EXPECT_EQ(again.getAccountList(), Texts{"ben"});
    EXPECT_EQ(again.getCurAccount(), "ann");
}

TEST_F(Services, AStoreThatCannotBeReadIsKept) {
    local.update("a", 1);
    const std::optional<std::string> original = readFile(folder / "data.txt");
    settings.set(STORE_KEY, "");
    Local(folder.path()).update("b", 2);
    EXPECT_EQ(readFile(folder / "data.txt"), original);

    // With another key the file cannot be decrypted. The store logs an error, moves the file aside
    // under a new name and starts afresh, so "b" can be saved and read back.
    settings.set(STORE_KEY, "a-longer-key-16b");
    Local(folder.path()).update("b", 2);
    EXPECT_EQ(console.count("error-------"), 1u);
    EXPECT_EQ(readFile(folder / "data.txt.unreadable"), original);
    EXPECT_EQ(Local(folder.path()).get("b").integer(), 2);

    // "zz1" is not hex. The second file set aside gets a number, so the first one is not
    // overwritten.
    folder.write("data.txt", R"({"data": "zz1"})");
    EXPECT_TRUE(Local(folder.path()).get("b").isAbsent());
    EXPECT_TRUE(fileExists(folder / "data.txt.unreadable2"));
}

TEST_F(Services, MusicFollowsSceneBattleAndView) {
    audio.preloadMusic();
    EXPECT_EQ(sound.music, "audio/scene/dengluyinyue.mp3");
    EXPECT_EQ(sound.loaded.size(), 6u);
    audio.playViewOpenEffect("ArenaView");
    EXPECT_EQ(sound.music, "audio/scene/jinjichang.mp3");
    audio.playViewCloseEffect("ArenaView");
    // Closing the view brings back the scene's music.
    EXPECT_EQ(sound.music, "audio/scene/dengluyinyue.mp3");
    audio.playViewCloseEffect();
    // Three calls made two sounds, one for opening and one for closing.
    EXPECT_EQ(sound.played, (Texts{"audio/ui/jiemiandakai.mp3", "audio/ui/jiemianguanbi.mp3"}));
    audio.preloadViewEffect("GeniusView");
    // The view adds five sounds to the six of the scene, and closing it unloads all eleven.
    EXPECT_EQ(sound.loaded.size(), 11u);
    audio.playViewCloseEffect("GeniusView");
    EXPECT_TRUE(sound.loaded.empty());

    scenes.scene = "BattleScene";
    // A level battle picks its music by the key and has a default when none is given, while the
    // holy battle ignores the key. An unknown key means silence.
    const std::tuple<BattleKind, const char*, const char*> cases[] = {
        {BattleLevel, "", "audio/scene/senlin.mp3"},
        {BattleLevel, "huoshan", "audio/scene/huoshan.mp3"},
        {BattleRobHoly, "huoshan", "audio/scene/jinjichang.mp3"},
        {BattleLevel, "unknown", ""},
    };
    for (const auto& [kind, key, music] : cases) {
        battle.kind = kind;
        audio.preloadMusic(key);
        EXPECT_EQ(sound.music, music);
        // Turning the volume down and up again must bring back the same music, or the same silence
        // for the unknown key.
        audio.turnDownVolume();
        audio.optionEffect(true);
        audio.turnUpVolume();
        EXPECT_EQ(sound.music, music) << "after a silence";
    }
}

TEST_F(Services, ClicksRollsAndSwitches) {
    Node button;
    button.setName("btn_right");
    audio.dispatchClickSoundEvent(&button);
    scenes.scene = "LoginScene";
    audio.dispatchClickSoundEvent(&button);
    audio.dispatchClickSoundEvent();
    customEvents().dispatchEvt({GAudioManager::SLIDE_SOUND_EVENT});
    // The same button sounds different once the scene is LoginScene, and a click without a button
    // has the sound of the first click. The last entry comes from the slide event.
    EXPECT_EQ(sound.played, (Texts{"audio/ui/jinruyouxi.mp3", "audio/ui/xuanzefuwuqi.mp3",
                                   "audio/ui/jinruyouxi.mp3", "audio/ui/zuoyouhuadongyinxiao.mp3"}));

    EXPECT_TRUE(audio.playRollNumSound(false, true));
    scenes.view = 213;
    // View 213 silences the roll when the second argument is true, but not when it is false.
    EXPECT_FALSE(audio.playRollNumSound(false, true));
    EXPECT_TRUE(audio.playRollNumSound(false, false));
    Node layer;
    layer.add<Node>()->setName("s_drawTen");
    scenes.tipsLayer = &layer;
    scenes.view = 700;
    EXPECT_FALSE(audio.playRollNumSound(false, false));

    audio.stop();
    audio.playFlyMsgSound();
    audio.playFlyMsgSound();
    // Two messages in a row leave a single sound playing.
    EXPECT_EQ(sound.playing.size(), 1u);
    audio.optionEffect(false);
    audio.optionBackGroundMusic(false);
    // Neither loading music nor raising the volume may undo the switches while they are off.
    audio.preloadMusic();
    audio.turnUpVolume();
    EXPECT_FALSE(audio.playEffectByConfig("BTN_SOUND"));
    EXPECT_TRUE(sound.playing.empty() && sound.loaded.empty() && sound.music.empty() && sound.volume == 0);
    audio.optionEffect(true);
    audio.optionBackGroundMusic(true);
    // Switching on again loads the sounds and starts the music without a further call from the
    // game.
    EXPECT_TRUE(sound.loaded.size() == 4 && !sound.music.empty() && sound.volume == 1);

    local.update(Local::sound, "false");
    GAudioManager later(sound);
    // A new manager takes its state from the store. The saved entry mutes the music, while effects
    // still play.
    EXPECT_EQ(sound.volume, 0);
    EXPECT_TRUE(later.playEffectByConfig("BTN_SOUND"));
}

TEST_F(Services, TextsOfTimes) {
    using namespace lazy;
    EXPECT_EQ(formatclock(5, 1, 7), "05");
    // The second argument is the number of units. With two, the hour is carried into the minutes;
    // with three, a day is carried into the hours: 90061 = 25 * 3600 + 61.
    EXPECT_EQ(formatclock(3600, 2, 1), "60分00秒");
    EXPECT_EQ(formatclock(90061, 3), "25:01:01");
    EXPECT_EQ(formatclock(86400, 4, 1), "01天00小时00分00秒");
    EXPECT_FALSE(formatclock(1, 5) || formatclock(1, 2, 2));
    // stamp() takes milliseconds, and the odd 999 are cut off.
    EXPECT_EQ(stamp(server.now * 1000 + 999), "2026/03/05  13:00:00");
    EXPECT_EQ(getActivityFormatTime("202603051430"), "2026年03月05日14时");
    EXPECT_EQ(getActivityFormatTime("20"), "20年月日时");
    // One second short of two days counts as one.
    EXPECT_EQ(getInterval("0", 172799), 1);
    // The 29th has 23 hours.
    EXPECT_EQ(getIntervalDay(localTime("2026-03-30 00:10:00"), localTime("2026-03-29 12:00:00")), 1);
    // Just 25 hours lie between these times, but two midnights do, so the answer is 2.
    EXPECT_EQ(getIntervalDay(localTime("2024-12-31 23:00:00"), localTime("2025-01-02 00:00:00")), 2);

    server.now = localTime("2026-03-05 23:00:00");
    EXPECT_EQ(getGuildShowLeftTime(), std::pair(-3600, 3600));
    // 10.5 stands for 10:30. The end belongs to the slot, one second later does not, and neither
    // does the same hour on another day.
    EXPECT_TRUE(isInTodayTimeSlot(localTime("2026-03-05 10:30:00"), 10, 10.5));
    EXPECT_FALSE(isInTodayTimeSlot(localTime("2026-03-05 10:30:01"), 10, 10.5));
    EXPECT_FALSE(isInTodayTimeSlot(localTime("2026-03-04 10:30:00"), 10, 10.5));
    // Only an hour lies between the two times, but it crosses midnight, and a change of date
    // counts as a day.
    EXPECT_EQ(awardCenterFormatTime(server.now, server.now + 3600), "1天前");
    EXPECT_EQ(awardCenterFormatTime(server.now - 3 * 3600, server.now), "3小时前");
    EXPECT_EQ(awardCenterFormatTime(server.now - 60, server.now), "1分钟前");
    EXPECT_EQ(awardCenterFormatTime(server.now - 59, server.now), "1分钟内");
    EXPECT_EQ(baseInfoFormatTime(server.now, server.now + 3660), "明日00:01");
    EXPECT_FALSE(getOfflineFormatString(59));
    EXPECT_EQ(getOfflineFormatString(604800), "离线1周以上");
    EXPECT_TRUE(isPlayerOffline(300) && !isPlayerOffline(299));
}

TEST_F(Services, TextsOfNumbersAndDelays) {
    using namespace lazy;
    EXPECT_EQ(
        (Texts{intToString("abc"), intToString(999999), intToString("1000000"), intToString(43001, 10000)}),
        (Texts{"0", "999999", "100万", "4万"}));
    Texts numerals;
    for (int number : {0, 7, 10, 15, 20, 99, 100}) numerals.push_back(intToChineseNumeral(number));
    EXPECT_EQ(numerals, (Texts{"", "七", "十", "十五", "二十", "九十九", ""}));
    // A space becomes a plus, and "_" and "~" are escaped while "." and "-" are not. Letters
    // beyond ASCII are escaped byte by byte.
    EXPECT_EQ(encodeURI("a b&c_~.-é"), "a+b%26c%5F%7E.-%C3%A9");

    int calls = 0;
    // Without a delay the function runs inside the call, and the timer returned has already ended.
    EXPECT_TRUE(delayCall(0, [&] { ++calls; }).isEnd());
    EXPECT_EQ(calls, 1);
    // Had the cancelled call run, the count would be 12 and not 2.
    unDelayCall(delayCall(0.1, [&] { calls += 10; }));
    delayCall(0.1, [&] { ++calls; });
    pass(0.5);
    EXPECT_EQ(calls, 2);
}

TEST_F(Services, FixedTables) {
    using Place = ViewInfo::Place;
    EXPECT_EQ(views.getViewInfoByID(213), (Place{"genius", "FuncsView", 3}));
    EXPECT_EQ(views.getViewInfoByID(601), (Place{"level", "LevelMainView", 1}));
    EXPECT_FALSE(views.getViewInfoByID() || views.getViewInfoByID(55));
    EXPECT_EQ(views.getViewInfo("holy", "FuncsView")->id, 410);
    EXPECT_FALSE(views.getViewInfo("mall", "BagView") || views.getViewInfo("", "BagView"));
    EXPECT_EQ(console.count("can not find view:mall.BagView") + console.count("can not find folder:empty"),
              2u);

    EXPECT_EQ(ErrorCode::message("Mint_only_one"), "每个好友只能一个精灵进行采矿");
    // The keys distinguish case, and an unknown key gives an empty text.
    EXPECT_EQ(ErrorCode::message("mint_only_one"), "");
    EXPECT_EQ(config::GuideTalk::line("102")->angry, 1);
    EXPECT_EQ(config::GuideTalk::Demo_Talk("101")->id, "10009");
    EXPECT_FALSE(config::GuideTalk::line("126"));
    EXPECT_EQ(convertFragmentIDToEquipID(convertEquipIDToFragmentID(30012)), 30012);
    EXPECT_EQ(convertPetIDToStoneID(30012), 20012);
    EXPECT_EQ(extraHeight({320, 700}), 264);
}
