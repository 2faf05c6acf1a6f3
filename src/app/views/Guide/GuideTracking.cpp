/*
 * Turns the start or the tap of a tutorial step into analytics events. A tap is looked up by the
 * step's request and again by its view, each together with the player's level, and the step may
 * name one more event of its own. Nothing is remembered of what has been sent, so the caller
 * decides how often a step is told.
 */
#include "src/app/views/Guide/GuideTracking.h"

#include "src/app/views/Guide/GuideStep.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/RoleReport.h"

class CardUpNode;
class EquipExchangeNode;
class FBChooseNode;
class FBView;
class FormationView;
class ShopDrawNode;
class ShopView;

namespace {

// The player's level tells the steps apart that do the same. The events are spelled as the
// publisher's reports have them.
template <class Action>
struct Event {
    Action action;
    int level;
    std::string_view name;
};

constexpr Event<std::string_view> commands[] = {
    {"fight", 1, "Battle1_1"},
    {"fight", 1, "CompleteBattle1_1"},
    {"fight", 2, "Battle1_2"},
    {"fight", 3, "Battle1_3"},
    {"getbox", 2, "Claim_star_chest1_1"},
    {"getbox", 4, "Claim_star_chest1_3"},
    {"cardLvUp", 2, "Upgrade_5"},
    {"exchangeCardListAll", 3, "Array_Dorun_Velkai"},
    {"equipByBattleAry", 3, "Equip_Gear"},
    {"equipLvUp", 3, "Enhance_5_times"},
};

// The address of open<V> is the same in every source file, so comparing the pointers tells which
// view a step opens. A step without a view has a null opener, which equals no row.
constexpr Event<GuideStep::Opener> views[] = {
    {GuideStep::open<FBView>, 1, "Tap_Adventure"},        {GuideStep::open<FBView>, 2, "Tap_Adventure2"},
    {GuideStep::open<FBView>, 3, "Tap_Adventure3"},       {GuideStep::open<FBView>, 4, "Tap_Adventure4"},
    {GuideStep::open<FBView>, 4, "Tap_Adventure5"},       {GuideStep::open<FormationView>, 2, "Click_Lineup"},
    {GuideStep::open<FormationView>, 3, "Click_Lineup2"}, {GuideStep::open<FBChooseNode>, 1, "Choose1_1"},
    {GuideStep::open<FBChooseNode>, 2, "Choose1_2"},      {GuideStep::open<FBChooseNode>, 3, "Choose1_3"},
    {GuideStep::open<CardUpNode>, 2, "Click_Pritice"},    {GuideStep::open<ShopView>, 3, "Click_Shop"},
    {GuideStep::open<ShopDrawNode>, 3, "Click_Recruit"},  {GuideStep::open<EquipExchangeNode>, 3, "Click_+"},
};

template <class Action, std::size_t Count>
void track(const Event<Action> (&events)[Count], Action action) {
    // The search goes on after a match: a "fight" at level 1 sends both Battle1_1 and
    // CompleteBattle1_1.
    for (const Event<Action>& event : events) {
        if (event.action == action && event.level == roleInfoModeData.level) RoleReport::track(event.name);
    }
}

}  // namespace

void GuideTracking::stepStarted(const GuideStep& step) {
    if (step.btn == "drawOne") RoleReport::track("FirstDraw");
}

// GuideView calls this before the step acts, so the level is still the one before the request's
// reply.
void GuideTracking::stepTapped(const GuideStep& step) {
    track(commands, step.svr);
    track(views, step.view);
    if (!step.isDadian.empty()) RoleReport::track(step.isDadian);
}
