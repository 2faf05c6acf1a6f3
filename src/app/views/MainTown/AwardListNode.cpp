#include "src/app/views/MainTown/AwardListNode.h"

#include <algorithm>

#include "src/app/widgets/Icon.h"
#include "src/display/Kit.h"
#include "src/display/TouchShade.h"

namespace {

constexpr int perRow = 5;
constexpr float columnWidth = 100;
constexpr float rowHeight = 145;
constexpr float closeAfter = 0.5f;
constexpr Vec2 middle{Display::cx, Display::cy};

// Items have the colour of their rarity.
int nameColor(const AwardEntry& award) {
    return award.type == ClintEnum::item ? toInt(tableRow("item", award.id)["rare"], 1) : 1;
}

}  // namespace

AwardListNode::AwardListNode(const ViewData& data) : gained_(data.get<AwardList>("list")) {
    bool isLong = gained_.length() > perRow;
    // English names take two lines.
    bool english = LuaUtil::language == "en";

    add<TouchShade>(180);
    float stretch = isLong ? 1.8f : 1;
    constexpr char picture[] = "public_gongXiHuoDeUnder.png";
    Node* background;
    if (english)
        background = addSprite9(this, picture, {643, 199}, middle);
    else
        background = addSprite(this, picture, middle);
    background->setScale(1, stretch);
    addSprite(this, LuaUtil::language + "/text_award",
              middle + Vec2{0, background->size().height * stretch / 2 + 60});

    // Two rows are seen whole, with their names.
    Size window{500, (isLong ? 2 : 1) * rowHeight + (english ? 20 : 0)};
    Rect place{middle.x - window.width / 2, middle.y - window.height / 2, window.width, window.height};
    const auto rows = inRows(gained_, perRow);
    auto* list = addAt<ScrollCellTable>(1, place, rowHeight, rows, [this](Node* cell, const AwardRow& row) {
                     fill(cell, row);
                 })->scrollView();
    list->setContentSize({520, (static_cast<float>(rows.size()) + 0.25f) * rowHeight});
    list->setInertia(true);
    list->setBounce(true);
    list->setScrollBar(isLong);
    list->setSwallowTouches(isLong);

    // Until the pop-up may be closed, its icons open nothing either.
    auto* shield = list->addAt<TouchPanel>(1, list->contentSize());
    shield->setAnchor(0, 0);
    after(this, closeAfter, [this, shield] {
        shield->remove();
        addTapArea(this, {Display::width * 2, Display::height * 2}, middle, [this] { remove(); });
    });
}

void AwardListNode::fill(Node* cell, const AwardRow& row) {
    // A single short row stands in the middle.
    Vec2 place{245 - 50 * static_cast<float>(std::min(gained_.length(), perRow) - 1), 21.75f};
    for (const AwardEntry& award : row) {
        // What an icon's tap opens lies among the views, under this pop-up.
        addTapArea(cell, {90, 90}, place, [this] { remove(); })->leadsOn = true;
        Icon* icon = addAwardIcon(cell, {award.type, award.id, award.num});
        icon->setIconName(nameColor(award));
        icon->setPosition(place);
        place.x += columnWidth;
    }
}
