#pragma once

#include <memory>
#include <string_view>

#include "engine/data/Color.h"
#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"
#include "src/common/Handler.h"

class Label;
class Sprite;

// What all icons share: a picture in a frame, marks around it, and a tap that opens the
// pop-up with more about the thing. Screens place the kinds for what a player can own -
// ItemIcon, CardIcon, EquipIcon, SkillIcon, BloodIcon - and HeroIcon for a player's head:
//
//     auto* icon = add<ItemIcon>(row["toId"], row["onceNum"]);
//     icon->setPosition(90, 0);
//     icon->setScale(0.8f);
//
// An icon's position is that of its middle, and whatever is added to it counts from there. It
// is some 90 points wide and high. A tap reaches what lies under it too, so that the list it
// stands in scrolls; a touch that moves ten times or more is no tap. Marks stay when an icon
// is given another thing, so each showing takes a fresh icon.
class Icon : public Node {
public:
    Icon();

    // What a tap does in place of the pop-up. The value is handed to it.
    void setEventListener(Handler<const Value&> handler, const Value& value = {});

    // A glow around the icon.
    void selected(bool on);
    // The thing's name under it, in the colour of a quality grade.
    virtual void setIconName(int colourIndex = 1);
    // How many there are; an absent number changes nothing.
    void setCount(const Value& count);
    // A badge across the corner, by its picture's name: "text_off99".
    void setDiscount(std::string_view name);

protected:
    // Opens the pop-up that tells more about what the icon shows.
    virtual void openInfo() {}

    // Empties the icon for another thing, by its table's row.
    void start(const Value& row);
    void showFrame(std::string_view name);
    // The frame of an evolution level; levels beyond the last have that of the last.
    void showEvolution(int evolution);
    void showPicture(std::string_view name);
    // Holds what else belongs to the thing and goes away with it.
    Node* extras() const { return extras_; }

    // Adds a mark to the icon in the place of its last one.
    void mark(NodeRef<Node>& last, std::unique_ptr<Node> next, Vec2 place, int order);
    // The balls for an evolution level. They keep their size on an icon that is shown smaller.
    void showBalls(int evolution);
    // A picture with words, lying across the upper left corner.
    void addStripe(std::string_view name, float scale);
    void showName(Color color);
    void setCaption(std::unique_ptr<Label> label);

    // Absent while the icon shows nothing.
    Value row_;

private:
    void tap();

    Sprite* quality_;
    Sprite* picture_;
    Node* extras_;
    NodeRef<Node> glow_;
    NodeRef<Node> balls_;
    NodeRef<Node> stripe_;
    NodeRef<Node> caption_;
    Label* count_ = nullptr;
    Handler<const Value&> luaFun_;
    Value funVal_;
};

// Adds the icon of a reward of any kind. Only items show their count, unless told not to.
//
//     addAwardIcon(this, {ClintEnum::item, ClintEnum::diamond, 50})->setPosition(320, 400);
Icon* addAwardIcon(Node* parent, const AwardEntry& award, bool withCount = true);
