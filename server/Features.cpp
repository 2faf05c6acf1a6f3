/*
 * Holds the table of features and finds the command for an act by going through it in order, where
 * the first match wins. The pointers returned lead to static data and stay valid.
 */
#include "server/Command.h"

namespace server {

// A new feature needs its name both here and in the table below.
extern const Feature accountFeature, bagFeature, battleFeature, equipFeature, heroFeature, noticeFeature,
    rechargeFeature, roleFeature, sealFeature, startFeature, taskFeature;

namespace {

constexpr const Feature* features[] = {&accountFeature, &roleFeature,     &heroFeature,   &equipFeature,
                                       &sealFeature,    &bagFeature,      &battleFeature, &taskFeature,
                                       &noticeFeature,  &rechargeFeature, &startFeature};

}  // namespace

std::span<const Feature* const> allFeatures() {
    return features;
}

const Command* findCommand(std::string_view act) {
    for (const Feature* feature : features) {
        for (const Command& command : feature->commands) {
            if (command.act == act) return &command;
        }
    }
    return nullptr;
}

}  // namespace server
