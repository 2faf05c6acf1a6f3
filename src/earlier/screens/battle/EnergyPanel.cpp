/*
 * Writes two lines of coloured text about a won energy raid: who was beaten and how much was
 * taken. Each is a RichLabel hung on a node of the layout.
 */
#include "src/earlier/screens/battle/EnergyPanel.h"

#include "engine/scene/OneLine.h"
#include "src/earlier/outside/ModeManagers.h"
#include "src/earlier/start/Format.h"
#include "src/earlier/widgets/RichLabel.h"

namespace earlier {

namespace {

constexpr float fontSize = 24;

}  // namespace

void EnergyPanel::setData(const BattleResultData& result) {
    constexpr float nameWidth = 275;
    // This label is never shown. It fits the name to the width in the size of the real line, and
    // its text is then escaped so that the name cannot act as markup.
    const std::unique_ptr<Label> name = newTTFLabel({.size = fontSize});
    setOneLine(*name, g_energyManager->getOpponentInfo()["opponentName"].view(), nameWidth);
    addLine("n1",
            format("恭喜您战胜玩家[fontColor=ffff00]%s[/fontColor]！", {RichLabel::escape(name->text())}));
    addLine("n2", format("成功抢夺对方[fontColor=ffa200]%d流动能源[/fontColor]",
                         {result.robExtraEnergy.value_or(0)}));
}

void EnergyPanel::addLine(std::string_view holder, const std::string& markup) {
    getUI(holder)->add<RichLabel>(
        RichLabel::Options{.text = markup, .fontSize = fontSize, .fontColor = {240, 221, 188}});
}

}  // namespace earlier
