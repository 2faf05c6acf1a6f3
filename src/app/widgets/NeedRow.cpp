/*
 * Draws a row of icons with a "held/needed" count under each, taken from a reader function. show
 * wraps fixed prices in such a reader and showLive takes any; both draw at once and keep the list
 * in shown_. On a change the reader is asked again, and the row is rebuilt only if the new list
 * differs.
 */
#include "src/app/widgets/NeedRow.h"

#include "src/app/widgets/Icon.h"
#include "src/common/Formats.h"
#include "src/display/Follow.h"
#include "src/display/UILabel.h"
#include "src/enum/ClintEnum.h"

namespace {

// Sums of gold would not fit under an icon.
std::string countText(std::int64_t count) {
    return count < 100000 ? std::to_string(count) : LuaUtil::intstring(count, true);
}

}  // namespace

Need::Need(const Price& price) : thing{ClintEnum::item, price.item, price.amount, {}}, held(price.held()) {}

NeedRow::NeedRow(const NeedStyle& style) : style_(style) {
    onChange(this, [this] {
        // Until the first show there is no reader, and calling an empty std::function would throw.
        if (!read_) return;
        if (std::vector<Need> now = read_(); now != shown_) draw(shown_ = std::move(now));
    });
}

void NeedRow::show(const Prices& items) {
    // The prices are copied into the reader, and each call builds new Needs, so price.held() is
    // asked afresh.
    showLive([items] { return std::vector<Need>(items.begin(), items.end()); });
}

void NeedRow::showLive(std::function<std::vector<Need>()> read) {
    read_ = std::move(read);
    draw(shown_ = read_());
}

void NeedRow::draw(const std::vector<Need>& needs) {
    removeAllChildren();
    // Three needs at a pitch of 110 start at 110 * (1 - 3) / 2 = -110 and stand at -110, 0 and
    // 110. The size becomes a float first, as 1 - 3 would wrap round in unsigned numbers.
    float x = style_.centred ? style_.pitch * (1 - static_cast<float>(needs.size())) / 2 : 0;
    for (const Need& need : needs) {
        Icon* icon = addAwardIcon(this, need.thing, false);
        icon->setPosition(x, 0);
        icon->setScale(style_.scale);
        std::string count = countText(need.held) + "/" + countText(need.thing.num);
        Vec2 under{x, -48 * style_.scale - 14};
        fitWidth(addText(this, count, 20, under, 0.5f, need.isMet() ? style_.met : style_.lacking),
                 style_.pitch - 8);
        x += style_.pitch;
    }
}
