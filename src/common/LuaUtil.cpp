/*
 * Keeps the player's settings for this run and writes their changes to the store. init() reads
 * them once the launcher is filled in: switches first, then the language, on which the last search
 * folder and each later languageColumn() depend. The sound switches live twice, as "1" or "0" in
 * the store and as flags in memory, and the setters change both.
 */
#include "src/common/LuaUtil.h"

#include "engine/data/Files.h"
#include "engine/data/Store.h"
#include "src/common/ClientHooks.h"
#include "src/common/Launcher.h"

std::string SDK = "my";

bool LuaUtil::IS_CHECK = false;
std::string LuaUtil::language = "cn";
int LuaUtil::maxChannel = 1;
std::string LuaUtil::gameVersion;

namespace {

constexpr char DB_AUDIO_MUSIC[] = "audio_music";
constexpr char DB_AUDIO_EFFECT[] = "audio_effect";
constexpr char storedQuality[] = "isGood";
constexpr char storedLanguage[] = "lang";

// The code becomes part of column and folder names, and there are texts in these alone.
std::string knownLanguage(const std::string& code) {
    return code == "tw" || code == "en" ? code : "cn";
}

bool isSwitchedOn(const char* name) {
    // A switch without a value is stored as "1", so asking for it also writes the default. Any
    // other text than "1" counts as off.
    if (store[name].empty()) store.set(name, "1");
    return store[name].text() == "1";
}

}  // namespace

bool LuaUtil::canMusicPlay = true;
bool LuaUtil::canEffectPlay = true;

void LuaUtil::init() {
    getMusicOnOff();
    getEffectOnOff();
    // A copy taken once: later changes to the launcher do not reach this flag.
    IS_CHECK = launcher.isReview();
    if (store[storedQuality].isAbsent()) store.set(storedQuality, true);
    if (launcher.platform == "windows") SDK = "mysdk";

    std::string stored = store[storedLanguage].text();
    if (stored.empty()) {
        stored = knownLanguage(launcher.systemLang);
        store.set(storedLanguage, stored);
        // Only a start without a stored language comes here, so later starts do not send the event
        // again. On Windows the line above has replaced SDK, and the test fails.
        if (SDK == "qnsdk" || SDK == "qnsdkIOS")
            hooks.runJavaFunction("eventAFListen", Value::list({"Firstopen"}));
    }
    // The stored code is checked too: an unknown one counts as "cn" for this run, while the store
    // keeps it.
    language = knownLanguage(stored);
    maxChannel = 1;

    for (const char* folder :
         {"res/sound", "res/commonNo", "res/commonNo/icon/skill", "res/commonNo/icon/item",
          "res/commonNo/icon/equip", "res/commonNo/icon/hero", "res/commonNo/icon/blood",
          "res/commonNo/icon/buff", "res/commonNo/icon/familyFrame", "res/commonNo/icon/headFrame",
          "res/commonNo/uiPublic", "res/commonNo/effect", "res/commonNo/effect/publicEffect",
          "res/commonNo/effect/skill", "res/common", "res/common/uiPublic", "res/common/uiPublicText",
          "res/common/uiBotton", "res/common/uiMain"})
        files.addLast(folder);
    files.addLast("res/common/uiBottonPicture/" + language);
}

std::string LuaUtil::languageColumn(std::string_view prefix) {
    return std::string(prefix) + language;
}

bool LuaUtil::getMusicOnOff() {
    canMusicPlay = isSwitchedOn(DB_AUDIO_MUSIC);
    return canMusicPlay;
}

bool LuaUtil::getEffectOnOff() {
    canEffectPlay = isSwitchedOn(DB_AUDIO_EFFECT);
    return canEffectPlay;
}

void LuaUtil::setMusicOn() {
    store.set(DB_AUDIO_MUSIC, "1");
    canMusicPlay = true;
    // Comes last, so that the flag is already true while the hook runs.
    hooks.playTownMusic();
}

void LuaUtil::setMusicOff() {
    hooks.stopMusic();
    store.set(DB_AUDIO_MUSIC, "0");
    canMusicPlay = false;
}

void LuaUtil::setEffectOn() {
    store.set(DB_AUDIO_EFFECT, "1");
    canEffectPlay = true;
}

void LuaUtil::setEffectOff() {
    hooks.stopEffect();
    store.set(DB_AUDIO_EFFECT, "0");
    canEffectPlay = false;
}

bool LuaUtil::getPictureQuality() {
    return store[storedQuality].boolean();
}

// There is no flag in memory for this one; getPictureQuality() reads the store at each call.
void LuaUtil::setPictureQuality() {
    store.set(storedQuality, !getPictureQuality());
}
