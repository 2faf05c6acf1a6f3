#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Keyboard.h"
#include "engine/scene/TouchNode.h"
#include "engine/text/TextLayout.h"

class Label;

// A line of text that the player types. A tap opens the keyboard, a touch elsewhere closes
// it. A text longer than the box shows the part around the cursor.
//
//     TextEntry* name = add<TextEntry>(Size{260, 40}, 20, "common/font/title.ttf");
//     name->setPlaceholder(text(Text::enterName));
//     name->setMaxLength(20);
class TextEntry : public TouchNode, private TextTarget {
public:
    explicit TextEntry(Size size, float fontSize = 20, std::string_view font = {});
    ~TextEntry() override;

    // What was typed or set, in UTF-8.
    std::string text() const;
    void setText(std::string_view text);
    // Shown while the text is empty.
    void setPlaceholder(std::string_view text);
    // The most characters, not bytes, that can be typed; 0 for no limit.
    void setMaxLength(std::size_t characters) { maxLength_ = characters; }
    void setColor(Color color) override;

    bool isOpen() const { return keyboard.target() == this; }

protected:
    void onExit() override { keyboard.close(this); }
    void onTouchUp(const Touch& touch) override;
    void step(double seconds) override;
    void draw(Canvas& canvas) override;

private:
    void onTyped(std::string_view text) override;
    void onComposing(std::string_view text) override;
    void onEditKey(EditKey key) override;
    void onKeyboardClosed() override;

    void insert(std::u32string_view characters);
    void show();
    // How far from the text's beginning a character stands; also for the one past the end.
    float placeOf(std::size_t character) const;

    Label* label_;
    Label* placeholder_;
    TextStyle style_;
    TextLayout layout_;  // of the whole text, of which the label shows what has room
    std::u32string characters_;
    std::u32string composing_;  // stands at the cursor until it is finished
    std::size_t cursor_ = 0;
    std::size_t firstShown_ = 0;
    std::size_t maxLength_ = 0;
    double blink_ = 0;
};
