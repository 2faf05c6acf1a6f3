#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "src/earlier/platform/Nodes.h"

namespace earlier {

// A text in a small bracket markup, wrapped to a width. Every character is a label of its own, so
// that the text can fade in. The node's origin is the text's top left corner.
//
//     "Won against [fontColor=ffff00 fontSize=36]" + RichLabel::escape(name) + "[/fontColor]"
//
// Tags do not nest. A run knows fontName, fontSize, fontColor and fontOutline; an empty one shows an
// `image`, or an `emoji` of some `frames`, at a `scale`. The game has one font, whichever is named.
class RichLabel : public Node {
public:
    struct Options {
        std::optional<std::string> text;
        float fontSize = 30;
        Color fontColor;
        Size dimensions;  // only the width counts; 0 never wraps
        bool outline = false;
    };
    struct Segment {
        std::string text;
        std::map<std::string, std::string> attributes;

        bool operator==(const Segment&) const = default;
    };

    explicit RichLabel(const Options& options);

    // A text from outside, such as a player's name, made so that it is shown as it is.
    static std::string escape(std::string_view text);
    static std::vector<Segment> parseString(std::string_view text);
    // The last six characters as red, green and blue; what is missing there is the label's own.
    Color convertColor(std::string_view text) const;

    void setLabelString(std::string_view text);
    // For the characters of the next text.
    void enableLabelOutline(Color color, float width);
    void setDimensions(Size dimensions);
    Size getLabelSize() const { return labelSize_; }
    // The characters and pictures in the order of the text.
    const std::vector<Node*>& sprites() const { return spriteArray_; }
    std::string shownText() const override { return plainText_; }

    void playFadeInAnim(float charactersPerSecond = 15);
    bool isRunningAmim() const { return fading_; }
    void playEnded();

private:
    void step(double seconds) override;
    void addCharacters(const Segment& run);
    void addPicture(const Segment& run);
    void adjustPosition();
    void stopFading();

    float fontSize_;
    Color fontColor_;
    float wrapWidth_;
    Color labOutlineColor_ = black;
    float labOutlineSize_;
    Node* containLayer_;
    std::optional<std::string> textStr_;
    std::string plainText_;
    std::vector<Node*> spriteArray_;
    Size labelSize_;

    bool fading_ = false;
    double fadeSeconds_ = 0;
    double elapsed_ = 0;
    std::vector<ActionId> fades_;  // of the sprites that have started
};

}  // namespace earlier
