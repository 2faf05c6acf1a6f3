/*
 * Lets the player choose one of three camps and shows the choice once it is made. The constructor
 * places each camp through `addCamp`, which also stores its button and its label in `camps_`.
 * `markChoice` then sets which of them are visible, and does so again after `choose` has had its
 * reply. The choice itself is read from the model, so the screen holds no copy of it.
 */
#include "src/app/views/MatchBattle/MatchBattleChooseCampNode.h"

#include "src/app/views/MatchBattle/CampMatch.h"
#include "src/app/views/MatchBattle/MatchBattleCampNode.h"
#include "src/app/views/MatchBattle/MatchBattleView.h"
#include "src/data/modes/MatchBattleModeData.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/MatchBattleText.h"

namespace {

// In the order of the camps.
constexpr Vec2 campPlaces[] = {{135, 285}, {320, 590}, {505, 285}};
// Offsets from the camp's feet. There are two, so a camp shows at most two figures, however many
// skins its row lists.
constexpr Vec2 figurePlaces[] = {{-48, 14}, {48, 0}};

std::string seasonLine() {
    const MatchBattleModeData& match = matchBattleModeData;
    // Any state other than `beforeSeason` counts down to the season's end. The line is made once,
    // when the screen is built.
    if (match.curState == MatchBattleModeData::beforeSeason)
        return captionOf(Text::seasonStartsIn) + CampMatch::timeUntil(match.start_time);
    return captionOf(Text::seasonEndsIn) + CampMatch::timeUntil(match.end_time);
}

}  // namespace

MatchBattleChooseCampNode::MatchBattleChooseCampNode() {
    CampMatch::addSurroundings(this, false);
    addBoxText(this, seasonLine(), 22, {24, 925, 530, 32});
    addTitle(this, text(Text::chooseCamp), {Display::cx, 880}, 26);
    // Place and camp are paired by index, so `camps` needs at least as many entries as there are
    // places.
    for (std::size_t camp = 0; camp < std::size(campPlaces); ++camp)
        addCamp(MatchBattleModeData::camps[camp], campPlaces[camp]);
    addBoxText(this, text(Text::campIsFinal), 21, {20, 155, 600, 32}, Align::Center, COLOR_GRAYBROWN);
    markChoice();
}

void MatchBattleChooseCampNode::addCamp(std::int64_t id, Vec2 feet) {
    Value row = tableRow("matchcamp", id);
    Value skins = JsonManager::cell(row, "spine");
    for (std::size_t n = 0; n < std::min(skins.size(), std::size(figurePlaces)); ++n)
        SpineManager::addHero(this, skins.at(n), feet + figurePlaces[n], 0.42f);

    addSprite(this, "res/common/uiChallenge/challenge_nameUnder", {feet.x, feet.y + 222})->setSize(260, 40);
    addBoxText(this, CampMatch::campTitle(row), 21, {feet.x - 115, feet.y + 206, 230, 32}, Align::Center);
    addTapArea(this, {200, 190}, {feet.x, feet.y + 100}, [id] {
        display.pushView<MatchBattleCampNode>(id);
    })->setName("camp" + std::to_string(id));

    Vec2 under{feet.x, feet.y - 54};
    // The button and the label share one spot. Both exist from the start, and `markChoice` has to
    // run after all camps are added so that they do not show together.
    UIButton* button =
        addButton(this, "btn_slightBlue.png", text(Text::choose), under, [this, id] { choose(id); });
    camps_.push_back({id, button, addText(this, text(Text::campJoined), 26, under, 0.5f, COLOR_GREEN)});
}

void MatchBattleChooseCampNode::markChoice() {
    for (const Camp& camp : camps_) {
        // Once a camp is chosen the buttons of all camps vanish, and only the chosen one shows its
        // label.
        camp.chooseButton->setVisible(!matchBattleModeData.curCamp);
        camp.joined->setVisible(matchBattleModeData.curCamp == camp.id);
    }
}

void MatchBattleChooseCampNode::choose(std::int64_t id) {
    request(this, "chooseCamp", {{"campId", id}}, [this] {
        // This relies on the model holding the new camp when the callback runs; the id that was
        // sent is not used here.
        markChoice();
        if (!matchBattleModeData.isInMatch()) return;
        // The match's data is fetched anew before its view opens, as `CampMatch::open` does too.
        // This screen is closed first, and nothing after that touches it.
        request(this, "getMatchInfos", {}, [this] {
            display.closeView(this);
            display.pushView<MatchBattleView>();
        });
    });
}
