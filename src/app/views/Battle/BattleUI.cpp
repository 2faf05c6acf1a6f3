/*
 * Shows the round and lets the player change the speed or skip. The chosen speed is an index
 * outside the class, so a new battle starts with the last choice; setSpeed is the one place that
 * brings picture and time scale in line with it.
 */
#include "src/app/views/Battle/BattleUI.h"

#include "engine/data/Scheduler.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/common/Lookup.h"
#include "src/display/Display.h"
#include "src/display/UIButton.h"
#include "src/display/UILabel.h"
#include "src/enum/text/BattleText.h"

namespace {

constexpr float height = 45;
constexpr int mostRounds = 30;

struct SpeedStep {
    double scale;
    std::string_view picture;
};
constexpr SpeedStep speedSteps[] = {{1.4, "battle_x1.png"}, {1.6, "battle_x2.png"}, {2.1, "battle_x5.png"}};

std::size_t chosenStep = 0;

}  // namespace

double BattleUI::globalSpeed() {
    return speedSteps[chosenStep].scale;
}

BattleUI::BattleUI(bool maySkip, Handler<> skipped)
    : turn_(addText(this, "", 34, {Display::cx, height}, 0.5f)),
      speed_(addButton(this, speedSteps[chosenStep].picture, "", {60, height}, [this] {
          // Goes round the table: 1.4, 1.6, 2.1 and back to 1.4.
          chosenStep = (chosenStep + 1) % std::size(speedSteps);
          setSpeed();
      })) {
    setHuihe(1);
    speed_->setName("speed");
    UIButton* skip =
        addButton(this, BattleAssets::worded("battle_skip.png"), "", {560, height}, [this, skipped] {
            // The button is there from the start, but the scene decides through isClose when it
            // takes effect.
            if (isClose) skipped();
        });
    skip->setName("battle_skip");
    skip->setVisible(maySkip);
    setVisible(false);
}

void BattleUI::setHuihe(int round) {
    turn_->setText(text(Text::round) + std::to_string(round) + "/" + std::to_string(mostRounds));
}

void BattleUI::setSpeed() {
    speed_->setPicture(speedSteps[chosenStep].picture);
    setTimeScale(globalSpeed());
}
