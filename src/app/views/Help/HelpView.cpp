/*
 * Shows one row of the table "help" as a framed pop-up with a title and a close button. The text
 * is cut into paragraphs and measured first, and only then is it decided whether they stand on the
 * view itself or in a scrolling area.
 */
#include "src/app/views/Help/HelpView.h"

#include "src/common/TableText.h"
#include "src/display/Kit.h"
#include "src/enum/text/HelpText.h"

namespace {

constexpr Rect textArea{67.5f, 195, 505, 720};
constexpr float wrapWidth = 490;
constexpr float paragraphGap = 5;
// A text that is longer than the area by this much still stands without scrolling.
constexpr float tolerance = 20;

}  // namespace

HelpView::HelpView(const ViewData& rowId) {
    addSprite(this, "public_oneFrameWide", {Display::cx, 560});
    addTitle(this, text(Text::rules), {Display::cx, 985});
    fill(rowInfo(tableRow("help", rowId)));
    addCloseButton(this, {600, 970});
}

void HelpView::fill(const std::string& rules) {
    std::vector<std::unique_ptr<UILabel>> paragraphs;
    float height = 0;
    for (const std::string& words : CsvStrSplit(rules, "*")) {
        // The box must be set before the size is read, since wrapping decides the height. With the
        // anchor at the top left, a position is where the paragraph begins.
        auto paragraph = std::make_unique<UILabel>(words, 22.0f);
        paragraph->setBox(wrapWidth);
        paragraph->setAnchor(0, 1);
        height += paragraph->size().height + paragraphGap;
        paragraphs.push_back(std::move(paragraph));
    }

    Node* page = this;
    Vec2 place{textArea.x, textArea.y + textArea.height};
    // The limit is 740: a text 730 high stands on the view from y 915 downwards, one 750 high
    // scrolls.
    if (height > textArea.height + tolerance) {
        auto* area = add<ScrollView>(Size{textArea.width, textArea.height});
        area->setPosition(textArea.x, textArea.y);
        area->setBounce(true);
        area->setContentHeight(height);
        area->scrollToTop();
        page = area;
        // Inside the area, places count from the foot of the content, so the first paragraph
        // starts at its full height.
        place = {0, height};
    }
    for (auto& paragraph : paragraphs) {
        // Worked out before the paragraph is moved into the page, after which the pointer is null.
        float next = place.y - paragraph->size().height - paragraphGap;
        page->addChild(std::move(paragraph))->setPosition(place);
        place.y = next;
    }
}
