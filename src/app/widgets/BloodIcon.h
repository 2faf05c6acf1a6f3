#pragma once

#include <cstdint>
#include <memory>

#include "src/app/widgets/Icon.h"

class BloodObject;

// The grade and name of a row of the table "blood".
std::string sealName(const Value& row);

// A seal: one of the player's own, or any by its table row. Its tap tells about the seal.
//
//     add<BloodIcon>(100203)->setIconName(2);
class BloodIcon : public Icon {
public:
    BloodIcon() = default;
    explicit BloodIcon(const Value& seal) { setById(seal); }

    void setById(const Value& seal);
    // One of the player's own seals; any other shows nothing. Nothing here uses it.
    void setBloodRoleId(const Value& uid);

    void setIconName(int colourIndex = 1) override;

    std::int64_t configId = 0;
    // The own seal shown, and its unique id.
    std::shared_ptr<BloodObject> bloodObj;
    std::int64_t roleId = 0;

protected:
    void openInfo() override;
};
