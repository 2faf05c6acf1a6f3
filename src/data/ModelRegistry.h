#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/data/Value.h"
#include "src/common/AwardEntry.h"

// Where the data models join the reply pipeline.
//
// A new model is a plain struct with one global instance. Its member initialisers are its
// start values, to which it goes back when another player signs in. It joins in a function of
// its own, which InitData.cpp calls, and names there what it takes with which function:
//
//     void RoleFateModeData::join() {
//         models.add("RoleFateModeData", roleFateModeData)
//             .reply("assistList", &RoleFateModeData::parstServer)    // to the command of that act
//             .snapshot("roleFate", &RoleFateModeData::refreshFata);  // its block of "roleInfo"
//     }
//
// The blocks of a reply have an order, so ModelRegistry.cpp lists them; what it does not list is dropped
// without a word. A function that takes one gets it as a Value, absent where that list says that the block
// is handed on in any case, and may return the gains that it saw. A model that keeps something when the
// player changes has a `reset` of its own.
class ModelRegistry {
public:
    using TakeBlock = std::function<AwardList(const Value&)>;

    // What becomes of the replies to an act.
    struct Route {
        std::string model;
        std::vector<TakeBlock> takers;
    };
    struct Member {
        std::function<void()> reset;
        std::map<std::string, TakeBlock, std::less<>> blocks;     // of any reply
        std::map<std::string, TakeBlock, std::less<>> snapshots;  // of the "roleInfo" reply
    };

    template <class Model>
    class Joining {
    public:
        Joining(ModelRegistry& registry, std::string_view name, Model& model, Member& member)
            : registry_(registry), name_(name), model_(model), member_(member) {}

        // Takes the whole replies to these acts, written as "buyFightTimes getFightList".
        template <class Take>
        Joining& reply(std::string_view acts, Take take) {
            registry_.addReplies(name_, acts, bound(take));
            return *this;
        }
        // Replies that bring the model nothing but the blocks below.
        Joining& reply(std::string_view acts) {
            registry_.addReplies(name_, acts, {});
            return *this;
        }
        // Runs after the function of each of the replies named so far.
        template <class Take>
        Joining& afterEach(Take take) {
            registry_.addToReplies(name_, bound(take));
            return *this;
        }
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

        ModelRegistry& registry_;
        std::string name_;
        Model& model_;
        Member& member_;
    };

    template <class Model>
    Joining<Model> add(std::string_view name, Model& model) {
        Member& member = members_[std::string(name)];
        member = {};
        std::erase_if(allMode_, [name](const auto& route) { return route.second.model == name; });
        member.reset = [&model] {
            if constexpr (requires { model.reset(); })
                model.reset();
            else
                model = Model();
        };
        return {*this, name, model, member};
    }

    // The model that takes the replies to each act. Those of requests that only ask for a list
    // mostly belong to none: whoever asked takes them.
    const std::map<std::string, Route, std::less<>>& allMode() const { return allMode_; }

    // Gives the reply to the model that its act belongs to.
    void parstServer(const Value& reply) const;
    // Gives the player-state blocks of a reply to their models and returns what was gained.
    AwardList takeBlocks(const Value& reply) const;
    // Gives a "roleInfo" reply, the whole player, to the models step by step.
    void takeSnapshot(const Value& reply) const;
    // Puts every model back to its start values, for another player.
    void reset() const;

private:
    // Throws for a model that the pipeline lists and InitData.cpp lacks.
    const Member& member(std::string_view name) const;
    void addReplies(std::string_view model, std::string_view acts, const TakeBlock& taker);
    void addToReplies(std::string_view model, const TakeBlock& taker);

    std::map<std::string, Member, std::less<>> members_;
    std::map<std::string, Route, std::less<>> allMode_;
};

extern ModelRegistry models;
