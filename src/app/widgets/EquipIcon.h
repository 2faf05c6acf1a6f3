#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "src/app/widgets/Icon.h"

class DOEquipObject;

// A piece of equipment: one of the player's own, one of another player, or any by its table
// row. Its tap tells about the piece.
//
//     auto* own = add<EquipIcon>();
//     own->setEquipRoleId(uid);
//     own->showOther();
//
// The pop-up EquipInfoNode gets the fields below by their names: `configId`, `serverEquip`,
// `equipObj` and `equipSource`.
class EquipIcon : public Icon {
public:
    EquipIcon();
    explicit EquipIcon(const Value& equip);

    // A piece by its table row; 0 shows an empty slot. Ends the glow of the last one.
    void updataEquip(const Value& equip);
    // One of the player's own pieces with its level; any other shows an empty slot.
    void setEquipRoleId(const Value& uid);
    // A piece of another player, from the server's record of it, with all marks.
    void showRecord(const Value& record);

    // The marks of the own piece shown: its evolution and its awakening.
    void showOther();
    // The evolution's balls; exclusive pieces have none.
    void setBall(int evolution);
    // The awakening's stars.
    void setWekeStar(int awakening);
    void setEquipLv(int level);
    // The frame of an evolution.
    void setFrame(int evolution);
    // Marks an own piece that a hero of the team wears.
    void setOnEquip();
    // Shows the heroes that a piece is made for, in turns.
    void setCardImg();

    void setIconName(int = 1) override;

    std::int64_t configId = 0;
    // The own piece shown, and its unique id.
    std::shared_ptr<DOEquipObject> serverEquip;
    std::int64_t roleEquipId = 0;
    // The piece whose evolution the frame shows: the own one or another player's.
    std::shared_ptr<DOEquipObject> equipObj;
    // "detailView" for a piece of another player.
    std::string equipSource;

protected:
    void openInfo() override;

private:
    bool isExclusive() const { return row_["wholly"].integer() == 2; }
    // The level stands above the stars, if there are any.
    void placeLevel();

    NodeRef<Label> level_;
    NodeRef<Node> stars_;
};
