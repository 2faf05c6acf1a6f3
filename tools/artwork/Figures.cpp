#include "Recipe.h"

std::map<std::string, Painter> figurePainters() {
    return {};
}
