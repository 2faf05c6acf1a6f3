/*
 * Selects rows by columns other than their id, and keeps the lists that the shop shows. The VIP,
 * prop and mall lists are members: initShopList, setMallNormalData and setMallData each empty and
 * refill their own, and the getters return references whose contents change with the next fill.
 * The other selections, the gift list among them, are built anew at each call from the tables and
 * the player's state. Prop and mall entries become items through g_itemManager, and entries for
 * which it gives none are left out.
 */
#include "src/earlier/database/ClientDB.h"

#include <stdexcept>

#include "src/earlier/outside/BagManagers.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

namespace {

// How many VIP levels above the player's the packages on offer reach.
constexpr int vipLookAhead = 2;
// The `type` that getPassChapterDialog looks for in the dialog table.
constexpr int chapterEndDialog = 4;

}  // namespace

// Matches the column `level`, while getHolyLvUpNdExp finds rows of the same table by id, so the
// two agree as long as ids and levels are equal.
Value ClientDB::getHolyLevel(int level) const {
    return firstRow(table("holyLevel"), columnIs("level", level));
}

Value ClientDB::getHolyRefineLevel(TypeId holy, int refining) const {
    return firstRow(table("holypurify"), columnIs("holyId", holy), columnIs("refineTime", refining));
}

Rows ClientDB::getInitRobHolyList() const {
    return rowsWhere(table("holy"), columnIs("needFirstFragment", 0));
}

std::optional<std::string> ClientDB::getEffectTypeStr(int effectType) const {
    // A missing row and a row without the text end alike, in a log line and no value.
    const Value name = table("effecttype").find(effectType)["descTxt"];
    if (name.present()) return name.text();
    logf("没有效果类型为 %d 的效果类型", effectType);
    return std::nullopt;
}

bool ClientDB::isEffectInPercent(int effectType) const {
    // An effect type without a row reads as 0 here, so its values are shown as plain numbers.
    return table("effecttype").find(effectType)["descPercent"].number() == 1;
}

std::string ClientDB::getAttrChangeStr(int effectType, double value) const {
    return isEffectInPercent(effectType) ? Value(value / 100).text() + "%" : Value(value).text();
}

void ClientDB::initShopList() {
    vipList_.clear();
    for (const Value& row : table("vip")) {
        // Level 0 is no entry of the list, so an index into it is not a VIP level.
        if (row["lv"].integer() != 0) vipList_.push_back({row});
    }
}

// Ascending by rank. Neither pointer may be null, which setMallNormalData ensures for the list
// sorted with this.
bool ClientDB::sortItemForShop(const ItemPtr& first, const ItemPtr& second) {
    return first->getBase()["rank"].number() < second->getBase()["rank"].number();
}

bool ClientDB::sortConfigForShop(const Value& first, const Value& second) {
    return first["sort"].number() < second["sort"].number();
}

void ClientDB::setMallNormalData(const Value& entries) {
    propList_.clear();
    for (const Value& entry : entries) {
        if (ItemPtr item = g_itemManager->createItemByTypeID(entry["itemID"].integer()))
            propList_.push_back(item);
    }
}

const std::vector<ItemPtr>& ClientDB::getPropList(bool sorted) {
    // Sorts the member itself. The next setMallNormalData brings back the order of its entries, so
    // sorting must be asked for again.
    if (sorted) std::ranges::stable_sort(propList_, sortItemForShop);
    return propList_;
}

Rows ClientDB::getGiftList(bool sorted) const {
    // A player without a VIP level counts as 0 and sees packages up to 2; one at level 3 sees
    // those up to 5.
    const int reach = g_selfModel->getMyVipLevel().value_or(0) + vipLookAhead;
    Rows offered = rowsWhere(getVIPPackageConfig(), [reach](const Value& row) {
        return row["needVip"].integer() <= reach && !g_selfModel->isHaveBuyVipGift(row["itemId"].integer());
    });
    if (sorted) std::ranges::stable_sort(offered, sortConfigForShop);
    return offered;
}

void ClientDB::setMallData(const Value& reply) {
    // Logging does not end the call: the old list must still be cleared and the time set to 0.
    if (!reply.present()) log("@@@@@@@-没有特卖数据");
    mallList_.clear();
    for (const Value& entry : reply["data"]["sysMall"]) {
        ItemPtr item = g_itemManager->createItemByTypeID(entry["itemID"].integer());
        if (!item) continue;
        // The entry has to be attached before the list is sorted, as both the order and the
        // remaining time are read back from the item.
        item->setMallSvrData(entry);
        mallList_.push_back(item);
    }
    // Highest sortID first; equal ones stay in the order of the reply.
    std::ranges::stable_sort(mallList_, std::greater(),
                             [](const ItemPtr& item) { return item->getMallSvrData()["sortID"].number(); });
    // Must follow the sort, since the front item's time stands for the whole list. An offTime of
    // 1000 at serverTime 400 gives 600; the number is not counted down here.
    mallTime_ = mallList_.empty() ? 0
                                  : mallList_.front()->getMallSvrData()["offTime"].integer() -
                                        reply["serverTime"].integer();
}

Rows ClientDB::getPreViewPetByTypes(int kind) const {
    constexpr std::string_view columns[] = {"drawJuniorRewardShow", "drawMediumRewardShow",
                                            "drawSeniorRewardShow"};
    // Keeps the index kind - 1 inside the three columns; another kind gives an empty list.
    if (kind < 1 || kind > 3) return {};
    return rowsWhere(table("pet"), [&](const Value& pet) { return pet[columns[kind - 1]].number() > 0; });
}

std::vector<ClientDB::GiftReward> ClientDB::getGiftRewardByTypeId(TypeId gift) const {
    const Value ids = getItemList().find(gift)["previewShowIcon"];
    const Value counts = getItemList().find(gift)["previewShowCount"];
    // Checked before the loop, because ids and counts are paired by position and the loop is
    // bounded by the ids alone.
    if (ids.size() != counts.size()) throw std::runtime_error("#ids != #nums");
    std::vector<GiftReward> rewards;
    for (std::size_t i = 0; i < ids.size(); ++i)
        rewards.push_back({ids.at(i).integer(), counts.at(i).integer()});
    return rewards;
}

Value ClientDB::getPassChapterDialog(int chapter) const {
    log("=== getPassChapterDialog", chapter);
    // A stage id of 1203 belongs to chapter 12, as the whole-number division drops the last two
    // digits.
    return firstRow(table("dialog"), columnIs("type", chapterEndDialog), [chapter](const Value& row) {
        // A stage's id is its chapter followed by two digits.
        const std::int64_t own = row["mapDataID"].integer() / 100;
        log(row["id"], own);
        return own == chapter;
    });
}

std::map<int, Rows> ClientDB::getAwakeItem() const {
    std::map<int, Rows> byQuality;
    // Sorting comes before grouping, so each quality's rows are in order of ID. A quality without
    // items has no key in the map.
    for (const Value& row : sortedBy("ID", rowsWhere(table("wakeitem"))))
        byQuality[toInt(row["quality"])].push_back(row);
    return byQuality;
}

Value ClientDB::getNotibity(int titleLevel) const {
    return firstRow(table("nobility"), columnIs("level", titleLevel));
}

}  // namespace earlier
