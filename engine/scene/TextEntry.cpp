/*
 * Edits one line of text as code points, so that the cursor counts characters and not bytes. Typed
 * text is in characters_; what the input method is still putting together is in composing_ and is
 * laid in at the cursor only for showing. Changes to either, or to the cursor, end in show(),
 * which lays out the whole line and gives the label the stretch that fits. From the same layout
 * draw() places the cursor and the line under the composition.
 */
#include "engine/scene/TextEntry.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Utf8.h"
#include "engine/render/Canvas.h"
#include "engine/scene/Label.h"

namespace {

constexpr Color placeholderColor{160, 160, 160};
constexpr float cursorWidth = 2;
constexpr float margin = 2;  // room for the cursor before the first character and behind the last

// Control characters are dropped, not replaced: a line break between "a" and "b" leaves "ab".
std::u32string oneLine(std::u32string_view characters) {
    std::u32string result(characters);
    std::erase_if(result, [](char32_t c) { return c < ' ' || c == 0x7f; });
    return result;
}

}  // namespace

TextEntry::TextEntry(Size size, float fontSize, std::string_view font)
    : label_(add<Label>("", fontSize, font)), placeholder_(add<Label>("", fontSize, font)) {
    // The layout needs the labels' font and size, or the measured cursor would drift away from the
    // text on show.
    style_.font = &Font::named(font);
    style_.size = fontSize;
    setAnchor(0.5f, 0.5f);
    setSize(size);
    placeholder_->setColor(placeholderColor);
    for (Label* label : {label_, placeholder_}) {
        label->setAnchor(0, 0.5f);
        label->setPosition(margin, size.height / 2);
    }
}

TextEntry::~TextEntry() {
    // The keyboard was opened with a pointer to this entry, which must not outlive it.
    keyboard.close(this);
}

std::string TextEntry::text() const {
    return encodeUtf8(characters_);
}

// Text set here is not cut to maxLength_; that limit holds for insert().
void TextEntry::setText(std::string_view text) {
    characters_ = oneLine(decodeUtf8(text));
    composing_.clear();
    cursor_ = characters_.size();
    show();
}

void TextEntry::setPlaceholder(std::string_view text) {
    placeholder_->setText(text);
}

void TextEntry::setColor(Color color) {
    Node::setColor(color);
    label_->setColor(color);
}

void TextEntry::onTouchUp(const Touch& touch) {
    constexpr int tapMoves = 10;  // more is a drag, such as one that scrolls a list
    // The input method still holds what it is putting together, and will type it.
    if (!covers(touch.position) || touch.moves >= tapMoves || !composing_.empty()) return;
    // From the entry's space to that of the layout, which also counts the characters hidden on the
    // left.
    float x = ownPoint(touch.position).x - margin + placeOf(firstShown_);
    // The cursor moves past each character whose middle lies left of the finger: for one from 10
    // to 20, x = 14 stays before it and x = 16 goes behind it.
    cursor_ = 0;
    while (cursor_ < characters_.size() && (placeOf(cursor_) + placeOf(cursor_ + 1)) / 2 < x) ++cursor_;
    Vec2 corner = worldPoint({0, 0});
    Vec2 opposite = worldPoint({size().width, size().height});
    keyboard.open(this, {corner.x, corner.y, opposite.x - corner.x, opposite.y - corner.y});
    setStepping(true);
    show();
}

void TextEntry::onKeyboardClosed() {
    // What was still being put together is kept as typed text.
    insert(composing_);
    setStepping(false);
}

void TextEntry::onTyped(std::string_view text) {
    insert(decodeUtf8(text));
}

void TextEntry::onComposing(std::string_view text) {
    composing_ = oneLine(decodeUtf8(text));
    show();
}

void TextEntry::insert(std::u32string_view characters) {
    // Copied before anything changes, since the argument may be a view of composing_, which is
    // cleared below.
    std::u32string added = oneLine(characters);
    // 0 means no limit. With a limit of 10 and 8 characters present, 5 new ones are cut to 2. The
    // inner min keeps the unsigned difference from wrapping when the text is already longer.
    if (maxLength_)
        added.resize(std::min(added.size(), maxLength_ - std::min(maxLength_, characters_.size())));
    characters_.insert(cursor_, added);
    cursor_ += added.size();
    composing_.clear();
    show();
}

void TextEntry::onEditKey(EditKey key) {
    if (!composing_.empty()) return;  // the input method's
    switch (key) {
        case EditKey::Backspace:
            if (cursor_ > 0) characters_.erase(--cursor_, 1);
            break;
        case EditKey::Delete:
            if (cursor_ < characters_.size()) characters_.erase(cursor_, 1);
            break;
        case EditKey::Left:
            if (cursor_ > 0) --cursor_;
            break;
        case EditKey::Right:
            if (cursor_ < characters_.size()) ++cursor_;
            break;
        case EditKey::Home:
            cursor_ = 0;
            break;
        case EditKey::End:
            cursor_ = characters_.size();
            break;
        case EditKey::Enter:
        case EditKey::Escape:
            keyboard.close(this);
            return;
    }
    show();
}

// The left edge of a character or, from the end of the text on, the right edge of the last one. It
// reads the layout of the last show(), composition included.
float TextEntry::placeOf(std::size_t character) const {
    const auto& all = layout_.characters();
    if (character < all.size()) return all[character].pen.x;
    return all.empty() ? 0 : all.back().pen.x + all.back().glyph->advance * style_.size;
}

void TextEntry::show() {
    std::u32string all = characters_;
    all.insert(cursor_, composing_);
    layout_.set(encodeUtf8(all), style_);
    // Starts the blinking over, so that the cursor can be seen right after a change.
    blink_ = 0;

    float room = size().width - 2 * margin;
    std::size_t cursor = cursor_ + composing_.size();
    auto fits = [&](std::size_t first, std::size_t end) { return placeOf(end) - placeOf(first) <= room; };
    // A closed entry shows its beginning. An open one keeps its first character if it can, moves
    // on until the cursor fits, and goes back while everything up to the end still fits, as after
    // a deletion.
    firstShown_ = isOpen() ? std::min(firstShown_, cursor) : 0;
    while (firstShown_ < cursor && isOpen() && !fits(firstShown_, cursor)) ++firstShown_;
    while (firstShown_ > 0 && fits(firstShown_ - 1, all.size())) --firstShown_;
    std::size_t end = firstShown_;
    while (end < all.size() && fits(firstShown_, end + 1)) ++end;
    label_->setText(encodeUtf8(std::u32string_view(all).substr(firstShown_, end - firstShown_)));
    placeholder_->setVisible(all.empty());
}

void TextEntry::step(double seconds) {
    // Keeps the fraction of a second; draw() shows the cursor in the first half.
    blink_ = std::fmod(blink_ + seconds, 1);
}

void TextEntry::draw(Canvas& canvas) {
    if (!isOpen()) return;
    float height = style_.font->lineHeight() * style_.size;
    float bottom = (size().height - height) / 2;
    float start = placeOf(cursor_) - placeOf(firstShown_);
    // The cursor stands behind the composition, and the line under it runs from start to here.
    float cursor = placeOf(cursor_ + composing_.size()) - placeOf(firstShown_);
    if (!composing_.empty()) canvas.picture(nullptr, {start + margin, bottom, cursor - start, 1});
    if (blink_ < 0.5)
        canvas.picture(nullptr, {cursor + margin - cursorWidth / 2, bottom, cursorWidth, height});
}
