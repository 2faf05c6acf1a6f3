/*
 * Fills the panel for unique skills, where the button stays open even with nothing chosen. So
 * decompose checks the choice and then the diamonds itself, with a tip for each, before it sends
 * the command. The reply clears the page.
 */
#include "src/app/views/Resolve/ResolveSkillNode.h"

#include "src/app/widgets/SkillIcon.h"
#include "src/data/RoleInfoModeData.h"
#include "src/data/card/CardModeData.h"
#include "src/data/card/HeroGrowth.h"
#include "src/data/card/ResolveModeData.h"
#include "src/display/Kit.h"
#include "src/enum/text/ResolveText.h"

namespace {

std::string choiceText() {
    return text(Text::chooseOneOfYour, text(Text::manuals));
}

}  // namespace

ResolveSkillNode::ResolveSkillNode()
    : ResolvePanel(ResolveKinds::skill, {choiceText(), text(Text::salvageReturnsPages, text(Text::manuals)),
                                         text(Text::salvageButton)}) {
    // Can be called here because offerFor already resolves to this class. It also means that
    // offerFor runs with a skill of 0, for which it has no case of its own.
    updateData(0);
}

bool ResolveSkillNode::owns(std::int64_t skill) const {
    return cardModeData.criSkillNew.contains(skill);
}

ResolvePanel::Offer ResolveSkillNode::offerFor(std::int64_t skill) const {
    return {std::make_unique<SkillIcon>(skill, HeroGrowth::uniqueSkillLevel(skill) + 1),
            ResolveModeData::getSkillResolveMaterial(skill), ResolveModeData::getSkillResolveCost(skill)};
}

void ResolveSkillNode::decompose() {
    if (chosen_ == 0) return display.showTip(choiceText());
    if (roleInfoModeData.diamond < ResolveModeData::getSkillResolveCost(chosen_))
        return display.showTip(text(Text::tooFewDiamonds));
    // The hero model takes the skill away, which the reply names.
    const ResolveKind& kind = ResolveKinds::skill;
    // The id goes out as text here, while send passes it as a number.
    request(this, kind.command, {{kind.field, std::to_string(chosen_)}}, [this] { updateData(0); });
}
