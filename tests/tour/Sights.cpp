#include "tests/tour/Sights.h"

#include <cxxabi.h>

#include <cctype>
#include <cstdlib>
#include <fstream>
#include <stdexcept>
#include <utility>

#include "SourceRoot.h"
#include "engine/app/Pilot.h"
#include "src/display/View.h"

namespace {

std::string classOf(const View& view) {
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(view).name(), nullptr, nullptr, nullptr), std::free);
    return name.get();
}

}  // namespace

// A factory does not know its feature, so the feature's list of views is read.
Sights::Sights(const std::string& feature) {
    std::ifstream file(SIXFOLD_ROOT "/src/app/views/" + feature + "/" + feature + "Views.cpp");
    if (!file) throw std::runtime_error(feature + " has no list of views");
    std::set<std::string, std::less<>> words;
    std::string word;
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
