/*
 * Shows the state of the guild and takes the daily sign-in. The constructor makes the headers and
 * both sign-in panels once, while whatever depends on the guild's data hangs under changing_,
 * which update() empties and fills again from familyObject and familyModeData. Two model events
 * and an accepted sign-in lead to update(), so it has to stay repeatable. New content that can
 * change belongs under changing_; put on the node itself, it would pile up with each update.
 */
#include "src/app/views/Family/FamilyInfoNode.h"

#include "src/app/views/Family/FamilyApprovalView.h"
#include "src/app/views/Family/FamilyBadges.h"
#include "src/app/views/Family/FamilyParts.h"
#include "src/app/widgets/MaskedBar.h"
#include "src/app/widgets/PlayerParts.h"
#include "src/app/widgets/PriceLine.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/ChannelGroup.h"
#include "src/data/family/FamilyModeData.h"
#include "src/data/family/FamilyObject.h"
#include "src/display/Kit.h"
#include "src/display/ScrollText.h"
#include "src/enum/text/FamilyText.h"

class FamilySetNotic;
class FamilySetView;

namespace {

// Texts and lists start from left, while plates are centred on Display::cx, so these two numbers
// have to be changed together.
constexpr float left = 38;
constexpr float width = 564;

// A plate across the panel.
void addPlate(Node* parent, float bottom, float height) {
    addSprite9(parent, "public_boardSkill.png", {width, height}, {Display::cx, bottom + height / 2});
}

void addHeader(Node* parent, int textId, float y) {
    addText(parent, text(textId), 22, {left + 8, y}, 0, COLOR_GRAYBROWN);
}

// Joins name, kind of sign-in, guild, experience and "+amount". English gets a colon, a comma and
// spaces between the words; other languages get one space after the name and one after the kind.
// The amount is looked up in the system table by kind, as it is not taken from the entry.
void fillLogLine(Node* cell, const FamilyObject::SignIn& entry) {
    bool plain = entry.signin_type == 1;
    bool english = LuaUtil::language == "en";
    std::string line =
        oneLine(entry.role_name, 20, 220) + (english ? ": " : " ") +
        text(plain ? Text::build : Text::bigBuild) + (english ? ", " : " ") + text(Text::guild) +
        (english ? " " : "") + text(Text::exp) + "+" +
        std::to_string(systemNumber(plain ? SystemRow::guildBuildExp : SystemRow::guildBigBuildExp));
    // The list is width - 30 = 534 wide, so a line held to 514 leaves 20 free.
    fitWidth(addText(cell, line, 20, {}, 0, COLOR_TIANLAN), width - 50);
}

}  // namespace

FamilyInfoNode::FamilyInfoNode() : changing_(add<Node>()) {
    addHeader(this, Text::notices, 770);
    addHeader(this, Text::build, 632);
    addSignIn(false, 177);
    // addSignIn() returns its button so that the paid one can carry the red mark on its corner.
    addSignIn(true, 463)->add<FamilySignRed>()->putOnCorner();
    listen(this, {FamilyModeData::eventNoticFamily, FamilyModeData::memberFamilyEvent}, [this] { update(); });
    update();
}

void FamilyInfoNode::update() {
    changing_->removeAllChildren();
    addGuild();
    addNotice();
    // Manager buttons and log share the lower part of the panel; both go by isZuzhang, so a change
    // of rank moves the two together at the next update.
    if (familyObject.isZuzhang) addManagerButtons();
    updateSign();
}

void FamilyInfoNode::addGuild() {
    constexpr float x = 165;
    addPlate(changing_, 795, 130);
    addCrest(changing_, familyObject.familyLevel, {102, 860});
    // The name is optional: FamilyHeroView resets it when the player leaves, and an update after
    // that draws a blank.
    addText(changing_, oneLine(familyObject.familyName.value_or(""), 26, 410), 26, {x, 895}, 0,
            COLOR_GRAYBROWN);
    addText(changing_, leaderText(familyModeData.fmilyBossName, 260), 20, {x, 859});
    // The limit comes from the level's row in "familyLv". The false keeps the count green here
    // even when the guild is full.
    addHeadCount(changing_, familyObject.cnt, tableRow("familyLv", familyObject.familyLevel)["peopleNum"],
                 {450, 859}, false);
    addText(changing_, "Lv." + std::to_string(familyObject.familyLevel), 20, {x, 823});
    addBar(changing_, {x + 68, 823}, familyObject.expShare());
}

void FamilyInfoNode::addNotice() {
    addPlate(changing_, 657, 92);
    // The text area runs from 667 to 737 on a plate from 657 to 749, so longer notices scroll
    // inside its rim.
    changing_->add<ScrollText>(Rect{left + 18, 667, width - 30, 70})->addParagraph(familyObject.notice);
}

void FamilyInfoNode::addManagerButtons() {
    constexpr float y = 192;
    // The builds of this group have no chat either.
    if (channelGroup() != "ky")
        addButton(changing_, "btn_normalBlue.png", text(Text::guildNotice), {130, y},
                  [] { display.pushView<FamilySetNotic>(); });
    // The requests view is built from the reply, so it opens only once that has come.
    addButton(changing_, "btn_normalBlue.png", text(Text::guildRequests), {320, y}, [this] {
        request(this, "getApplyList", {},
                [](const Value& reply) { display.pushView<FamilyApprovalView>(reply); });
    });
    addButton(changing_, "btn_normalBlue.png", text(Text::settings), {510, y},
              [] { display.pushView<FamilySetView>(); });
}

// The log also takes the room of the managers' buttons where there are none.
void FamilyInfoNode::updateSign() {
    // The top edge stays at 432 either way: a manager's log is 432 - 235 = 197 high and clears the
    // buttons at 192, another member's is 432 - 168 = 264.
    float bottom = familyObject.isZuzhang ? 235 : 168;
    float height = 432 - bottom;
    addPlate(changing_, bottom, height);
    addList(changing_, {left + 18, bottom + 12, width - 30, height - 24}, 34, familyObject.signinList,
            fillLogLine);
}

UIButton* FamilyInfoNode::addSignIn(bool paid, float x) {
    addSprite9(this, "public_boardSkill.png", {278, 170}, {x, 526});
    auto addLine = [&](int caption, const Price& price, float y) {
        addPrice(this, price, {x, y}, {.caption = captionOf(caption), .anchorX = 0.5f, .width = 250});
    };
    AwardList rewards = FamilyModeData::getSignRew(paid);
    // Just the first reward and the first cost are shown; the checks for empty lists guard the
    // access to element 0. The plain sign-in gets no cost line.
    if (!rewards.empty()) addLine(Text::rewards, {rewards[0].id, rewards[0].num}, 510);
    Prices costs = FamilyModeData::getSignXiaohao();
    if (paid && !costs.empty()) addLine(Text::costCaption, costs[0], 470);
    return addButton(this, paid ? "btn_normalYello.png" : "btn_normalGreen.png",
                     text(paid ? Text::bigBuild : Text::dailySignIn), {x, 566},
                     [this, paid] { signIn(paid); });
}

void FamilyInfoNode::signIn(bool paid) {
    // One flag stands for both kinds: after either sign-in, both buttons only show the tip.
    if (familyObject.isSigned == 1) return display.showTip(text(Text::signedInToday));
    // The type sent, 1 for plain and 2 for paid, matches the signin_type that fillLogLine() reads.
    request(this, "familySignin", {{"signinType", paid ? 2 : 1}}, [this] {
        update();
        request(nullptr, "getMemberList");  // his contribution has grown
    });
}
