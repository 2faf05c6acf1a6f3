/*
 * Hands each pet of the team to the card of its position and adds up the active fates.
 */
#include "src/earlier/screens/pets/PetCardPanel.h"

#include "src/earlier/outside/PetManager.h"
#include "src/earlier/screens/pets/PetCard.h"
#include "src/earlier/widgets/lazyNodes.h"

namespace earlier {

int PetCardPanel::setPetInfo() {
    lazy::outlinedLabel(node, "f_title")->setShadow(black, {2, -2});
    int active = 0;
    int position = 0;
    for (const PetPtr& pet : g_petManager->getTeamPetList()) {
        // The position advances for an empty place too, so that each pet keeps its own card.
        PetCard* card = getUI<PetCard>(numbered("pet", ++position));
        card->setVisible(pet != nullptr);
        if (pet) active += card->setPetInfo(pet);
    }
    return active;
}

}  // namespace earlier
