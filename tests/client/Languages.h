#pragma once

#include <gtest/gtest.h>

#include <ostream>

// For tests that choose each language on the login screen, as a player does.
//
//     INSTANTIATE_TEST_SUITE_P(InEveryLanguage, RoadToTown, everyLanguage(),
//                              testing::PrintToStringParamName());
struct Language {
    const char* code;
    const char* name;  // on its button

    friend std::ostream& operator<<(std::ostream& out, const Language& language) {
        return out << language.code;
    }
};

inline auto everyLanguage() {
    return testing::Values(Language{"cn", "简体中文"}, Language{"tw", "繁体中文"}, Language{"en", "English"});
}
