#include "src/app/widgets/MaskedBar.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ClipNode.h"
#include "engine/scene/Sprite.h"
#include "src/display/Sprites.h"

MaskedBar::MaskedBar(float sliver, std::string_view picture) : sliver_(sliver) {
    std::string name(picture);
    // A box, whose corners the frame hides: without a graphics card, a mask of the bar's own
    // outline triples the cost of all that is drawn around it.
    auto* clip = add<ClipNode>();
    Sprite* bar = addSprite(clip, name);
    bar->setAnchor(0, 0);
    clip->setSize(bar->size());
    clip->setAnchor(0, 0.5f);
    cover_ = addSprite(clip, name + "Under", {sliver, 0});
    cover_->setAnchor(0, 0);
    addSprite(this, name + "Frame", {length / 2, 0});
}

void MaskedBar::setShare(double share) {
    // A share of nothing at all, 0 of 0, is an empty bar.
    setFilled(sliver_ + length * (std::isnan(share) ? 0 : std::clamp(share, 0.0, 1.0)));
}

void MaskedBar::setFilled(double points) {
    // A cover that slid out to the left would bare the right end.
    cover_->setPosition(static_cast<float>(std::clamp(points, 0.0, 2.0 * length)), 0);
}

MaskedBar* addBar(Node* parent, Vec2 place, double share, float sliver) {
    auto* bar = parent->add<MaskedBar>(sliver);
    bar->setPosition(place);
    bar->setShare(share);
    return bar;
}
