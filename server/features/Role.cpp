/*
 * Creates roles, sends the whole player to the client, and handles new names, portraits, frames
 * and gift codes. Commands that change a player put their checks first, so a refused request
 * leaves name, diamonds and looks as they were. A new role is built in steps: the server is
 * settled, the name tested, the role added and equipped, and then the other features welcome it.
 */
#include <algorithm>

#include "engine/data/Utf8.h"
#include "server/Command.h"
#include "server/Goods.h"
#include "server/NewPlayer.h"
#include "server/Residents.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/SystemRow.h"

namespace server {

namespace {

// Refuses names that are empty, too long, hold control characters or a masked word.
void checkName(GameTables& tables, const std::string& name, std::size_t longest, const char* invalid) {
    // Where char is signed, the bytes of a Chinese character are negative and would pass for
    // control characters without the cast.
    const bool plain = std::ranges::all_of(name, [](char c) { return static_cast<unsigned char>(c) >= ' '; });
    // The length is taken after decoding, so six Chinese characters count as 6 and not as their 18
    // bytes.
    require(plain && !name.empty() && decodeUtf8(name).size() <= longest, invalid);
    for (const Value& row : tables["randName"]) {
        const std::string masked = row["maskWord"].text();
        // Every string contains the empty one, so a row without a masked word has to be passed
        // over or it would refuse all names.
        require(masked.empty() || name.find(masked) == name.npos, "input_word_not_valid");
    }
}

void roleCreate(Call& call) {
    require(!call.player.exists(), "role_create_dup");
    const std::string name = call.text("name");
    checkName(call.world.tables, name, 20, "role_create_name_valid");
    // Comes before the search for the name, so that any role added here counts as a holder of its
    // name.
    settleServer(call.world, call.server);
    require(!call.world.findByName(call.server, name), "role_create_name_used");

    Player& player = call.world.addRole(*call.account, call.server, name);
    (call.world.veterans ? equipVeteran : equipNewcomer)(player);
    tellFeatures(&Feature::welcome, player);
    // What a role begins with is no gain to be announced.
    call.account->roles.at(call.server).told = player;
    call.reply.set("roleInfo", Record{{"roleID", player.roleId}, {"roleName", player.name}});
}

// The whole player. Each feature adds the blocks of its own models.
void roleInfo(Call& call) {
    Player& player = call.player;
    player.lastLogin = call.world.now();
    call.wholeState = true;
    tellFeatures(&Feature::snapshot, call);

    Record items;
    for (const auto& [item, count] : player.items) items.set(std::to_string(item), count);
    // Either the stage or the level is enough to end the guide.
    call.reply.set("isGuideOver", player.normalStage >= 10000103 || player.level >= 10 ? 1 : 0)
        .set("rD", asStored(player.roleBlock()))
        .set("bD", asStored(player.teamBlock()))
        .set("roleItem", Record{{"item", asStored(mapBlock(items))}})
        .set("sK", Value::list({player.skins.begin(), player.skins.end()}))
        .set("photoFrame", Record{{"frameList", Value::list({player.frames.begin(), player.frames.end()})}})
        .set("create_time", dateText(player.created));
}

// The price list counts the coming change from 1.
void tellChangeTimes(Call& call) {
    call.reply.set("changeTimes", call.player.renames + 1);
}

void changeRoleName(Call& call) {
    Player& player = call.player;
    const std::string name = call.text("newName");
    checkName(call.world.tables, name, 12, "player_role_modify_name_invalid");
    // Tested before the search below, which would find the player's own role and call the name a
    // duplicate.
    require(name != player.name, "player_role_modify_name_same");
    require(!call.world.findByName(call.server, name), "player_role_modify_name_dup");

    // With no renames yet this asks for price 1, the same number that tellChangeTimes sends, so
    // the client shows the price that is taken.
    const std::int64_t cost =
        nthPrice(call.world.tables.systemList(SystemRow::renamePrices), player.renames + 1);
    require(player.diamond >= cost, "player_role_modify_name_diamond");
    player.spend(ClintEnum::diamond, cost);
    player.name = name;
    ++player.renames;
    tellChangeTimes(call);
}

void changeSpirit(Call& call) {
    const std::int64_t skin = call.id("skinId");
    require(call.player.skins.contains(skin), badRequest);
    call.player.avatar = skin;
    call.reply.set("spirit", skin);
}

void changeFrame(Call& call) {
    const std::int64_t frame = call.id("photoFrameId");
    require(call.player.frames.contains(frame), badRequest);
    call.player.frame = frame;
    call.reply.set("photoFrameId", frame);
}

struct UsedCodes {
    // Codes in capitals, as they are after the conversion in useGiftCode, so one code in two
    // spellings counts once.
    std::set<std::string> codes;
};

void useGiftCode(Call& call) {
    static const std::map<std::string, const char*> gifts = {
        {"WELCOME", "[[0,1010001,500],[0,1010002,50000],[0,9010002,20]]"},
        {"ENERGY", "[[0,1010003,100]]"},
    };
    // A phone's keyboard writes "Welcome".
    std::string code = call.text("cdkeyId");
    // Only the letters a to z change: "w" is 119, and 32 less is 87, "W". Other bytes stay and
    // meet the test below.
    for (char& letter : code)
        if (letter >= 'a' && letter <= 'z') letter -= 'a' - 'A';
    const bool letters =
        std::ranges::all_of(code, [](char c) { return (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9'); });
    // all_of is true for an empty string, hence the second condition.
    require(letters && !code.empty(), "invalidCDKEY");
    const auto gift = gifts.find(code);
    require(gift != gifts.end(), "cdkeyNotFound");
    // The insertion is both test and record, for it reports false when the code was there already.
    // It stands after the search, so unknown codes are not stored.
    require(call.player.state<UsedCodes>().codes.insert(code).second, "usedCDKEY");
    call.player.gainAll(gift->second);
}

constexpr Command commands[] = {
    {"roleCreate", roleCreate, Command::Login},
    {"roleInfo", roleInfo},
    {"getChangeTimes", tellChangeTimes},
    {"changeRoleName", changeRoleName},
    {"changeSpirit", changeSpirit},
    {"changeFrame", changeFrame},
    {"useCDKEY", useGiftCode},
};

}  // namespace

extern const Feature roleFeature{.commands = commands};

}  // namespace server
