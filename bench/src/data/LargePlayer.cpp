/*
 * Builds the JSON text of one big reply by laying large blocks over the sample snapshot. The
 * values follow from running numbers and from rows of the game's tables, with no chance in them,
 * so that each run measures the same player. The blocks refer to each other by these numbers, as
 * the team does to its heroes and pieces. The tables are read from files, so startModels, which
 * adds the source folder to them, goes before largePlayer.
 */
#include "LargePlayer.h"

#include <map>
#include <vector>

#include "SourceRoot.h"
#include "engine/data/Files.h"
#include "engine/data/Value.h"
#include "src/common/JsonManager.h"
#include "src/data/InitData.h"
#include "src/enum/ClintEnum.h"
#include "tests/support/SampleReplies.h"

namespace {

// A row of the table, always the same for the same number.
Value someRow(const char* table, int number) {
    const Table& rows = JsonManager::getJson(table);
    // The stride sets neighbouring numbers far apart: in a table of 100 rows, number 3 gives row
    // 57. Numbers beyond the row count repeat rows. The table must not be empty, as its size is
    // the divisor.
    return rows.at(static_cast<std::size_t>(number) * 7919 % rows.size());
}

// Members with the keys 1 to `count`, as JSON text.
template <class MakeMember>
std::string numberedMap(int count, MakeMember member) {
    // The member may be a number or a record, since Value takes either. A count of 0 gives an
    // empty object.
    std::string text = "{";
    for (int n = 1; n <= count; ++n) {
        text += (n > 1 ? ",\"" : "\"") + std::to_string(n) + "\":" + Value(member(n)).toJson();
    }
    return text + "}";
}

// The factors share no divisor with the remainders' bases, so levels take all values from 1 to 90
// and cardTupo those from 0 to 8; hero 3 has level 4.
Record heroRecord(int uid) {
    Value card = someRow("card", uid);
    return {{"uniqid", uid},
            {"card_Id", card["id"]},
            {"cardLv", 1 + uid * 31 % 90},
            {"cardTupo", uid * 17 % 9},
            {"cardExp", uid % 50},
            {"skin", card["skinDefault"]},
            {"skillLv1", uid % 10},
            {"skillLv2", uid % 7},
            {"skillLv3", 0},
            {"cris", 0}};
}

// The first 48 pieces are worn, eight to a hero: 1 to 8 by hero 1, 9 by hero 2, 48 by hero 6. The
// others have 0. This has to agree with the equip maps in largePlayer.
Record pieceRecord(int uid) {
    return {{"uniqid", uid},
            {"equip_Id", someRow("equip", uid)["id"]},
            {"equipLv", 1 + uid * 31 % 90},
            {"equipJinjie", uid * 17 % 12},
            {"inCard", uid <= 48 ? (uid + 7) / 8 : 0},
            {"wakeLv", uid % 5}};
}

Record sealRecord(int uid) {
    return {{"uniqid", uid}, {"blood_Id", someRow("blood", uid)["id"]}, {"blv", uid % 15}};
}

// Every stage of the normal or the elite campaign with three stars, as JSON text.
std::string starredStages(int type) {
    // Grouped by parent first, because a chapter's stars are known only when all its stages are:
    // five stages give 15. A chapter without a stage of this type does not appear.
    std::map<std::string, Record> stages;
    for (const Value& stage : JsonManager::getJson("pveStage")) {
        if (stage["type"].integer() == type) stages[stage["parent"].text()].set(stage["id"].text(), 3);
    }
    Record chapters;
    for (const auto& [id, stars] : stages)
        chapters.set(id, Record{{"star", 3 * stars.fields().size()}, {"copperBox", 2}, {"stage", stars}});
    return Value(chapters).toJson();
}

Record everyTask() {
    Record daily, main;
    for (const Value& task : JsonManager::getJson("task")) {
        if (task["isDayDuty"].integer() == 1)
            daily.set(task["id"].text(), Value::list({3, 0}));
        else
            main.set(task["id"].text(), task["id"]);
    }
    return {{"dailyTaskList", daily}, {"mainTaskList", main}};
}

// A hundred of the sample's first mail and first friend.
void addMailsAndFriends(Record& snapshot) {
    // Taken out before the blocks are replaced below. The sample must hold at least one mail and
    // one friend.
    Value mail = snapshot["mail"]["sysRoleMail"].at(0), data = snapshot["friend"]["data"];
    std::vector<Value> mails;
    Record friends;
    for (int n = 1; n <= 100; ++n) {
        mails.push_back(Record(mail).set("mailID", n).set("isRead", n % 2));
        friends.set("friend" + std::to_string(n) + "&1", data["hots"].at(0));
    }
    // The mail block is replaced whole, while the friend data keeps its members other than hots.
    snapshot.set("mail", Record{{"sysRoleMail", Value::list(mails)}});
    snapshot.set("friend", Record{{"data", Record(data).set("hots", friends)}});
}

}  // namespace

void startModels() {
    files.addLast(SIXFOLD_ROOT);
    initData();
}

std::string largePlayer() {
    Record team;
    Record seals;
    for (int position = 1; position <= 6; ++position) {
        std::string number = std::to_string(position);
        team.set("position" + number, position);
        // Position 2 wears pieces 9 to 16, those whose inCard is 2, and the seals 11 to 20. These
        // maps go in as JSON text, while those of heroes and pieces are parsed into records.
        team.set("equip" + number, numberedMap(8, [&](int place) { return position * 8 - 8 + place; }));
        seals.set("blood" + number, numberedMap(10, [&](int place) { return position * 10 - 10 + place; }));
    }
    std::vector<Value> fates;
    for (const Value& fate : JsonManager::getJson("fate")) fates.push_back(fate["id"]);
    const Record large{
        {"rB", Record{{"normal", starredStages(ClintEnum::fightNormal)},
                      {"hard", starredStages(ClintEnum::fightHard)}}},
        {"task", everyTask()},
        {"rD", Record{{"roleName", "Sixfold"}, {"level", 90}, {"gold", 1000000}, {"titan", 100}}},
        {"bD", team},
        {"rC", Value::parse(numberedMap(2000, heroRecord))},
        {"rE", Value::parse(numberedMap(5000, pieceRecord))},
        {"bloodBattle", seals},
        {"roleBlood", Value::parse(numberedMap(300, sealRecord))},
        {"roleFate", Record{{"fate_list", Value::list(fates).toJson()},
                            {"fate_assist_list", numberedMap(12, [](int slot) { return 100 + slot; })}}}};
    Record snapshot = sampleSnapshot();
    // A large block takes the place of the sample's block with the same key, and the sample's
    // others stay. Mails and friends come last, as they are copied from the snapshot itself.
    for (const auto& [key, block] : large.fields()) snapshot.set(key, block);
    addMailsAndFriends(snapshot);
    return Value(snapshot).toJson();
}
