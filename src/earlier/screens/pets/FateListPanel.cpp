/*
 * Lists the named fates of the team's pets, one filled cell for each pet that has some.
 */
#include "src/earlier/screens/pets/FateListPanel.h"

#include "src/earlier/outside/PetManager.h"
#include "src/earlier/platform/ListView.h"
#include "src/earlier/screens/pets/FateCell.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

void FateListPanel::setPetInfo() {
    lazy::outlinedLabel(node, "tTitle");
    ListView* list = getUI<ListView>("lView");
    for (const PetPtr& pet : g_petManager->getTeamPetList()) {
        // A team position may be empty, and a pet without named fates would get a cell with
        // nothing under its name.
        if (!pet || FateCell::namedFatesOf(*pet).empty()) continue;
        std::unique_ptr<FateCell> cell = createNode_ccs<FateCell>();
        const float height = cell->setPetInfo(*pet);
        std::unique_ptr<ListItem> item = list->newItem(std::move(cell));
        // The height is known only when the cell is filled.
        item->setItemSize({FateCell::width, height + 8});
        list->addItem(std::move(item));
    }
    list->reload();
}

}  // namespace earlier
