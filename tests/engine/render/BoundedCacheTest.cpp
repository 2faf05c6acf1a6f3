/*
 * Checks which entries a cache of limited weight gives up and which it keeps. Every read is noted
 * by its key, which shows what had to be fetched again.
 */
#include "engine/render/BoundedCache.h"

#include <gtest/gtest.h>

namespace {

// Room for two things that nobody holds.
struct BoundedCacheTest : testing::Test {
    std::shared_ptr<int> get(char key) {
        // '!' stands for a thing that cannot be read.
        return cache.get({key}, [&] {
            read += key;
            return BoundedCache<int>::Weighed{key == '!' ? nullptr : std::make_shared<int>(), 10};
        });
    }
    std::string atHand() {
        cache.trim();
        std::string keys;
        for (char key = 'a'; key <= 'z'; ++key) {
            if (cache.contains({key})) keys += key;
        }
        return keys;
    }

    // Each thing weighs 10, so a third would make 30.
    BoundedCache<int> cache{25};
    std::string read;
};

}  // namespace

TEST_F(BoundedCacheTest, whatWasUsedLongestAgoGoesFirst) {
    for (char key : {'a', 'b', '!', 'a', 'c'}) get(key);
    EXPECT_EQ(atHand(), "ac");
    for (char key : {'a', 'b', '!'}) get(key);
    EXPECT_EQ(atHand(), "ab");
    // b was dropped and read again; the null result of '!' was remembered.
    EXPECT_EQ(read, "ab!cb");
}

TEST_F(BoundedCacheTest, whatIsHeldStaysAndCountsAsUsedMeanwhile) {
    auto held = get('a');
    for (char key : {'b', 'c', 'd'}) get(key);
    EXPECT_EQ(atHand(), "acd");
    held.reset();
    get('e');
    // Held until just now, a counts as newer than c and d.
    EXPECT_EQ(atHand(), "ae");
}
