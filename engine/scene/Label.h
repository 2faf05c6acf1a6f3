#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Node.h"
#include "engine/text/TextMesh.h"

// A text. Its size is that of its box and is true at once after every change, so that rows
// of icons and numbers can be put together. Without a box the text runs on in one line; a
// box with a width wraps it, one with a height gives room to align it in.
//
//     Label* name = add<Label>("Lin", 20, "common/font/title.ttf");
//     name->setOutline({13, 11, 11});
//     icon->setPosition(name->size().width + 10, 0);
class Label : public Node {
public:
    // The font is a file on the search path or a font family of the device; none given
    // takes the device's usual one.
    explicit Label(std::string_view text = {}, float fontSize = 24, std::string_view font = {});

    const std::string& text() const { return text_; }
    void setText(std::string_view text);
    std::string shownText() const override { return text_; }

    float fontSize() const { return style_.size; }
    void setFontSize(float size);
    void setFont(std::string_view font);
    // Added behind every character but a line's last; may be below 0.
    void setLetterSpacing(float points);
    // 0 leaves the width or the height to the text.
    void setBox(float width, float height = 0);
    void setAlign(Align align, VerticalAlign verticalAlign = VerticalAlign::Top);
    int lineCount() const { return layout_.lineCount(); }

    // color() is that of the text alone; rim and shadow keep theirs. A width of 0 takes the
    // rim away, a transparent colour the shadow.
    void setColor(Color color) override;
    void setOutline(Color color, float width = 1);
    void setShadow(Color color, Vec2 offset);

    // The places of the characters. Tests look whether they overlap.
    const TextLayout& layout() const { return layout_; }

protected:
    void draw(Canvas& canvas) override;

private:
    void layOut();

    std::string text_;
    TextStyle style_;
    TextColors colors_;
    TextLayout layout_;
    TextMesh mesh_;
};
