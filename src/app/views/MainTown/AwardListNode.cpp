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
    auto* list = addAt<ScrollView>(1, window);
    list->setPosition(middle.x - window.width / 2, middle.y - window.height / 2);
    list->setBounce(true);
    list->setScrollBar(isLong);
    list->setSwallowTouches(isLong);
    fill(list);

    // A quick second tap on what lay here neither closes the list unread nor opens an icon's pop-up.
    auto* tooSoon = addAt<UIBlank>(2, Size{Display::width * 2, Display::height * 2});
    tooSoon->setPosition(middle);
    after(this, closeAfter, [this, tooSoon] {
        tooSoon->remove();
        auto* anywhere = add<UIBlank>(Size{Display::width * 2, Display::height * 2});
        anywhere->setPosition(middle);
        anywhere->luaFun = [this] { remove(); };
    });
}

void AwardListNode::fill(ScrollView* list) {
    int rows = (gained_.length() + perRow - 1) / perRow;
    list->setContentSize({520, (static_cast<float>(rows) + 0.25f) * rowHeight});
    list->scrollToTop();
    // A short row stands in the middle.
    float first = 245 - 50 * static_cast<float>(std::clamp(gained_.length(), 1, perRow) - 1);
    for (int i = 0; i < gained_.length(); ++i) {
        const AwardEntry& award = gained_[static_cast<std::size_t>(i)];
        const Vec2 place{first + columnWidth * static_cast<float>(i % perRow),
                         list->contentSize().height - 50.75f - rowHeight * static_cast<float>(i / perRow)};
        // What an icon's tap opens lies among the views, under this pop-up.
        addTapArea(list, {90, 90}, place, [this] { remove(); });
        Icon* icon = addAwardIcon(list, {award.type, award.id, award.num});
        icon->setIconName(nameColor(award));
        icon->setPosition(place);
    }
}
