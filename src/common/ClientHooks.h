#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"
#include "src/common/Handler.h"

// What data models and the gateway want of the layers above them. The display layer, the
// sound and the channel SDKs put their own functions here when they start; until then a call
// does nothing. That is also how tests listen:
//
//     hooks.showTip = [&](const std::string& text) { tips.push(text); };
struct ClientHooks {
    Handler<const std::string&> showTip;    // a floating text
    Handler<bool> showMiniLoading;          // the overlay that blocks touches while a request runs
    Handler<const AwardList&> showAward;    // the pop-up with what was gained
    Handler<> showLvUp;                     // the level-up pop-up
    Handler<std::string_view> startModule;  // opens a feature by its ClintEnum key
    Handler<> runGuide;                     // the tutorial goes on with its next step
    // The tutorial starts or continues a script; the level is the one just reached, or 0.
    Handler<int> gotoGuide;

    // Sends a command whose reply only the data models need.
    Handler<std::string_view> s_httpRequest;

    Handler<> playTownMusic;
    Handler<> stopMusic;
    Handler<> stopEffect;

    // A call into the phone's own code: the method and its arguments, a list of texts or, for
    // the methods that iOS knows by a record, a map.
    Handler<std::string_view, const Value&> runJavaFunction;
};

extern ClientHooks hooks;
