#pragma once

#include <string_view>

// The sound files of the older game by their keys, such as "BTN_SOUND" or "SCENE_CITY_MUSIC".
// A key that is not known gives an empty path.
namespace earlier::AudioConfig {

std::string_view path(std::string_view key);
// The music of battles has keys of its own, by landscape: "senlin", "haiyang".
std::string_view SCENE_BATTLE_MUSIC(std::string_view landscape);

}  // namespace earlier::AudioConfig
