#pragma once

// One of the four kinds of things that can be decomposed: its commands and events, which its panel
// and the chooser both need. The server is not asked about unique skills before they go, so they have
// only the last command.
struct ResolveKind {
    int type;  // the chooser's
    const char* listCommand;
    const char* materialsCommand;
    const char* command;
    const char* field;        // that names the thing in a request
    const char* chosenEvent;  // its data is the thing's id
};

namespace ResolveKinds {

constexpr ResolveKind hero{1,         "getResolubleList",      "getResolveMaterials", "cardResolve",
                           "cardUid", "chooseResolveCardEvent"};
constexpr ResolveKind equipment{
    2,          "getEquipResolubleList",  "getEquipResolveMaterials", "equipResolve",
    "equipUid", "chooseResolveEquipEvent"};
constexpr ResolveKind exclusive{3,
                                "getEquipExclusiveResolubleList",
                                "getEquipExclusiveResolveMaterials",
                                "equipExclusiveResolve",
                                "equipUid",
                                "chooseResolveEquipExclusiveEvent"};
constexpr ResolveKind skill{4, nullptr, nullptr, "resolveSkill", "criSkill", "chooseResolveSkillEvent"};

}  // namespace ResolveKinds
