/*
 * Builds a tree of nodes from a layout file. `readFile` parses the file and passes its root to
 * `build`, which has `nodeOfKind` make the bare node, sets the fields that all kinds share and
 * then calls itself for the children. An entry that names another layout leads back to `readFile`
 * one level deeper, so files nest through the same path.
 */
#include "src/earlier/platform/Layout.h"

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Value.h"
#include "src/earlier/platform/GlobalOrder.h"
#include "src/earlier/platform/ListView.h"
#include "src/earlier/platform/PushButton.h"
#include "src/earlier/start/Text.h"

namespace earlier {

namespace {

// Layouts within layouts; deeper than this, one leads back to itself.
constexpr int deepestNesting = 8;

Vec2 pairIn(const Value& field) {
    return {static_cast<float>(field.at(0).number()), static_cast<float>(field.at(1).number())};
}

std::unique_ptr<Node> readFile(std::string_view file, int depth);

std::unique_ptr<Node> labelOf(const Value& entry, Size box) {
    const std::string align = entry["align"].text();
    return newTTFLabel({.text = entry["text"].text(),
                        .size = static_cast<float>(entry["fontSize"].number(24)),
                        .align = align == "left"    ? Align::Left
                                 : align == "right" ? Align::Right
                                                    : Align::Center,
                        .dimensions = box,
                        .outline = static_cast<float>(entry["outline"].number())});
}

// The first field that matches decides: an entry with both "text" and "image" becomes a label.
// Labels, slices, buttons and lists get their size as they are made and return early.
std::unique_ptr<Node> nodeOfKind(const Value& entry, int depth) {
    const auto [width, height] = pairIn(entry["size"]);
    if (entry.has("text")) return labelOf(entry, {width, height});
    if (entry.has("slice")) return newScale9Sprite(entry["slice"].text(), {width, height});
    if (entry.has("button")) {
        auto button = std::make_unique<Ordered<PushButton>>(entry["button"].text(), entry["pressed"].text(),
                                                            Size{width, height});
        button->setButtonLabelString(entry["caption"].text());
        return button;
    }
    if (entry.has("list")) {
        using enum ListView::Direction;
        return std::make_unique<ListView>(Rect{0, 0, width, height},
                                          entry["list"].view() == "horizontal" ? Horizontal : Vertical);
    }
    std::unique_ptr<Node> node;
    if (entry.has("layout"))
        node = readFile(entry["layout"].text(), depth + 1);
    else if (entry.has("image"))
        node = newSprite(entry["image"].text());
    else
        node = std::make_unique<Ordered<Node>>();
    // Reached only by included layouts, pictures and plain nodes. A size given here replaces the
    // one that an included layout brought along.
    if (entry.has("size")) node->setSize(width, height);
    return node;
}

std::unique_ptr<Node> build(const Value& entry, int depth) {
    // An included root has been through `build` already with its own fields. The entry that
    // includes it then sets name, place, scale and visibility again, even where it leaves them
    // out, but anchor and colour only where it has them.
    std::unique_ptr<Node> node = nodeOfKind(entry, depth);
    node->setName(entry["name"].text());
    node->setPosition(pairIn(entry["at"]));
    node->setScale(static_cast<float>(entry["scale"].number(1)));
    node->setVisible(entry["visible"].boolean(true));
    if (entry.has("anchor")) node->setAnchor(pairIn(entry["anchor"]).x, pairIn(entry["anchor"]).y);
    if (entry.has("color")) node->setColor(colorFromWeb(entry["color"].text()));
    // Children keep the depth of their parent, since only a step into another file counts.
    for (const Value& child : entry["children"]) node->addChild(build(child, depth), toInt(child["order"]));
    return node;
}

std::unique_ptr<Node> readFile(std::string_view file, int depth) {
    // A file that includes itself is read at depths 0 to 8, nine times; at depth 9 the empty value
    // ends the chain with a plain node.
    const Value root = depth > deepestNesting ? Value() : Value::parse(files.read(file).value_or(""));
    if (!root.isMap()) logLine("The layout " + std::string(file) + " cannot be read.");
    return build(root, depth);
}

}  // namespace

std::unique_ptr<Node> loadLayout(std::string_view file) {
    return readFile(file, 0);
}

Node* placeForMissing(Node* root, std::string_view name) {
    logLine("The layout lacks the node " + std::string(name) + ".");
    Node* hidden = root->add<Node>();
    hidden->setVisible(false);
    return hidden;
}

}  // namespace earlier
