/*
 * Draws the town's icons and cells as named sprites and labels, and keeps the raw values in
 * fields, so that a test can check either. showPart does the drawing for all of them.
 */
#include "tests/src/earlier/fakes/FakeTown.h"

#include "src/earlier/managers/UIHelper.h"
#include "src/earlier/platform/TouchArea.h"

namespace earlier {

namespace {

// Shows something in the middle of a component, in place of what was last shown under that name.
void showPart(LayoutClass& component, const std::string& name, std::unique_ptr<Node> part, Vec2 offset = {}) {
    // The old part has to go first: otherwise setCount(5) and then setCount(7) would leave two
    // labels named "amount".
    discard(childNamed(&component, name));
    place(&component, std::move(part), centreOf(component) + offset, 1)->setName(name);
}

}  // namespace

void FakeIcon::setItemId(TypeId id, int shownAs) {
    item = id;
    style = shownAs;
    // An item without a picture still gets a sprite, made from an empty path.
    showPart(*this, "thing", newSprite(UIHelper::getIconResByID(id).value_or("")));
}

void FakeIcon::setCount(std::int64_t count) {
    showPart(*this, "amount", newTTFLabel({.text = std::to_string(count), .size = 18, .outline = 2}),
             {28, -34});
}

void FakeIcon::enableIconClick(Handler<> onClick) {
    listenToTouches(this, [onClick](const TouchEvent& touch) {
        // Only the end of a touch counts as a click, so one press calls the handler once and not
        // at its start as well.
        if (touch.phase == TouchEvent::Ended) onClick();
    });
}

void FakeObtainCell::setObtainWayId(std::int64_t id, bool) {
    way = id;
    showPart(*this, "way", newTTFLabel({.text = "Way " + std::to_string(id)}));
}

void FakeDailyCell::setData(const Value& shown) {
    row = shown;
    showPart(*this, "row",
             newTTFLabel({.text = row["ID"].text() + ", state " + row["recorder"]["s"].text("0")}));
}

}  // namespace earlier
