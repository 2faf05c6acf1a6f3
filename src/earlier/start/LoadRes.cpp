/*
 * Leaves loading to the engine and only drops frames by name. Removing a set looks its names up
 * and hands them to the function that takes names directly.
 */
#include "src/earlier/start/LoadRes.h"

#include "engine/render/Pictures.h"
#include "src/earlier/start/Armature.h"

namespace {

// The names of the pictures in each set. No screen has one.
const Record sets;

}  // namespace

std::string earlier::LoadRes::getPathStr(std::string_view name) {
    return armatureFile({}, name);
}

void earlier::LoadRes::loadRes() {}

void earlier::LoadRes::loadResFromPath(std::string_view, std::string_view) {}

void earlier::LoadRes::loadUiResFromFiles(const Value&) {}

void earlier::LoadRes::removeResFromPath(std::string_view, std::string_view name) {
    removeUiResFromFiles(sets[name]);
}

void earlier::LoadRes::removeUiResFromFiles(const Value& names) {
    // A single name has no entries to loop over, so "tower" drops "tower0.png" here.
    if (names.isText()) dropFrame(names.text() + "0.png");
    for (const Value& name : names) dropFrame(name.text() + "0.png");
}
