#include "src/data/activity/Winners.h"

std::string nameOnServer(std::string_view channel, std::string_view name) {
    return std::string("s").append(channel).append("-").append(name);
}

Array<std::string> readWinners(const Value& list) {
    Array<std::string> names;
    for (const Value& winner : list) {
        Value channel = winner["channel"];
        names.push(channel.present() ? nameOnServer(channel.text(), winner["name"].text()) : winner.text());
    }
    return names;
}
