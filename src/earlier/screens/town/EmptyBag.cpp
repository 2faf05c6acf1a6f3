/*
 * Builds the message that stands in for an empty bag page. The constructor takes a label and two
 * cells from the layout, and setType() fills them from the table row of its kind. A new view
 * therefore needs a setType() call before its text and cells fit the page.
 */
#include "src/earlier/screens/town/EmptyBag.h"

#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/widgets/Components.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

namespace {

struct BagKind {
    std::string_view text;
    std::array<std::int64_t, 2> ways;  // 0 hides the cell
};

// The rows stand in the order of the kinds, which count from 1. Kind 3 reads row 2, whose single
// way leaves the second at 0, so only the first cell shows.
constexpr BagKind bagKinds[] = {
    {"当前没有任何装备，可以前往下面玩法获取哦！", {101000000, 361000000}},
    {"当前没有任何装备碎片，可以前往下面玩法获取哦！", {101000000, 361000000}},
    {"当前没有任何圣器，可以前往下面玩法获取哦！", {131000000}},
    {"当前没有任何宠物，可以前往下列玩法获取哦！", {381000000}},
    {"当前没有任何宠物碎片，可以前往下列玩法获取哦！", {381000000}},
};

l_ObtainCell* makeCell(Node* layout, std::string_view name) {
    Node* part = layoutPart(layout, name);
    part->setAnchor(0.5f, 0.5f);
    shift(part, {245, 60});
    return lazy::createNodeFromNode_ccs<l_ObtainCell>(part);
}

}  // namespace

EmptyBag::EmptyBag() {
    Node* layout = lazy::initCCSNodeWithJson(this, "ccs/emptyBag.json");
    dialogLab_ = layoutPart<Label>(layout, "Text_1");
    dialogLab_->setBox(240);
    cells_ = {makeCell(layout, "ProjectNode_2"), makeCell(layout, "ProjectNode_3")};
}

void EmptyBag::setType(int kind) {
    // Any other kind leaves the text and cells as they were.
    if (kind < 1 || kind > std::ssize(bagKinds)) return;
    const auto& [text, ways] = bagKinds[kind - 1];
    dialogLab_->setText(text);
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        if (!cells_[i]) continue;
        cells_[i]->setVisible(ways[i] != 0);
        if (ways[i] != 0) cells_[i]->setObtainWayId(ways[i], true);
    }
}

EmptyBag* EmptyBag::showOnPanel(std::unique_ptr<EmptyBag> view, Node* panel) {
    view->setAnchor(0.5f, 0.5f);
    return place(panel, std::move(view), {320, 469 - ADPAT_SUB_HEIGHT / 2}, 10);
}

}  // namespace earlier
