/*
 * Makes one display name of each winner in order, adding the server where the entry names a
 * channel.
 */
#include "src/data/activity/Winners.h"

#include "src/common/ServerName.h"

Array<std::string> readWinners(const Value& list) {
    Array<std::string> names;
    for (const Value& winner : list) {
        Value channel = winner["channel"];
        names.push(channel.present() ? withServer(channel, winner["name"].text()) : winner.text());
    }
    return names;
}
