/*
 * Builds the whole pop-up in the constructor: the item's row is looked up by id, then head,
 * description and contents are written onto one page from top to bottom. The board comes last,
 * since its height follows from what was written. A tap that leads elsewhere closes this view
 * before the next one is pushed.
 */
#include "src/app/views/Info/ItemInfoView.h"

#include "src/app/views/Info/InfoPage.h"
#include "src/app/widgets/ItemIcon.h"
#include "src/app/widgets/RewardRow.h"
#include "src/common/RewardSlot.h"
#include "src/data/HeldCount.h"
#include "src/data/card/HeroTexts.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/InfoText.h"

class SearchItemNode;

namespace {

void addDescription(InfoPage* page, const Value& item) {
    std::string info = rowInfo(item);
    // When toSkill is above 1, the skill's description becomes the paragraph and the item's own
    // info moves up to serve as the heading. With 0 or 1 the info is the paragraph, under the
    // general heading.
    bool teaches = item["toSkill"].integer() > 1;
    page->addHeading(captionOf(teaches ? info : text(Text::descriptionHeading)));
    page->addTexts(300, [&](ScrollText* texts) {
        texts->addParagraph(teaches ? skillDescription(item["toSkill"]) : info, 22);
        if (!teaches) return;
        texts->addRoom(6);
        texts->addParagraph(text(Text::skillOfOwnHeroOnly), 20, COLOR_QUALITY_E);
    });
}

}  // namespace

ItemInfoView::ItemInfoView(const ViewData& data) {
    Value id = data["id"];
    Value item = tableRow("item", id);
    auto* page = add<InfoPage>();
    page->addHead(rowName(item), captionOf(Text::owned) + std::to_string(heldCount(id.integer())))
        ->add<ItemIcon>(id);
    page->addWhereToGet([this, id] {
        display.closeView(this);
        display.pushView<SearchItemNode>({{"id", id}}, LeadsOn);
    });
    addDescription(page, item);
    addContents(page, item);
    page->putOnBoard(this);
}

void ItemInfoView::addContents(InfoPage* page, const Value& item) {
    // The three columns are joined in this order, and index i below has to mean the same entry in
    // contents as in the row's icons.
    AwardList contents;
    for (const char* column : {"mAward", "weightAward", "sAward"}) {
        for (const AwardEntry& entry : RewardSlot::fromList(item[column])) contents.push(entry);
    }
    if (contents.empty()) return;
    page->addRoom(8);
    if (!RewardSlot::fromList(item["sAward"]).empty()) page->addHeading(text(Text::chooseOneOfThese));

    RewardRow* row = addRewards(page->addRoom(150), contents, {InfoPage::width / 2, 22},
                                {.pitch = 105, .scale = 0.9f, .centred = true, .names = true, .width = 470});
    for (std::size_t i = 0; i < contents.size(); ++i) {
        Icon* icon = row->icons()[i];
        // An entry can be without an icon, so its place in the row is skipped.
        if (!icon) continue;
        if (contents[i].type != ClintEnum::item) {
            icon->setIconName(toInt(rowOfReward(contents[i])["aptitude"]));
            continue;
        }
        // Only one view of a class can be open, so this one has to go first.
        icon->setEventListener([this, id = contents[i].id] {
            display.closeView(this);
            display.pushView<ItemInfoView>({{"id", id}});
        });
    }
}
