#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <tuple>
#include <unordered_map>
#include <utility>
#include <vector>

// Things that were read from files, shared with whoever shows them. What somebody holds stays.
// What nobody holds stays too, for the next time, but only up to a budget of bytes: beyond that,
// trim() lets go of those that were used longest ago.
template <class T>
class BoundedCache {
public:
    // A file that cannot be read gives a null pointer, which is kept too: it is tried only once.
    struct Weighed {
        std::shared_ptr<T> thing;
        std::size_t bytes = 0;
    };

    explicit BoundedCache(std::size_t budget) : budget_(budget) {}

    // Calls `read` for a key that is not at hand.
    template <class Read>
    std::shared_ptr<T> get(const std::string& key, Read read) {
        auto found = entries_.find(key);
        if (found == entries_.end()) {
            found = entries_.emplace(key, Entry{read()}).first;
            hasGrown_ = true;
        }
        found->second.lastUse = ++clock_;
        return found->second.thing;
    }

    bool contains(const std::string& key) const { return entries_.contains(key); }
    void drop(const std::string& key) { entries_.erase(key); }
    void dropUnused() {
        std::erase_if(entries_, [](const auto& each) { return !each.second.isInUse(); });
    }

    // Costs nothing unless something was read since the last call, so every frame may call it. Says
    // whether anything went.
    bool trim() {
        if (!std::exchange(hasGrown_, false)) return false;
        std::vector<typename Entries::iterator> spare;
        ++clock_;
        for (auto each = entries_.begin(); each != entries_.end(); ++each) {
            if (each->second.isInUse())
                each->second.lastUse = clock_;
            else if (each->second.thing)
                spare.push_back(each);
        }
        // The key decides between those that were last seen in use together, so that every run goes alike.
        std::ranges::sort(spare, std::greater<>(),
                          [](auto each) { return std::tie(each->second.lastUse, each->first); });
        std::size_t bytes = 0;
        for (auto each : spare) {
            bytes += each->second.bytes;
            if (bytes > budget_) entries_.erase(each);
        }
        return bytes > budget_;
    }

private:
    struct Entry : Weighed {
        std::uint64_t lastUse = 0;
        bool isInUse() const { return this->thing.use_count() > 1; }
    };
    using Entries = std::unordered_map<std::string, Entry>;

    Entries entries_;
    std::size_t budget_;
    std::uint64_t clock_ = 0;
    bool hasGrown_ = false;
};
