#pragma once

#include <any>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/data/Log.h"
#include "engine/data/Value.h"
#include "src/common/Handler.h"

// What a screen is opened with: a row id, a flag, a reply, or a record of fields. Besides
// everything that a Value holds, a record may carry living objects, which are read back by
// their type, and call-backs that take one Value or nothing:
//
//     display.pushView<CardChooseNode>(
//         {{"tab", 1}, {"card", hero}, {"chosen", makeA3Handler(this, &CloneView::showHero)}});
//
//     auto tab = data["tab"].integer();
//     auto hero = data.get<std::shared_ptr<DOCardObject>>("card");
//     data.handler("chosen")(hero->roleCardId);
class ViewData : public Value {
public:
    using Callback = Handler<const Value&>;

    // One field of a record.
    struct Field {
        template <class T>
        Field(std::string_view fieldName, T&& content) : name(fieldName) {
            if constexpr (std::is_convertible_v<T&&, Value>) {
                value = Value(std::forward<T>(content));
            } else if constexpr (std::is_constructible_v<Callback, T&&>) {
                object = Callback(std::forward<T>(content));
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

    // The living object of that name; a default one (for pointers: null) when there is none,
    // and also, with a log line, when it is not of that very type.
    template <class T>
    T get(std::string_view name) const {
        if (objects_) {
            for (const auto& [key, object] : *objects_) {
                if (key != name) continue;
                if (const T* found = std::any_cast<T>(&object)) return *found;
                logLine("A screen was given \"" + key + "\" as something else than it reads.");
            }
        }
        return T();
    }
    // The call-back of that name; without one it does nothing.
    Callback handler(std::string_view name) const { return get<Callback>(name); }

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
