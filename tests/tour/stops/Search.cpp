/*
 * Declares tour stops that show where an item or gear can be got. The same fragments view is
 * opened for a newcomer and for a paying player.
 */
#include "server/Player.h"
#include "tests/tour/Tour.h"

class ItemInfoView;
class SearchEquipNode;
class SearchItemNode;

namespace {

const Step fragments = view<SearchItemNode>({{"id", 5117001}, {"needNum", 50}});

const Tour stops({
    {"energy", {view<ItemInfoView>({{"id", ClintEnum::energy}}), Text::whereToGet}},
    {"not-reached", {asNewcomer(), fragments}},
    {"for-a-vip", {given([](server::Player& player) { player.totalPay = 100000; }), fragments}},
    {"equipment", {view<SearchEquipNode>({{"id", 60012}})}},
});

}  // namespace
