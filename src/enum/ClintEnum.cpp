#include "src/enum/ClintEnum.h"

#include <algorithm>
#include <iterator>

#include "src/enum/Text.h"

int ClintEnum::attributeText(std::string_view key) {
    constexpr std::string_view keys[] = {"hp",      "atk1",  "atk2", "crit",   "critDamage",
                                         "cirtRes", "dodge", "hit",  "defend", "penetration"};
    auto place = std::find(std::begin(keys), std::end(keys), key);
    return place == std::end(keys) ? 0 : Text::hp + static_cast<int>(place - std::begin(keys));
}

int ClintEnum::equipTypeStr(int type) {
    return type >= 1 && type <= 8 ? Text::weapon + (type - 1) : 0;
}
