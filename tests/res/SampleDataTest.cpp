/*
 * Loads all tables once and holds them against each other, against constants in the program's
 * headers and against the drawn artwork. Most rules are data: followAll() takes each entry of
 * REFERENCES, picks the matching rows and cells with applies() and fits(), and lets a Follower
 * resolve what the cell names; what it cannot find becomes a test failure with table, row and
 * column. One pass follows the references to data and another those to artwork. The other tests
 * check what such a list cannot express, such as unique ids, sources that really give a thing, and
 * translations that fill in the same values. All share the tables behind data(), which nothing
 * changes after loading.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <regex>
#include <set>
#include <sstream>
#include <string>
#include <string_view>
#include <vector>

#include "SourceRoot.h"
#include "engine/data/Table.h"

// Checks the tables of res/DBConfig against each other and against the artwork: whoever
// adds a hero and forgets the picture or the skill's book learns it here. What a column
// names is written down once, in the list `REFERENCES`.

namespace {

namespace fs = std::filesystem;

// The client's, and those of activities, which reach it only in replies.
const fs::path TABLES[] = {fs::path(SIXFOLD_ROOT) / "res/DBConfig", fs::path(SIXFOLD_ROOT) / "res/server"};
// The headers here are read as plain text and searched with regular expressions, not compiled into
// the test.
const fs::path ENUMS = fs::path(SIXFOLD_ROOT) / "src/enum";
// The targets of artwork begin with "res/" and are appended to this folder. It must exist for the
// data tests as well, since Data lists it while loading.
const fs::path ARTWORK = fs::path(SIXFOLD_ROOT) / "build/artwork";
// Used in two ways: as the end of a column's name, as in "info_en", and as the folder that
// "{lang}" stands for.
const std::vector<std::string> LANGUAGES{"cn", "tw", "en"};

// What the text or number of a cell stands for. Empty cells and 0 name nothing.
enum class Is {
    Row,         // the id of a row; the target names its table, or several: "skill|skillPassive"
    Rows,        // a JSON list of such ids
    RowList,     // such ids joined by commas
    Counted,     // a JSON list of [id, count] or [id, ...]
    OneCounted,  // a JSON list that is such a pair itself
    Rewards,     // a JSON list of [kind, id, count]
    Reward,      // an id whose kind stands in the column that the target names
    Word,        // one of the target's words, or several joined by commas
    Text,        // the wording of the text that the target names, in one of the languages
    File,        // a file of the artwork: "{}" is the cell, "{lang}" each language
    Frame,       // a picture of its own or in a sheet, by its bare name
    Effect,      // file:animation of a skeleton; the target is the skeleton's path
    Effects      // a JSON map from a skin's id to such an effect
};

// One rule about one column. {"*", "toId_#", Is::Reward, "toIdType_#"} says that in any table the
// cell toId_3 is an id whose kind stands in toIdType_3 of the same row. Several rules may name the
// same column, and then each of them must hold. The views point into string literals, so they stay
// valid for the whole run.
struct Reference {
    std::string_view table;
    std::string_view column;  // "#" is any number; the same number then stands for "#" in the target
    Is is;
    std::string_view target;
    std::string_view when = {};  // only rows with "column=value", or without it: "column!value"
};

// Targets of Is::Word are split at the commas and compared whole, so a word must be written
// exactly as in the cells, without blanks around it.
constexpr std::string_view ATTRIBUTES = "hp,atk1,atk2,crit,critDamage,cirtRes,dodge,hit,defend,penetration";
constexpr std::string_view MAPS = "map1,map2,map3,map4,map5,map6,map7,map8,map9,map10";
constexpr std::string_view TARGETS =
    "single,line,cross,horizontal,row,frontrow,backrow,all,weakest,team,weakestFriend";
// The pieces of the literal are joined without anything between them. The comma at the end of each
// line but the last is needed, or "addHeal" and "addBloodDamage" would become one word.
constexpr std::string_view BUFFS =
    "daze,shield,up,down,bleed,invincible,seal,deepen,mark,curtain,stealBuff,antiHeal,addHeal,"
    "addBloodDamage,speUp";
constexpr std::string_view INLETS =
    "shop,arena,climbTower,worldBoss,task,summon,signIn,recharge,mysteryShop,warfare,activityPve,lineUp,"
    "pointsShop,planet,universe,timeSpace,elitePve,normalPve,"
    "town";  // which the router does not know, so it only closes the screen in front
// The position is the number: 0 is an item, 1 a card, 2 equipment, 3 blood. A new kind belongs at
// the end, since one put in between would shift the meaning of those after it.
constexpr std::string_view KINDS[] = {"item", "card", "equip", "blood"};  // by the number of a reward's kind

// clang-format off
const std::vector<Reference> REFERENCES{
    // heroes
    {"card", "skinDefault", Is::Row, "skin"},
    {"card", "skin", Is::Rows, "skin"},
    {"card", "fate", Is::Rows, "fate"},
    {"card", "needEvoItem#", Is::Counted, "item"},
    {"card", "needCard#", Is::Counted, "card"},
    {"card", "itemId", Is::Row, "item"},
    {"card", "transfiguration", Is::Row, "transfiguration"},
    {"fate", "fateCard", Is::Rows, "card"},
    {"fate", "type#", Is::Word, ATTRIBUTES},
    {"skin", "skill#", Is::Row, "skill|skillPassive"},
    {"skin", "skill1Random", Is::RowList, "skill|skillPassive"},
    {"skin", "atkTypeId", Is::Row, "skill"},
    {"skin", "checkId", Is::Row, "skin"},
    {"skin", "icon", Is::File, "res/commonNo/icon/hero/{}.png"},
    {"skin", "className", Is::File, "res/commonNo/effect/card/{}.json"},
    {"skin", "className", Is::File, "res/commonNo/effect/card/{}.atlas"},
    {"skin", "classStatic", Is::File, "res/commonNo/heroStatic/{}.png"},
    {"skin", "effectBanner", Is::File, "res/commonNo/effect/skillBanner/{}.png"},
    {"skin", "baoQi", Is::File, "res/commonNo/effect/battle/{}.json"},
    {"skin", "lines", Is::File, "res/sound/{}.mp3"},
    {"transfiguration", "backId", Is::Row, "transfiguration"},
    {"transfiguration", "awardSkin", Is::Row, "skin"},
    {"assistBattleLvAddition", "type#", Is::Word, ATTRIBUTES},
    {"strengthenMaster", "attributeType", Is::Word, ATTRIBUTES},
    {"strengthenMaster", "type", Is::Word, "equipLv,equipEvo,equipAwaken,cardLv,cardSkillLv,cardTransform"},
    // skills
    {"skill", "exclusiveCard", Is::Row, "card"},
    {"skill", "toItem", Is::Row, "item"},
    {"skill", "buff", Is::Row, "buff"},
    {"skill", "targetType", Is::Word, TARGETS},
    {"skill", "icon", Is::File, "res/commonNo/icon/skill/{}.png"},
    {"skill", "effect", Is::Effect, "res/commonNo/effect/skill/{}/{}.json"},
    {"skill", "effectChange", Is::Effects, "res/commonNo/effect/skill/{}/{}.json"},
    {"skill", "skillSound", Is::File, "res/sound/{}.mp3"},
    {"skillPassive", "toItem", Is::Row, "item"},
    {"skillPassive", "icon", Is::File, "res/commonNo/icon/skill/{}.png"},
    {"skillLevel", "need#", Is::Row, "item"},
    {"skillUniqueLevel", "need#", Is::Row, "item"},
    {"buff", "type", Is::Word, BUFFS},
    {"buff", "icon", Is::File, "res/commonNo/icon/buff/{}.png"},
    // items, equipment, seals
    {"item", "skinId", Is::Row, "skin"},
    {"item", "skinCard", Is::Row, "card"},
    {"item", "awardsCard", Is::Row, "card"},
    {"item", "toSkill", Is::Row, "skill|skillPassive"},
    {"item", "photoFrameId", Is::Row, "framePlayer"},
    {"item", "equipCloneToEquip", Is::Row, "equip"},
    {"item", "equipCloneCost", Is::Counted, "item"},
    {"item", "skillBookSell", Is::Counted, "item"},
    {"item", "combineItem", Is::OneCounted, "item"},
    {"item", "mAward", Is::Rewards, ""},
    {"item", "weightAward", Is::Rewards, ""},
    {"item", "sAward", Is::Rewards, ""},
    {"item", "barrierSource", Is::Rows, "pveStage"},
    {"item", "otherSource", Is::Rows, "source"},
    {"item", "itemType", Is::Word, "selectbox,clone,seniorClone"},
    {"item", "annotation", Is::Text, "30011"},
    {"item", "className", Is::File, "res/commonNo/icon/item/{}.png", "annotation="},
    {"item", "className", Is::File, "res/commonNo/icon/hero/{}.png", "annotation!"},
    {"equip", "exclusive", Is::Row, "card"},
    {"equip", "specialEquip", Is::Rows, "card"},
    {"equip", "passiveSkill_#", Is::Row, "skill|skillPassive"},
    {"equip", "hiddenLv#Type", Is::Word, ATTRIBUTES},
    {"equip", "className", Is::File, "res/commonNo/icon/equip/{}.png"},
    {"equipEvo", "need#", Is::Row, "item"},
    {"equipExclusiveUpgrade", "need#", Is::Row, "item"},
    {"equipWake", "need#", Is::Row, "item"},
    {"blood", "type#", Is::Word, ATTRIBUTES},
    {"blood", "evolutionType#", Is::Word, ATTRIBUTES},
    {"blood", "icon", Is::File, "res/commonNo/icon/blood/{}.png"},
    {"bloodDraw", "awardId", Is::Reward, "toIdType"},
    {"framePlayer", "className", Is::File, "res/commonNo/icon/headFrame/{}.png"},
    // codex and town
    {"book", "toId", Is::Row, "card", "bookType=card"},
    {"book", "toId", Is::Row, "equip", "bookType=equip"},
    {"book", "toId", Is::Row, "equip", "bookType=exclusive"},
    {"book", "toId", Is::Row, "item", "bookType=skill"},
    {"bookBuff", "icon", Is::File, "res/commonNo/icon/buff/{}.png"},
    {"bookBuff", "effect", Is::File, "res/commonNo/effect/buff/{}.json", "id!10017"},
    {"bookBuff", "effect", Is::File, "res/commonNo/effect/publicEffect/{}.json", "id=10017"},
    {"activeCard", "className", Is::File, "res/commonNo/effect/card/{}.json"},
    {"activeSequence", "icon", Is::File, "res/common/uiMain/{lang}/{}.png", "isShow=1"},
    {"challenge", "className", Is::File, "res/common/uiChallenge/{}.png"},
    {"challenge", "className", Is::File, "res/appcheck/{}.png"},
    {"source", "inlet", Is::Word, INLETS},
    {"resourceCheck", "idnew", Is::File, "res/appcheck/{}.png"},
    // stages and their stories
    {"story", "nextId", Is::Row, "story"},
    {"story", "skinId", Is::Row, "skin"},
    {"story", "side", Is::Word, "left,right"},
    {"pveStage", "parent", Is::Row, "pveChapter"},
    {"pveStage", "next", Is::Row, "pveStage"},
    {"pveStage", "front", Is::Row, "pveStage"},
    {"pveStage", "avatarSkin", Is::Row, "skin"},
    {"pveStage", "normalDrop", Is::Counted, "item"},
    {"pveStage", "holidayDrop", Is::Counted, "item"},
    {"pveStage", "className", Is::Frame, ""},
    {"pveStage", "terrain", Is::Frame, ""},
    {"pveStage", "className", Is::File, "res/appcheck/{}_appcheck.png"},
    {"pveStage", "terrain", Is::File, "res/appcheck/{}_appcheck.png"},
    {"pveChapter", "front", Is::Row, "pveChapter"},
    {"pveChapter", "needNormal", Is::Row, "pveChapter"},
    {"pveChapter", "beginId", Is::Row, "pveStage"},
    {"pveChapter", "endId", Is::Row, "pveStage"},
    {"pveChapter", "copperBox", Is::Counted, "item"},
    {"pveChapter", "silverBox", Is::Counted, "item"},
    {"pveChapter", "goldBox", Is::Counted, "item"},
    {"pveChapter", "bg", Is::File, "res/common/uiPve/{}.png"},
    {"pveChapter", "line", Is::File, "res/common/uiPve/{}.png"},
    {"pveChapter", "className", Is::Frame, ""},
    {"pveChapter", "activeTerrain", Is::Frame, ""},
    {"pveChapter", "activePicture", Is::Frame, ""},
    {"towerFloor", "avatarSkin", Is::Row, "skin"},
    {"towerFloor", "towerStage#", Is::Row, "towerStage"},
    {"towerStage", "normalDrop", Is::Counted, "item"},
    {"warfareStage", "front", Is::Row, "warfareStage"},
    {"warfareStage", "next", Is::Row, "warfareStage"},
    {"warfareStage", "firstDrop", Is::Counted, "item"},
    {"warfareStage", "normalDrop", Is::Counted, "item"},
    {"warfareStage", "warfareImage", Is::File, "res/common/uiHistoricalBattles/{}.png"},
    {"warfareStage", "warfareName", Is::File, "res/common/uiHistoricalBattles/{lang}/{}.png"},
    {"familyStage", "front", Is::Row, "familyStage"},
    {"familyStage", "avatarSkin", Is::Row, "skin"},
    {"familyStage", "passProp", Is::Counted, "item"},
    {"strongestKorvanStage", "avatarSkin", Is::Row, "skin"},
    {"strongestKorvanStage", "normalDrop", Is::Counted, "item"},
    {"strongestKorvanStage", "armys_#", Is::OneCounted, "card"},
    {"worldBoss", "bossId", Is::Row, "card"},
    {"worldBossCross", "bossId", Is::Row, "card"},
    {"starWarPillage", "toId_#", Is::Row, "item"},
    {"matchcamp", "string", Is::Rows, "card"},
    {"matchcamp", "spine", Is::Rows, "skin"},
    {"arenaRobot", "armys_#", Is::OneCounted, "card"},
    {"arenaRobot", "userFrame", Is::File, "res/commonNo/icon/hero/{}.png"},
    {"familyLv", "frame", Is::File, "res/commonNo/icon/familyFrame/{}.png"},
    {"familyLv", "icon", Is::File, "res/commonNo/icon/familyFrame/{}.png"},
    // activities and tasks
    {"task", "jump", Is::Row, "source|pveStage"},
    {"task", "className", Is::File, "res/commonNo/icon/item/{}.png"},
    {"activeCarnivalList", "taskId", Is::Rows, "activeCarnivalLogin", "tab=1"},
    {"activeCarnivalList", "taskId", Is::Rows, "activeCarnivalTask", "tab=2"},
    {"activeCarnivalList", "taskId", Is::Rows, "activeCarnivalTask", "tab=3"},
    {"activeCarnivalList", "taskId", Is::Rows, "activeCarnivalShop", "tab=4"},
    {"activeCarnivalTask", "taskValue", Is::Row, "pveStage", "taskType=pve"},
    {"activeCarnivalTask", "taskValue", Is::Row, "warfareStage", "taskType=warfare"},
    {"task", "taskValue", Is::Row, "pveStage", "taskType=pve"},
    {"activeContinuityFirstPay", "skinID", Is::Row, "skin"},
    {"activeWheelBox", "Award_#", Is::Reward, "AwardType_#"},
    {"signIn", "toId", Is::Row, "item"},
    {"vip", "gift", Is::Row, "item"},
    {"vip", "awardId#", Is::Row, "item"},
    {"recharge", "icon", Is::File, "res/common/uiPay/{}.png"},
    {"summon", "awardId", Is::Reward, "toIdType"},
    {"mysteryShop", "method", Is::Row, "item"},
    {"mysteryShop", "Discount", Is::File, "res/common/uiPublicText/{lang}/{}.png"},
    {"shop", "toId", Is::Row, "item"},
    {"shop", "method", Is::Row, "item"},
    {"familyShop", "toId", Is::Row, "item"},
    // shared by many tables
    {"*", "storyStart", Is::Row, "story"},
    {"*", "mapid", Is::Word, MAPS},
    {"*", "mapid", Is::File, "res/commonNo/bg/{}.plist"},
    {"*", "method#", Is::Row, "item"},
    {"*", "award#", Is::Row, "item"},
    {"*", "toId", Is::Reward, "toIdType"},
    {"*", "toId_#", Is::Reward, "toIdType_#"},
    {"*", "awardId#", Is::Reward, "awardType#"},
    // single settings
    {"system", "value2", Is::Row, "framePlayer", "id=34"},
    {"system", "value2", Is::Row, "skin", "id=35"},
    {"system", "value2", Is::Row, "skin", "id=39"},
    {"system", "value1", Is::Rewards, "", "id=39"},
    {"system", "value1", Is::Counted, "item", "id=43"}, {"system", "value1", Is::Counted, "item", "id=45"},
    {"system", "value1", Is::Counted, "item", "id=47"}, {"system", "value1", Is::Counted, "item", "id=49"},
    {"system", "value1", Is::Counted, "item", "id=58"}, {"system", "value1", Is::Counted, "item", "id=60"},
    {"system", "value1", Is::Counted, "item", "id=61"},
    {"system", "value1", Is::OneCounted, "item", "id=65"},
    {"system", "value1", Is::OneCounted, "item", "id=66"},
    {"system", "value1", Is::OneCounted, "item", "id=67"},
    {"system", "value1", Is::Counted, "item", "id=87"}, {"system", "value1", Is::Counted, "item", "id=89"},
    {"system", "value1", Is::Counted, "item", "id=91"}, {"system", "value1", Is::Counted, "item", "id=93"},
    {"system", "value1", Is::Counted, "item", "id=95"}, {"system", "value1", Is::Counted, "item", "id=97"},
    {"system", "value1", Is::Counted, "item", "id=99"},
    {"system", "value2", Is::Row, "item", "id=170"},
};

// Rows that the program names itself, from the first id to the last.
struct Needed {
    std::string_view table;
    std::int64_t first, last;
};
// Both ends count, so {"vip", 0, 20} asks for 21 rows, and a single row is written with the same
// id twice. Ranges may have no gaps; ids that do not follow each other need entries of their own.
const std::vector<Needed> NEEDED{
    {"level", 1, 100}, {"vip", 0, 20},
    {"equip", 60012, 60012}, {"skin", 11600101, 11600101},
    {"skin", 11500202, 11500202}, {"skin", 11600803, 11600803}, {"skill", 1700180, 1700180},
    {"framePlayer", 10001, 10001}, {"activeCard", 10001, 10001}, {"active", 100901, 100901},
    {"activeSequence", 1001, 1001}, {"activeSequence", 1003, 1003}, {"activeSequence", 1015, 1015},
    {"activeContinuityFirstPay", 10001, 10005}, {"activeCarnivalList", 100001, 100028},
    {"challenge", 10001, 10011}, {"source", 5, 5}, {"source", 14, 16}, {"task", 2000008, 2000008},
    {"newbeeBattle", 10000101, 10000101}, {"pveStage", 10000101, 10000103},
    {"pveStage", 10000203, 10000203}, {"pveStage", 20000101, 20000101}, {"pveChapter", 100001, 100012},
    {"pveChapter", 200001, 200001}, {"pveChapter", 600001, 600001}, {"warfareStage", 10000001, 10000001},
    {"familyStage", 10000001, 10000001}, {"starWar", 600000, 600000}, {"starWarPillage", 600001, 600007},
    {"matchcamp", 10001, 10003}, {"strengthenMaster", 400001, 400010}, {"bloodPosition", 1, 10},
    {"decomposeCost", 0, 30}, {"story", 20011, 20011}, {"story", 20021, 20021}, {"story", 20031, 20031},
    {"story", 20041, 20041}, {"story", 20051, 20051}, {"story", 20061, 20061}, {"story", 20071, 20071},
    {"story", 20081, 20081}, {"story", 21011, 21011}, {"story", 21021, 21021}, {"story", 21041, 21041},
    {"story", 21051, 21051}, {"story", 21071, 21071},
};
// clang-format on

std::string contents(const fs::path& file) {
    // Binary, so that the bytes arrive unaltered on each platform. A file that cannot be opened
    // gives an empty text and no error, which callers must keep in mind.
    std::ifstream in(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(in), {}};
}

// An empty text has no parts, and a separator at the very end adds none: "a,,b" gives "a", "",
// "b", but "a," gives just "a".
std::vector<std::string> split(std::string_view text, char at) {
    std::vector<std::string> parts;
    std::istringstream in{std::string(text)};
    for (std::string part; std::getline(in, part, at);) parts.push_back(part);
    return parts;
}

// Replaces each occurrence and goes on behind what it has inserted, so a replacement that contains
// the searched text does not start an endless round. The searched text must not be empty, as that
// would be found again at each place.
std::string replaced(std::string text, std::string_view what, std::string_view with) {
    for (std::size_t at = text.find(what); at != std::string::npos; at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
    return text;
}

// Holds each table twice: the test for unique ids walks "files", the others look things up in
// "tables".
struct Data {
    std::map<std::string, Value> files;  // the rows as they are written
    // With std::less<> a name can be looked up as a string_view, without building a string for it.
    std::map<std::string, Table, std::less<>> tables;
    std::map<std::string, std::string> broken;  // table -> why it cannot be read
    std::set<std::string> frames;               // names of all drawn pictures, alone or in sheets

    Data() {
        // A folder that is missing throws here. Names must differ between the two folders: of two
        // files with the same stem, "files" would hold the later and "tables" the earlier one.
        for (const fs::path& folder : TABLES)
            for (const auto& file : fs::directory_iterator(folder)) {
                std::string error;
                const std::string name = file.path().stem();
                files[name] = Value::parse(contents(file.path()), &error);
                tables.emplace(name, files[name]);
                // Kept rather than reported, since loading happens inside whichever test asks
                // first; EveryTableReadsAndItsIdsAreUnique turns it into a failure.
                if (!error.empty()) broken[name] = error;
            }
        // Is::Frame gives a bare name without a folder, so names from all folders go into one set.
        // They keep their ".png", which the lookup adds to the cell.
        for (const auto& file : fs::recursive_directory_iterator(ARTWORK / "res")) {
            if (file.path().extension() == ".png") frames.insert(file.path().filename());
            if (file.path().extension() != ".plist") continue;
            for (const std::string& line : split(contents(file.path()), '\n')) {
                // Read line by line without a real parser, so a key must stand on one line. For
                // "<key>a.png</key>" from is 0 and to is 6; the name starts 5 later, behind the
                // tag, and is 6 - 0 - 1 = 5 long: "a.png".
                const std::size_t from = line.find("<key>"), to = line.find(".png</key>");
                if (from != std::string::npos && to != std::string::npos)
                    frames.insert(line.substr(from + 5, to - from - 1));
            }
        }
    }
};

// Loaded at the first call and kept to the end of the run, so the files are read once for all
// tests, and references into the tables stay valid.
const Data& data() {
    static const Data loaded;
    return loaded;
}

// An unknown name gives an empty table instead of an error. A misspelt table therefore shows up as
// a row that is not found, with the name in the message.
const Table& table(std::string_view name) {
    static const Table none;
    const auto found = data().tables.find(name);
    return found == data().tables.end() ? none : found->second;
}

// The number in the column's name where the pattern has "#"; false when it does not fit.
bool fits(std::string_view column, std::string_view pattern, std::string& number) {
    // With "hiddenLv#Type" the column "hiddenLv12Type" fits and gives "12". Without "#" the whole
    // name must be equal and the number is left as it was.
    const std::size_t at = pattern.find('#');
    if (at == std::string_view::npos) return column == pattern;
    const std::string_view before = pattern.substr(0, at), after = pattern.substr(at + 1);
    // The length ensures at least one character for "#", so "type" does not fit "type#", and the
    // two ends cannot overlap in a short name.
    if (!column.starts_with(before) || !column.ends_with(after) || column.size() < pattern.size())
        return false;
    // Set before it is checked: for "awardId1" and the pattern "award#" it holds "Id1" and the
    // answer is false. It may be read only after true.
    number = column.substr(at, column.size() - before.size() - after.size());
    return std::all_of(number.begin(), number.end(), [](char c) { return c >= '0' && c <= '9'; });
}

// Whether the rule holds for this row. "id=10017" takes that one row and "id!10017" all others;
// with nothing behind the sign, "annotation=" takes the rows where the text is empty and
// "annotation!" those where it is not. A condition that is not empty must contain one of the two
// signs.
bool applies(const Value& row, std::string_view when) {
    if (when.empty()) return true;
    const std::size_t at = when.find_first_of("=!");
    return (row[when.substr(0, at)].text() == when.substr(at + 1)) == (when[at] == '=');
}

// Follows what one cell names and collects what is missing.
class Follower {
public:
    // With false, what would need a look at the artwork is skipped. followAll() makes one Follower
    // for each pass, so skeletons once read serve all references of that pass.
    explicit Follower(bool artwork) : artwork_(artwork) {}

    // Divides REFERENCES between the two passes. A new kind that looks at the artwork must be
    // added here as well as in follow(), or its references would run in the data pass, where such
    // checks are left out.
    static bool isArtwork(Is is) {
        return is == Is::File || is == Is::Frame || is == Is::Effect || is == Is::Effects;
    }

    // What the last cell lacked, as ends of messages. The caller empties it before each cell and
    // adds table, row and column itself.
    std::vector<std::string> missing;

    // The number that stood for "#" in the column is put into the target first, so awardId2 with
    // the target "awardType#" reads awardType2. The switch has no default: a kind without a case
    // would pass unchecked.
    void follow(const Reference& reference, const Value& row, const Value& cell, const std::string& number) {
        const std::string target = replaced(std::string(reference.target), "#", number);
        switch (reference.is) {
            case Is::Row:
                look(target, cell);
                break;
            case Is::Rows:
                for (const Value& id : cell.decoded()) look(target, id);
                break;
            case Is::RowList:
                for (const std::string& id : split(cell.text(), ',')) look(target, id);
                break;
            case Is::Counted:
                // entry() counts from 1. Of [[101, 5], [102, 1]] the ids 101 and 102 are looked
                // up; the counts are not checked.
                for (const Value& pair : cell.decoded()) look(target, pair.entry(1));
                break;
            case Is::OneCounted:
                // The list itself is the pair, so [101, 5] is one id with its count and not two
                // ids.
                look(target, cell.decoded().entry(1));
                break;
            case Is::Rewards:
                // The kind comes first here: [1, 101, 5] looks for 101 among the cards, since
                // KINDS[1] is "card".
                for (const Value& reward : cell.decoded()) give(reward.entry(1), reward.entry(2));
                break;
            case Is::Reward:
                // The target is no table here but a column of the same row, and the kind in that
                // cell decides which table the id belongs to.
                give(row[target], cell);
                break;
            case Is::Word:
                // Each word of the cell is checked by itself, so one cell can report several
                // unknown words.
                for (const std::string& word : split(cell.text(), ',')) {
                    const std::vector<std::string> known = split(target, ',');
                    if (std::find(known.begin(), known.end(), word) == known.end())
                        missing.push_back("unknown word " + word);
                }
                break;
            case Is::Text: {
                // The target is the id of a row in "translation". The cell must equal one of its
                // languages in full; which one does not matter.
                const Value text = table("translation").find(std::string_view(target));
                if (std::none_of(LANGUAGES.begin(), LANGUAGES.end(), [&](const std::string& language) {
                        return text["info_" + language].text() == cell.text();
                    }))
                    missing.push_back("not the wording of text " + target);
                break;
            }
            case Is::File:
                file(target, cell.text());
                break;
            case Is::Frame:
                // Tells that the picture exists somewhere, alone or in a sheet, but not in which
                // folder or sheet.
                if (artwork_ && !data().frames.contains(cell.text() + ".png"))
                    missing.push_back("no picture " + cell.text());
                break;
            case Is::Effect:
                effect(target, cell.text());
                break;
            case Is::Effects:
                // Both halves are checked: the key must be a skin, and the value an effect that
                // the skeleton has.
                for (const auto& [skin, text] : cell.decoded().members()) {
                    look("skin", skin);
                    effect(target, text.text());
                }
                break;
        }
    }

private:
    // An id of zero passes, so a list may hold zeros as empty places. With "skill|skillPassive"
    // one table that has the row is enough, and the message names both when neither has it.
    void look(const std::string& tables, const Value& id) {
        if (id.isZero()) return;
        for (const std::string& name : split(tables, '|'))
            if (!table(name).find(id).isAbsent()) return;
        missing.push_back("no " + tables + " " + id.text());
    }

    // The -1 lies outside KINDS, so a kind that ends up with it is reported as unknown instead of
    // being used as an index.
    void give(const Value& kind, const Value& id) {
        const std::int64_t number = kind.integer(-1);
        if (number >= 0 && number < std::ssize(KINDS))
            look(std::string(KINDS[number]), id);
        else
            missing.push_back("unknown kind " + kind.text());
    }

    void file(const std::string& path, const std::string& name) {
        if (!artwork_) return;
        const bool perLanguage = path.find("{lang}") != std::string::npos;
        // With "{lang}" in the path the file must exist for each language: "uiPay/{lang}/{}.png"
        // and "gift" would ask for cn/gift.png, tw/gift.png and en/gift.png. Without it the loop
        // runs once, with an empty language that replaces nothing.
        for (const std::string& language : perLanguage ? LANGUAGES : std::vector<std::string>{""}) {
            const std::string full = replaced(replaced(path, "{lang}", language), "{}", name);
            if (!fs::exists(ARTWORK / full)) missing.push_back("no file " + full);
        }
    }

    // For "fire:burst" and a path ending in "skill/{}/{}.json" the skeleton is
    // skill/fire/fire.json, and it must have the animation "burst". Text that does not split into
    // two parts is reported at once, as there would be no second part to look for.
    void effect(const std::string& path, const std::string& text) {
        const std::vector<std::string> parts = split(text, ':');
        if (parts.size() != 2) {
            missing.push_back("not file:animation: " + text);
            return;
        }
        if (!artwork_) return;
        const std::string full = replaced(path, "{}", parts[0]);
        // Many cells name the same skeleton, so each is parsed at its first use and kept under its
        // full path. A file that cannot be opened has no message of its own; contents() gives an
        // empty text for it.
        const auto [place, added] = skeletons_.try_emplace(full);
        if (added) place->second = Value::parse(contents(ARTWORK / full));
        if (!place->second["animations"].has(parts[1])) missing.push_back("no animation " + text);
    }

    bool artwork_;
    std::map<std::string, Value> skeletons_;
};

// Follows all references of data, or all of artwork.
void followAll(bool artwork) {
    // Goes through references, tables, rows and columns, from the outside in. A shared reference
    // with "*" visits all tables, and one with "#" can match several columns of a row.
    Follower follower(artwork);
    for (const Reference& reference : REFERENCES) {
        if (Follower::isArtwork(reference.is) != artwork) continue;
        // Remembers whether the rule ever met a cell with something in it. A misspelt table,
        // column or condition would otherwise match nothing and pass without having checked
        // anything.
        bool used = false;
        for (const auto& [name, rows] : data().tables) {
            if (reference.table != "*" && reference.table != name) continue;
            for (const Value& row : rows) {
                if (!applies(row, reference.when)) continue;
                for (const auto& [column, cell] : row.members()) {
                    std::string number;
                    if (!fits(column, reference.column, number) || cell.isZero()) continue;
                    // A shared column with a kind beside it is a reward there, and an item elsewhere.
                    if (reference.table == "*" && reference.is == Is::Reward &&
                        !row.has(replaced(std::string(reference.target), "#", number)))
                        continue;
                    // Set before the cell is followed, so a cell that names something missing
                    // counts as used and is not reported a second time as an unused rule.
                    used = true;
                    follower.missing.clear();
                    follower.follow(reference, row, cell, number);
                    for (const std::string& what : follower.missing)
                        ADD_FAILURE() << name << " " << row["id"].text() << ", " << column << ": " << what;
                }
            }
        }
        EXPECT_TRUE(used) << "no cell of " << reference.table << " " << reference.column << " "
                          << reference.when;
    }
}

// What is filled into a text, in order: %s and %d, and the columns between two "$"; and
// the marks between paragraphs.
std::vector<std::string> placeholders(const std::string& text) {
    // "Hits for $skill&&12&&rate$ at %s*Then" gives "$skill&&12&&rate", "%s" and "*". The order is
    // kept, so two languages that fill in the same values in another order are not equal.
    std::vector<std::string> found;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '*') found.push_back("*");
        if (text[i] == '%' && i + 1 < text.size() && (text[i + 1] == 's' || text[i + 1] == 'd'))
            found.push_back(text.substr(i, 2));
        if (text[i] == '$') {
            // The piece keeps its first "$" but not the closing one. Without a closing one the
            // rest of the text is the piece and the search ends; otherwise it goes on behind the
            // closing sign, which therefore does not open a new piece.
            const std::size_t end = text.find('$', i + 1);
            found.push_back(text.substr(i, end - i));
            if (end == std::string::npos) break;
            i = end;
        }
    }
    return found;
}

TEST(SampleData, EveryTableReadsAndItsIdsAreUnique) {
    // Stops here when nothing was loaded, because the loops below would then pass without looking
    // at anything.
    ASSERT_FALSE(data().tables.empty());
    for (const auto& [name, why] : data().broken) ADD_FAILURE() << name << ": " << why;
    for (const auto& [name, rows] : data().files) {
        EXPECT_GT(rows.size(), 0u) << name;
        std::set<std::string> ids;
        for (const Value& row : rows) {
            EXPECT_FALSE(row["id"].empty()) << name << " has a row without id";
            // insert() tells by its second value whether the id was new, so each repetition is
            // reported, with the id as text.
            EXPECT_TRUE(ids.insert(row["id"].text()).second) << name << " has two rows " << row["id"].text();
        }
    }
}

// Covers rows that no cell needs to name, so that following the references alone would not miss
// them.
TEST(SampleData, RowsThatTheProgramNamesExist) {
    for (const Needed& needed : NEEDED)
        for (std::int64_t id = needed.first; id <= needed.last; ++id)
            EXPECT_FALSE(table(needed.table).find(id).isAbsent()) << needed.table << " " << id;
}

TEST(SampleData, ConstantsNameExistingRows) {
    // The texts are one list in many headers.
    std::vector<fs::path> texts{"Text.h"};
    // These paths begin with ENUMS already. They are joined to ENUMS once more below, which leaves
    // an absolute path as it is, so the root of the sources must be given as one.
    for (const auto& list : fs::directory_iterator(ENUMS / "text")) texts.push_back(list.path());

    struct Names {
        std::vector<fs::path> headers;
        const char* table;
        const char* id;
    };
    // The word boundaries leave out digits inside a name, such as the 12 of "Row12". In
    // ClintEnum.h only numbers of exactly seven digits are taken for items, and other numbers
    // there are passed over.
    for (const Names& names : {Names{texts, "translation", R"(\b\d+\b)"},
                               {{"SystemRow.h"}, "system", R"(\b\d+\b)"},
                               {{"HelpRow.h"}, "help", R"(\b\d+\b)"},
                               {{"ItemId.h"}, "item", R"(\b\d+\b)"},
                               {{"ClintEnum.h"}, "item", R"(\b\d{7}\b)"}}) {
        // Shared by all headers of one entry, so a text that two headers name is found as well.
        // ItemId.h and ClintEnum.h are separate entries and may name the same item.
        std::set<std::string> named;
        for (const fs::path& header : names.headers) {
            // Line comments go first, so that a number mentioned in one is not taken for a
            // constant. The dot stops at the end of the line, so the code of the next line
            // remains.
            const std::string code = std::regex_replace(contents(ENUMS / header), std::regex("//.*"), "");
            const std::regex id(names.id);
            for (std::sregex_iterator found(code.begin(), code.end(), id), end; found != end; ++found) {
                EXPECT_FALSE(table(names.table).find(std::string_view(found->str())).isAbsent())
                    << header << ": " << found->str();
                EXPECT_TRUE(named.insert(found->str()).second)
                    << header << " names " << found->str() << " again";
            }
        }
        // A header that could not be read, or a pattern that no longer fits, would give no numbers
        // at all and look like success.
        EXPECT_FALSE(named.empty()) << names.table;
    }
}

// What these tables give: the things in their reward columns, and what is in the packs among them.
std::set<std::string> givenBy(const std::vector<std::string>& tables) {
    // The first pattern takes toId, toId_3, award2, Award_1 and awardId4, but not toIdType or
    // awardType1, which hold kinds. The second takes lists such as normalDrop and firstDrop. Both
    // must match the whole name.
    static const std::regex one("(toId|[aA]ward(Id)?)_?[0-9]*"), list("[a-z]+Drop");
    std::set<std::string> given;
    for (const std::string& name : tables)
        for (const Value& row : table(name)) {
            // Of the stages, those of events; the others are named one by one.
            if (name == "pveStage" && !row["id"].text().starts_with('6')) continue;
            for (const auto& [column, cell] : row.members()) {
                if (std::regex_match(column, one) && !cell.isZero()) given.insert(cell.text());
                if (!std::regex_match(column, list)) continue;
                // Only the id of each drop is kept. Ids of items, cards and equipment go into the
                // same set, without their kind.
                for (const Value& drop : cell.decoded()) given.insert(drop.entry(1).text());
            }
        }
    // Adds what follows from the first set: the contents of packs, and the item whose awardsCard
    // is a hero that is given. It is one walk in the order of the rows, so what is added on the
    // way is followed further only when its own row comes later.
    for (const Value& item : table("item")) {
        if (given.contains(item["id"].text()))
            for (const char* pack : {"mAward", "sAward", "weightAward"})
                for (const Value& reward : item[pack].decoded()) given.insert(reward.entry(2).text());
        // A hero is as good as his fragments.
        if (given.contains(item["awardsCard"].text())) given.insert(item["id"].text());
    }
    return given;
}

// Whoever lacks something is sent only where it is to be had, and first to the earliest stages.
TEST(SampleData, ThingsComeFromWhereTheirSourcesSay) {
    // The keys are the English titles of the table "source" and must be written exactly like them,
    // as the title read from a row is what the sets are looked up by.
    std::map<std::string, std::set<std::string>> given{
        {"Summon", givenBy({"summon"})},
        {"Shop", givenBy({"shop"})},
        {"Mystery Shop", givenBy({"mysteryShop"})},
        {"World Boss", givenBy({"worldShop", "worldScore", "worldRanking"})},
        {"Arena Shop", givenBy({"arenaShop", "arenaScore", "arenaRanking"})},
        {"Check-In", givenBy({"signIn"})},
        {"Tasks", givenBy({"task"})},
        {"Top-Up", givenBy({"activePay", "activeSevenDayRecharge", "activeContinuityFirstPay"})},
        {"Long March", givenBy({"warfareShop", "warfareScore", "warfareStage"})},
        {"Event Stages", givenBy({"pveStage"})},
        {"Point Shop", givenBy({"activeScoreShop"})},
        {"Planet War", givenBy({"starWarShop", "starWarScore", "starWarPillage"})},
        {"Realm Arena", givenBy({"arenaShopCross", "arenaScoreCross", "arenaRankingCross"})},
        {"Tower Shop", givenBy({"towerShop", "towerScore", "towerStage"})},
        {"Realm Boss", givenBy({"worldShopCross", "worldScoreCross", "worldRankingCross"})},
        {"Guild Shop", givenBy({"familyShop"})},
        {"Events", givenBy({"activeLogin", "activeCost"})},
    };
    given["Summon"].insert("1010013");  // one for each

    // Equipment has no column that names its sources, so the two shops are checked here for each
    // piece.
    for (const Value& piece : table("equip"))
        for (const char* shop : {"Arena Shop", "Tower Shop"})  // which are named for all gear
            EXPECT_TRUE(given[shop].contains(piece["id"].text())) << piece["id"].text() << ", " << shop;

    for (const Value& item : table("item")) {
        const std::string id = item["id"].text();
        for (const Value& source : Value::parse(item["otherSource"].view())) {
            const std::string title = table("source").find(source)["title_en"].text();
            // A title that is not listed above gets a new, empty set from the brackets, so the
            // check fails with that title instead of passing.
            EXPECT_TRUE(given[title].contains(id)) << id << ", " << title;
        }

        const Value named = Value::parse(item["barrierSource"].view());
        std::set<std::string> stages;
        for (const Value& stage : named) stages.insert(stage.text());
        for (const Value& stage : table("pveStage")) {
            const std::string stageId = stage["id"].text();
            // The bracket and the comma bound the number: "[101," is found in "[[101,5]]" but not
            // in "[[1010,5]]" or "[[2101,5]]". It searches the raw text, so the list must be
            // written without blanks there.
            const bool drops = stage["normalDrop"].view().find("[" + id + ",") != std::string_view::npos;
            // Goes one way: a stage that is named must drop the item, while one that drops it
            // without being named is left to the next check.
            EXPECT_TRUE(drops || !stages.contains(stageId)) << stageId << " does not drop " << id;
            // The first that is named of this kind; the stages of events come and go.
            const auto first = stages.lower_bound(stageId.substr(0, 1));
            // Ids are compared as text, which gives the order of the numbers while they have the
            // same length. If 20000101 is named, 20000203 may drop the item too, but 20000003 may
            // not. If an item is named just for stages with 2 and one with 1 drops it, lower_bound
            // gives the stage with 2, and the check fails as well.
            if (drops && stageId[0] < '3' && first != stages.end()) {
                EXPECT_LE(*first, stageId) << id << " drops earlier";
            }
        }
    }
}

// Nothing gives a hero that has evolved.
TEST(SampleData, EvolutionsTakeHeroesAsTheyCome) {
    for (const Value& card : table("card"))
        for (const auto& [column, copies] : card.members()) {
            // followAll() looks at the first entry of these pairs, the hero's id. This test takes
            // the second, which must be 0.
            if (!column.starts_with("needCard")) continue;
            for (const Value& copy : copies.decoded())
                EXPECT_EQ(copy.entry(2).integer(), 0) << card["id"].text() << ", " << column;
        }
}

// A feature that no level names is open to everybody, so a slip on either side would open it.
TEST(SampleData, LevelsOpenWhatTheProgramAsksFor) {
    // Features by their bare names, from the rows of "level" on one side and from Unlock.h on the
    // other. A number at the end of a word is cut off, so "tower1" and "tower2" both open "tower".
    std::set<std::string> opened, asked;
    for (const Value& row : table("level"))
        for (const std::string& word : split(row["playingMethod"].text(), ','))
            opened.insert(word.substr(0, word.find_last_not_of("0123456789") + 1));
    const std::string code = contents(ENUMS / "Unlock.h");
    // Takes the text between the quotes behind an equals sign; group 1 is that text without them.
    const std::regex key("= \"(\\w+)\"");
    for (std::sregex_iterator found(code.begin(), code.end(), key), end; found != end; ++found)
        asked.insert((*found)[1]);
    // Equal sets check both ways: a feature that is asked for but opened by no level, and one that
    // a level opens but nobody asks for.
    EXPECT_EQ(asked, opened);
}

TEST(SampleData, JsonTextsParse) {
    for (const auto& [name, rows] : data().tables)
        for (const Value& row : rows)
            for (const auto& [column, cell] : row.members()) {
                // A cell counts as JSON by its first character, so ordinary wording must not begin
                // with a bracket or a brace. Numbers and other texts are passed over.
                if (!cell.isText() || (!cell.view().starts_with('[') && !cell.view().starts_with('{')))
                    continue;
                std::string error;
                Value::parse(cell.view(), &error);
                EXPECT_EQ(error, "") << name << " " << row["id"].text() << ", " << column;
            }
}

TEST(SampleData, TextsSayTheSameInAllLanguages) {
    for (const auto& [name, rows] : data().tables)
        for (const Value& row : rows)
            for (const auto& [column, cell] : row.members()) {
                // The Chinese column leads: a text is compared when it has a column ending in
                // "_cn", and the other languages are measured against it.
                if (!column.ends_with("_cn")) continue;
                // Drops two characters and keeps the underscore: "info_cn" becomes "info_", to
                // which "tw" or "en" is added. "cn" is compared with itself, which always holds.
                const std::string base = column.substr(0, column.size() - 2);
                for (const std::string& language : LANGUAGES) {
                    const std::string text = row[base + language].text();
                    EXPECT_EQ(text.empty(), cell.empty())
                        << name << " " << row["id"].text() << ", " << base << language;
                    // Values are filled in by their order, so each language must have the same
                    // ones in the same order, and as many paragraph marks.
                    EXPECT_EQ(placeholders(text), placeholders(cell.text()))
                        << name << " " << row["id"].text() << ", " << base << language;
                }
            }
}

// A description fills in values as "$table&&row&&column$".
TEST(SampleData, DescriptionsNameExistingColumns) {
    // Reading the Chinese text is enough, because TextsSayTheSameInAllLanguages holds the others
    // to the same placeholders.
    for (const std::string_view name : {"skill", "skillPassive"})
        for (const Value& row : table(name))
            for (const std::string& place : placeholders(row["info_cn"].text())) {
                // From "$skill&&12&&rate" the sign is cut off and each "&&" becomes "&", since
                // split() takes a single character; what remains is table "skill", row "12" and
                // column "rate". Each placeholder in these texts must have this form: a "%s" or
                // "*" gives fewer parts and fails.
                const std::vector<std::string> parts = split(replaced(place.substr(1), "&&", "&"), '&');
                // Must stop here rather than go on, as the next line reads all three parts.
                ASSERT_EQ(parts.size(), 3u) << name << " " << row["id"].text() << ": " << place;
                EXPECT_TRUE(table(parts[0]).find(std::string_view(parts[1])).has(parts[2]))
                    << name << " " << row["id"].text() << ": " << place;
            }
}

// Rows, kinds, words and wordings: what the tables alone can answer.
TEST(SampleData, IdsNameExistingRows) {
    followAll(false);
}

// Files, frames and animations, with the sounds among the files, since they are named by a path
// like the pictures.
TEST(SampleData, PicturesAnimationsAndSoundsAreDrawn) {
    followAll(true);
}

}  // namespace
