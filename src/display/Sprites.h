#pragma once

#include <cstdint>
#include <memory>
#include <string_view>

#include "engine/render/Geometry.h"
#include "engine/render/Picture.h"

class NineSlice;
class Node;
class Sprite;

// The game's pictures: whatever a screen shows by name goes through here, because review
// mode puts other pictures in the place of some. A name may lack ".png" and may be that of a
// file or of a frame in a loaded sheet.
Picture findGamePicture(std::string_view name, bool fromSheet = false);

namespace LuaUtil {

// A sprite of that picture, never null: an unknown name gives one of size 0.
std::unique_ptr<Sprite> newSprite(std::string_view name, bool fromSheet = false);
// A frame or board stretched to that size; its border is a third of the size on each side.
std::unique_ptr<NineSlice> newSprite9(std::string_view name, float width, float height);
// Shows a sheet's frame on a living sprite; one that is not loaded changes nothing.
// Nothing here uses it.
void replaceImg(Sprite* sprite, std::string_view frame);
void addLockSp(Node* node, Vec2 place);

// The small pictures that stand for levels; the caller places them:
//
//     name->addChild(LuaUtil::getVipNode(vipModeData.vipLv))->setPosition(60, 0);
//
// A transfiguration level from 1 to 32: a star and its step. Others give an empty node.
std::unique_ptr<Node> getBSStar(int level);
std::unique_ptr<Node> getVipNode(int vipLevel);

}  // namespace LuaUtil

namespace UiUtil {

// The same star, larger.
std::unique_ptr<Node> getBSStarIcon(int level);
// An awakening level as a row of five stars; an empty node for 0.
std::unique_ptr<Node> getWekeStar(int level);
// An evolution level's step within its grade as a row of balls above the parent's origin.
std::unique_ptr<Node> getCardBallNode(int evolution);

}  // namespace UiUtil

// Shows another picture on a living sprite; one that there is not leaves it empty.
void showGamePicture(Sprite* sprite, std::string_view name, bool fromSheet = false);

// Short forms for screens that are written down from top to bottom:
//
//     addSprite(this, "public_twoFrameLine", {320, 700});
Sprite* addSprite(Node* parent, std::string_view name, Vec2 place = {}, int order = 0);
NineSlice* addSprite9(Node* parent, std::string_view name, Size size, Vec2 place, int order = 0);
// An item's picture without a frame, for prices and counters.
Sprite* addItemPicture(Node* parent, std::int64_t item, Vec2 place, float scale);
