/*
 * Builds the bingo screen and runs its draws. Both draw buttons end in sendDraw(): the random one
 * directly, the other by way of a cell picked on the board and a question to confirm. showDraw()
 * plays the effects of a reply and then calls redraw(), which fills covers, line awards, counters
 * and chests from bingoModeData. Line and chest events lead to refresh(), which asks the server
 * for the state and redraws.
 */
#include "src/app/views/Activity/ActiveBingo/ActiveBingoView.h"

#include "src/app/views/Activity/ActiveBingo/BingoBoard.h"
#include "src/app/views/Activity/ActivityParts.h"
#include "src/app/views/Activity/ChestInfo.h"
#include "src/app/views/Activity/ChestRow.h"
#include "src/app/views/Activity/WinnersLog.h"
#include "src/app/widgets/Chest.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/RoundButton.h"
#include "src/data/ItemModeData.h"
#include "src/display/Kit.h"
#include "src/display/ScreenCover.h"
#include "src/display/SpineManager.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/ActiveBingoText.h"
#include "src/enum/text/ActivityText.h"

class HelpView;

namespace {

constexpr int cellCount = BingoModeData::side * BingoModeData::side;
// Children of order 0, such as the random draw button, lie under the dim layer. The covers and the
// pick button lie above it, and effects above both.
enum Order { Dim = 1, AboveDim, Effects };

// A chest with an icon of its own uses that one picture in all three places of the look. Without
// an icon it takes the closed box twice and the empty box last.
ChestLook lookOf(const Value& chest) {
    if (chest["icon"].empty())
        return {{"uiBingo/Binggo_boxClose", "uiBingo/Binggo_boxClose", "uiBingo/Binggo_boxEmpty"}};
    const std::string own = chest["icon"].text();
    return {{own, own, own}, "res/commonNo/effect/card/kuang", "xuanzhong", 0.75f, -45};
}

}  // namespace

// The press handler keeps its own row, so it no longer refers to the ActivityChest once the
// constructor is done.
class BingoBoxNode : public Chest {
public:
    explicit BingoBoxNode(const ActivityChest& chest)
        : Chest([row = chest.row] { display.pushView<BingoBoxInfo>(row); }, lookOf(chest.row)) {
        setScale(0.9f);
        setCaption(std::to_string(chest.need) + " " + text(Text::lines));
        showState(static_cast<int>(chest.state));
    }
};

ActiveBingoView::ActiveBingoView() {
    isShowTitle = false;
    addStillBackground(this, "uiBingo/Binggo_bg.png");
    addPane(this, {10, 136, 620, 308});
    board_ = add<BingoBoard>();
    addHeader();
    addCovers();
    addDrawButtons();
    counters_ = add<Node>();
    boxList_ = add<Node>();
    boxList_->setPosition(Display::cx, 287);
    addSprite(this, "public_twoFrameLine", {Display::cx, 222});
    log_ = add<WinnersLog>(Rect{Display::cx - 175, 140, 350, 80});
    // The board, the covers, the counter and chest nodes and the log must all exist by now, since
    // redraw() and showLog() use their pointers unchecked.
    redraw();
    showLog();
    // BingoBoard::claimLine() announces the line event, so a claimed line also brings the chests
    // and counters here up to date.
    listen(this, {BingoModeData::boxEvent, BingoModeData::lineEvent}, [this] { refresh(); });
    listen(this, BingoModeData::logEvent, [this] { showLog(); });
}

void ActiveBingoView::addHeader() {
    const ActivityInfo& activity = bingoModeData.activeConfig;
    addPane(this, {10, 1026, 525, 104});
    addBoxText(this, timeLine(Text::activityStarts, activity.startTime), 18, {24, 1098, 400, 27});
    addBoxText(this, timeLine(Text::activityEnds, activity.endTime), 18, {24, 1073, 400, 27});
    addBoxText(this, text(Text::bingoExplained, systemNumber(SystemRow::bingoDrawsPerDay)), 18,
               {24, 1030, LuaUtil::language == "en" ? 400.0f : 500.0f, 44}, Align::Left, COLOR_GRAYBROWN);
    addSprite(this, "uiBingo/" + LuaUtil::language + "/bingo_limited.png", {Display::cx, 1000});
    addButton(this, roundButton("btn_commonHelp.png"), {}, {588, 1088},
              [] { display.pushView<HelpView>(HelpRow::bingo); });
}

void ActiveBingoView::addCovers() {
    auto* dim = addAt<TouchShade>(Dim, 180);
    dim->onTouch = [this](TouchPhase phase, const Touch& touch) {
        constexpr int movesOfADrag = 10;
        // A release after fewer than 10 moves is a tap and ends the picking; after 10 or more it
        // was a drag, and the player can go on picking.
        if (phase == TouchPhase::Release && touch.moves < movesOfADrag) setAppoint(false);
    };
    dim_ = dim;

    for (int cell = 1; cell <= cellCount; ++cell) {
        auto* cover = addAt<UIButton>(AboveDim, "uiBingo/Binggo_mask.png", std::to_string(cell),
                                      COLOR_CHUN_WHITE, 26.0f);
        cover->setPosition(BingoBoard::placeOf(cell));
        cover->setButtonEndEvent([this, cell] { drawAppointed(cell); });
        maskIconList_[cell] = cover;
    }
    // Picking starts switched off. This has to follow the loop, because it disables the covers it
    // finds in the map.
    setAppoint(false);
}

