#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Color.h"
#include "engine/scene/Node.h"
#include "src/common/AwardEntry.h"
#include "src/common/Handler.h"
#include "src/display/View.h"

class Scene;

// What becomes of the views that are open when another is pushed.
enum PushMode {
    OnTop,  // above what is open
    // The same, for a road that leads on to another place, such as "Go" or "Where to get". What lies
    // under it stays for the way back, but gives way to whatever is opened anew from here on.
    LeadsOn,
    CloseOthers,   // everything else is closed first
    Unregistered,  // shown, but not on the stack: it must remove itself
};

// The one place through which screens are opened, stacked and closed. It keeps at most one
// open view of each class, shows or hides the town's two bars to suit the view on top, and
// forgets all views when the scene changes.
//
//     display.pushView<HelpView>(HelpRow::arena);
//     display.pushView<ShopView>({{"tab", 1}}, CloseOthers);
//     display.closeView();
//
// Above all views lie the floating tips, the busy overlay, questions and rewards (Overlays.cpp).
class Display {
public:
    // Opens a view. When one of its class is open already, nothing is made; with CloseOthers
    // that one then remains alone. One that a road has left behind closes instead, with what
    // lies over it up to that road, so that no button is dead after "Go". `order` serves only where the scene
    // has no root for views (the login and the battle).
    template <class V>
    void pushView(const ViewData& data = {}, PushMode mode = OnTop, int order = 0) {
        push(viewFactory<V>, data, mode, order);
    }

    // A view that its caller places itself, such as a panel inside a screen or a pop-up.
    template <class V>
    std::unique_ptr<View> makeView(const ViewData& data = {}) {
        return make(viewFactory<V>, data);
    }

    // Puts a view into the running scene itself, above the stack and without a place on it: for
    // pop-ups that close themselves.
    template <class V>
    void showOver(int order, const ViewData& data = {}) {
        overlay(makeView<V>(data), order);
    }

    // Runs after each view that was opened, for what is to come up over it.
    Handler<> opened;

    // Closes the top view.
    void closeView();
    // Closes this view, wherever it lies: on top, under others or over the stack. So a view closes
    // itself, also from a reply handler, which may run when another view has come on top. Null
    // closes nothing.
    void closeView(View* view);
    void closeAll();

    // The open view of a class, or null.
    template <class V>
    V* openView() const {
        return static_cast<V*>(find(viewFactory<V>));
    }
    template <class V>
    bool isOpen() const {
        return find(viewFactory<V>) != nullptr;
    }
    View* topView() const;
    std::size_t viewCount() const { return openViews().size(); }

    // The node under which views are pushed from now on; the town's scene names it.
    void addSceneRoot(Node* root);

    // Runs the scene from the next frame on and forgets all views.
    void replaceScene(std::unique_ptr<Scene> scene);
    // Empties the stack without closing the views one by one: they go with their scene.
    void forgetViews();

    // A text that rises from the middle of the screen and goes by itself: the one way in which
    // refusals, failures and small notices reach the player.
    void showTip(const std::string& text, std::optional<Color> color = {});
    // The overlay that lets no touch through while a request is under way. A switch, not a
    // count: the first reply takes it away. It ends with its scene.
    void showMiniLoading(bool on);
    bool isLoading() const { return miniLoading_ != nullptr; }
    // Asks before something that cannot be undone; the call runs when the player confirms.
    // Dropped while another such question is open. Screens use `ask` (NodeCalls.h).
    void confirmView(const std::string& message, Handler<> confirmed = {}, const std::string& title = {},
                     float fontSize = 25);
    // The pop-ups with what was gained, and with a new level. No level-up in review mode.
    void showAward(const AwardList& gained);
    void showLvUp();
    // Keeps all touches away from the views during an animation, until called with false or
    // until the scene ends.
    void unClickShade(bool on);

    // The screen in design points, and its middle.
    static constexpr float width = 640;
    static constexpr float height = 1136;
    static constexpr float cx = width / 2;
    static constexpr float cy = height / 2;

    // The town's two bars, while they are on the screen; they name themselves here.
    NodeRef<Node> titleBar;
    NodeRef<Node> footBar;

private:
    struct Open {
        const ViewFactory* factory;
        NodeRef<View> view;
        bool leadsOn;
    };

    static std::unique_ptr<View> make(const ViewFactory& factory, const ViewData& data);
    void push(const ViewFactory& factory, const ViewData& data, PushMode mode, int order);
    // Puts a pop-up that is no part of the stack above everything in the running scene.
    void overlay(std::unique_ptr<Node> popUp, int order);
    View* find(const ViewFactory& factory) const;
    // The stack without the views that have gone by themselves.
    std::vector<Open>& openViews() const;
    void removeAll(const View* kept = nullptr);
    // Closes a view that a road has left behind, with what lies over it up to that road. False when
    // no road has, unless one begins just now.
    bool giveWay(const View* open, bool roadBegins);
    // Shows the bars as the top view wants them.
    void showBars();
    void setBars(bool title, bool foot);

    mutable std::vector<Open> allUIView_;
    NodeRef<Node> rootNode_;
    NodeRef<Node> miniLoading_;
    NodeRef<Node> question_;
    NodeRef<Node> talkMaskLayer_;
};

extern Display display;
