/*
 * Shows an item from its table row: a frame by rarity, the picture, and a badge for fragments. The
 * row kept by start() later decides which pop-up a tap opens.
 */
#include "src/app/widgets/ItemIcon.h"

#include "src/common/Lookup.h"
#include "src/display/Display.h"
#include "src/display/Sprites.h"
#include "src/enum/Text.h"

class ItemInfoView;
class ShowHeroSkinNodeDrew;

ItemIcon::ItemIcon() {
    setScale(0.9f);
}

ItemIcon::ItemIcon(const Value& item, const Value& count) : ItemIcon() {
    setItemById(item);
    setCount(count);
}

void ItemIcon::setItemById(const Value& item) {
    itemId = item.integer();
    start(tableRow("item", itemId));
    if (row_.isAbsent()) {
        // Without a row there is only this frame, and a tap opens no pop-up.
        showFrame("zr_frame3");
        return;
    }
    showFrame("zr_frame" + row_["rare"].text());
    std::string picture = row_["className"].text();
    // The table marks skins, which are drawn as the portrait of a hero, by their word.
    bool isPortrait = row_["annotation"].present() && row_["annotation"].text() == text(Text::skins);
    showPicture(isPortrait ? "res/commonNo/icon/hero/" + picture : picture);
    // The badge goes into the extras, so the next start() removes it; added to the icon itself, it
    // would stay on the following item.
    if (row_["isDebris"].integer() == 1) addSprite(extras(), "public_debris.png", {-25, 25});
}

void ItemIcon::openInfo() {
    if (row_["skinId"].integer() > 0)
        display.pushView<ShowHeroSkinNodeDrew>({{"skinId", row_["skinId"]}, {"cardId", row_["skinCard"]}});
    else
        display.pushView<ItemInfoView>({{"id", itemId}});
}
