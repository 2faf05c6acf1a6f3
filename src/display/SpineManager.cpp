/*
 * Builds skeleton figures from a shared path and starts their animations. The create functions
 * hand the figure over as a unique_ptr, while addHero() gives it to a node under the parent and
 * returns that node. One-shot figures go through setAnimation(), which attaches their removal.
 */
#include "src/display/SpineManager.h"

#include "engine/scene/Action.h"
#include "src/common/EventA3.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"

namespace {

// The files of a skin's figure.
std::string figureOf(const Value& skin) {
    if (!LuaUtil::IS_CHECK) return "res/commonNo/effect/card/" + skin["className"].text();
    // In review mode the path comes from the row that checkId names, with "hnCard" as the
    // fallback; scale and offset still come from the skin's own row.
    Value substitute = JsonManager::getJsonById("skin", skin["checkId"]);
    return "res/checkEft/card/" + substitute["className"].text("hnCard");
}

}  // namespace

SpineManager::Figure SpineManager::create(const std::string& file) {
    return std::make_unique<SkeletonNode>(file + ".json", file + ".atlas");
}

SpineManager::Figure SpineManager::createAndPlay(const std::string& file, std::string_view animation) {
    Figure figure = create(file);
    figure->play(animation);
    return figure;
}

SpineManager::Figure SpineManager::createPlayOnece(const std::string& file, std::string_view animation) {
    Figure figure = create(file);
    setAnimation(figure.get(), animation, false, true);
    return figure;
}

SpineManager::Figure SpineManager::createCsvBuffSpine(std::string_view fileAndAnimation) {
    // "shield:loop" gives the file "shield" and the animation "loop"; without a colon the whole
    // text is the file and the animation is empty.
    std::size_t colon = fileAndAnimation.find(':');
    std::string_view animation = colon == std::string_view::npos ? "" : fileAndAnimation.substr(colon + 1);
    return createAndPlay("res/commonNo/effect/buff/" + std::string(fileAndAnimation.substr(0, colon)),
                         animation);
}

SpineManager::Figure SpineManager::createSpineBySkin(const Value& skin) {
    Value row = JsonManager::getJsonById("skin", skin);
    if (row.isAbsent()) return create("skin " + skin.text());
    Figure figure = createAndPlay(figureOf(row), "stand");
    figure->setScale(static_cast<float>(row["Scale"].number(1)));
    figure->setPosition(static_cast<float>(row["skinX"].number()), static_cast<float>(row["skinY"].number()));
    return figure;
}

Node* SpineManager::addHero(Node* parent, const Value& skin, Vec2 place, float scale) {
    // createSpineBySkin() sets the figure's own place and scale, so the caller's go on a node
    // around it: at x 320 and scale 0.8, a skinX of 10 lands at 328.
    Node* stand = parent->add<Node>();
    stand->setPosition(place);
    stand->setScale(scale);
    stand->addChild(createSpineBySkin(skin));
    return stand;
}

SpineManager::Figure SpineManager::createSelectionGlow() {
    return createAndPlay("res/commonNo/effect/card/kuang", "xuanzhong");
}

double SpineManager::setAnimation(SkeletonNode* figure, std::string_view animation, bool loop, bool remove) {
    double seconds = figure->play(animation, loop);
    // A looping animation has no end to wait for, so `remove` is ignored with it.
    if (loop) return -1;
    if (remove) figure->run(sequence(wait(static_cast<float>(seconds)), removeSelf()));
    return seconds;
}

void SpineManager::registerSpineEventHandler(SkeletonNode* figure) {
    figure->listen(SkeletonEvent::Named, [](std::string_view name) { dataEvent.dispatchEventSync({name}); });
}
