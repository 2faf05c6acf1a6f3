#include "server/Command.h"
#include "src/enum/ClintEnum.h"

namespace server {

namespace {

constexpr std::int64_t mostAtOnce = 9999;

// Uses items of one kind. What they give stands in their row: a hero for its fragments, a
// choice, a fixed or a random reward, a unique skill, a photo frame or a skin.
void useItem(Call& call) {
    Player& player = call.player;
    const std::int64_t id = call.id("itemId");
    const std::int64_t count = call.id("itemNum");
    const Value item = call.world.tables["item"].find(id);
    require(count >= 1 && count <= mostAtOnce && !item.isAbsent(), badRequest);

    if (item["isDebris"].integer() == 1) {
        player.spend(id, item["useCount"].integer() * count);
        player.gain(ClintEnum::card, item["awardsCard"].integer(), count);
        return;
    }
    player.spend(id, count);
    if (const Value choices = item["sAward"].decoded(); choices.size() > 0) {
        const Value chosen = choices.entry(call.id("choose"));
        require(!chosen.isAbsent(), badRequest);
        player.gainAll(Value::list({chosen}), count);
    }
    player.gainAll(item["mAward"], count);
    if (const Value draws = item["weightAward"].decoded(); draws.size() > 0) {
        for (std::int64_t n = 0; n < count; ++n) {
            player.gainAll(Value::list({draws.at(call.world.pick(draws.size()))}));
        }
    }
    if (const std::int64_t skill = item["toSkill"].integer(); skill > 1) {
        if (player.uniqueSkills.emplace(skill, 0).second) call.reply.set("crisSkill", skill);
    }
    if (const std::int64_t frame = item["photoFrameId"].integer(); frame > 0) {
        if (player.frames.insert(frame).second) call.reply.set("newPhoto", frame);
    }
    if (const std::int64_t skin = item["skinId"].integer(); skin > 0) {
        if (player.skins.insert(skin).second) call.reply.set("newSkin", skin);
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
