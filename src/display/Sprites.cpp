/*
 * Turns picture names into sprites and builds small badges from them. In review mode a name is
 * first looked up in a table of substitutes, and the ordinary picture is used where none is found.
 * newSprite() and addSprite() go through showGamePicture(), so the badges built on addSprite()
 * follow the same rule. Functions that return a unique_ptr leave the node to the caller, while
 * addSprite() gives it to the parent and returns a plain pointer.
 */
#include "src/display/Sprites.h"

#include "engine/render/Pictures.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "src/common/Grades.h"
#include "src/common/JsonManager.h"
#include "src/common/LuaUtil.h"
#include "src/display/UILabel.h"

namespace {

// What review mode shows in the place of a picture; none for most, and outside review mode.
Picture reviewPicture(std::string_view name) {
    if (!LuaUtil::IS_CHECK) return {};
    // "icon/item/a12.png" is looked up as "a12". Without a slash, rfind() gives npos, and npos + 1
    // wraps to 0, so the name is taken from its start.
    std::string_view base = name.substr(name.rfind('/') + 1);
    base = base.substr(0, base.find(".png"));
    std::string substitute = JsonManager::getJsonById("resourceCheck", base)["idnew"].text();
    if (substitute.empty()) return {};
    return findPicture("res/appcheck/" + substitute + ".png");
}

std::unique_ptr<Node> transfigurationStar(int level, float scale) {
    auto star = std::make_unique<Node>();
    if (level < 1 || level > 32) return star;
    // Four levels share a star: 1 to 4 give zr_star2 with steps 0 to 3, 5 gives zr_star3 with step
    // 0, and 32 gives zr_star9 with step 3.
    addSprite(star.get(), "zr_star" + std::to_string(2 + (level - 1) / 4))->setScale(scale);
    star->add<UILabel>(std::to_string((level - 1) % 4), 16.0f)->setPosition(15, -7);
    return star;
}

}  // namespace

Picture findGamePicture(std::string_view name, bool fromSheet) {
    Picture substitute = reviewPicture(name);
    return substitute ? substitute : findPicture(name, fromSheet);
}

void showGamePicture(Sprite* sprite, std::string_view name, bool fromSheet) {
    Picture substitute = reviewPicture(name);
    // A name that is empty or not found falls through with an empty substitute, which clears the
    // picture the sprite had.
    if (!substitute && !name.empty() && sprite->setPicture(name, fromSheet)) return;
    sprite->setPicture(substitute);
}

std::unique_ptr<Sprite> LuaUtil::newSprite(std::string_view name, bool fromSheet) {
    auto sprite = std::make_unique<Sprite>();
    showGamePicture(sprite.get(), name, fromSheet);
    return sprite;
}

std::unique_ptr<NineSlice> LuaUtil::newSprite9(std::string_view name, float width, float height) {
    auto board = std::make_unique<NineSlice>(name, Size{width, height});
    board->setMiddle({width / 3, height / 3, width / 3, height / 3});
    return board;
}

void LuaUtil::replaceImg(Sprite* sprite, std::string_view frame) {
    if (Picture picture = findFrame(frame)) sprite->setPicture(picture);
}

void LuaUtil::addLockSp(Node* node, Vec2 place) {
    node->addChild(newSprite("public_lock.png", true), 1)->setPosition(place);
}

std::unique_ptr<Node> LuaUtil::getBSStar(int level) {
    return transfigurationStar(level, 0.65f);
}

std::unique_ptr<Node> UiUtil::getBSStarIcon(int level) {
    return transfigurationStar(level, 1.2f);
}

std::unique_ptr<Node> LuaUtil::getVipNode(int vipLevel) {
    auto badge = std::make_unique<Node>();
    addSprite(badge.get(), "main_vip.png")->setAnchor(1, 0.5f);
    float x = 3;
    for (char digit : std::to_string(vipLevel)) {
        addSprite(badge.get(), std::string("main_vip") + digit + ".png", {x, 0})->setAnchor(0, 0.5f);
        // Only the first digit stands at 3, so it is followed by the narrower step: 123 has its
        // digits at 3, 13 and 28.
        x += x == 3 ? 10 : 15;
    }
    return badge;
}

std::unique_ptr<Node> UiUtil::getWekeStar(int level) {
    auto row = std::make_unique<Node>();
    row->passOnOpacity(true);
    if (level <= 0) return row;
    // Level 7 gives grade 3: two stars of grade 3, then three of grade 2. Level 3 gives three of
    // grade 2, and the other slots stay empty because grade 1 is not drawn.
    int grade = 2 + level / 5;
    for (int slot = 0; slot < 5; ++slot) {
        int star = slot < level % 5 ? grade : grade - 1;
        if (star >= 2) addSprite(row.get(), "zr_star" + std::to_string(star), {slot * 20.0f, 0});
    }
    return row;
}

std::unique_ptr<Node> UiUtil::getCardBallNode(int evolution) {
    auto row = std::make_unique<Node>();
    row->passOnOpacity(true);
    std::string ball = LuaUtil::tupoBall(evolution);
    int count = ball.empty() ? 0 : LuaUtil::getTupoAddCt(evolution);
    for (int i = 0; i < count; ++i) addSprite(row.get(), ball, {i * 22.0f, 0});
    // Centres the row: three balls at 0, 22 and 44 are moved left by 22.
    row->setPosition(-(count - 1) * 11.0f, 48);
    return row;
}

Sprite* addSprite(Node* parent, std::string_view name, Vec2 place, int order) {
    Sprite* sprite = parent->addChild(LuaUtil::newSprite(name), order);
    sprite->setPosition(place);
    return sprite;
}

NineSlice* addSprite9(Node* parent, std::string_view name, Size size, Vec2 place, int order) {
    NineSlice* board = parent->addChild(LuaUtil::newSprite9(name, size.width, size.height), order);
    board->setPosition(place);
    return board;
}

Sprite* addItemPicture(Node* parent, std::int64_t item, Vec2 place, float scale) {
    std::string picture = JsonManager::getJsonById("item", item)["className"].text();
    Sprite* sprite = addSprite(parent, "commonNo/icon/item/" + picture, place);
    sprite->setScale(scale);
    return sprite;
}
