#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <utility>

#include "engine/data/Value.h"

// The things of one kind that the player owns, by their unique id. They are shared, so that
// a screen may hold one that a reply takes away.
//
//     if (auto hero = cardModeData.roleCardList.get(uid)) title->setText(hero->name());
template <class T>
class Owned : public std::map<std::int64_t, std::shared_ptr<T>> {
public:
    // Null for a thing that the player does not own.
    std::shared_ptr<T> get(std::int64_t uid) const {
        auto place = this->find(uid);
        return place == this->end() ? nullptr : place->second;
    }

    // Forgets all that a block of the server's records lacks.
    void keepListed(const Value& block) {
        std::set<std::int64_t> listed;
        for (const Value& record : block.decoded()) listed.insert(record["uniqid"].integer());
        std::erase_if(*this, [&](const auto& owned) { return !listed.contains(owned.first); });
    }

    // Merges a block of the server's records. `refresh` makes a thing take over its record;
    // `isNew` gets every thing that was not owned before, and may refuse it.
    template <class Refresh, class IsNew>
    void mergeRecords(const Value& block, Refresh refresh, IsNew isNew) {
        for (const Value& record : block.decoded()) {
            std::int64_t uid = record["uniqid"].integer();
            if (uid == 0) continue;
            if (auto known = get(uid)) {
                std::invoke(refresh, *known, record);
                continue;
            }
            auto found = std::make_shared<T>();
            std::invoke(refresh, *found, record);
            if (isNew(*found)) this->emplace(uid, std::move(found));
        }
    }
};
