/*
 * Turns numbers and codes from the game's rows into picture paths, colours and words, and puts
 * them on scene nodes. The constant tables at the top hold the looks: entryFor gives nothing for a
 * number outside a table, nearestLook takes the closest entry, and campOf throws. The functions
 * that build paths feed those that set a sprite or replace a node. Replacing removes the old node,
 * so callers must go on with the one returned. The only state kept is the list of opening levels,
 * read once in the constructor.
 */
#include "src/earlier/managers/UIHelper.h"

#include <cmath>
#include <stdexcept>

#include "engine/data/Files.h"
#include "src/earlier/database/ClientDB.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

constexpr Color white{255, 255, 255};
constexpr Size iconSize{152, 152};

// The colour is held twice, and neither form is derived from the other, so a change of colour has
// to be made in both `color` and `hex`.
struct QualityLook {
    std::string_view iconBg;
    std::string_view iconBottom;
    std::string_view fragmentBg;
    Color color;
    std::string_view hex;
};

// The position in the table is the quality, 0 to 6, so the order of the entries must not change.
constexpr QualityLook qualities[] = {
    {"public_525.png", "public_500_8.png", "public_719.png", {255, 200, 0}, "ffc800"},
    {"public_506.png", "public_500_5.png", "public_518.png", {226, 48, 24}, "e23018"},
    {"public_505.png", "public_500_4.png", "public_517.png", {255, 186, 0}, "ffa200"},  // two oranges
    {"public_504.png", "public_500_3.png", "public_516.png", {255, 0, 255}, "ff00ff"},
    {"public_503.png", "public_500_2.png", "public_515.png", {0, 192, 255}, "00c0ff"},
    {"public_502.png", "public_500_1.png", "public_514.png", {0, 255, 0}, "00ff00"},
    {"public_501.png", "public_500_7.png", "public_513.png", white, "ffffff"},
};

struct Camp {
    std::string_view name;
    Color color;
    std::string_view icon;
};

constexpr Camp camps[] = {
    {"联盟", {0, 192, 255}, "ui/public/public_240.png"},
    {"部落", {255, 0, 72}, "ui/public/public_241.png"},
    {"外星人", {255, 0, 192}, "ui/public/public_242.png"},
};

// The first word belongs to quality 1, unlike the table above, which begins with quality 0.
constexpr std::string_view qualityWords[] = {"金", "红", "橙", "紫", "蓝", "绿", "白"};
constexpr std::string_view holyFrames[] = {"ui/public/public_518.png", "ui/public/public_517.png",
                                           "ui/public/public_516.png", "ui/public/public_515.png",
                                           "ui/public/public_514.png"};
constexpr std::string_view holyTypeIcons[] = {"ui/public/public_276.png", "ui/public/public_534.png",
                                              "ui/public/public_533.png"};
constexpr std::string_view critWords[] = {"", "(暴击)", "(大暴击)", "(幸运暴击)"};
constexpr Color critColors[] = {white, {255, 0, 255}, {255, 0, 255}, {255, 186, 0}};
constexpr Color rankColors[] = {{255, 255, 0}, {255, 0, 221}, {79, 156, 251}};

// The entry for a number, in a table whose first entry is that of `first`.
template <class T, std::size_t Count>
std::optional<T> entryFor(int number, const T (&table)[Count], int first) {
    // With three entries and `first` 1, the numbers 1 to 3 give entries 0 to 2, while 0 and 4 give
    // nothing.
    if (number < first || number >= first + static_cast<int>(Count)) return std::nullopt;
    return table[number - first];
}

// A negative quality gets the look of 0, and 9 gets that of 6.
const QualityLook& nearestLook(const Value& quality) {
    return qualities[std::clamp(toInt(quality), 0, 6)];
}

Camp campOf(int number) {
    if (std::optional<Camp> camp = entryFor(number, camps, 1)) return *camp;
    throw std::invalid_argument("Invalid camp " + std::to_string(number));
}

std::string publicPicture(std::string_view name) {
    return "ui/public/" + std::string(name);
}

void showNumbered(Sprite& sprite, const std::string& stem, int number) {
    setPicture(sprite, publicPicture(stem + std::to_string(number) + ".png"));
}

// The node's position is copied without any conversion between parents, and the anchor is left to
// the caller. Removal comes last because the position is still read from the node.
NineSlice* replaceBySlice(Node& node, Node& parent, std::string_view reference, Size size, int order) {
    const PictureName picture(reference);
    NineSlice* slice = parent.addAt<NineSlice>(order, picture.name, size, picture.inSheet);
    slice->setPosition(node.position());
    node.remove();
    return slice;
}

}  // namespace

