/*
 * Fills the node's box in the node's colour by drawing without a picture.
 */
#include "engine/scene/ColorLayer.h"

#include "engine/render/Canvas.h"
#include "engine/scene/Scene.h"

ColorLayer::ColorLayer(Color color) : ColorLayer(color, designSize) {}

ColorLayer::ColorLayer(Color color, Size size) {
    setAnchor(0.5f, 0.5f);
    setSize(size);
    setColor(color);
    // Node::setColor() keeps the old alpha, so it is set apart.
    setOpacity(color.a);
}

void ColorLayer::draw(Canvas& canvas) {
    canvas.picture(nullptr, {0, 0, size().width, size().height});
}
