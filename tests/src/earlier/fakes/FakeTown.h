/*
 * Supplies the town scene and the managers and cells that its screens talk to. The town is a real
 * Scene with a background and a tips layer, while a change of view is logged and then handed to a
 * hook of the test. The cells keep the callbacks they are given, and a test calls them to play the
 * user's part.
 */
#pragma once

#include <deque>
#include <functional>

#include "src/earlier/outside/TownManagers.h"
#include "src/earlier/widgets/Components.h"
#include "tests/src/earlier/fakes/Fake.h"

namespace earlier {

struct FakeTown : Scene, Town {
    // The members are initialised before this body runs, so the background already exists when its
    // colour is added.
    FakeTown() : Scene(std::string(SceneSwitcher::cityScene)) { addColorLayer(background, {44, 56, 84}); }

    Node* background = addAt<Node>(-1);
    Node* tips = addAt<Node>(999);
    std::function<void()> opensView;  // what a change of view does

    Node* getBgLayer() override { return background; }
    void onChangeView(const Message& message) override {
        noteCall("onChangeView", message.target.folder, message.target.view, message.data.toJson());
        if (opensView) opensView();
    }
};

struct FakeChat : ChatManager {
    NodeRef<Node> button;
    std::deque<std::string> broadcasts;
    bool unread = false;

    void setChatButton(Node* shown) override { button = shown; }
    void setChatButtonVisible(bool visible) override {
        // The visibility is dropped while no button has been set.
        if (button) button->setVisible(visible);
    }
    Value getNextBroadcastMsg() override {
        // Messages leave in the order they were queued: "a" and "b" give a, then b, then an empty
        // Value for as long as nothing is added.
        if (broadcasts.empty()) return {};
        const Value next = Record{{"message", broadcasts.front()}};
        broadcasts.pop_front();
        return next;
    }
    bool isMsgUnread() override { return unread; }
};

struct FakeActivities : ActivityManager {
    Value achievements;
    int tabWithPrize = 0;

    Value getDailyData() override { return Record{{"achieveDB", achievements}}; }
    // One tab at a time has a prize, and by default that is tab 0.
    bool isDailyTaskPrize(int tab) override { return tab == tabWithPrize; }
};

struct FakeIcon : c_Icon {
    TypeId item = 0;
    int style = 0;

    void setItemId(TypeId id, int shownAs) override;
    void setCount(std::int64_t count) override;
    void enableIconClick(Handler<> onClick) override;
    void enableDesc(bool) override {}
};

struct FakeObtainCell : l_ObtainCell {
    std::int64_t way = 0;

    void setObtainWayId(std::int64_t id, bool) override;
};

struct FakeDailyTask : DailyTask {
    Handler<> changed;
    Vec2 offset;

    void setCallback(Handler<> callback) override { changed = std::move(callback); }
    Vec2 getContentOffset() const override { return offset; }
    void scrollTo(Vec2 to) override { offset = to; }
};

struct FakeDailyCell : DailyCell {
    Value row;
    Handler<> collected;

    void setType(int) override {}
    void setData(const Value& shown) override;
    void setCallback(Handler<> callback) override { collected = std::move(callback); }
};

}  // namespace earlier
