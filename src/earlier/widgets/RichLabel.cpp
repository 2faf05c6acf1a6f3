/*
 * Turns a text with bracket tags into nodes, one for each character or picture, and lays them out
 * in lines from the top left corner downwards. setLabelString() drives it: parseString() cuts the
 * text into runs, addCharacters() and addPicture() append their nodes to spriteArray_, and
 * adjustPosition() places them. spriteArray_ points at children of containLayer_, so the two are
 * emptied together. A fade-in starts the nodes one after another from step(), and fades_[i]
 * belongs to spriteArray_[i].
 */
#include "src/earlier/widgets/RichLabel.h"

#include <charconv>

#include "engine/data/Log.h"
#include "src/earlier/platform/Animations.h"
#include "src/earlier/start/Format.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

// Stand for brackets that belong to no tag. Unicode keeps these characters for a program's own use.
constexpr std::string_view plainOpening = "\xEF\xB7\x90";
constexpr std::string_view plainClosing = "\xEF\xB7\x91";
constexpr int mostEmojiFrames = 99;

// Where the next tag begins, and where it ends: at the last "]" before the next "[".
std::optional<std::pair<std::size_t, std::size_t>> findTag(std::string_view text) {
    // In "a [b [x=1]" the first "[" has no "]" before the next "[", so the search moves on and
    // finds "x=1". An empty "[]" is no tag either.
    for (std::size_t open = text.find('['); open != text.npos;) {
        const std::size_t next = text.find('[', open + 1);
        const std::size_t close = text.substr(0, next).rfind(']');
        if (close != text.npos && close > open + 1) return std::pair(open, close);
        open = next;
    }
    return std::nullopt;
}

// Gives the tag's name.
std::string readAttributes(std::string_view tag, RichLabel::Segment& run) {
    for (const std::string& word : cutText(tag, ' ')) {
        const std::size_t sign = word.find('=');
        // Only the part between the first and the second "=" counts: "a=b=c" gives "b". Without a
        // second one the length comes out far too large, and substr() cuts it to the rest of the
        // word.
        if (sign != word.npos)
            run.attributes[word.substr(0, sign)] = word.substr(sign + 1, word.find('=', sign + 1) - sign - 1);
    }
    return std::string(tag.substr(0, tag.find_first_of(" =")));
}

Value attribute(const RichLabel::Segment& run, const std::string& key) {
    const auto found = run.attributes.find(key);
    return found == run.attributes.end() ? Value() : Value(found->second);
}

// Undoes escape() for display. A line break becomes a blank, so only the width breaks lines.
std::string shownAs(const std::string& character) {
    if (character == plainOpening) return "[";
    if (character == plainClosing) return "]";
    return character == "\n" ? " " : character;
}

Size boundsOf(const Node& sprite) {
    return {sprite.size().width * sprite.scaleX(), sprite.size().height * sprite.scaleY()};
}

}  // namespace

RichLabel::RichLabel(const Options& options)
    : fontSize_(options.fontSize),
      fontColor_(options.fontColor),
      wrapWidth_(options.dimensions.width),
      labOutlineSize_(options.outline ? 1 : 0),
      containLayer_(add<Node>()) {
    passOnOpacity(true);
    if (options.text) setLabelString(*options.text);
}

// Without this a name that holds "[/fontColor]" would end the run around it early, since
// parseString() takes the first closing tag it finds.
std::string RichLabel::escape(std::string_view text) {
    std::string escaped;
    // A "]" is no more harmless than a "[": it would lengthen the tag before it.
    for (const char& c : text)
        escaped += c == '[' ? plainOpening : c == ']' ? plainClosing : std::string_view(&c, 1);
    return escaped;
}

std::vector<RichLabel::Segment> RichLabel::parseString(std::string_view text) {
    std::vector<Segment> segments;
    while (const auto tag = findTag(text)) {
        const auto [open, close] = *tag;
        if (open > 0) segments.push_back({std::string(text.substr(0, open))});
        Segment run;
        const std::string closing = "[/" + readAttributes(text.substr(open + 1, close - open - 1), run) + "]";
        const std::size_t end = text.find(closing, close + 1);
        // A tag that is never closed is kept as visible text, brackets included, and parsing goes
        // on right behind it. That also covers a stray closing tag: "[/x]" would need "[//x]".
        if (end == text.npos) {
            segments.push_back({std::string(text.substr(open, close - open + 1))});
            text.remove_prefix(close + 1);
        } else {
            run.text = text.substr(close + 1, end - close - 1);
            segments.push_back(std::move(run));
            text.remove_prefix(end + closing.size());
        }
    }
    if (!text.empty()) segments.push_back({std::string(text)});
    return segments;
}

// Works from the end in pairs, blue first. "ff8000" gives red 255, green 128 and blue 0; "80" sets
// blue alone, and a pair that is not wholly hexadecimal leaves its part as it was.
Color RichLabel::convertColor(std::string_view text) const {
    Color color = fontColor_;
    for (std::uint8_t* part : {&color.b, &color.g, &color.r}) {
        const std::string_view digits = text.substr(text.size() - std::min<std::size_t>(2, text.size()));
        text.remove_suffix(digits.size());
        std::uint8_t value = 0;
        const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
        if (error == std::errc() && end == digits.data() + digits.size()) *part = value;
    }
    return color;
}

void RichLabel::setLabelString(std::string_view text) {
    // An unchanged text keeps its nodes, so a new outline shows only once a different text is set.
    if (textStr_ == text) return;
    textStr_ = text;
    stopFading();
    fades_.clear();
    spriteArray_.clear();
    plainText_.clear();
    containLayer_->removeAllChildren();
    for (const Segment& run : parseString(*textStr_)) run.text.empty() ? addPicture(run) : addCharacters(run);
    adjustPosition();
}

