#pragma once

#include "engine/data/Value.h"
#include "src/common/Handler.h"
#include "src/earlier/platform/LayoutClass.h"
#include "src/earlier/tables/TypeIds.h"

// Layout classes that the widgets and the town use and that the layer does not have.
namespace earlier {

// The icon of anything that has a type id.
class c_Icon : public LayoutClass {
public:
    static constexpr std::string_view className = "c_Icon";

    virtual void setItemId(TypeId id, int style = 0) = 0;
    virtual void setCount(std::int64_t count) = 0;
    virtual void enableIconClick(Handler<> onClick) = 0;
    // Whether a tap describes the thing.
    virtual void enableDesc(bool on) = 0;
};

// Shows a game mode in which something is won, and leads there.
class l_ObtainCell : public LayoutClass {
public:
    static constexpr std::string_view className = "l_ObtainCell";

    virtual void setObtainWayId(std::int64_t way, bool leadsThere) = 0;
};

// The list of the day's tasks.
class DailyTask : public LayoutClass {
public:
    static constexpr std::string_view className = "l_Daily.DailyTask";

    // Called when the tasks change.
    virtual void setCallback(Handler<> callback) = 0;
    virtual Vec2 getContentOffset() const = 0;
    virtual void scrollTo(Vec2 offset) = 0;
};

// One task (type 1) or achievement (type 2).
class DailyCell : public LayoutClass {
public:
    static constexpr std::string_view className = "l_Daily.DailyCell";

    virtual void setType(int type) = 0;
    virtual void setData(const Value& row) = 0;
    // Called when its reward was collected.
    virtual void setCallback(Handler<> callback) = 0;
};

}  // namespace earlier
