#pragma once

#include "engine/render/Geometry.h"
#include "engine/scene/Node.h"

// A rectangle of one colour, as large as the scene unless told otherwise. Its position is
// that of its middle.
//
//     view->addAt<ColorLayer>(-1, Color{0, 0, 0, 180})->setPosition(320, 568);
class ColorLayer : public Node {
public:
    explicit ColorLayer(Color color);
    ColorLayer(Color color, Size size);

protected:
    void draw(Canvas& canvas) override;
};
