/*
 * Works out which views a tour still has to show. The words of a feature's source file are matched
 * against the names of all registered factories, and each view found on a screen is then struck
 * off by its class name. This relies on a factory bearing the name of its view's class.
 */
#include "tests/tour/Sights.h"

#include <cxxabi.h>

#include <cctype>
#include <cstdlib>
#include <fstream>
#include <map>
#include <stdexcept>
#include <typeindex>
#include <utility>

#include "SourceRoot.h"
#include "engine/app/Pilot.h"
#include "src/display/View.h"

std::string classOf(const Node& node) {
    static std::map<std::type_index, std::string> known;
    std::string& name = known[typeid(node)];
    if (name.empty()) {
        char* full = abi::__cxa_demangle(typeid(node).name(), nullptr, nullptr, nullptr);
        name = full;
        std::free(full);
        // "ui::BagView" has its last colon at 3, so four characters go and "BagView" stays.
        // Without a colon, npos + 1 is 0 and nothing is cut.
        name.erase(0, name.rfind(':') + 1);
    }
    return name;
}

// A factory does not know its feature, so the feature's list of views is read.
Sights::Sights(const std::string& feature) {
    std::ifstream file(SIXFOLD_ROOT "/src/app/views/" + feature + "/" + feature + "Views.cpp");
    if (!file) throw std::runtime_error(feature + " has no list of views");
    std::set<std::string, std::less<>> words;
    std::string word;
    // Whatever is not a letter or digit ends a word, an underscore too.
    for (char letter; file.get(letter);) {
        if (std::isalnum(static_cast<unsigned char>(letter)))
            word += letter;
        else
            words.insert(std::exchange(word, {}));
    }
    for (const ViewFactory* factory : ViewFactory::all()) {
        if (words.contains(factory->name)) unseen_.emplace(factory->name);
    }
}

void Sights::tickOff(const Pilot& screen) {
    for (const View* view : screen.findAll<View>()) unseen_.erase(classOf(*view));
}
