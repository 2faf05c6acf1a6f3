/*
 * Holds the values in memory and writes the whole file anew after a change. Opening drops what was
 * held before.
 */
#include "engine/data/Store.h"

#include "engine/data/Files.h"
#include "engine/data/KeepAside.h"
#include "engine/data/Log.h"

Store store;

void Store::open(std::string path) {
    path_ = std::move(path);
    values_ = {};
    saved_ = true;
    removeLeftovers(path_);
    if (!fileExists(path_)) return;

    std::string problem = "no access";
    if (std::optional<std::string> text = readFile(path_)) {
        Value stored = Value::parse(*text, &problem);
        if (stored.isMap()) {
            values_ = Record(stored);
            return;
        }
        if (!stored.isAbsent()) problem = "not a map";
    }
    // Once the old file is moved, the path is free for the next save.
    if (keepAside(path_)) {
        logLine("The store " + path_ + " is unreadable (" + problem + ") and was put aside");
    } else {
        logLine("The store " + path_ + " is unreadable (" + problem + "); nothing will be stored");
        // An empty path turns save off, which protects the file that could not be moved.
        path_.clear();
    }
}

void Store::set(std::string_view name, Value value) {
    // An equal value costs no write, unless the last one failed: then it is tried again.
    if (saved_ && values_[name] == value) return;
    values_.set(name, std::move(value));
    save();
}

void Store::save() {
    if (!path_.empty()) saved_ = writeFile(path_, Value(values_).toJson());
}
