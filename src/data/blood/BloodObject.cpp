/*
 * Copies the server's record of a seal into its fields and sums what the seal adds to one
 * attribute. No sum is stored: each call looks up the table row of the current blood_Id, so a
 * changed record counts from the next call on.
 */
#include "src/data/blood/BloodObject.h"

#include "src/common/JsonManager.h"
#include "src/data/Columns.h"

void BloodObject::reflish(const Value& record) {
    // The two ids keep their old values as a fallback; the fields after them have none, so a
    // record has to carry them.
    uniqid = record["uniqid"].integer(uniqid);
    blood_Id = record["blood_Id"].integer(blood_Id);
    inCard = toInt(record["inCard"]);
    inCardPos = toInt(record["inCardPos"]);
    blv = toInt(record["blv"]);
}

Value BloodObject::getConfig() const {
    return JsonManager::getJsonById("blood", blood_Id);
}

double BloodObject::getAttrByType(std::string_view attribute) const {
    Value row = getConfig();
    double sum = typedBonus(row, attribute);
    if (blv <= 0) return sum;
    // The columns are numbered from 1 and the first missing type column ends the sum, so a gap
    // would hide the columns after it.
    for (int n = 1;; ++n) {
        Value type = row[column("evolutionType", n)];
        if (!type.present()) return sum;
        // The entry of a level holds the whole bonus of that level.
        if (type.view() == attribute)
            sum += JsonManager::cell(row, column("evolutionValue", n)).entry(blv).number();
    }
}
