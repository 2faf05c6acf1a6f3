#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Color.h"
#include "engine/data/Value.h"

// The channel SDK that this build was made for: "my" on a developer's machine, "qnsdk",
// "qnsdkIOS", "wzSDK", "wzroSDK", "wzSdkIOS", "wzKYSDK" or "kyIOS" for players.
extern std::string SDK;

// The pieces between the separators, empty ones included.
std::vector<std::string> CsvStrSplit(std::string_view text, std::string_view separator);

// What every screen needs: the player's settings, and numbers, times and descriptions as
// text. The display layer adds the pictures to this set.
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

// The two halves of a role key, "ACCOUNT&SERVER".
std::string getUUID(std::string_view roleKey);
std::string getUUIDChannel(std::string_view roleKey);

// A copy of a table row or another record that can take fields of its own. What lies inside
// the fields is shared.
inline Record copyTable(const Value& record) {
    return Record(record);
}

// The colour of a quality grade from 1 to 10, of an evolution level, and of a fight power by
// the length of its number.
Color getColorByBasic(double grade = 1);
Color getTupoColor(int evolution);
Color getColorByFightPoint(const Value& power);
// The frame around a hero or a piece of equipment, and the ball that stands for each step of
// an evolution; "" for levels that have none.
std::string tupoImg(int evolution);
std::string tupoBall(int evolution);
// Levels come in grades of four; this is the step within the grade, 0 to 3. The text is "+1"
// to "+3", and empty for 0.
int getTupoAddCt(int evolution);
std::string tupoAddText(int evolution);

// A large number with the units for ten thousand and a hundred million. The short form drops
// whatever is smaller than its unit.
std::string intstring(const Value& number, bool isShort = false);

// Hours, minutes and seconds, each with two digits at least.
std::array<std::string, 3> formatTimeToDate(std::int64_t seconds);
// How long ago something was, from "hours:minutes:seconds", in its largest unit.
std::string formatDiffTime(std::string_view duration);

// The seconds since 1970 of a date text, whose first six numbers are read as local time from
// the year to the second; nothing for other texts.
std::optional<std::int64_t> string2time(const Value& text);
// Local date and time. Form 1 is "2024.01.31 23:59:59", form 2 "2024-01-31 23:59:59", form 0
// what the device's language prefers.
std::string time2string(std::int64_t seconds, int form = 0);
// The hour of a date text as it is written there.
std::string getCurHour(const Value& text);

// Fills a text of the table "translation": %s and %d take the next value, %% is a percent
// sign, and every other character stands for itself. Missing values give nothing.
std::string fillText(std::string_view text, const std::vector<Value>& values);

// Fills a description such as "Deals $skill&&101&&damage$ damage" from the tables. The piece
// with the number `growing` (0 is what stands before the first "$") has `amount` added.
std::string getInfoStringByCsv(std::string_view text, int growing = -1, double amount = 0);
// The same for passive skills, whose values grow with the skill's level.
std::string getInfoPassiveByCsv(std::string_view text, int level);

}  // namespace LuaUtil
