#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "src/earlier/start/Format.h"

namespace earlier {

// What the fakes were asked to do, in order: "addGold 5".
inline std::vector<std::string> fakeCalls;

template <class... Values>
void noteCall(std::string_view operation, const Values&... values) {
    std::string line(operation);
    ((line += " " + textForm(Value(values))), ...);
    fakeCalls.push_back(line);
}

// The calls since the last look.
inline std::vector<std::string> takeCalls() {
    return std::exchange(fakeCalls, {});
}

// An object that a global names for as long as it lives.
//
//     Installed<FakePets, g_petManager> pets;
template <class T, auto& global>
struct Installed : T {
    template <class... Arguments>
    explicit Installed(Arguments&&... arguments) : T(std::forward<Arguments>(arguments)...) {
        global = this;
    }
    ~Installed() { global = nullptr; }
    Installed(const Installed&) = delete;
    Installed& operator=(const Installed&) = delete;
};

}  // namespace earlier
