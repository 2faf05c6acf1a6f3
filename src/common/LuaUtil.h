#pragma once

#include <string>
#include <string_view>

// The channel SDK that this build was made for: "my" on a developer's machine, "qnsdk",
// "qnsdkIOS", "wzSDK", "wzroSDK", "wzSdkIOS", "wzKYSDK" or "kyIOS" for players.
extern std::string SDK;

// The language and the other settings of this run. What else screens need of this set lies with its
// subject: Grades.h, Formats.h, TableText.h and RoleKey.h, and in the display layer Sprites.h.
namespace LuaUtil {

// The screen in design points.
constexpr int DESIGN_WIDTH = 640;
constexpr int DESIGN_HEIGHT = 1136;

// Review mode: other pictures, tables and heroes, and fewer features.
extern bool IS_CHECK;
// "cn", "tw" or "en".
extern std::string language;
// The highest server that may be chosen.
extern int maxChannel;
// The version of the game data, for the login scene.
extern std::string gameVersion;

// Reads the settings and puts the game's folders on the search path. Once, at the start.
void init();

// The column of a table that holds something in the current language: "info_" gives "info_cn".
std::string languageColumn(std::string_view prefix);

// Switches are on until the player turns them off. The two flags mirror the stored ones, from
// init() on.
extern bool canMusicPlay;
extern bool canEffectPlay;
bool getMusicOnOff();
bool getEffectOnOff();
void setMusicOn();
void setMusicOff();
void setEffectOn();
void setEffectOff();
bool getPictureQuality();
void setPictureQuality();  // turns it over

}  // namespace LuaUtil
