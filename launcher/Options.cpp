/*
 * Keeps one table of settings and answers questions from it. A lookup by name tells whether a
 * setting exists, the check of an argument uses the same lookup to find what is wrong with it, and
 * the help text walks the table from top to bottom. What a setting is set to is not kept here.
 */
#include "launcher/Options.h"

#include <algorithm>

namespace {

struct Known {
    std::string_view name;
    std::string_view value;  // what stands behind "="; nothing for a switch
    std::string_view meaning;
};

// A new setting needs a row here, or isSetting() denies it and complaintAbout() turns it away. The
// help lists the rows in this order.
constexpr Known known[] = {
    {"settings", "FILE", "the file with the settings (settings/local.txt)"},
    {"package", "DIR", "the game's data as it is shipped (build/artwork)"},
    {"home", "DIR", "where the player's store and updates are kept"},
    {"sdk", "ID", "the channel SDK of the build (wzKYSDK on android, kyIOS on ios, else my)"},
    {"platform", "NAME", "windows, mac, android, ios or unknown"},
    {"update", {}, "bring the data up to date, which computers otherwise do not"},
    {"worldinfo", "URL", "the world-info service"},
    {"updates", "URL", "where an update's manifest and files lie"},
    {"gateway.development", "URL", "the game server of the build without a channel"},
    {"gateway.qn", "URL", "... of the channels qnsdk and qnsdkIOS"},
    {"gateway.wz", "URL", "... of wzSDK and wzSdkIOS"},
    {"gateway.ky", "URL", "... of kyIOS, wzKYSDK and wzroSDK"},
    {"chat.development", "HOST", "its chat, which listens on port 8020"},
    {"chat.qn", "HOST", "... for the same groups of channels"},
    {"chat.wz", "HOST", "..."},
    {"chat.ky", "HOST", "..."},
    {"developerPassword", "DIGITS", "the password of developers' accounts"},
    {"tokenCheck", "URL", "where the server checks what a channel says about a player"},
    {"phone.accounts", "A,B", "who signs in through a channel, in turn"},
    {"phone.payments", "URL", "where the channel reports payments"},
    {"phone.language", "TEXT", "the phone's own language"},
    {"packageName", "TEXT", "the installed package, its version and its build"},
    {"packageVersion", "TEXT", "..."},
    {"packageBuild", "NUMBER", "..."},
    {"native.activity", "CLASS", "the phone's own classes that the client calls"},
    {"native.utility", "CLASS", "..."},
    {"earlier.gameKey", "KEY", "for the older game, which the client does not start"},
    {"earlier.storeKey", "KEY", "..."},
    {"earlier.pay_url", "URL", "..."}};

// The result points into the constant table, so it stays valid for the whole run.
const Known* find(std::string_view name) {
    const Known* place = std::find_if(std::begin(known), std::end(known),
                                      [name](const Known& setting) { return setting.name == name; });
    return place == std::end(known) ? nullptr : place;
}

std::string formOf(const Known& setting) {
    std::string form = "--" + std::string(setting.name);
    if (!setting.value.empty()) form += "=" + std::string(setting.value);
    return form;
}

}  // namespace

bool isSetting(std::string_view name) {
    return find(name) != nullptr;
}

std::string complaintAbout(std::string_view argument) {
    const std::string shown(argument.substr(0, argument.find('=')));
    if (!argument.starts_with("--")) return shown + " is no option; options look like --name=value";
    const Known* setting = find(std::string_view(shown).substr(2));
    if (!setting) return "there is no option " + shown;
    // Both "--home" (6 characters) and "--home=" (7) lack a value, as 6 + 1 reaches their length;
    // "--home=x" has 8 and passes. A switch is not held to this.
    if (!setting->value.empty() && shown.size() + 1 >= argument.size())
        return shown + " needs a value: " + formOf(*setting);
    return {};
}

std::string settingsHelp() {
    std::string help;
    for (const Known& setting : known) {
        std::string form = "  " + formOf(setting);
        // Meanings start after 29 characters: "  --home=DIR" has 12 and gets 17 spaces. A form of
        // 29 or more would still get one space.
        form.resize(std::max<std::size_t>(form.size() + 1, 29), ' ');
        help += form + std::string(setting.meaning) + "\n";
    }
    return help;
}
