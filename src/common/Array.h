#pragma once

#include <algorithm>
#include <functional>
#include <initializer_list>
#include <type_traits>
#include <utility>
#include <vector>

// The list that data models keep and screens show. It is a vector with the operations that
// the client's lists are known by, and with the one sort that fixes the order of elements
// that compare equal. Whatever a vector can do (raising the length with `resize`, reversing
// with std::reverse, walking) works here too.
//
//     Array<int> levels{10, 20};
//     int last = levels.push(30) - 1;
template <class T>
class Array : public std::vector<T> {
public:
    Array() = default;
    Array(std::initializer_list<T> values) : std::vector<T>(values) {}
    template <class Iterator>
    Array(Iterator first, Iterator last) : std::vector<T>(first, last) {}
    // An array of that many empty slots. Nothing here uses it.
    static Array ofLength(int length) {
        Array result;
        result.resize(static_cast<std::size_t>(std::max(length, 0)));
        return result;
    }

    int length() const { return static_cast<int>(this->size()); }

    // Returns the new length, as does unshift.
    int push(T value) {
        this->push_back(std::move(value));
        return length();
    }
    int unshift(T value) {
        this->insert(this->begin(), std::move(value));
        return length();
    }
    // Takes the last element out; an empty one from an empty array.
    T pop() {
        if (this->empty()) return T();
        T last = std::move(this->back());
        this->pop_back();
        return last;
    }
    // Takes up to `count` elements out, from `start` on, puts the values in their place and
    // returns what was taken. A negative start counts from the end.
    Array splice(int start, int count, std::initializer_list<T> values = {}) {
        int from = std::clamp(start < 0 ? length() + start : start, 0, length());
        auto first = this->begin() + from;
        auto last = first + std::clamp(count, 0, length() - from);
        Array taken(std::make_move_iterator(first), std::make_move_iterator(last));
        this->insert(this->erase(first, last), values);
        return taken;
    }
    // The first place that holds the value, or -1.
    int indexOf(const T& value) const {
        auto place = std::find(this->begin(), this->end(), value);
        return place == this->end() ? -1 : static_cast<int>(place - this->begin());
    }

    // Sorts so that an element stands before another when before(element, other) is true.
    // Players see the order in which equal elements come out, and it follows from the steps
    // of this quicksort alone: first element as pivot, which is also the first argument.
    template <class Before = std::less<>>
    void sort(Before before = {}) {
        sortAll(*this, before);
    }
    // The same order as sort with before(key(a), key(b)), but each key is computed once.
    template <class Key, class Before = std::less<>>
    void sortByKey(Key key, Before before = {}) {
        std::vector<std::pair<std::decay_t<decltype(key(this->front()))>, T>> keyed;
        keyed.reserve(this->size());
        for (T& element : *this) {
            auto own = key(element);
            keyed.emplace_back(std::move(own), std::move(element));
        }
        auto byKey = [&](const auto& a, const auto& b) { return before(a.first, b.first); };
        sortAll(keyed, byKey);
        for (std::size_t i = 0; i < keyed.size(); ++i) (*this)[i] = std::move(keyed[i].second);
    }

private:
    // Where many elements are equal the quicksort's time grows with the square of their number. No
    // honest list is so long, and nobody reads a longer one for its order.
    template <class List, class Before>
    static void sortAll(List& list, Before& before) {
        constexpr std::size_t mostForQuicksort = 3000;
        if (list.size() > mostForQuicksort)
            std::stable_sort(list.begin(), list.end(), before);
        else
            quicksort(list, 0, static_cast<int>(list.size()) - 1, before);
    }

    // Stays in order whatever the comparator answers, and goes at most as deep as the
    // logarithm of the length: only the smaller part is left to a call of its own.
    template <class List, class Before>
    static void quicksort(List& list, int low, int high, Before& before) {
        using std::swap;
        while (low < high) {
            swap(list[low], list[high]);
            int next = low;
            for (int i = low; i < high; ++i) {
                if (!before(std::as_const(list[high]), std::as_const(list[i]))) swap(list[next++], list[i]);
            }
            swap(list[high], list[next]);
            if (next - low < high - next) {
                quicksort(list, low, next - 1, before);
                low = next + 1;
            } else {
                quicksort(list, next + 1, high, before);
                high = next - 1;
            }
        }
    }
};
