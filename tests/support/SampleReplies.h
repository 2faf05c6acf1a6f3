/*
 * Builds replies for tests from the fields stored in "replies.json". sampleReply() takes the
 * fields of one model and adds what marks a successful answer to an act; sampleSnapshot() puts
 * such records together into the large reply to "roleInfo". The stored samples are shared and stay
 * unchanged, as each call returns a record of its own.
 */
#pragma once

#include <fstream>
#include <sstream>
#include <string_view>

#include "SourceRoot.h"
#include "engine/data/Value.h"

// A successful reply to an act, with every field that the act's model reads in any of its replies.
// The fields stand in "replies.json" under the model's name; without them the reply is empty.
inline Record sampleReply(std::string_view model, std::string_view act) {
    // Read and parsed at the first call only; later calls use the same value.
    static const Value samples = [] {
        std::ostringstream text;
        text << std::ifstream(SIXFOLD_ROOT "/tests/support/replies.json").rdbuf();
        return Value::parse(text.str());
    }();
    // Leaves out "code" as well, so a caller can tell a missing model by empty().
    if (!samples.has(model)) return {};
    return Record(samples[model])
        .set("code", "success")
        .set("mod", act)
        .set("serverData", "2024-05-02 13:00:00");
}

// The reply to "roleInfo" of a small player who has touched every feature.
inline Record sampleSnapshot() {
    // Pairs the key in the snapshot with the model whose fields fill it: "task" gets those of
    // "TaskModeData".
    constexpr std::pair<const char*, const char*> blocks[] = {{"activeCost", "ActiveCostModeData"},
                                                              {"activeFund", "ActiveFundModeData"},
                                                              {"activeGetEnergy", "ActiveEnergyModeData"},
                                                              {"activeLogin", "DailyLoginModeData"},
                                                              {"arena", "ArenaModeData"},
                                                              {"arenaCross", "ArenaCrossModeData"},
                                                              {"family", "FamilyModeData"},
                                                              {"familyStage", "FamilyStageModeData"},
                                                              {"friend", "FriendModeData"},
                                                              {"korva", "StrongestKorvanModeData"},
                                                              {"kyFirstPay", "FirstPayModeData"},
                                                              {"mail", "MailModeData"},
                                                              {"roleTower", "ChallengeTownData"},
                                                              {"singIn", "SignInModeData"},
                                                              {"starWar", "StarWarModeData"},
                                                              {"task", "TaskModeData"},
                                                              {"warfare", "WarfareModeData"},
                                                              {"worldBoss", "WorldBossModeData"},
                                                              {"worldCross", "WorldBossCorssModeData"}};
    Record snapshot = sampleReply("RoleInfoModeData", "roleInfo");
    // The blocks are parts of one reply and not answers to acts, so their "mod" is overwritten
    // with an empty value. "code" and "serverData" stay in them.
    for (const auto& [key, model] : blocks) snapshot.set(key, sampleReply(model, "").set("mod", {}));
    // Set apart from the table because this block keeps its "mod", "getTaskInfoSeven".
    return snapshot.set("sevenDay", sampleReply("SevenDayModeData", "getTaskInfoSeven"));
}
