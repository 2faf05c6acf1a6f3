/*
 * Pins down what callers of Array rely on. One list goes through a chain of edits, so the
 * expectations build on one another and fix both return values and index rules. The sorting tests
 * then fix the order of equal elements and check that a comparator which contradicts itself loses
 * nothing.
 */
#include "src/common/Array.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <string>

TEST(Array, KeepsItsOperations) {
    Array<int> list{10, 20, 30};
    EXPECT_EQ(list.push(20), 4);
    EXPECT_EQ(list.unshift(5), 5);
    EXPECT_EQ(list.indexOf(20), 2);
    EXPECT_EQ(list.indexOf(7), -1);
    EXPECT_EQ(list.splice(-1, 1), (Array<int>{20}));
    EXPECT_EQ(list.splice(0, 1), (Array<int>{5}));
    // A count past the end is cut off: from {10, 20, 30} this takes out 20 and 30 and puts 1 and 2
    // in their place.
    EXPECT_EQ(list.splice(1, 99, {1, 2}), (Array<int>{20, 30}));
    EXPECT_EQ(list.splice(99, 1), Array<int>());
    EXPECT_EQ(list, (Array<int>{10, 1, 2}));
    EXPECT_EQ(list.pop(), 2);
    EXPECT_EQ(Array<int>().pop(), 0);
    EXPECT_EQ(Array<int>::ofLength(-3).length(), 0);
}

// Players see the order in which equal elements come out.
TEST(Array, SortsEqualElementsInTheKnownOrder) {
    struct Case {
        Array<std::string> before, after;  // compared by their first letter
    };
    // This order is not a stable one: A1, A2, A3 must come out as A2, A3, A1, and sortByKey has to
    // agree with sort.
    for (const Case& c :
         {Case{{"A1", "B", "A2"}, {"A2", "A1", "B"}}, Case{{"A1", "A2", "A3"}, {"A2", "A3", "A1"}}}) {
        auto sorted = c.before;
        sorted.sort([](const std::string& a, const std::string& b) { return a[0] < b[0]; });
        EXPECT_EQ(sorted, c.after);
        sorted = c.before;
        sorted.sortByKey([](const std::string& text) { return text[0]; });
        EXPECT_EQ(sorted, c.after);
    }
    Array<int> numbers{3, 1, 2, 3, 1};
    numbers.sort();
    EXPECT_EQ(numbers, (Array<int>{1, 1, 2, 3, 3}));
}

TEST(Array, SortsWhateverTheComparatorAnswers) {
    Array<int> rising;
    for (int i = 0; i < 20000; ++i) rising.push(i);
    Array<int> sorted = rising;
    sorted.sort();
    EXPECT_EQ(sorted, rising);

    sorted.sort([](int, int) { return std::rand() % 2 == 0; });
    // The random answers leave an unknown order, so a consistent sort has to come first before the
    // comparison can show a lost or doubled element.
    std::sort(sorted.begin(), sorted.end());
    EXPECT_EQ(sorted, rising) << "an element was lost";
}
