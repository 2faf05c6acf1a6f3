#pragma once

#include <cstdint>

#include "src/app/widgets/Icon.h"

// An item, a currency, a hero's fragments or a skill book. Its tap tells about the item, or
// shows the skin that the item unlocks.
//
//     add<ItemIcon>(ClintEnum::diamond, 50)->setPosition(100, 40);
class ItemIcon : public Icon {
public:
    ItemIcon();
    explicit ItemIcon(const Value& item, const Value& count = {});

    // An item that there is not shows an empty frame.
    void setItemById(const Value& item);

    std::int64_t itemId = 0;

protected:
    void openInfo() override;
};