// Only then is a cell something to press.
void ActiveBingoView::setAppoint(bool on) {
    // The visibility of the dim layer is itself the record of the mode: isAppoint() reads it back,
    // so there is no separate flag to keep in step.
    dim_->setVisible(on);
    for (const auto& [cell, cover] : maskIconList_) cover->setEnabled(on);
}

void ActiveBingoView::addDrawButtons() {
    // The caption gets the order of its button, so that both lie on the same side of the dim
    // layer.
    auto addDraw = [this](std::string_view picture, int caption, float x, int order, Handler<> action) {
        UIButton* button = addButton(this, picture, {}, {x, 390}, std::move(action));
        button->setOrder(order);
        addText(this, text(caption), 20, {x, 334}, 0.5f)->setOrder(order);
        return button;
    };
    // The price is a function of the current count: 0 while suiji_num is above 0, otherwise 1.
    addDraw("uiBingo/Binggo_botton1.png", Text::randomDraw, 85, 0, [this] { drawByChance(); })->price = [] {
        return bingoModeData.suiji_num > 0 ? 0 : 1;
    };
    // The same button starts and ends the picking, so it has to stay above the dim layer to be
    // reached in both modes.
    addDraw("uiBingo/Binggo_botton2.png", Text::pickCell, 555, AboveDim,
            [this] { setAppoint(!isAppoint()); });
    const std::int64_t ticket = BingoModeData::drawTicket();
    addHeld(this, ticket, {Display::cx, 379},
            {.caption = text(Text::owned) + " " + captionOf(ItemModeData::getItemNameById(ticket)),
             .scale = 0.65f,
             .anchorX = 0.5f,
             .width = 350});
}

void ActiveBingoView::redraw() {
    // Covers of lit cells are hidden but not removed, so maskIconList_ keeps an entry for each
    // cell from 1 to cellCount.
    for (const auto& [cell, cover] : maskIconList_) cover->setVisible(!bingoModeData.getMaskData(cell));
    board_->showLineAwards();
    showCounters();
    showChests();
}

void ActiveBingoView::showCounters() {
    auto addCount = [this](int caption, int count, Vec2 place, float anchorX) {
        addText(counters_, captionOf(caption) + std::to_string(count), 20, place, anchorX);
    };
    counters_->removeAllChildren();
    addCount(Text::randomDraws, bingoModeData.suiji_num, {160, 420}, 0);
    addCount(Text::bingoPoints, bingoModeData.jifen, {480, 420}, 1);
    addCount(Text::linesHeading, bingoModeData.sumline_num, {Display::cx, 340}, 0.5f);
}

void ActiveBingoView::showChests() {
    showChestRow<BingoBoxNode>(boxList_, bingoModeData.getBoxList());
}

void ActiveBingoView::showLog() {
    const std::optional<BingoModeData::FinalAward>& prize = bingoModeData.getFinalAwardData();
    log_->show(bingoModeData.logList, prize ? ItemModeData::getItemNameById(prize->award.id) : "");
}

void ActiveBingoView::drawByChance() {
    if (!bingoModeData.canDraw()) return display.showTip(Price{BingoModeData::drawTicket(), 1}.lackText());
    sendDraw({{"type", 0}});
}

// A lit cell is ignored without a word. Missing points are reported before the question is asked,
// and nothing is sent until the player agrees to the cost.
void ActiveBingoView::drawAppointed(int cell) {
    if (bingoModeData.getMaskData(cell)) return;
    if (!bingoModeData.canAppoint()) return display.showTip(text(Text::notEnoughOf, text(Text::bingoPoints)));
    ask(this, text(Text::askLightCell, BingoModeData::appointBingoCost(), cell), [this, cell] {
        sendDraw({{"type", 1}, {"num", cell}});
    });
}

// Type 0 is a draw by chance and needs no more fields; type 1 also carries the picked cell as num.
void ActiveBingoView::sendDraw(Record fields) {
    auto showWhatWasDone = [this](Outcome, const Value& reply) {
        // A reply without a code does not tell how the draw ended, so the state is asked for
        // again. With a code the screen stays as it is.
        if (!reply["code"].present()) refresh();
    };
    request(
        this, "beginActiveBingo", std::move(fields), [this](const Value& reply) { showDraw(reply); },
        showWhatWasDone);
}

void ActiveBingoView::showDraw(const Value& reply) {
    auto play = [this](const std::string& effect, Vec2 place) {
        addChild(SpineManager::createPlayOnece("res/commonNo/effect/publicEffect/" + effect, "play"), Effects)
            ->setPosition(place);
    };
    for (const auto& [key, mark] : reply["draw_num"].members()) {
        const int cell = toInt(key);
        // The keys of draw_num are cell numbers. A key that has no cover on this board gets
        // neither effect nor tip.
        if (!maskIconList_.contains(cell)) continue;
        play("fanpai", BingoBoard::placeOf(cell));
        if (reply["chongFu"].present())
            display.showTip(text(Text::cellWasLit, cell, systemNumber(SystemRow::bingoPointsForLitCell)));
        if (reply["endAward"].present()) play("fanpaiguang", BingoBoard::middle());
    }
    // The covers go only now, once for the whole reply. The effects are children of the view
    // itself, so rebuilding the counters and chests does not cut them short.
    redraw();
}

void ActiveBingoView::refresh() {
    // The chests are rebuilt at once from the data at hand, and again with everything else when
    // the answer arrives.
    showChests();
    request(this, "activeBingoInfo", {}, [this] { redraw(); });
}
