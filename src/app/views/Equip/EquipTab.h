#pragma once

#include <memory>
#include <string>

#include "engine/scene/Node.h"
#include "src/enum/LabelColor.h"

class AttributeList;
class DOEquipObject;
class EquipIcon;
class ScrollText;

// What the three pages of the equipment window share: the piece, its values now and after the next
// step in two columns, and its skills below them. A page is drawn whenever it is shown, since the
// other pages change the piece meanwhile.
class EquipTab : public Node {
public:
    // The level page has turned to another piece, whose unique id is the event's data.
    static constexpr char equipViewArrow[] = "equipViewArrow";

    void isShow(bool on);

protected:
    // The middles of the two columns.
    static constexpr float leftX = 165;
    static constexpr float rightX = 470;

    struct Layout {
        float titleY;  // of the columns
        float linePitch;
        Rect skills;
        Color nextColor = COLOR_GREEN;
    };

    EquipTab(std::shared_ptr<DOEquipObject> piece, const Layout& layout);

    // Sets everything from the piece and the player's means.
    virtual void upData() = 0;

    // The piece's name; that of an ordinary one with its step at this evolution.
    std::string nameAt(int evolution) const;
    // An icon of the piece with all its marks, among the `drawn_`.
    EquipIcon* addIcon(Vec2 place);
    // Shows the skills, if asked with the heroes for whom they work.
    void setInfo(bool withHeroes = false);
    // Among the `drawn_`, the button that puts another piece in the place of this one. What nobody wears
    // has none: it is put on from the team's screen, where the hero is seen.
    void addChangeButton(Vec2 place);

    std::shared_ptr<DOEquipObject> equip_;
    Node* drawn_;     // what each redraw makes anew
    Node* nextSide_;  // the arrow and the right column
    AttributeList* current_;
    AttributeList* next_;

private:
    Node* skillPlate_;
    ScrollText* skills_;
};
