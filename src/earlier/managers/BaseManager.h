#pragma once

#include <string_view>

#include "engine/data/Value.h"

namespace earlier {

// The base of the managers that keep a record of the server's: its fields lie under the server's
// own names, and a reply changes only those that it brings.
class BaseManager {
public:
    void setData(const Value& record) {
        for (const auto& [key, value] : record.members()) setValue(key, value);
    }
    const BaseManager& getData() const { return *this; }
    Value getValue(std::string_view key) const { return fields_[key]; }
    void setValue(std::string_view key, Value value) { fields_.set(key, std::move(value)); }

private:
    Record fields_;
};

}  // namespace earlier
