/*
 * Holds the layout that the activity screens share, so that their panels, lists, tabs and headers
 * fit together. The panel, list and tab helpers all measure from listBottom and must be given the
 * same list height. Both time headers go through addTimes, which sizes its pane by the number of
 * lines. askOnReturn draws nothing: it watches which view is on top and repeats a request when its
 * own view is there again.
 */
#include "src/app/views/Activity/ActivityParts.h"

#include "src/app/widgets/ClockLabel.h"
#include "src/app/widgets/RoundButton.h"
#include "src/data/activity/ActivityInfo.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/SpineManager.h"
#include "src/enum/text/ActivityText.h"

class ChallengeServerInfoNode;

namespace {

// The lower edge of the lists. The frame reaches 15 below it, which leaves 7 above the foot bar.
constexpr float listBottom = footBarTop + 22;
constexpr float panelRim = 15;

void addTimes(Node* parent, const std::vector<std::string>& lines) {
    constexpr float top = titleBarBottom - 10, pitch = 28, left = 34;
    // The extra line is for the clock: two times give 3 * 28 + 20 = 104.
    const float height = pitch * static_cast<float>(lines.size() + 1) + 20;
    addPane(parent, {20, top - height, 385, height});
    float y = top - 24;
    for (const std::string& line : lines) {
        fitWidth(addText(parent, line, 20, {left, y}), 360);
        y -= pitch;
    }
    addServerClock(parent, {left, y})->setColor(COLOR_GREEN);
}

}  // namespace

void addListPanel(Node* parent, float listHeight) {
    addSprite9(parent, "public_twoFrame.png", {600, listHeight + 2 * panelRim},
               {Display::cx, listBottom + listHeight / 2});
}

Rect listPlace(float listHeight) {
    return {Display::cx - activityRow.width / 2, listBottom, activityRow.width, listHeight};
}

Vec2 firstTabPlace(float listHeight) {
    // The tabs stand 23 above the frame's upper edge, so a taller list moves them up with it.
    return {90, listBottom + listHeight + panelRim + 23};
}

void addPane(Node* parent, Rect place) {
    // The place counts from its lower left corner, but the sprite is put by its centre: a pane of
    // 498 by 100 at x 20 is centred on x 269.
    addSprite9(parent, "uiMainActive/active_pane.png", {place.width, place.height},
               {place.x + place.width / 2, place.y + place.height / 2});
}

void addHost(Node* parent, const std::string& figure, Vec2 feet, float scale, std::string_view animation) {
    addPlaced(parent, SpineManager::createAndPlay("res/commonNo/effect/cardActive/" + figure, animation),
              feet, scale);
}

void addBackdrop(Node* parent, const ActivityInfo& activity, Vec2 feet) {
    if (!activity.backPic.empty()) addBackground(parent, activity.backPic);
    // An activity without a figure keeps its background, which has been added by now.
    if (activity.spine.empty()) return;
    const std::string file = "res/commonNo/effect/card/" + activity.spine;
    addPlaced(parent, SpineManager::createAndPlay(file, activity.spineAnimation), feet, 1.4f);
}

std::string timeLine(int caption, const std::string& time) {
    return captionOf(caption) + time;
}

void addTimeHeader(Node* parent, const ActivityInfo& activity) {
    addTimes(parent, {timeLine(Text::activityStarts, activity.startTime),
                      timeLine(Text::activityEnds, activity.endTime)});
}

void addEndAndClock(Node* parent, const std::string& endTime) {
    addTimes(parent, {timeLine(Text::activityEnds, endTime)});
}

void addDescription(Node* parent, std::string_view description, float bottom) {
    if (description.empty()) return;
    addPane(parent, {20, bottom, 498, 100});
    addBoxText(parent, description, 22, {34, bottom + 6, 470, 88}, Align::Left, COLOR_GRAYBROWN);
}

std::string progressText(const Value& reached, const Value& target) {
    return reached.text("0") + "/" + target.text();
}

void addServersButton(Node* parent, const ActivityInfo& activity, Vec2 place) {
    // The servers are captured by themselves, so the button does not need the activity to outlive
    // this call.
    addButton(parent, roundButton("btn_commonServer.png"), {}, place,
              [servers = activity.crossServer] { display.pushView<ChallengeServerInfoNode>(servers); });
}

void askOnReturn(const View* view, const std::string& question, const Record& fields, const Handler<>& show) {
    // Both lambdas copy the pointer and so share one flag; a plain bool would be copied into each
    // of them.
    auto isOld = std::make_shared<bool>(false);
    onChange(view, [=] { *isOld |= display.topView() != view; });
    every(view, 0.1, [=] {
        // The flag is cleared only once the view is on top again, so it survives while the view is
        // covered. Each return then asks once, however many ticks follow.
        if (display.topView() == view && std::exchange(*isOld, false)) request(view, question, fields, show);
    });
}