UIHelper::UIHelper()
    : teamPosOpenList_(cutText(g_clientDB->control("formation_enable").text("1,1,1,6,10"), ',')) {}

// With the default list "1,1,1,6,10", a player of level 6 has 4 positions. Each entry is tested by
// itself, so the levels need not ascend.
int UIHelper::getMaxTeamPosCount() const {
    auto isOpen = [](const std::string& level) { return Value(level).number() <= g_selfModel->getLevel(); };
    return static_cast<int>(std::ranges::count_if(teamPosOpenList_, isOpen));
}

void UIHelper::tellOpeningLevel(const std::string& level) {
    g_tipManager->flyMsg("等级达到" + level + "级开启");
}

std::string UIHelper::getIconBgResByQuality(const Value& quality) {
    return publicPicture(nearestLook(quality).iconBg);
}

std::string UIHelper::getIconBottomRes(const Value& quality) {
    return publicPicture(nearestLook(quality).iconBottom);
}

std::string UIHelper::getFragmentBgResByQuality(const Value& quality) {
    return publicPicture(nearestLook(quality).fragmentBg);
}

// The fallback -1 lies outside the table, so a quality that is no number gives no colour instead
// of that of quality 0.
std::optional<Color> UIHelper::getLabelColorByQuality(const Value& quality) {
    const std::optional<QualityLook> look = entryFor(toInt(quality, -1), qualities, 0);
    return look ? std::optional(look->color) : std::nullopt;
}

std::optional<std::string_view> UIHelper::getLabelColorHexByQuality(const Value& quality) {
    const std::optional<QualityLook> look = entryFor(toInt(quality, -1), qualities, 0);
    return look ? std::optional(look->hex) : std::nullopt;
}

void UIHelper::colorByQuality(Node& label, const Value& quality) {
    label.setColor(getLabelColorByQuality(quality).value_or(white));
}

void UIHelper::showName(Label& label, const Value& base) {
    label.setText(base["name"].text());
    colorByQuality(label, base["quality"]);
}

std::optional<std::string_view> UIHelper::getWordByQuality(int quality) {
    return entryFor(quality, qualityWords, 1);
}

void UIHelper::showQuality(Sprite& sprite, int quality) {
    setQuality(std::clamp(quality, 1, 5), sprite);
}

// Quality 1 shows public_569.png and quality 5 public_565.png.
void UIHelper::showFrameByQuality(Sprite& sprite, int quality) {
    showNumbered(sprite, "public_", 570 - std::clamp(quality, 1, 5));
}

// The number is not held in range here: 1 to 5 give public_044.png down to public_040.png, and a
// caller with other numbers should use showQuality.
void UIHelper::setQuality(int quality, Sprite& sprite) {
    showNumbered(sprite, "public_04", 5 - quality);
}

// Quality 1 gives public_523.png and quality 5 public_519.png, again without a limit on the
// number.
void UIHelper::setRobHolyQuality(int quality, Sprite& sprite) {
    showNumbered(sprite, "public_5", 24 - quality);
}

bool UIHelper::setPictureOrTell(Sprite& sprite, const std::string& path) {
    if (files.exists(path)) return setPicture(sprite, path);
    g_tipManager->flyMsg("file " + path + " can not found!");
    return false;
}

void UIHelper::iconBgSetTextrueByCode(Sprite& sprite, const Value& quality) {
    setPictureOrTell(sprite, getIconBgResByQuality(quality));
}

// Holy frames count from quality 1, while the type icons below count from 0.
std::optional<std::string_view> UIHelper::getHolyIconFrame(TypeId holy) {
    return entryFor(toInt(g_clientDB->getBaseDataByID(holy).row["quality"], -1), holyFrames, 1);
}

std::optional<std::string_view> UIHelper::getHolyTypeIcon(TypeId holy) {
    return entryFor(toInt(g_clientDB->getBaseDataByID(holy).row["type"], -1), holyTypeIcons, 0);
}

// Both known kinds give a path for any code, which is why callers with a fixed kind read the
// result without a test. No check is made that the picture exists.
std::optional<std::string> UIHelper::getIconResByCode(std::string_view code, int kind) {
    if (kind == card) return "pet/comCard/" + std::string(code) + "_c.png";
    if (kind == icon) return "#" + std::string(code) + "_b.png";
    return std::nullopt;
}

