#pragma once

#include <string_view>
#include <utility>

#include "src/common/ClientHooks.h"
#include "src/earlier/live/PathHelper.h"

namespace earlier {

// The errors that have a text to show, by name.
namespace ErrorEnum {

inline constexpr std::pair<std::string_view, int> error[] = {{"netErr", 40407}};

// Shows the text as a floating tip; nothing happens for a name that is not known.
inline void showError(const PathHelper& texts, std::string_view name) {
    for (const auto& [known, textId] : error) {
        if (known == name) hooks.showTip(texts.getText(textId).value_or(""));
    }
}

}  // namespace ErrorEnum

}  // namespace earlier
