#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <vector>

#include "src/common/Array.h"

// Orders the ids of a player's things by a key, the highest first. A player may have thousands,
// but most are copies of each other: so only the few different keys are sorted, where the sort of
// Array would take quadratic time. Ids of one key stay in the order in which they were added.
class HighestFirst {
public:
    void add(std::int64_t key, std::int64_t id) { groups_[key].push_back(id); }

    Array<std::int64_t> ids() const {
        Array<std::int64_t> all;
        for (const auto& [key, group] : groups_) all.insert(all.end(), group.begin(), group.end());
        return all;
    }

private:
    std::map<std::int64_t, std::vector<std::int64_t>, std::greater<>> groups_;
};