std::optional<std::string> UIHelper::getIconResByID(TypeId id) {
    const auto [row, type] = g_clientDB->getBaseDataByID(id);
    // A stone has its pet's row, and with it no other picture than the pet's.
    const Value code = type == T_PET || !row.has("code") ? row["code1"] : row["code"];
    return code.present() ? getIconResByCode(code.text(), icon) : std::nullopt;
}

void UIHelper::iconSetTextrueByCode(Sprite& sprite, std::string_view code, bool keepScale) {
    setPicture(sprite, *getIconResByCode(code, icon));
    // The size is read after the picture is set, so that the new icon is measured. One 152 wide
    // gets the scale 0.75, and one of exactly 100 gets 1.
    if (!keepScale) sprite.setScale(sprite.size().width > 100 ? 0.75f : 1);
}

void UIHelper::showPetCardByCode(Sprite& sprite, std::string_view code) {
    setPicture(sprite, cardPicture(code));
}

std::string UIHelper::getFaceResByID(const Value& faceId) {
    const Table& faces = g_clientDB->getFaceConfig();
    // An unknown face, or one without a text, falls back to the text of row 1.
    return faces.find(faceId)["face"].text(faces.find(1)["face"].text());
}

std::string UIHelper::setPlayerHead(std::string_view head) {
    // The cut is limited to the text's length, as substr throws when it starts past the end. A
    // head "abc1024" asks for pet "1024", and one of three characters or fewer asks with an empty
    // id.
    return g_petManager->getPetItem(head.substr(std::min<std::size_t>(3, head.size())))["code1"].text();
}

NineSlice* UIHelper::setScale9SpriteTextrue(Node& node, std::string_view picture, Node* parent) {
    if (!parent) parent = node.parent();
    if (!parent) return nullptr;
    // Read now, because replaceBySlice removes the node before the anchor can be put on the slice.
    const Vec2 anchor = node.anchor();
    NineSlice* slice = replaceBySlice(node, *parent, picture, node.size(), node.order());
    slice->setAnchor(anchor.x, anchor.y);
    return slice;
}

Label* UIHelper::setTTFLableSizeAndOutline(Label& label, float fontSize, std::optional<Color> outline,
                                           float outlineWidth) {
    if (!label.parent()) return nullptr;
    // Text, order, anchor, position, name and colour are carried over. Whatever else was set on
    // the old label, such as its scale, has to be set again on the new one.
    Label* fresh = label.parent()->addAt<Label>(label.order(), label.text(), fontSize, gameFont);
    fresh->setAnchor(label.anchor().x, label.anchor().y);
    fresh->setPosition(label.position());
    fresh->setName(label.name());
    fresh->setColor(label.color());
    if (outline) fresh->setOutline(*outline, outlineWidth);
    label.remove();
    return fresh;
}

// The icon gets the fixed size and order 2, and the quality picture below order 3, whatever the
// old node had. Its anchor is not carried over.
NineSlice* UIHelper::setScale9SpriteIconTextrue(Node& node, Node& parent, std::string_view code) {
    return replaceBySlice(node, parent, *getIconResByCode(code, icon), iconSize, 2);
}

NineSlice* UIHelper::setScale9SpriteQualityTextrue(Node& node, Node& parent, const Value& quality) {
    return replaceBySlice(node, parent, getIconBgResByQuality(quality), iconSize, 3);
}

std::string_view UIHelper::getPetCampName(int camp) {
    return campOf(camp).name;
}

Color UIHelper::getPetCampColor(int camp) {
    return campOf(camp).color;
}

std::string_view UIHelper::getPetCampIcon(int camp) {
    return campOf(camp).icon;
}

// Kinds count from 1, and a kind outside 1 to 4 gives neither a word nor a colour.
std::optional<std::string_view> UIHelper::getCritString(int kind) {
    return entryFor(kind, critWords, 1);
}

std::optional<Color> UIHelper::getCritColor(int kind) {
    return entryFor(kind, critColors, 1);
}

// The first three ranks have colours of their own; all others are white.
Color UIHelper::getRankColor(int rank) {
    return entryFor(rank, rankColors, 1).value_or(white);
}

double UIHelper::pow(double base, int count) {
    // The prefix std:: is needed, since a bare pow would find this method and call it without end.
    return std::pow(base, std::max(count, 0));
}

}  // namespace earlier
