/*
 * Builds the codex pages from the table "book", with one layout engine and a Layout for each page.
 * The BookPage constructor gets the groups from _getDataList, lets fillGroup draw them one below
 * the other and sums their heights for scrolling. The derived classes only supply the Layout:
 * which rows to take, where names come from, how an icon is made and how much room lines need.
 */
#include "src/app/views/Book/BookPages.h"

#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/display/Kit.h"
#include "src/enum/text/BookText.h"

namespace {

constexpr std::size_t iconsPerLine = 5;
constexpr float middle = 240;
// Wide enough for two names of a readable size side by side.
constexpr float iconPitch = 97;

Icon* addHero(Node* parent, const Value& row) {
    auto* icon = parent->add<CardIcon>();
    icon->updataCard(row["toId"], {}, true);
    // A row without isShow counts as 1 and keeps its colours; only an explicit 0 turns the icon
    // grey.
    if (row["isShow"].integer(1) == 0) icon->setGray();
    return icon;
}

Icon* addEquipment(Node* parent, const Value& row) {
    auto* icon = parent->add<EquipIcon>(row["toId"]);
    // The card picture is set only while IS_CHECK is off.
    if (!LuaUtil::IS_CHECK) icon->setCardImg();
    return icon;
}

Icon* addItem(Node* parent, const Value& row) {
    return parent->add<ItemIcon>(row["toId"]);
}

// Not the icon's own caption, which would shrink with it.
void addName(Node* group, const Value& thing, Vec2 icon) {
    // Icons are 97 apart and names 92 wide, which leaves a gap of 5 between neighbours.
    constexpr float width = iconPitch - 5;
    auto* name = group->add<BoxLabel>(19.0f, Rect{icon.x - width / 2, icon.y - 94, width, 50}, Align::Center,
                                      VerticalAlign::Top);
    name->setColor(LuaUtil::getColorByBasic(1));
    name->show(rowName(thing));
}

}  // namespace

BookPage::BookPage(const Layout& layout) : ScrollView({520, 660}) {
    setPosition(80, 180);
    setBounce(true);

    auto* page = add<Node>();
    float height = 0;
    // Each group hangs below the ones before it: after a first group of height 216 the second is
    // placed at y -216.
    for (const auto& [tab, rows] : _getDataList(layout))
        height += fillGroup(addPlaced(page, std::make_unique<Node>(), {0, -height}), layout, tab, rows);
    setContentHeight(height);
    // Groups are drawn downwards from 0, so the page is lifted by the full content height to bring
    // its top to the top. The height must be set first, because contentSize is read here.
    page->setPosition(0, contentSize().height);
}

std::vector<BookPage::Group> BookPage::_getDataList(const Layout& layout) {
    // The map keeps the tabs in ascending order, which gives the groups their order, and a tab
    // without rows gets no group.
    std::map<int, Array<Value>> byTab;
    for (const Value& row : JsonManager::getJson("book")) {
        if (row["bookType"].view() == layout.bookType) byTab[toInt(row["tab"])].push(row);
    }
    std::vector<Group> groups;
    for (auto& [tab, rows] : byTab) {
        // Sorting by the negated id puts the highest id first.
        rows.sortByKey([](const Value& row) { return -row["id"].integer(); });
        groups.push_back({tab, rows});
    }
    if (layout.highestTabFirst) std::ranges::reverse(groups);
    return groups;
}

float BookPage::fillGroup(Node* group, const Layout& layout, int tab, const Array<Value>& rows) {
    // A tab that has no title in the layout still gets its line and icons.
    if (auto title = layout.tabStrList.find(tab); title != layout.tabStrList.end())
        addText(group, text(title->second), 26, {middle, -24}, 0.5f, COLOR_GRAYBROWN);
    addSprite(group, "public_lineCut.png", {middle, -52})->setScale(0.8f);

    // Starts one pitch above the first line, so that the loop brings it to 0 there. With a pitch
    // of 160 and a groupHeight of 216, two lines end with lower at 160 and a height of 376.
    float lower = -layout.linePitch;
    for (const std::vector<Value>& line : inRows(rows, iconsPerLine)) {
        lower += layout.linePitch;
        // The first icon lands one pitch further on: 240 - 291 + 97 = 46, the third at the middle,
        // 240, and the fifth at 434. A line with fewer icons fills from the left.
        float x = middle - 3 * iconPitch;
        for (const Value& row : line) {
            Icon* icon = layout.addIcon(group, row);
            icon->setPosition(x += iconPitch, -114 - lower);
            icon->setScale(0.8f);
            // The row in "book" only refers to the thing by toId; its name stands in the layout's
            // own table.
            addName(group, tableRow(layout.table, row["toId"]), icon->position());
        }
    }
    return layout.groupHeight + lower;
}

// The values follow the order of Layout's fields, here ending with line pitch, groupHeight and
// highestTabFirst, so tab 18 comes before 15. The Layout is a temporary, so BookPage may use it
// only while constructing.
BookCardNode::BookCardNode()
    : BookPage({"card",
                "card",
                addHero,
                {{15, Text::aptitude15Heroes},
                 {16, Text::aptitude16Heroes},
                 {17, Text::aptitude17Heroes},
                 {18, Text::aptitude18Heroes}},
                160,
                216,
                true}) {}

BookExclusiveNode::BookExclusiveNode()
    : BookPage({"exclusive", "equip", addEquipment, {{1, Text::keepsake}, {2, Text::relic}}, 160, 236}) {}

BookSkillNode::BookSkillNode()
    : BookPage({"skill",
                "item",
                addItem,
                {{1, Text::strikeManuals},
                 {2, Text::guardManuals},
                 {3, Text::careManuals},
                 {4, Text::controlManuals}},
                150,
                236}) {}

// Shares addEquipment and the table "equip" with BookExclusiveNode; the bookType alone decides
// which rows each page takes.
BookEquipNode::BookEquipNode()
    : BookPage({"equip",
                "equip",
                addEquipment,
                {{1, Text::basicGear}, {2, Text::advancedGear}, {3, Text::masterGear}},
                170,
                236}) {}
