#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"
#include "src/display/View.h"

class Scene;

// The one place through which screens are opened, stacked and closed. It keeps at most one
// open view of each class, shows or hides the town's two bars to suit the view on top, and
// forgets all views when the scene changes.
//
//     display.pushView<HelpView>(104);
//     display.pushView<ShopView>({{"tab", 1}}, CloseOthers);
//     display.closeView();
//
// The floating tips, the busy overlay and the pop-ups that lie above all views are in
// src/display/Overlays.h.
enum PushMode {
    OnTop,         // above what is open
    CloseOthers,   // everything else is closed first
    Unregistered,  // shown, but not on the stack: it must remove itself
};

class Display {
public:
    // Opens a view. When one of its class is open already, nothing is made; with
    // CloseOthers the stack is then closed down to its bottom view. A class that has no
    // screen yet is passed over with one log line. `order` serves only where the scene has
    // no root for views (the login and the battle).
    template <class V>
    void pushView(const ViewData& data = {}, PushMode mode = OnTop, int order = 0) {
        push(viewFactory<V>, typeName<V>(), data, mode, order);
    }

    // Closes the top view.
    void closeView();
    // Closes this view wherever it lies on the stack; one that is gone is left alone. For
    // reply handlers, which may run when another view has come on top.
    void closeView(const View* view);
    void closeAll();

    // The open view of a class, or null.
    template <class V>
    V* openView() const { return static_cast<V*>(find(viewFactory<V>)); }
    View* topView() const;
    std::size_t viewCount() const { return stack_.size(); }

    // The node under which views are pushed from now on; the town's scene names it.
    void addSceneRoot(Node* root);

    // Runs the scene from the next frame on and forgets all views.
    void replaceScene(std::unique_ptr<Scene> scene);
    // Empties the stack without closing the views one by one: they go with their scene.
    void forgetViews();
    Scene* runningScene() const;

    float width() const { return 640; }
    float height() const { return 1136; }
    float cx() const { return width() / 2; }
    float cy() const { return height() / 2; }

private:
    struct Open {
        const ViewFactory* factory;
        NodeRef<View> view;
    };

    template <class V>
    static std::string_view typeName() {
        std::string_view text = __PRETTY_FUNCTION__;
        std::size_t start = text.find("V = ") + 4;
        return text.substr(start, text.find_first_of(";]", start) - start);
    }
    void push(const ViewFactory& factory, std::string_view name, const ViewData& data, PushMode mode, int order);
    View* find(const ViewFactory& factory) const;
    void showBars();

    std::vector<Open> stack_;
    NodeRef<Node> root_;
};

extern Display display;
