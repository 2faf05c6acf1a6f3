#pragma once

#include "engine/data/Value.h"
#include "src/common/Handler.h"
#include "src/earlier/platform/LayoutClass.h"
#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/tables/TypeIds.h"

namespace earlier {

// What the three screens that present a summon share. Each covers the whole screen, on the tips layer.
class SummonShow : public LayoutClass {
public:
    // The kind of summon, which selects the background. A plain show presents a pet that was not paid for.
    enum ShowType { Basic = 1, Medium, Senior, Plain = 1000 };

    struct Drop {
        TypeId objectID = 0;
        std::int64_t petID = 0;  // the server's id of the pet that the player now owns
    };

protected:
    // Gold, red, orange and purple pets get a show of their own.
    static bool isRare(const Value& base) { return toInt(base["quality"], 6) < 4; }
    // Where a summoned pet comes to stand.
    static Vec2 petPlace();

    // Takes all touches, and calls back at the end of each.
    TouchArea* onTapAnywhere(Handler<> tapped);
    void setBackground(std::string_view part, int showType);
    // Fills "petSprite" and "nameTitleNode".
    void showPortrait(const Value& base);
};

}  // namespace earlier
