/*
 * Hands the four view classes of the card windows to `registerViews` in one call.
 */
#include "src/app/views/Card/CardExchangeSkin.h"
#include "src/app/views/Card/CardUpNode.h"
#include "src/app/views/Card/ChooseCriSkillNode.h"
#include "src/app/views/Card/TupoEffectNode.h"

void registerCardViews() {
    registerViews<CardUpNode, TupoEffectNode, ChooseCriSkillNode, CardExchangeSkin>();
}
