/*
 * Opens a framed window with a single tab, whose page is built for the player's own team or for
 * the one on the open detail view, as the opening data says.
 */
#include "src/app/views/Formation/EnhanceMainNode.h"

#include "src/app/views/Formation/EnhanceCardPage.h"
#include "src/app/views/Formation/RoleInfoDetailView.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

// The same page for the team that another player's detail screen shows.
class DetailViewEnhanceNode : public EnhanceCardPage {
public:
    // The heading's total is that of the hero at the position chosen on the detail view.
    explicit DetailViewEnhanceNode(const RoleInfoDetailView& detail)
        : EnhanceCardPage(detail.team(), detail.chosenPosition().cardId) {}
};

EnhanceMainNode::EnhanceMainNode(const ViewData& data) {
    Rect board = addBoard(this, {530, 760}, text(Text::mastery), HelpRow::mastery);
    // The data is copied into the maker of the page, so it does not depend on the constructor's
    // argument. Any `from` but "detail", even none, gives the own team; "detail" without that view
    // open gives no page.
    addTabPages(
        this, {board.x + 82, board.y + 668}, {text(Text::heroLevel)}, [data](int) -> std::unique_ptr<Node> {
            if (data["from"].view() != "detail")
                return std::make_unique<EnhanceCardPage>(TeamSheet::own(), data["roleCardId"].integer());
            const auto* detail = display.openView<RoleInfoDetailView>();
            return detail ? std::make_unique<DetailViewEnhanceNode>(*detail) : nullptr;
        });
}
