/*
 * Keeps the stack of open views and the visibility of the two bars in step with the scene. A push
 * first deals with an open view of the same class, then makes the new one, registers it and only
 * then attaches it. Closing strikes views off the stack, removes them and lets the new top view
 * decide on the bars. Views can also vanish by themselves, so reads of the stack go through
 * openViews, which first drops the dead references.
 */
#include "src/display/Display.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <utility>

#include "engine/scene/Scene.h"
#include "src/display/TouchShade.h"

Display display;

std::unique_ptr<View> Display::make(const ViewFactory& factory, const ViewData& data) {
    if (!factory.make) throw std::logic_error(std::string(factory.name) + " is not registered");
    return factory.make(data);
}

void Display::push(const ViewFactory& factory, const ViewData& data, PushMode mode, int order) {
    if (const View* open = find(factory)) {
        if (mode == CloseOthers) {
            removeAll(open);
            showBars();
            return;
        }
        if (!giveWay(open, mode == LeadsOn)) return;
    }
    // Made before removeAll, so that with CloseOthers a factory that throws or a missing scene
    // leaves the open views alone.
    std::unique_ptr<View> made = make(factory, data);
    Node* scene = runningScene();
    if (!scene) return;

    if (mode == CloseOthers) removeAll();
    View* view = made.get();
    view->addAt<TouchShade>(TouchShade::behindAll, 180);
    // Taken from the view itself: it is not on the stack yet, and an Unregistered one never will
    // be.
    setBars(view->isShowTitle, view->isShowFoot);
    // Known before it enters, so that it may open the next view or close itself at once.
    if (mode != Unregistered) allUIView_.push_back({&factory, view, mode == LeadsOn});
    if (Node* root = rootNode_)
        root->addChild(std::move(made));
    else
        scene->addChild(std::move(made), order);

    opened();
}

void Display::closeView() {
    if (View* top = topView())
        closeView(top);
    else
        showBars();
}

void Display::closeView(View* view) {
    if (!view) return;
    // Struck off before it is removed, so that code run by the removal no longer finds it on the
    // stack.
    std::erase_if(allUIView_, [view](const Open& open) { return open.view.get() == view; });
    view->remove();
    showBars();
}

void Display::closeAll() {
    removeAll();
    showBars();
}

void Display::removeAll(const View* kept) {
    // The exchange empties the stack first, so the loop walks its own copy even if removing a view
    // changes the stack.
    for (const Open& open : std::exchange(allUIView_, {})) {
        View* view = open.view;
        if (view && view == kept)
            allUIView_.push_back(open);
        else if (view)
            view->remove();
    }
}

bool Display::giveWay(const View* open, bool roadBegins) {
    auto& views = openViews();
    const auto first = std::ranges::find(views, open, [](const Open& each) { return each.view.get(); });
    // `open` must be on the stack, or first + 1 would pass the end. Its own leadsOn does not
    // count, as the search starts above it. With A, B and a road C open, pushing A again closes A
    // and B and keeps C. If no road is found but one begins now, everything from `open` upwards
    // goes.
    const auto road = std::find_if(first + 1, views.end(), [](const Open& each) { return each.leadsOn; });
    if (road == views.end() && !roadBegins) return false;
    // Copied out and erased before the closing, because a removal may change the stack and spoil
    // the iterators.
    const std::vector<Open> behind(first, road);
    views.erase(first, road);
    for (const Open& each : behind) each.view->remove();
    return true;
}

void Display::forgetViews() {
    allUIView_.clear();
    rootNode_ = {};
}

std::vector<Display::Open>& Display::openViews() const {
    std::erase_if(allUIView_, [](const Open& open) { return !open.view; });
    return allUIView_;
}

View* Display::find(const ViewFactory& factory) const {
    for (const Open& open : openViews()) {
        if (open.factory == &factory) return open.view;
    }
    return nullptr;
}

View* Display::topView() const {
    return openViews().empty() ? nullptr : allUIView_.back().view.get();
}

void Display::addSceneRoot(Node* root) {
    rootNode_ = root;
    root->setAnchor(0.5f, 0.5f);
}

void Display::replaceScene(std::unique_ptr<Scene> scene) {
    ::replaceScene(std::move(scene));
    allUIView_.clear();
}

void Display::showBars() {
    const View* top = topView();
    // With no view open both bars are shown.
    setBars(!top || top->isShowTitle, !top || top->isShowFoot);
}

void Display::setBars(bool title, bool foot) {
    if (titleBar) titleBar->setVisible(title);
    if (footBar) footBar->setVisible(foot);
}
