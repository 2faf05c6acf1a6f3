/*
 * Keeps a text's layout and mesh in step with its style. Changes that can move characters go
 * through layOut(), which measures at once and drops the mesh; changes of colour drop the mesh
 * alone.
 */
#include "engine/scene/Label.h"

namespace {

// Plain red is nearly as dark as the boards. In a white rim it shines, and its strokes stay apart.
TextColors readable(TextColors colors) {
    const Color fill = colors.fill;
    // Red 255, 0, 0 passes and gets the rim in place of one set by setOutline(); 200, 0, 0 does
    // not, as red must exceed 200.
    if (fill.r > 200 && fill.g < 40 && fill.b < 40) {
        colors.rim = {};
        colors.rimWidth = 1;
    }
    return colors;
}

}  // namespace

Label::Label(std::string_view text, float fontSize, std::string_view font) : text_(text) {
    style_.font = &Font::named(font);
    style_.size = fontSize;
    // The fill goes to the mesh with colors_, so the node's tint must not colour rim and shadow
    // with it.
    colorItself();
    setAnchor(0.5f, 0.5f);
    layOut();
}

void Label::layOut() {
    layout_.set(text_, style_);
    mesh_.clear();
    setSize(layout_.size());
}

void Label::setText(std::string_view text) {
    if (text == text_) return;
    text_ = text;
    layOut();
}

void Label::setFontSize(float size) {
    style_.size = size;
    layOut();
}

void Label::setFont(std::string_view font) {
    style_.font = &Font::named(font);
    layOut();
}

void Label::setLetterSpacing(float points) {
    style_.letterSpacing = points;
    layOut();
}

void Label::setBox(float width, float height) {
    style_.box = {width, height};
    layOut();
}

void Label::setAlign(Align align, VerticalAlign verticalAlign) {
    style_.align = align;
    style_.verticalAlign = verticalAlign;
    layOut();
}

void Label::setColor(Color color) {
    Node::setColor(color);
    // Opacity comes from the node, so a change of alpha alone keeps the mesh.
    color.a = 255;
    if (color == colors_.fill) return;
    colors_.fill = color;
    mesh_.clear();
}

void Label::setOutline(Color color, float width) {
    colors_.rim = color;
    colors_.rimWidth = width;
    mesh_.clear();
}

void Label::setShadow(Color color, Vec2 offset) {
    colors_.shadow = color;
    colors_.shadowOffset = offset;
    mesh_.clear();
}

void Label::draw(Canvas& canvas) {
    mesh_.draw(canvas, layout_, style_.size, readable(colors_));
}
