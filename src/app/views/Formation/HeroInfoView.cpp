/*
 * Draws a profile pop-up from one record: the heading, then a grid of heroes, then the buttons,
 * each placed from the edges of the board. The record is kept twice, parsed in `profile_` for
 * drawing and as it came in `nodeData_`, which onDetail() passes to the detailed screen. Two
 * groups of small icons share the place under the heroes and are seen alternately. Adding and
 * removing a friend go out as requests, and the friend button follows the list of friends.
 */
#include "src/app/views/Formation/HeroInfoView.h"

#include "src/app/views/Formation/TeamParts.h"
#include "src/app/widgets/CardIcon.h"
#include "src/app/widgets/EquipIcon.h"
#include "src/app/widgets/SkillIcon.h"
#include "src/app/widgets/TypedText.h"
#include "src/common/RoleKey.h"
#include "src/data/GameModeData.h"
#include "src/data/card/HeroTexts.h"
#include "src/data/family/FamilyObject.h"
#include "src/data/social/FriendModeData.h"
#include "src/display/Follow.h"
#include "src/display/Kit.h"
#include "src/enum/text/FormationText.h"

class RoleInfoDetailView;

namespace {

constexpr float smallIcon = 0.4f;
constexpr float turnSeconds = 5.5f;

// A group that is seen for one turn in two. While it is hidden it takes no taps.
Node* addTakingTurns(Node* parent, bool first) {
    auto* group = parent->add<Node>();
    // The fades below run on the group, so its opacity has to reach the icons inside it.
    group->passOnOpacity(true);
    group->setOpacity(0);
    group->setVisible(false);
    // A turn is 1 s of fading in, 3.5 s of standing and 1 s of fading out, 5.5 s in all. The first
    // group waits 5.5 s after its turn and the second before it, so both loops last 11 s and stay
    // in opposite phase. Changing one wait alone would make them drift into each other.
    group->run(repeatForever(sequence(wait(first ? 0 : turnSeconds), show(), fadeIn(1), wait(turnSeconds - 2),
                                      fadeOut(1), hide(), wait(first ? turnSeconds : 0))));
    return group;
}

void addStepLabel(Node* group, int step, Vec2 icon, Color color) {
    addText(group, "+" + std::to_string(step), 18, icon + Vec2{0, -33}, 0.5f, color);
}

}  // namespace

HeroInfoView::HeroInfoView(const ViewData& record) : nodeData_(record), profile_(record) {
    // A robot has no row of buttons, so its board is 80 lower.
    Rect board = addBoard(this, {560, profile_.isRobot ? 610.0f : 690.0f});
    addHeading(board.y + board.height);
    addTeam(board.y + board.height - 180);
    if (!profile_.isRobot) addButtons(board.y + 58);
}

void HeroInfoView::addHeading(float top) {
    addPlaced(this, LuaUtil::getVipNode(profile_.vip), {112, top - 48});
    fitWidth(addText(this, oneLine(profile_.shownName(), 18, 370), 28, {175, top - 48}, 0, COLOR_GRAYBROWN),
             370);
    addText(this, "Lv." + std::to_string(profile_.level), 22, {78, top - 98});
    addText(this, captionOf(Text::power) + std::to_string(profile_.power), 22, {175, top - 98}, 0,
            LuaUtil::getColorByFightPoint(profile_.power));
    // A profile without a guild shows "--". Whether the line appears at all depends on
    // `familyObject`, not on this profile.
    const std::string guild = profile_.familyName.empty() ? "--" : profile_.familyName;
    if (familyObject.familyName)
        fitWidth(addText(this, oneLine(captionOf(Text::guild) + guild, 16, 480), 22, {78, top - 134}), 480);
    addSprite(this, "public_twoFrameLine", {Display::cx, top - 164})->setSize(510, 6);
}

