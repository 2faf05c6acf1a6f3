/*
 * Offers the entries of allSkin as avatars in the shared grid. The mark comes from the spirit held
 * at construction, and a tap only sends changeSpirit; the page does not change itself.
 */
#include "src/app/views/Role/ChangeHeadNode.h"

#include "src/app/widgets/CardIcon.h"
#include "src/data/HeroFrameModeData.h"
#include "src/data/RoleInfoModeData.h"
#include "src/display/Kit.h"

namespace {

void showSkin(Node* choice, std::int64_t skin) {
    addSprite(choice, "commonNo/icon/headFrame/head_bg_img.png");
    addSprite(choice, skinPortrait(tableRow("skin", skin)));
}

}  // namespace

ChangeHeadNode::ChangeHeadNode()
    : HeadChoices({heroFrameModeData.allSkin.begin(), heroFrameModeData.allSkin.end()},
                  roleInfoModeData.spirit, showSkin, [](std::int64_t skin) {
                      request(nullptr, "changeSpirit", {{"skinId", skin}});
                  }) {}
