#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"

// What the client remembers from one start to the next: the language, the sound switches,
// the last account. Texts, whole numbers and booleans by name. A name that was never
// stored reads as an absent Value, which gives every kind its default:
//
//     if (store["isGood"].isAbsent()) store.set("isGood", true);
//     std::string language = store["lang"].text("cn");
//
// Every change is on the disk when `set` returns, and a crash at any moment leaves a whole
// file. A file that cannot be read is kept beside the new one, never overwritten.
class Store {
public:
    // Reads the file; a missing one is an empty store.
    void open(std::string path);

    Value operator[](std::string_view name) const { return values_[name]; }
    // An absent value forgets the name. If the disk refuses, the value still holds for
    // this run, and the next change writes it along.
    void set(std::string_view name, Value value);

private:
    void save();

    std::string path_;
    Record values_;
    bool saved_ = true;
};

// The store of the running program. It works in memory alone until it is opened.
extern Store store;
