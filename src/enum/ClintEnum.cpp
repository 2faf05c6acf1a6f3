/*
 * Turns attribute keys and equipment types into text ids by counting on from a first id.
 */
#include "src/enum/ClintEnum.h"

#include <algorithm>
#include <iterator>

#include "src/enum/Text.h"

int ClintEnum::attributeText(std::string_view key) {
    // "crit" is at place 3 and gives Text::hp + 3, so attributeKeys and those ids must keep the
    // same order.
    auto place = std::find(std::begin(attributeKeys), std::end(attributeKeys), key);
    return place == std::end(attributeKeys) ? 0
                                            : Text::hp + static_cast<int>(place - std::begin(attributeKeys));
}

int ClintEnum::equipTypeStr(int type) {
    return type >= 1 && type <= 8 ? Text::weapon + (type - 1) : 0;
}
