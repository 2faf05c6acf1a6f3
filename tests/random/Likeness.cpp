/*
 * Turns what a tree of nodes shows into plain strings, so that screens and controls can be
 * compared after they have been built anew. faceOf() gathers texts and pictures from the visible
 * branches, and likenessOf() joins the face of a control with that of its row, both without digits
 * in their texts.
 */
#include "Likeness.h"

#include "engine/scene/Scene.h"
#include "engine/scene/ScrollView.h"
#include "src/display/Display.h"
#include "tests/tour/Sights.h"

namespace {

std::string withoutNumbers(std::string text) {
    std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
    return text;
}

}  // namespace

// Each part gives "|" and its class, each visible view in it "/" and its class. FreshEyes counts
// the bars and compares lengths, so it depends on this form.
std::string placeOnScreen() {
    std::string place;
    const auto add = [&](const auto& self, const Node& node) -> void {
        if (!node.visible()) return;
        if (dynamic_cast<const View*>(&node)) place += "/" + classOf(node);
        for (const auto& child : node.children()) self(self, *child);
    };
    for (const auto& part : runningScene()->children()) {
        // A bare one holds tips.
        if (!part->visible() || typeid(*part) == typeid(Node)) continue;
        if (part.get() == display.titleBar || part.get() == display.footBar) continue;
        place += "|" + classOf(*part);
        add(add, *part);
    }
    return place;
}

std::string faceOf(const Node& node, bool withNumbers) {
    if (!node.visible()) return {};
    const std::string picture = node.shownPicture();
    const bool isFleeting = picture.ends_with(".json") || picture.find("redPoint") != picture.npos;
    std::string face = withNumbers ? node.shownText() : withoutNumbers(node.shownText());
    if (!isFleeting) face += picture;
    if (!face.empty()) face += "|";
    for (const auto& child : node.children()) face += faceOf(*child, withNumbers);
    return face;
}

// Climbs until the parent is the content of a list, so the innermost list decides.
const Node& rowOf(const Node& node) {
    for (const Node* row = &node; row->parent(); row = row->parent()) {
        const auto* list = dynamic_cast<const ScrollView*>(row->parent()->parent());
        if (list && list->content() == row->parent()) return *row;
    }
    return node;
}

std::string likenessOf(const Node& node) {
    return faceOf(node, false) + "/" + faceOf(rowOf(node), false);
}
