/*
 * Ids of the texts for a player's own settings: name, portrait, frame, sound, picture quality and
 * gift codes. The numbers are not in rising order.
 */
#pragma once

namespace Text {

constexpr int nameNotAllowed = 19328;
constexpr int languageButton = 20183;
constexpr int frames = 40163;
constexpr int portraits = 40164;
constexpr int inUse = 40167;
constexpr int frameNotOwned = 40263;
constexpr int music = 40270;
constexpr int sound = 40271;
constexpr int pictureQuality = 40272;
constexpr int pictureQualitySaved = 40292;
constexpr int giftCode = 40432;
constexpr int rename = 40433;
constexpr int enterGiftCode = 40434;
constexpr int userCentre = 40562;

}  // namespace Text
