/*
 * Ids of the texts that go with fight reports and their highlights.
 */
#pragma once

namespace Text {

constexpr int highlights = 40288;
constexpr int fightSource = 40289;
constexpr int starWar = 40474;
constexpr int fighterPower = 40481;
constexpr int kings = 40581;

}  // namespace Text