void RichLabel::addCharacters(const Segment& run) {
    // Markup may come from a server, and no glyph needs to be larger than this.
    const float size =
        std::clamp(static_cast<float>(attribute(run, "fontSize").number(fontSize_)), 1.f, 200.f);
    const Color color = convertColor(attribute(run, "fontColor").text());
    const Value rim = attribute(run, "fontOutline");
    // A run's own width goes before the label's, so "fontOutline=0" takes the rim off that run.
    const float outline = rim.present() ? std::min(static_cast<float>(rim.number(1)), 20.f) : labOutlineSize_;
    for (const std::string& piece : fixStrLen(run.text).first) {
        const std::string character = shownAs(piece);
        // A label gives a blank at its end no width, unless it is one that never breaks.
        const std::string glyph = character == " " ? "\u00A0" : character;
        Label* label = addLabel(containLayer_, {.text = glyph, .size = size, .color = color}, {});
        if (outline > 0) label->setOutline(labOutlineColor_, outline);
        spriteArray_.push_back(label);
        plainText_ += character;
    }
}

void RichLabel::addPicture(const Segment& run) {
    const Value image = attribute(run, "image");
    const Value emoji = attribute(run, "emoji");
    if (!image.present() && !emoji.present()) return;
    const std::string name = format("emoji%02d", {toInt(emoji)});
    Sprite* sprite = addImage(containLayer_, image.present() ? image.text() : "#" + name + "_01.png");
    sprite->setScale(static_cast<float>(attribute(run, "scale").number(image.present() ? 1 : 0.5)));
    spriteArray_.push_back(sprite);
    if (image.present()) return;

    const int frames = std::clamp(toInt(attribute(run, "frames"), 1), 1, mostEmojiFrames);
    FrameAnimation animation{{}, 1.f / static_cast<float>(frames)};
    for (int frame = 1; frame <= frames; ++frame)
        animation.frames.push_back(format("%s_%02d.png", {name, frame}));
    playAnimationForever(sprite, cachedAnimation(name, animation));
}

void RichLabel::enableLabelOutline(Color color, float width) {
    labOutlineColor_ = color;
    labOutlineSize_ = width;
}

void RichLabel::setDimensions(Size dimensions) {
    wrapWidth_ = dimensions.width;
    adjustPosition();
}

// With a width of 100, three nodes 40 wide make two lines: the third would reach 120, so it starts
// the next line with its middle at 20. Lines of height 30 and 40 have their middles at -15 and
// -50, and the label is 70 high.
void RichLabel::adjustPosition() {
    labelSize_ = {};
    std::vector<Node*> line;
    float x = 0;
    const auto closeLine = [&] {
        float height = 0;
        for (const Node* sprite : line) height = std::max(height, boundsOf(*sprite).height);
        for (Node* sprite : line) setY(sprite, -labelSize_.height - height / 2);
        labelSize_.height += height;
        line.clear();
        x = 0;
    };
    for (Node* sprite : spriteArray_) {
        const float width = boundsOf(*sprite).width;
        const bool overflows = wrapWidth_ != 0 && x + width > wrapWidth_;
        // What is too wide for an empty line stays there alone, and does not count for the width.
        const bool alone = overflows && line.empty();
        if (overflows && !alone) closeLine();
        setX(sprite, x + width / 2);
        line.push_back(sprite);
        x += width;
        if (alone) closeLine();
        labelSize_.width = std::max(labelSize_.width, x);
    }
    closeLine();
}

void RichLabel::playFadeInAnim(float charactersPerSecond) {
    if (fading_) playEnded();
    if (spriteArray_.empty()) return;
    fading_ = true;
    // The time until the last node starts its fade, not until it is fully shown: 30 nodes at 15 a
    // second take 2 seconds.
    fadeSeconds_ = static_cast<double>(spriteArray_.size()) / charactersPerSecond;
    elapsed_ = 0;
    // Once the last fade has started, fading_ is false although fades may still run; they would
    // raise the opacity that is set to 0 below.
    for (std::size_t i = 0; i < fades_.size(); ++i) spriteArray_[i]->stop(fades_[i]);
    fades_.clear();
    for (Node* sprite : spriteArray_) sprite->setOpacity(0);
    setStepping(true);
}

void RichLabel::step(double seconds) {
    elapsed_ += seconds;
    // Of 30 nodes over 2 seconds, 29 * 1 / 2 + 1 = 15.5 are due after one second, so 15 have
    // started. The first is due at once and the last at the full time. The loop catches up after a
    // long step.
    const double due = static_cast<double>(spriteArray_.size() - 1) * elapsed_ / fadeSeconds_ + 1;
    while (fades_.size() < spriteArray_.size() && static_cast<double>(fades_.size() + 1) <= due)
        fades_.push_back(spriteArray_[fades_.size()]->run(fadeIn(0.2f)));
    if (fades_.size() == spriteArray_.size()) stopFading();
}

void RichLabel::stopFading() {
    fading_ = false;
    setStepping(false);
}

void RichLabel::playEnded() {
    logLine("play ended");
    stopFading();
    // Stopped first, or a running fade would overwrite the full opacity.
    for (std::size_t i = 0; i < fades_.size(); ++i) spriteArray_[i]->stop(fades_[i]);
    for (Node* sprite : spriteArray_) sprite->setOpacity(255);
}

}  // namespace earlier
