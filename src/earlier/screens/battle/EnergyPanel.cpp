#include "src/earlier/screens/battle/EnergyPanel.h"

#include "src/earlier/outside/ModeManagers.h"
#include "src/earlier/start/Format.h"
#include "src/earlier/widgets/RichLabel.h"

namespace earlier {

void EnergyPanel::setData(const BattleResultData& result) {
    const std::string opponent = g_energyManager->getOpponentInfo()["opponentName"].text();
    addLine("n1", format("恭喜您战胜玩家[fontColor=ffff00]%s[/fontColor]！", {RichLabel::escape(opponent)}));
    addLine("n2", format("成功抢夺对方[fontColor=ffa200]%d流动能源[/fontColor]",
                         {result.robExtraEnergy.value_or(0)}));
}

void EnergyPanel::addLine(std::string_view holder, const std::string& markup) {
    getUI(holder)->add<RichLabel>(
        RichLabel::Options{.text = markup, .fontSize = 24, .fontColor = {240, 221, 188}});
}

}  // namespace earlier
