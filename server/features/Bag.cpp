#include "server/Command.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

constexpr std::int64_t mostAtOnce = 9999;

// Unique skills, photo frames and skins are had once. False for an item that gives none of them.
bool unlocks(const Value& item) {
    return item["toSkill"].integer() > 1 || item["photoFrameId"].integer() > 0 ||
           item["skinId"].integer() > 0;
}

// Nothing is spent on what the player has already; the reply then names nothing new.
void unlock(Call& call, const Value& item) {
    Player& player = call.player;
    const std::int64_t skill = item["toSkill"].integer();
    const std::int64_t frame = item["photoFrameId"].integer();
    const std::int64_t skin = item["skinId"].integer();
    if (skill > 1 && player.uniqueSkills.emplace(skill, 0).second) call.reply.set("crisSkill", skill);
    if (frame > 0 && player.frames.insert(frame).second) call.reply.set("newPhoto", frame);
    if (skin > 0 && player.skins.insert(skin).second) call.reply.set("newSkin", skin);
    if (!call.reply.empty()) player.spend(item["id"].integer(), 1);
}

// Uses items of one kind. What they give stands in their row: a hero for its fragments, a
// choice, a fixed or a random reward, or something to unlock.
void useItem(Call& call) {
    Player& player = call.player;
    const std::int64_t id = call.id("itemId");
    const std::int64_t count = call.id("itemNum");
    const Value item = call.world.tables["item"].find(id);
    require(count >= 1 && count <= mostAtOnce && !item.isAbsent(), badRequest);
    require(player.owned(id) >= count, "itemNotEnough");
    if (unlocks(item)) return unlock(call, item);

    if (item["isDebris"].integer() == 1) {
        player.spend(id, item["useCount"].integer() * count);
        player.gain(ClintEnum::card, item["awardsCard"].integer(), count);
        return;
    }
    const Value choices = item["sAward"].decoded();
    const Value draws = item["weightAward"].decoded();
    require(choices.size() + draws.size() + item["mAward"].decoded().size() > 0, badRequest);
    player.spend(id, count);
    if (choices.size() > 0) {
        const Value chosen = choices.entry(call.id("choose"));
        require(!chosen.isAbsent(), badRequest);
        player.gainAll(Value::list({chosen}), count);
    }
    player.gainAll(item["mAward"], count);
    if (draws.size() > 0) {
        for (std::int64_t n = 0; n < count; ++n) {
            player.gainAll(Value::list({draws.at(call.world.pick(draws.size()))}));
        }
    }
}

void compositeItem(Call& call) {
    const std::int64_t id = call.id("consumeId");
    const std::int64_t count = call.id("compositeNum");
    const Value recipe = call.world.tables["item"].find(id)["combineItem"].decoded();
    require(count >= 1 && count <= mostAtOnce && recipe.size() == 2, "itemNumberError");
    call.player.spend(id, recipe.entry(2).integer() * count);
    call.player.gain(ClintEnum::item, recipe.entry(1).integer(), count);
}

constexpr Command commands[] = {{"useItem", useItem}, {"compositeItem", compositeItem}};

}  // namespace

extern const Feature bagFeature{.commands = commands};

}  // namespace server
