/*
 * Shows one effect record as an icon with a line of text, lit for a real bonus and greyed for an
 * empty place. init finds the nodes once; both branches of setData then set the same icon, colour,
 * outline and text, so nothing of the former record is left.
 */
#include "src/earlier/screens/pets/DepEffectPanel.h"

#include "src/earlier/database/ClientDB.h"
#include "src/earlier/start/Armature.h"
#include "src/earlier/start/Format.h"

namespace earlier {

namespace {

constexpr Color brown{92, 63, 41};

std::string effectText(int type, const Value& value) {
    // Percentages are held in hundredths: 350 reads "3.5%".
    const std::string amount =
        g_clientDB->isEffectInPercent(type) ? format("%.1f%%", {value.number() / 100}) : value.text();
    return g_clientDB->getEffectTypeStr(type).value_or("") + " +" + amount;
}

}  // namespace

void DepEffectPanel::init() {
    icon_ = getUI<Sprite>("Image_1");
    getUI<Label>("Text_1")->setOutline(brown, 2);
    text_ = getUI<Label>("Text_2");
}

void DepEffectPanel::setData(const Value& effect) {
    if (const int type = toInt(effect["effectType"]); type > 0) {
        whiteSprite(icon_, true);
        text_->setColor({255, 162, 0});
        text_->setOutline(brown, 2);
        text_->setText(effectText(type, effect["effectValue"]));
    } else {
        graySprite(icon_);
        text_->setColor({55, 32, 5});
        text_->setOutline(brown, 0);
        text_->setText("------------");
    }
}

}  // namespace earlier
