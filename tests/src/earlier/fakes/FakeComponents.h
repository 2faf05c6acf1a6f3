#pragma once

#include "src/earlier/outside/ModeManagers.h"
#include "src/earlier/outside/PetManager.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/widgets/PetComponents.h"
#include "tests/src/earlier/fakes/Fake.h"

namespace earlier {

struct FakeArena : ArenaManager {
    Value opponent = Record{{"_name", "Bea"}, {"_rank", 12}};
    int rank = 31;

    Value getCurOpponent() override { return opponent; }
    int getRank() override { return rank; }
};

struct FakeEnergy : EnergyManager {
    std::string opponent = "Cid";

    Value getOpponentInfo() override { return Record{{"opponentName", opponent}}; }
};

struct FakePetCalculator : PetCalculateManager {
    std::array<int, 4> levels{};

    std::array<int, 4> getMasterLevels(const GameObject&) override { return levels; }
};

struct FakeTeamView : TeamViewLayer {
    void onBtReplaceAlly(PetPtr pet, int slot) override {
        noteCall("onBtReplaceAlly", pet ? pet->getID() : Value(), slot);
    }
    void sendAllyPetLevel(PetPtr pet) override { noteCall("sendAllyPetLevel", pet->getID()); }
};

struct FakeBattlePetList : SelectBattlePetView {
    Handler<BattlePetPtr> choose;

    void setSelectedCallback(Handler<BattlePetPtr> callback) override { choose = std::move(callback); }
};

// Its buttons come with listeners of their own.
struct FakeBattlePetTip : Node, BattlePetInfo {
    FakeBattlePetTip();

    void hide() override { remove(); }
};

// Provides a plain class for every component of the battle's and the pets' screens; without the
// flag, takes them all away.
void provideComponents(bool there = true);

}  // namespace earlier
