#include "src/display/FlyImg.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Sprite.h"
#include "src/common/TimeLiteA3.h"
#include "src/display/Sprites.h"

namespace {

// How far the picture may drift: a fortieth of the screen.
constexpr Vec2 range{designSize.width * 0.025f, designSize.height * 0.025f};
constexpr float stepLength = 1.0f / 24;

}  // namespace

FlyImg::FlyImg(std::string_view picture, float scale) {
    Sprite* shown = addSprite(this, picture);
    shown->setAnchor(0, 0);
    shown->setScale(scale);
    TimeLiteA3::loopCall(
        0.01, [this] { drift(); }, this);
}

void FlyImg::drift() {
    Vec2 place = position();
    // One correction in a step is enough: the other axis has its turn in the next.
    if (place.x < -range.x || place.x > 0) {
        direction_.x = -direction_.x;
        place.x = place.x > 0 ? 0 : -range.x;
    } else if (place.y < -range.y || place.y > 0) {
        direction_.y = -direction_.y;
        place.y = place.y > 0 ? 0 : -range.y;
    }
    setPosition(place + direction_ * stepLength);
}
