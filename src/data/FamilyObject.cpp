/*
 * Takes the guild's name and id, both as text, from the "familyInfo" block of a snapshot.
 */
#include "src/data/FamilyObject.h"

#include "src/data/ModelRegistry.h"

FamilyObject familyObject;

void FamilyObject::join() {
    models.add("FamilyObject", familyObject).snapshot("familyInfo", &FamilyObject::setFamily);
}

void FamilyObject::setFamily(const Value& info) {
    familyName = info["f_name"].text();
    familyId = info["fId"].text();
}
