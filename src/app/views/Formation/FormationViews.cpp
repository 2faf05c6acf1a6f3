/*
 * Hands the views of this folder to registerViews(), those for managing a team first and those for
 * looking at a profile second.
 */
#include "src/app/views/Formation/CardAssistChooseNode.h"
#include "src/app/views/Formation/CardExchangeNode.h"
#include "src/app/views/Formation/CardFateAssistView.h"
#include "src/app/views/Formation/DetailViewAssistNode.h"
#include "src/app/views/Formation/DetailViewBloodNode.h"
#include "src/app/views/Formation/EnhanceMainNode.h"
#include "src/app/views/Formation/FateView.h"
#include "src/app/views/Formation/FormationTeamNode.h"
#include "src/app/views/Formation/FormationView.h"
#include "src/app/views/Formation/HeroInfoView.h"
#include "src/app/views/Formation/RoleInfoDetailView.h"

// The full class definitions are included here, whereas FormationView.cpp, for one, pushes
// FateView with no more than a forward declaration.
void registerFormationViews() {
    registerViews<FormationView, FormationTeamNode, CardExchangeNode, EnhanceMainNode, FateView,
                  CardFateAssistView, CardAssistChooseNode>();
    registerViews<HeroInfoView, RoleInfoDetailView, DetailViewAssistNode, DetailViewBloodNode>();
}
