/*
 * Sells up to three buffs for the stars of the run. A tap sends the purchase, and the column is
 * marked as taken when the model's list of buffs holds one more of that id, not when the reply
 * comes. The star count follows the model in the same way.
 */
#include "src/app/views/ChallengeTower/ChallengeTowerBuff.h"

#include <algorithm>

#include "src/app/views/ChallengeTower/TowerParts.h"
#include "src/data/modes/ChallengeTownData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/ChallengeTowerText.h"

namespace {

constexpr float height = 420;

}  // namespace

ChallengeTowerBuff::ChallengeTowerBuff(const ViewData& reply) {
    addSprite9(this, "public_twoFrame.png", {616, 630}, {Display::cx, 590});
    addTitle(this, text(Text::rewards), {Display::cx, 895});
    for (int place = 0; place < 3; ++place) {
        // The server's list is counted from 1, the columns from 0.
        Value buff = tableRow("towerBuff", reply["buff_arr"].entry(place + 1));
        if (buff.present()) fillColumn(addColumn(this, place, 380, height), buff);
    }
    addButton(this, "btn_normalRed.png", text(Text::leaveTowerChest), {Display::cx, 328},
              [this] { display.closeView(this); });
    follow(
        this, [] { return challengeTownData.nowStar; }, [this] { showStars(); });
    closeWithTheRun(this);
}

void ChallengeTowerBuff::fillColumn(Node* column, const Value& buff) {
    addSprite(column, "res/common/uiTower/tower_buff", {0, height - 55})->setScale(0.55f);
    addBoxText(column, rowInfo(buff), 20, {-76, 255, 152, 66}, Align::Center, COLOR_GRAYBROWN);
    float y = 232;
    addText(column, text(Text::boost), 20, {0, y}, 0.5f, COLOR_GRAY);
    // Three attributes stand at 204, 176 and 148; the cost below them is fixed at 108.
    for (const Attribute& raised : columnAttributes(buff))
        fitWidth(addText(column, raised.text(":", Percent::Always), 19, {0, y -= 28}, 0.5f, COLOR_QUALITY_B),
                 168);
    addStarLine(column, text(Text::costCaption), buff["needStar"].text(), {0, 108});

    const std::int64_t id = buff["id"].integer();
    UIButton* buy = addButton(column, "btn_normalGreen.png", text(Text::boost), {0, 48}, [this, column, id] {
        // Set before the request, so that it is known which column to mark when the model changes.
        buying_ = column;
        request(this, "buyTowerBuff", {{"floorId", challengeTownData.layer}, {"buffId", id}});
    });
    // An earlier floor may have sold the same one, and two columns may offer it.
    const auto count = [id] { return std::ranges::count(challengeTownData.buff, id); };
    follow(buy, count, [this, column, buy, before = count()](std::ptrdiff_t now) {
        // If the buff was held once before, the count must reach 2. Two columns with the same id
        // both see that rise, and buying_ picks the one that was tapped.
        if (now <= before || buying_ != column) return;
        buy->setVisible(false);
        addText(column, text(Text::boostTaken), 24, buy->position(), 0.5f, COLOR_GREEN);
    });
}

void ChallengeTowerBuff::showStars() {
    // The line is built whole for each count, so the old one has to go first; on the first call
    // there is none.
    if (stars_) stars_->remove();
    stars_ = addStarLine(this, text(Text::timesLeft), std::to_string(challengeTownData.nowStar),
                         {Display::cx, 832});
}
