/*
 * Makes a stroke at one place and tells from the traffic and the server's purse what it did to the
 * player. touch() notes lists, traffic and diamonds before the caller's stroke and compares them
 * afterwards. tapOn() repeats this with a trembling tap and collects the commands that go beyond
 * what the first tap wanted. Both rely on takersAt() to foretell which nodes a touch would reach.
 */
#include "QuickThumb.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "Likeness.h"
#include "engine/scene/Scene.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/TouchDispatcher.h"
#include "engine/scene/TouchPanel.h"
#include "server/Player.h"
#include "server/World.h"
#include "src/app/views/Guide/GuideView.h"
#include "src/app/widgets/ClaimControl.h"
#include "src/data/GameModeData.h"
#include "tests/client/ClientHarness.h"
#include "tests/game/Sight.h"
#include "tests/tour/Sights.h"

namespace {

// Well beyond what a finger does that only presses, and what a list does that hardly moves any more.
constexpr float scrolled = 50;
constexpr double gliding = 150;  // points a second

bool isInside(const Node* node, const Node* outer) {
    while (node && node != outer) node = node->parent();
    return node != nullptr;
}

// As the engine asks them, from front to back.
std::vector<TouchNode*> takersAt(Vec2 place) {
    std::vector<TouchNode*> takers;
    const TouchNode* swallower = nullptr;
    for (TouchNode* node : TouchDispatcher::reachedFrom(runningScene(), place)) {
        const auto* panel = dynamic_cast<const TouchPanel*>(node);
        const bool refuses = panel && panel->accepts && !panel->accepts(Touch{0, place, place, place});
        const bool isList = dynamic_cast<const ScrollView*>(node) != nullptr;
        // The first node that swallows hides what comes after it, except a list that it lies in: a
        // button in a row takes the touch, and the list around it can still scroll.
        const bool isBehind = swallower && !(isList && isInside(swallower, node));
        if (refuses || isBehind || !node->covers(place)) continue;
        if (!swallower && node->swallowsTouches()) swallower = node;
        takers.push_back(node);
    }
    return takers;
}

struct ListUnderFinger {
    NodeRef<ScrollView> list;
    Vec2 offset;

    // A list that has gone in the meantime counts as unmoved.
    float way() const {
        const Vec2 way = list ? list->offset() - offset : Vec2{};
        return std::hypot(way.x, way.y);
    }
};

std::vector<ListUnderFinger> listsAt(Vec2 place) {
    std::vector<ListUnderFinger> lists;
    for (TouchNode* node : takersAt(place)) {
        if (auto* list = dynamic_cast<ScrollView*>(node)) lists.push_back({list, list->offset()});
    }
    return lists;
}

// Stands for whatever the guide shows, so that tapOn() takes one line of it after another for the
// same control.
constexpr char tutorial[] = "the tutorial";

// What gives for free is wanted whenever it comes under the thumb.
bool isGift(Vec2 place) {
    return std::ranges::any_of(takersAt(place),
                               [](const TouchNode* node) { return around<ClaimControl>(node) != nullptr; });
}

// What a tap there would press, as the player knows it.
std::string controlAt(Vec2 place) {
    // Lists are left out, as a tap does not press them. The rest is joined from front to back, so
    // anything new that would take the touch there changes the string.
    std::string control;
    for (const TouchNode* node : takersAt(place)) {
        if (around<GuideView>(node)) return tutorial;
        if (dynamic_cast<const ScrollView*>(node)) continue;
        const View* view = around<View>(node);
        control +=
            "/" + (view ? classOf(*view) : "") + "/" + classOf(*node) + node->name() + likenessOf(*node);
    }
    return control;
}

}  // namespace

QuickThumb::Deeds QuickThumb::touch(Vec2 place, const std::function<void()>& stroke) {
    const std::string player = gameModeData.playerKey();
    const auto diamonds = [&] {
        std::int64_t held = 0;
        game_.server.visit([&](server::World& world) {
            if (const server::Player* owner = world.find(player)) held = owner->diamond;
        });
        return held;
    };
    Deeds deeds;
    const double before = steadySeconds();
    const std::vector<ListUnderFinger> moving = listsAt(place);
    game_.step();
    // Scaled by the time the step took: after 0.02 seconds a list must have moved more than 3
    // points to count as gliding.
    const double leastWay = gliding * (steadySeconds() - before);
    deeds.scrolls = std::ranges::any_of(moving, [&](const auto& list) { return list.way() > leastWay; });

    const std::vector<ListUnderFinger> lists = listsAt(place);
    // Marked after the step above, so that what the game sent during it is not laid to the stroke.
    const std::size_t sent = game_.traffic.all().size();
    const std::int64_t purse = diamonds();
    stroke();
    // Positive for what was spent, negative for a gain: from 100 to 80 gives 20, from 100 to 150
    // gives -50.
    deeds.diamonds = purse - diamonds();
    deeds.scrolls |= std::ranges::any_of(lists, [](const auto& list) { return list.way() > scrolled; });
    for (const Traffic::Exchange& exchange : std::span(game_.traffic.all()).subspan(sent)) {
        // That one is sent by itself, some seconds after a payment.
        if (!exchange.changesThePlayer() || exchange.command == "getRechargeResult") continue;
        deeds.changes.push_back(exchange.command);
        // One refusal is enough to make it false. With no changes at all it stays true, which is
        // why tapOn() also asks whether there were any.
        deeds.succeeds = deeds.succeeds && exchange.reply["code"].text() == "success";
    }
    return deeds;
}

QuickThumb::Changes QuickThumb::tapOn(Vec2 place, int taps, double rest) {
    Changes unwanted;
    const std::string wanted = controlAt(place);
    // Empty until a tap has changed something with success. Until then the cost is compared with
    // itself and passes. If that tap cost 100, a later one for 100 or less is wanted, and one for
    // 150 is not.
    std::optional<std::int64_t> price;
    bool isSame = true;
    for (int tap = 0; tap < taps; ++tap) {
        const std::string control = controlAt(place);
        // Once false it stays false, even if the first control comes back. From then on a tap is
        // wanted just for the tutorial or for a gift that costs nothing.
        isSame = isSame && control == wanted;
        const bool gives = isGift(place);
        const Deeds deeds = touch(place, [&] { game_.tremble(place, 0.08); });
        const bool isWanted = isSame ? deeds.diamonds <= price.value_or(deeds.diamonds)
                                     : control == tutorial || (gives && deeds.diamonds <= 0);
        // A button may be locked for a moment after the last draw.
        if (!price && deeds.succeeds && !deeds.changes.empty()) price = deeds.diamonds;
        if (!isWanted || deeds.scrolls)
            unwanted.insert(unwanted.end(), deeds.changes.begin(), deeds.changes.end());
        // Then that was what it wanted.
        isSame = isSame && !deeds.scrolls;
        // The channel's sheet lies over the game now.
        if (std::ranges::find(deeds.changes, "createPaySn") != deeds.changes.end()) break;
        game_.pass(rest);
    }
    return unwanted;
}
