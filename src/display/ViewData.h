#pragma once

#include <any>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/data/Value.h"

// What a screen is opened with: a row id, a flag, a reply, or a record of fields. Besides
// everything that a Value holds, a record may carry living objects - a hero on show, a
// call-back - which are read back by their type:
//
//     display.pushView<CardInfoNode>({{"card", hero}, {"tab", 1}});
//
//     auto hero = data.get<std::shared_ptr<DOCardObject>>("card");
//     auto tab = data["tab"].integer();
class ViewData : public Value {
public:
    // One field of a record.
    struct Field {
        template <class T>
        Field(std::string_view fieldName, T&& content) : name(fieldName) {
            if constexpr (std::is_convertible_v<T&&, Value>) {
                value = Value(std::forward<T>(content));
            } else {
                object = std::forward<T>(content);
            }
        }

        std::string_view name;
        Value value;
        std::any object;
    };

    // An empty record, as a view opened without data gets.
    ViewData() : Value(Record()) {}
    template <class T, std::enable_if_t<std::is_convertible_v<T&&, Value> &&
                                            !std::is_base_of_v<ViewData, std::decay_t<T>>,
                                        int> = 0>
    ViewData(T&& value) : Value(std::forward<T>(value)) {}
    ViewData(std::initializer_list<Field> fields) : Value(valuesOf(fields)) {
        for (const Field& field : fields) {
            if (!field.object.has_value()) continue;
            if (!objects_) objects_ = std::make_shared<Objects>();
            objects_->emplace_back(field.name, field.object);
        }
    }

    // The living object of that name; a default one (for pointers: null) when there is none
    // of that very type.
    template <class T>
    T get(std::string_view name) const {
        if (objects_) {
            for (const auto& [key, object] : *objects_) {
                const T* found = key == name ? std::any_cast<T>(&object) : nullptr;
                if (found) return *found;
            }
        }
        return T();
    }

private:
    using Objects = std::vector<std::pair<std::string, std::any>>;

    static Record valuesOf(std::initializer_list<Field> fields) {
        Record record;
        for (const Field& field : fields) {
            if (!field.object.has_value()) record.set(field.name, field.value);
        }
        return record;
    }

    std::shared_ptr<Objects> objects_;
};
