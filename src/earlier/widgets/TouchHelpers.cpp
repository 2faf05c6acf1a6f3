/*
 * Makes small touchable sprites and buttons, and gives two aids for inspecting a running program:
 * a frame drawn around a node and a table written to the log.
 */
#include "src/earlier/widgets/TouchHelpers.h"

#include "engine/data/Log.h"
#include "engine/scene/Shape.h"
#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/PictureName.h"
#include "src/earlier/start/Format.h"

namespace earlier {

std::unique_ptr<TouchableSprite> createTouchableSprite(std::string_view image, Size size,
                                                       const std::string& label, Color labelColor) {
    const PictureName picture(image);
    auto sprite = std::make_unique<TouchableSprite>(picture.name, size, picture.inSheet);
    sprite->label = addLabel(sprite.get(), {.text = label, .color = labelColor}, {});
    sprite->label->setPosition(size.width / 2, sprite->label->size().height);
    return sprite;
}

std::unique_ptr<Sprite> createSimpleButton(std::string_view picture, const std::string& caption,
                                           bool draggable, Handler<> onClick) {
    std::unique_ptr<Sprite> made = newSprite(picture);
    Sprite* button = made.get();
    if (!caption.empty()) addLabel(button, {.text = caption, .color = black}, centreOf(*button));
    TouchArea* area = swallowTouches(button);
    // The listener needs the area to take a drag away from others, so the area is made before it.
    const auto follow = [=](const TouchEvent& touch) {
        const bool down = touch.phase == TouchEvent::Began || touch.phase == TouchEvent::Moved;
        // A cancelled touch restores the full opacity as well, since only the two phases above
        // count as down.
        button->setOpacity(down ? 128 : 255);
        if (touch.phase == TouchEvent::Moved && draggable) {
            shift(button, touch.position - touch.previous);
            // Once the button follows the finger, nothing else should react to the same touch.
            area->releaseOthers();
        }
        if (touch.endedOn(*button)) {
            g_audioManager->dispatchClickSoundEvent(button);
            onClick();
        }
    };
    // The same area, now that the listener knows it.
    listenToTouches(button, follow, TouchArea::PassOn);
    return made;
}

void drawBoundingBox(Node* parent, const Node& node) {
    // The box is measured once and does not follow a node that moves later. The order 1000 puts it
    // above children with lower ones.
    parent->addAt<Shape>(1000, Shape::box(cascadeBoundingBox(node)), Color{0, 0, 0, 0}, 0.5f, black);
}

// Calls itself for nested tables, with four more blanks for each level. The level must not be
// negative, as it becomes the length of the indent. At level 0 a key a with the number 1 is logged
// as ["a"] = 1, with the comma.
void print_lua_table(const Value& table, int level) {
    const std::string indent(static_cast<std::size_t>(4 * level), ' ');
    for (const auto& [key, value] : table.members()) {
        const std::string start = indent + "[" + (table.isList() ? key : Value(key).toJson()) + "] = ";
        if (value.isList() || value.isMap()) {
            logLine(start + "{");
            print_lua_table(value, level + 1);
            logLine(indent + "},");
        } else {
            // Texts keep their quotes, so the text "1" and the number 1 can be told apart in the
            // log.
            logLine(start + (value.isText() ? value.toJson() : textForm(value)) + ",");
        }
    }
}

}  // namespace earlier
