#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/scene/Label.h"
#include "src/common/Handler.h"
#include "src/earlier/outside/BattleResultData.h"

namespace earlier {

class c_Icon;

// The tutorial's dialogue box: the speaker on one side, the line on the other, and perhaps a reward
// above, which pops up and later flies off.
class GuideTalk : public Node {
public:
    struct SingleReward {
        TypeId id;
        std::string title;
        std::string desc;
    };
    using ListReward = BattleResultData::Awards;
    using Reward = std::variant<std::monostate, SingleReward, ListReward>;

    GuideTalk();

    // A side above 1 is the right one.
    void showDialog(std::optional<TypeId> pet, std::string_view text, int side, const Reward& reward = {});
    // Calls back when the reward has flown off; without a reward it never does.
    void hideReward(const Handler<>& done);
    bool showsReward() const { return rewardIcon_ || !listIcons_.empty(); }

    // The part of a pet's card that serves as its portrait, in that part's size.
    static std::unique_ptr<Node> createClippingPet(TypeId pet, const std::string& code, int side);
    // An icon among those of a list reward, with a count and without.
    c_Icon* setItemCard(TypeId item, std::int64_t count, Vec2 position);
    c_Icon* setHeadCard(TypeId item, Vec2 position);

private:
    // Each gives the width that the speaker takes.
    float showFigure(bool right);
    float showPortrait(TypeId pet, const Value& base, int side);
    void showText(std::string_view text, float inset, bool right);
    void showSingleReward(const SingleReward& reward);
    void showListReward(const ListReward& rewards);

    Node* layout_;
    Node* panel_;
    Node* rewards_;
    NodeRef<Node> clippingPet_;
    NodeRef<Label> lblText_;
    NodeRef<Node> rewardIcon_;
    std::vector<NodeRef<Node>> listIcons_;
    std::vector<Label*> listLabels_;
};

}  // namespace earlier
