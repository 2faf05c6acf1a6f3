/*
 * Ids of the texts that describe a hero: roles, skills, fates, attributes and skins. As constexpr
 * values they can be included anywhere without clashing.
 */
#pragma once

namespace Text {

constexpr int heroRoles = 40084;
constexpr int heroDescription = 40085;
constexpr int skillsHeading = 40086;
constexpr int activeSkill = 40087;
constexpr int passiveSkill = 40088;
constexpr int fatesButton = 40089;
constexpr int attributesHeading = 40132;
constexpr int descriptionHeading = 40133;
constexpr int thirdSkill = 40258;
constexpr int newSkin = 40385;
constexpr int unlocks = 40438;
constexpr int skillOfOwnHeroOnly = 40444;

}  // namespace Text