void HeroInfoView::addTeam(float top) {
    auto* heroes = add<Node>();
    Node* pieces = addTakingTurns(this, true);
    Node* uniqueSkills = addTakingTurns(this, false);

    for (const RoleProfileData::Position& position : profile_.teamData) {
        const DOCardObject* hero = profile_.card(position.cardId);
        // A position whose card is not in the profile is left blank, without a frame; the others
        // keep their places, as these come from `index`.
        if (!hero) continue;
        // Three to a row, with `index` from 0: index 4 stands at x = 150 + 170 = 320 and y = top -
        // (65 + 202).
        Vec2 place{static_cast<float>(150 + position.index % 3 * 170),
                   top - static_cast<float>(65 + position.index / 3 * 202)};
        addSprite9(heroes, "public_twoFrame.png", {156, 196}, place + Vec2{0, -29});
        CardIcon* icon = addTeamIcon(heroes, hero, place, 0.95f);
        auto step = profile_.bianshenData.find(position.cardId);
        if (step != profile_.bianshenData.end() && step->second > 0) icon->showBianshengStar(step->second);

        Vec2 below = place + Vec2{0, -76};
        addFinestPieces(pieces, position, below);
        // A `cris` of 0 means that there is no unique skill to show. The pieces are added before
        // this test, so such a hero still has them.
        if (hero->cris == 0) continue;
        // `clv` is stored one below the level that is shown: a stored 2 gives the icon level 3 and
        // the label "+3". The colour is chosen by the stored value.
        addPlaced(uniqueSkills, std::make_unique<SkillIcon>(hero->cris, hero->clv + 1), below, smallIcon);
        addStepLabel(uniqueSkills, hero->clv + 1, below, uniqueSkillColor(hero->clv));
    }
}

void HeroInfoView::addFinestPieces(Node* group, const RoleProfileData::Position& position, Vec2 place) const {
    std::vector<const DOEquipObject*> worn;
    // The slots that can be levelled come first and are skipped. `pos` is indexed by the slot
    // itself, from 1.
    for (int slot = Team::levelledSlots + 1; slot <= Team::equipSlots; ++slot) {
        if (const DOEquipObject* piece = profile_.equip(position.equips.pos[slot])) worn.push_back(piece);
    }
    // Icons stand 50 apart, so a pair starts 25 to the left to be centred: around x = 320 they
    // stand at 295 and 345. A single piece stays in the middle.
    if (worn.size() == 2) place.x -= 25;
    for (const DOEquipObject* piece : worn) {
        auto* icon = addPlaced(group, std::make_unique<EquipIcon>(piece->equip_Id), place, smallIcon);
        // The pointers in `worn` lead into `profile_`. The icon gets a copy of its own, so it does
        // not depend on how long the profile lives.
        icon->equipObj = std::make_shared<DOEquipObject>(*piece);
        icon->equipSource = "detailView";
        addStepLabel(group, piece->equipJinjie, place,
                     LuaUtil::getColorByBasic(LuaUtil::getTupoAddCt(piece->equipJinjie)));
        place.x += 50;
    }
}

void HeroInfoView::addButtons(float y) {
    // When no friendship is possible, the details button stands alone in the centre.
    bool neighbour = profile_.canBeFriend();
    addButton(this, "btn_normalYello.png", text(Text::details), {neighbour ? 430 : Display::cx, y},
              [this] { onDetail(); });
    if (!neighbour) return;

    // The button hangs on whether the friend is found, so it changes between adding and removing
    // while the pop-up is open. Its own `area` lets it be replaced without touching the details
    // button.
    auto isFriend = [this] { return friendModeData.isMyFriend(profile_.role_id) != nullptr; };
    follow(this, isFriend, [this, y, area = add<Node>()](bool friends) {
        area->removeAllChildren();
        if (friends) {
            addButton(area, "btn_normalRed.png", text(Text::unfriend), {210, y},
                      [this] { ask(this, text(Text::askRemoveFriend), [this] { delFriend(); }); });
        } else {
            addButton(area, "btn_normalGreen.png", text(Text::addPrefix) + text(Text::friends), {210, y},
                      [this] { addFriend(); });
        }
    });
}

void HeroInfoView::onDetail() const {
    display.pushView<RoleInfoDetailView>(nodeData_);
}

void HeroInfoView::addFriend() {
    // A request for friendship names the player by `name`, while delFriend() uses the two parts
    // taken from `aUUID`.
    request(this, "askForFriend", {{"targetID", profile_.name}},
            [] { display.showTip(text(Text::friendRequestSent)); });
}

void HeroInfoView::delFriend() {
    Record fields{{"friendID", LuaUtil::getUUID(profile_.aUUID)},
                  {"friendChannel", LuaUtil::getUUIDChannel(profile_.aUUID)},
                  {"channel", gameModeData.chooseChannel}};
    // The list of friends must hear of it even when this pop-up has gone meanwhile.
    request(nullptr, "delFriend", fields, [popUp = NodeRef<View>(this), key = profile_.role_id] {
        // The callback holds a copy of the key and a NodeRef instead of `this`, which may no
        // longer exist. The friend is taken from the model before the announcement, so that
        // listeners read the shortened list.
        friendModeData.forgetFriend(key);
        display.closeView(popUp);
        display.showTip(text(Text::friendRemoved));
        announce(FriendModeData::evnetFefuseAskFor);
    });
}
