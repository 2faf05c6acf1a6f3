#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/data/Color.h"
#include "engine/data/Value.h"

// What screens say of heroes and their skills. A skill's level is here always the stored one, which
// begins at 0; the player sees it one higher.
//
//     name->setText(heroTitle(hero->cardId, hero->evoLv));
//     info->setText(skillDescription(skillsInSlot(skin, 1).front(), hero->skillLv1));

// "Kestrin+2", or given a level "Lv.40 Kestrin+2". Its colour is LuaUtil::getTupoColor.
std::string heroTitle(const Value& card, int evolution, int level = 0);

// The parts that a row of the table "card" plays in a team.
std::vector<std::string> heroRoles(const Value& cardRow);

// Passive skills have longer ids, and a table of their own.
bool isPassiveSkill(const Value& skill);
Value skillRow(const Value& skill);
std::string skillName(const Value& skill);
// With the numbers of that level.
std::string skillDescription(const Value& skill, int level = 0);
// The colour of its name, a grade for every five levels. A unique skill's come one level later.
Color skillColor(int level);
Color uniqueSkillColor(int level);

// The skills in slot 1, 2 or 3 of a row of the table "skin": none for an empty slot, and several
// for a first slot of which the hero uses one at random.
std::vector<std::int64_t> skillsInSlot(const Value& skinRow, int slot);

// What owning so many skins gives the team.
std::string skinBonusText(std::int64_t skins);
// The sound file of what a hero says in a skin; empty for one that has no voice.
std::string voiceOf(std::int64_t skin);
// The name of a row of the table "transfiguration".
std::string stepTitle(const Value& step);
