#pragma once

#include "engine/render/QuadList.h"
#include "engine/text/TextLayout.h"

// The colours of a text. A rim of width 0 is none, and so is a shadow that shows nothing.
struct TextColors {
    Color fill;
    Color rim;
    float rimWidth = 0;
    Color shadow{0, 0, 0, 0};
    Vec2 shadowOffset;
};

// A text as the canvas draws it. It is made when it is first seen and made anew after
// clear(), or when the window's scale has changed; in all other frames drawing it costs no
// more than drawing a picture of as many corners.
class TextMesh {
public:
    void draw(Canvas& canvas, const TextLayout& layout, float fontSize, const TextColors& colors);
    // To be called when the layout or the colours have changed.
    void clear() { scale_ = 0; }

private:
    struct Layer {
        Color color;
        Vec2 offset;
        float rimWidth = 0;  // that the glyphs are made with
        bool isRim = false;  // the rim itself, or what it surrounds
    };
    void build(const TextLayout& layout, float fontSize, const TextColors& colors);
    void add(const TextLayout& layout, float fontSize, const Layer& layer);
    void snapToPixels(const Transform& transform);

    QuadList quads_;
    Vec2 shift_;  // from where the text belongs to the nearest whole pixel
    float scale_ = 0;
    unsigned generation_ = 0;
};
