#pragma once

#include "engine/data/Value.h"
#include "src/earlier/platform/LayoutClass.h"
#include "src/earlier/services/PictureName.h"

namespace earlier {

// A skill of a battle pet: its name beside the sign of its type, which is the panel's own picture.
class SillPanel : public LayoutClass {
public:
    static constexpr std::string_view className = "btpetdep.SillPanel";

    // A record with `name` and `type`; without one the panel hides.
    void setData(const Value& skill) {
        setVisible(skill.present());
        getUI<Label>("Text_1")->setText(skill["name"].text());
        if (auto* sign = dynamic_cast<Sprite*>(node))
            setPicture(*sign,
                       toInt(skill["type"]) == 2 ? "ui/public/public_182.png" : "ui/public/public_181.png");
    }
};

}  // namespace earlier
