/*
 * Finds nodes of the running scene by what can be told of them: text, picture, name or class. A
 * Target is a test with a place and perhaps a neighbour; all() runs the test over the nodes in
 * view, and find() picks one of them. Nothing found is kept, so each call reads the screen anew.
 */
#include "tests/client/Target.h"

#include <fnmatch.h>

#include <algorithm>

#include "engine/app/Pilot.h"
#include "engine/scene/Scene.h"
#include "engine/scene/TouchDispatcher.h"
#include "engine/scene/TouchPanel.h"
#include "src/common/JsonManager.h"
#include "tests/game/Sight.h"

namespace {

// "shop/btn_buy.png" gives "btn_buy". Without a slash rfind gives npos, and npos + 1 is 0, so the
// whole name stays.
std::string_view baseName(std::string_view picture) {
    picture = picture.substr(picture.rfind('/') + 1);
    return picture.ends_with(".png") ? picture.substr(0, picture.size() - 4) : picture;
}

// The pattern for fnmatch of whatever a template can be filled to.
std::string patternOf(const std::string& text) {
    std::string pattern;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char next = text[i] == '%' ? text[i + 1] : '\0';
        if (next == 's' || next == 'd' || next == '%') ++i;
        // Literal characters are escaped, so that a * or [ in a text matches only itself: "Lv.%d"
        // becomes \L\v\.* as a pattern.
        pattern += next == 's' || next == 'd' ? std::string("*") : std::string{'\\', text[i]};
    }
    return pattern;
}

// Whether a tap on the node ends up with the button that it is or stands on.
bool isPressable(const Node* node) {
    const Vec2 place = Pilot::middle(*node);
    for (TouchNode* taker : TouchDispatcher::reachedFrom(runningScene(), place)) {
        // The first taker that swallows the touch decides. A button under a shade is thus not
        // pressable, as the shade comes first.
        if (taker->swallowsTouches() && taker->covers(place)) return taker == around<TouchPanel>(node);
    }
    return false;
}

}  // namespace

Target::Target(std::string description, Test test)
    : description_(std::move(description)), test_(std::move(test)) {}

Target::Target(const std::string& words)
    : Target('"' + words + '"', [words](const Node& node) {
          // Without this check empty words would match each node that has no text.
          return !words.empty() &&
                 (node.shownText() == words || node.name() == words ||
                  baseName(node.shownPicture()) == words ||
                  (words.ends_with(".png") && baseName(node.shownPicture()) == baseName(words)));
      }) {}

Target::Target(int id)
    : Target("the text " + std::to_string(id), [id](const Node& node) {
          const std::string shown = node.shownText();
          if (shown.empty()) return false;
          // Looked up at each test and not when the target is made, so the target follows a change
          // of language.
          const std::string text = JsonManager::getText(id);
          return shown == text ||
                 (text.find('%') != text.npos && fnmatch(patternOf(text).c_str(), shown.c_str(), 0) == 0);
      }) {}

// Counts from 1. For 0, or more than were found, find() gives null.
Target Target::nth(std::size_t place) const {
    Target one = *this;
    one.place_ = place;
    one.description_ += ", number " + std::to_string(place);
    return one;
}

Target Target::beside(const Target& other) const {
    Target one = *this;
    one.beside_ = std::make_shared<const Target>(other);
    one.description_ += " beside " + other.description_;
    return one;
}

std::vector<Node*> Target::all() const {
    std::vector<Node*> found;
    for (const Seen& seen : seenNodes()) {
        if (test_(*seen.node) && common(seen.window, wholeScreen).contains(Pilot::middle(*seen.node)))
            found.push_back(seen.node);
    }
    // If one of them can be pressed, the others go, so a plain label does not win over a button
    // with the same words. If none can, all stay and can still be looked at.
    if (std::ranges::any_of(found, isPressable)) std::erase_if(found, std::not_fn(isPressable));
    return found;
}

Node* Target::find() const {
    std::vector<Node*> found = all();
    if (beside_) {
        const Node* other = beside_->find();
        if (!other) return nullptr;
        // Those of the same row or cell: under the nearest parent that holds any.
        std::vector<Node*> kin;
        for (const Node* parent = other; parent && kin.empty(); parent = parent->parent()) {
            std::ranges::copy_if(found, std::back_inserter(kin), [parent](const Node* node) {
                while (node && node != parent) node = node->parent();
                return node != nullptr;
            });
        }
        // The nearest comes first, so nth() after beside() counts by distance. Nodes equally far
        // away keep their order.
        std::ranges::stable_sort(kin, {}, [other](const Node* node) {
            const Vec2 way = Pilot::middle(*node) - Pilot::middle(*other);
            return std::hypot(way.x, way.y);
        });
        found = kin;
    }
    return place_ >= 1 && place_ <= found.size() ? found[place_ - 1] : nullptr;
}

Target textWith(const std::string& part) {
    return {"a text with \"" + part + '"',
            [part](const Node& node) { return node.shownText().find(part) != std::string::npos; }};
}

Target pictureWith(const std::string& part) {
    return {"a picture with \"" + part + "\" in its name",
            [part](const Node& node) { return node.shownPicture().find(part) != std::string::npos; }};
}

// The matching is done by isOne; the type only lends its name to messages.
Target ofClass(const std::type_info& type, bool (*isOne)(const Node&)) {
    return {std::string("a node of the class ") + type.name(), isOne};
}
