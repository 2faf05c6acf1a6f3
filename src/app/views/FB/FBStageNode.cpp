/*
 * Builds one stage of the map around a fixed middle: picture, stars, name, arrow and tap areas. A
 * row with a className is a boss, which gets a frame by its rarity and stands 18 higher.
 */
#include "src/app/views/FB/FBStageNode.h"

#include "src/display/Kit.h"

namespace {

constexpr Vec2 middle{30, 30};

std::string pictureOf(const std::string& name) {
    return LuaUtil::IS_CHECK ? "res/appcheck/" + name + "_appcheck.png" : name + ".png";
}

}  // namespace

FBStageNode::FBStageNode(const FBModeData::Stage& stage, bool isMaxStage, Handler<> tapped) {
    const Value& row = stage.temp;
    bool isBoss = !row["className"].empty();
    Vec2 place = isBoss ? middle + Vec2{0, 18} : middle;
    if (isBoss) addSprite(this, "pve_frameCircle" + row["rare"].text() + ".png", place);
    addSprite(this, pictureOf(row[isBoss ? "className" : "terrain"].text()), place);
    if (stage.stageData) addStars(stage.stageData->star);

    // A stage with a record has its stars at y -24, so the name moves further down to clear them.
    Vec2 under{middle.x, stage.stageData ? -52.0f : -38.0f};
    addSprite9(this, "public_coinUnder", {84, 28}, under);
    fitWidth(addText(this, row["name"].text(), 20, under, 0.5f), 130);
    if (isMaxStage) addArrow(place.y + (isBoss ? 76 : 66));

    // People tap what they read.
    if (!isBoss) addTapArea(this, {84, 40}, under, tapped);
    // The area over the name takes a copy of the handler, so it may be moved only here, at its
    // last use.
    touchArea_ = addTapArea(this, {135, isBoss ? 240.0f : 130.0f}, middle, std::move(tapped));
    touchArea_->setName("stage" + row["id"].text());
}

void FBStageNode::addStars(int won) {
    // Two stars won light those at x 2 and 30 and leave the one at 58 dark.
    for (int star = 0; star < 3; ++star) {
        addSprite(this, star < won ? "pve_star.png" : "pve_starUnder.png",
                  {middle.x + 28 * static_cast<float>(star - 1), -24});
    }
}

void FBStageNode::addArrow(float y) {
    Sprite* arrow = addSprite(this, "res/common/uiPve/pve_arrow.png", {middle.x, y});
    arrow->setName("nextStage");
    arrow->setScale(0.75f);
    arrow->setRotation(90);
    // The two moves cancel out, so the arrow does not drift however long it bobs.
    arrow->run(repeatForever(sequence(moveBy(1, {0, 20}), moveBy(1, {0, -20}))));
}
