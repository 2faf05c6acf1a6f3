/*
 * Opens the growth window for one owned piece and switches between its pages. The constructor
 * turns the view data into a unique id in shown_, then builds tabs for an exclusive or an ordinary
 * piece. For an ordinary piece, a tap on a tab goes through upShow, which makes the page on first
 * use and afterwards shows or hides it. Everything looks the piece up again by shown_, and the
 * window closes itself when that id is no longer in equipList.
 */
#include "src/app/views/Equip/EquipView.h"

#include "engine/scene/TouchPanel.h"
#include "src/app/views/Equip/EquipEvoNode.h"
#include "src/app/views/Equip/EquipLevelUpNode.h"
#include "src/app/views/Equip/EquipWekeNode.h"
#include "src/app/widgets/RedDotNode.h"
#include "src/data/card/CardModeData.h"
#include "src/data/equip/EquipModeData.h"
#include "src/display/FeatureGate.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/display/TabCtrl.h"
#include "src/enum/Unlock.h"
#include "src/enum/text/EquipText.h"

namespace {

constexpr Vec2 firstTab{105, 942};
// The feature whose unlock level opens each page.
constexpr const char* features[] = {nullptr, Unlock::gearEvolution, Unlock::gearAwakening};

std::int64_t pieceOf(const ViewData& data) {
    if (data.isList()) return data.entry(1).integer();
    // The window counts places from 0 and wornAt from 1, so place 7 asks for 8. An empty place
    // gives the id 0.
    auto piece = equipModeData.wornAt(cardModeData.choose, toInt(data) + 1);
    return piece ? piece->roleEquipId : 0;
}

// In the corner of the red dot, which a locked tab never has.
void addLock(const TabCtrl* tabs, int tab, const char* feature) {
    addFeatureLock(tabs->tabAry()[tab].panel, feature, {88, 48}, 0.55f);
}

// The dot on a tab stays with the piece that the window was opened with.
class EquipTabRed : public RedDotNode {
public:
    // The dot keeps the id and not the piece, and looks it up at each check. A piece that has been
    // used up is then no longer found, and the dot stays off.
    EquipTabRed(std::int64_t uid, bool (DOEquipObject::*canGrow)() const)
        : RedDotNode([uid, canGrow] {
              auto piece = equipModeData.equipList.get(uid);
              return piece && (*piece.*canGrow)();
          }) {}
};

}  // namespace

class EquipEvoTabRed : public EquipTabRed {
public:
    explicit EquipEvoTabRed(std::int64_t uid) : EquipTabRed(uid, &DOEquipObject::isJinjie) {}
};

class EquipWakeTabRed : public EquipTabRed {
public:
    explicit EquipWakeTabRed(std::int64_t uid) : EquipTabRed(uid, &DOEquipObject::isJuexing) {}
};

EquipView::EquipView(const ViewData& data) : shown_(pieceOf(data)) {
    auto piece = equipModeData.equipList.get(shown_);
    // With no such piece nothing is built or listened to; onEnter then closes the window through
    // closeWithoutPiece.
    if (!piece) return;

    addBoard(this, {600, 860}, text(Text::gear), HelpRow::gearGrowth);
    addSprite(this, "public_twoFrameLine", {Display::cx, firstTab.y - 27});
    if (piece->isExclusive())
        addExclusiveTabs();
    else
        addOrdinaryTabs();

    // Pages not made yet will start from the piece that shown_ names when their tab is first
    // chosen.
    listen(this, EquipTab::equipViewArrow, [this](EventA3& event) { shown_ = event.data.integer(); });
    listen(this, EquipModeData::equipZhuangbeiEvent, [this] { display.closeView(this); });
    closeOnceChanged(this, [] { return equipModeData.equipBattleAry; });
    // An evolution or an awakening may have used up the shown piece as its own spare copy.
    listen(this, EquipModeData::reflishEquipRedEvent, [this] { closeWithoutPiece(); });
}

void EquipView::addOrdinaryTabs() {
    TabCtrl* tabs =
        addTabs(this, firstTab, {text(Text::gearLevelTab), text(Text::gearEvolutionTab), text(Text::awaken)},
                [this](int tab) { return upShow(static_cast<Page>(tab)); });
    for (Page page : {Evolution, Awakening}) addLock(tabs, page, features[page]);
    // The dot gets the present value of shown_, so a later equipViewArrow does not move it to
    // another piece.
    tabs->tabAry()[Evolution].panel->addAt<EquipEvoTabRed>(2, shown_)->putOnCorner();
    tabs->tabAry()[Awakening].panel->addAt<EquipWakeTabRed>(2, shown_)->putOnCorner();
}

// The one page is made and shown at once, without upShow, so pages_ stays empty here and no unlock
// level is asked for.
void EquipView::addExclusiveTabs() {
    // To the player an exclusive piece's evolution is its level, and is open from the start.
    add<EquipEvoNode>(equipModeData.equipList.get(shown_))->isShow(true);
    TabCtrl* tabs = addTabs(this, firstTab, {text(Text::gearLevelTab), text(Text::resonance)}, [](int tab) {
        if (tab != 0) display.showTip(text(Text::notOpenYet));
        return tab == 0;
    });
    addLock(tabs, 1, nullptr);
    tabs->tabAry()[0].panel->addAt<EquipEvoTabRed>(2, shown_)->putOnCorner();
}

// The level is checked before anything is made, so a locked page is not built. It also returns
// false when the piece has vanished since the window opened. A page once made is kept in pages_
// and used again.
bool EquipView::upShow(Page page) {
    if (page != Level && !isOpenOrTell(features[page])) return false;
    if (!pages_[page]) {
        auto piece = equipModeData.equipList.get(shown_);
        if (!piece) return false;
        if (page == Level) pages_[page] = add<EquipLevelUpNode>(piece);
        if (page == Evolution) pages_[page] = add<EquipEvoNode>(piece);
        if (page == Awakening) pages_[page] = add<EquipWekeNode>(piece);
    }
    // Exactly the chosen page is turned on, and isShow redraws it even if it was made long ago.
    // Pages not visited yet are still null and are skipped.
    for (EquipTab* made : pages_) {
        if (made) made->isShow(made == pages_[page]);
    }
    return true;
}

// Serves both the entry into the window and the event after an evolution or awakening. It does
// nothing while the piece is still owned.
void EquipView::closeWithoutPiece() {
    if (!equipModeData.equipList.contains(shown_)) display.closeView(this);
}
