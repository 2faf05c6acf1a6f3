/*
 * Visits the training screens of a hero: levels, evolution, skills, unique skill, transfiguration
 * and skins. Steps made by withHero put the first hero of the team into the state a stop needs,
 * then the stop opens the team and presses its way to the tab.
 */
#include "server/Player.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/enum/text/CardText.h"
#include "tests/tour/Tour.h"

class CardExchangeSkin;

namespace {

const Target team = "btn_mainZhenrong";
// Found by widget class, as the icons have no one picture in common to name; nth then picks one of
// them.
const Target skill = ofClass<SkillIcon>();

// Changes the hero at the first position.
Step withHero(std::function<void(server::Hero&)> change) {
    return given([change](server::Player& player) { change(player.hero(player.team[0])); });
}

const Step young = withHero([](server::Hero& hero) { hero.level = 4, hero.exp = 60, hero.evolution = 0; });
// Level 26 with evolution 4 lets the stop evolved press the button with success. The stop lacking
// uses level 29 with evolution 5 to show the other case.
const Step ripe = withHero([](server::Hero& hero) { hero.level = 26, hero.evolution = 4; });
const Step complete = withHero([](server::Hero& hero) { hero.level = 100, hero.evolution = 30; });
// A zero stands for no unique skill, which leads to the choice of one in the stops that follow
// no-unique.
const Step plain = withHero([](server::Hero& hero) { hero.uniqueSkill = 0; });
// Enough for the first step, whatever the potion takes away.
const Step nearlyTransfigured = withHero([](server::Hero& hero) { hero.potential = 300; });

const Tour stops({
    {"level", {young, team, Text::trainHero}},
    {"levelled", {onward, Text::raiseLevels}},
    {"evolution", {ripe, team, Text::trainHero}},
    {"evolved", {onward, Text::evolveHero, after(1)}},
    {"lacking",
     {withHero([](server::Hero& hero) { hero.level = 29, hero.evolution = 5; }), team, Text::trainHero}},
    {"highest", {complete, team, Text::trainHero}},
    {"locked-tabs", {asNewcomer(), team, Text::trainHero}},
    {"skills", {team, Text::trainHero, Text::skillsTab}},
    {"trained", {onward, skill.nth(3), Text::trainSkill, after(3)}},
    {"closed-skill", {young, team, Text::trainHero, Text::skillsTab, skill.nth(2)}},
    {"unique", {team, Text::trainHero, Text::uniqueSkillTab}},
    {"unique-trained", {onward, Text::trainSkill}},
    {"no-unique", {plain, team, Text::trainHero, Text::uniqueSkillTab}},
    {"unique-choice", {onward, skill}},
    {"unique-worn", {onward, Text::use}},
    {"transfiguration", {team, Text::trainHero, Text::transfigurationTab}},
    {"transfigured",
     {nearlyTransfigured, team, Text::trainHero, Text::transfigurationTab, Text::usePotion, after(2)}},
    {"skins", {team, Text::skins, after(2)}},
    {"card-skins", {view<CardExchangeSkin>({{"roleCardId", 118003}}), after(2)}},
});

}  // namespace
