#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Color.h"
#include "engine/data/Value.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "src/earlier/tables/TypeIds.h"

namespace earlier {

// How the older game presents things: the pictures, colours and words of qualities, camps, hits and
// ranks. Qualities run from 0, the best, to 6, but several operations have a scale of their own.
// Pictures are named as PictureName reads them. The class of a type id is in TypeIds.h, cutText in
// Text.h.
class UIHelper {
public:
    // Reads the control table, so g_clientDB comes first.
    UIHelper();

    // The level at which each position of the team opens, and how many the player has.
    const std::vector<std::string>& getTeamPosOpenList() const { return teamPosOpenList_; }
    int getMaxTeamPosCount() const;
    // Tells the player that a position opens at that level.
    static void tellOpeningLevel(const std::string& level);

    // A quality above 6 counts as 6.
    static std::string getIconBgResByQuality(const Value& quality);
    static std::string getIconBottomRes(const Value& quality);
    static std::string getFragmentBgResByQuality(const Value& quality);
    static std::optional<Color> getLabelColorByQuality(const Value& quality);
    static std::optional<std::string_view> getLabelColorHexByQuality(const Value& quality);
    // White for a quality that has no colour.
    static void colorByQuality(Node& label, const Value& quality);
    // The name in a thing's row, in the colour of its quality.
    static void showName(Label& label, const Value& base);
    // The words count from 1: quality 1 is called golden, although its colour is red.
    static std::optional<std::string_view> getWordByQuality(int quality);

    // The first two hold the quality within 1 to 5.
    static void showQuality(Sprite& sprite, int quality);
    static void showFrameByQuality(Sprite& sprite, int quality);
    static void setQuality(int quality, Sprite& sprite);
    static void setRobHolyQuality(int quality, Sprite& sprite);
    // False, and the player is told, when the picture's file is missing.
    static bool setPictureOrTell(Sprite& sprite, const std::string& path);
    // The same with the background of that quality.
    static void iconBgSetTextrueByCode(Sprite& sprite, const Value& quality);
    static std::optional<std::string_view> getHolyIconFrame(TypeId holy);
    static std::optional<std::string_view> getHolyTypeIcon(TypeId holy);

    // The kinds of picture that a code has.
    static constexpr int card = 1;
    static constexpr int icon = 2;
    static std::optional<std::string> getIconResByCode(std::string_view code, int kind);
    static std::string cardPicture(std::string_view code) { return *getIconResByCode(code, card); }
    static std::optional<std::string> getIconResByID(TypeId id);
    // Unless the scale is kept, an icon wider than 100 points is made smaller.
    static void iconSetTextrueByCode(Sprite& sprite, std::string_view code, bool keepScale = true);
    static void showPetCardByCode(Sprite& sprite, std::string_view code);
    // The first face serves for those that are not known.
    static std::string getFaceResByID(const Value& faceId = {});
    // The picture code for a head text, which is three characters and a pet's id.
    static std::string setPlayerHead(std::string_view head);

    // These put a new node in the place of one that is removed, and give it; null, with nothing
    // changed, when there is no parent to put it in.
    static NineSlice* setScale9SpriteTextrue(Node& node, std::string_view picture, Node* parent = nullptr);
    static Label* setTTFLableSizeAndOutline(Label& label, float fontSize, std::optional<Color> outline = {},
                                            float outlineWidth = 1);
    static NineSlice* setScale9SpriteIconTextrue(Node& node, Node& parent, std::string_view code);
    static NineSlice* setScale9SpriteQualityTextrue(Node& node, Node& parent, const Value& quality);

    // A camp other than 1 to 3 is an exception.
    static std::string_view getPetCampName(int camp);
    static Color getPetCampColor(int camp);
    static std::string_view getPetCampIcon(int camp);
    // By the kind of hit, 1 to 4.
    static std::optional<std::string_view> getCritString(int kind);
    static std::optional<Color> getCritColor(int kind);
    static Color getRankColor(int rank);

    // 1 for a count below 1.
    static double pow(double base, int count);
    // The older game does not announce a change of power.
    static void showBattlePower(const auto&...) {}

private:
    std::vector<std::string> teamPosOpenList_;
};

inline UIHelper* g_uiHelper = nullptr;

}  // namespace earlier
