#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"

// Where the data models join the reply pipeline. The pipeline knows by name which model takes
// which reply and which block, and in which order (ModelRegistry.cpp lists them all).
//
// A new model is a plain struct with one global instance. Its member initialisers are its
// start values, to which it goes back when another player signs in. It joins in a function of
// its own, which InitData.cpp calls:
//
//     void WorldBossModeData::join() {
//         models.add("WorldBossModeData", worldBossModeData)          // its replies: parstServer
//             .snapshot("worldBoss", &WorldBossModeData::initData);   // its block of "roleInfo"
//     }
//
// A function that takes a block gets it as a Value, absent where the snapshot's list says that
// the block is handed on in any case, and may return the gains that it saw. A model that keeps
// something when the player changes has a `reset` of its own.
class ModelRegistry {
public:
    using TakeBlock = std::function<AwardList(const Value&)>;

    struct Member {
        std::function<void(const Value&)> parstServer;
        std::function<void()> reset;
        std::map<std::string, TakeBlock, std::less<>> blocks;     // of any reply
        std::map<std::string, TakeBlock, std::less<>> snapshots;  // of the "roleInfo" reply
    };

    template <class Model>
    class Joining {
    public:
        Joining(Model& model, Member& member) : model_(model), member_(member) {}

        // Takes a block that any reply may carry.
        template <class Take>
        Joining& block(std::string_view key, Take take) {
            member_.blocks.insert_or_assign(std::string(key), bound(take));
            return *this;
        }
        // Takes a step of the snapshot.
        template <class Take>
        Joining& snapshot(std::string_view key, Take take) {
            member_.snapshots.insert_or_assign(std::string(key), bound(take));
            return *this;
        }

    private:
        template <class Take>
        TakeBlock bound(Take take) {
            return [take, &model = model_](const Value& block) -> AwardList {
                auto run = [&] {
                    if constexpr (std::is_invocable_v<Take, Model&, const Value&>)
                        return std::invoke(take, model, block);
                    else
                        return std::invoke(take, model);
                };
                if constexpr (std::is_same_v<decltype(run()), AwardList>) return run();
                run();
                return {};
            };
        }

        Model& model_;
        Member& member_;
    };

    template <class Model>
    Joining<Model> add(std::string_view name, Model& model) {
        Member& member = members_[std::string(name)];
        member = {};
        if constexpr (requires(const Value& reply) { model.parstServer(reply); })
            member.parstServer = [&model](const Value& reply) { model.parstServer(reply); };
        member.reset = [&model] {
            if constexpr (requires { model.reset(); })
                model.reset();
            else
                model = Model();
        };
        return {model, member};
    }

    // The name of the model that takes the replies to each act.
    static const std::map<std::string_view, std::string_view>& allMode();

    // Gives the reply to the model that its act belongs to. Most acts of requests that only
    // ask for a list belong to none.
    void parse(const Value& reply) const;
    // Gives the player-state blocks of a reply to their models and returns what was gained.
    AwardList takeBlocks(const Value& reply) const;
    // Gives a "roleInfo" reply, the whole player, to the models step by step.
    void takeSnapshot(const Value& reply) const;
    // Puts every model back to its start values, for another player.
    void reset() const;

private:
    // Throws for a model that the pipeline lists and InitData.cpp lacks.
    const Member& member(std::string_view name) const;

    std::map<std::string, Member, std::less<>> members_;
};

extern ModelRegistry models;
