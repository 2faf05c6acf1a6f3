#include "src/display/Display.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <utility>

#include "engine/scene/Keyboard.h"
#include "engine/scene/Scene.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/TextEntry.h"
#include "src/data/GameModeData.h"
#include "src/display/TabCtrl.h"
#include "src/display/TouchShade.h"
#include "src/managers/SvrManager.h"

Display display;

namespace {

template <class T>
std::vector<T*> below(const Node& node) {
    std::vector<T*> found;
    for (const auto& child : node.children()) {
        if (auto* one = dynamic_cast<T*>(child.get())) found.push_back(one);
        for (T* deeper : below<T>(*child)) found.push_back(deeper);
    }
    return found;
}

template <class T, class Carry>
void carryOver(const View& old, const View& view, Carry carry) {
    const std::vector<T*> before = below<T>(old), now = below<T>(view);
    for (std::size_t i = 0; i < std::min(before.size(), now.size()); ++i) carry(*before[i], *now[i]);
}

// Whoever opens a view may add to the reply what it does not say, such as the fight mode.
Value withAdditions(const Value& reply, const Value& before) {
    Record data(reply);
    for (const auto& [key, value] : before.members()) {
        if (!reply.has(key)) data.set(key, value);
    }
    return data;
}

// Leaves the player where he was: the same tab, the same part of a list, the same words typed.
void keepPlace(const View& old, const View& view) {
    carryOver<TabCtrl>(old, view, [](const TabCtrl& before, TabCtrl& now) {
        if (now.choose() != before.choose()) now.changeId(before.choose());
    });
    carryOver<ScrollView>(old, view,
                          [](const ScrollView& before, ScrollView& now) { now.setOffset(before.offset()); });
    carryOver<TextEntry>(old, view,
                         [](const TextEntry& before, TextEntry& now) { now.setText(before.text()); });
}

}  // namespace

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
    std::unique_ptr<View> made = make(factory, data);
    Node* scene = runningScene();
    if (!scene) return;

    if (mode == CloseOthers) removeAll();
    View* view = made.get();
    view->addAt<TouchShade>(TouchShade::behindAll, 180);
    setBars(view->isShowTitle, view->isShowFoot);
    // Known before it enters, so that it may open the next view or close itself at once.
    if (mode != Unregistered)
        allUIView_.push_back({&factory, view, mode == LeadsOn, data, SvrManager::getInstance().answering(),
                              gameModeData.dayNumber()});
    if (Node* root = rootNode_)
        root->addChild(std::move(made));
    else
        scene->addChild(std::move(made), order);

    opened();
}

void Display::outdateViews(bool all) {
    for (Open& open : openViews())
        open.isOutdated |= open.question && (all || open.day < gameModeData.dayNumber());
}

std::optional<Question> Display::outdatedQuestion() const {
    if (openViews().empty() || !allUIView_.back().isOutdated) return std::nullopt;
    return allUIView_.back().question;
}

void Display::renewTop(const Question& question, const Value& reply) {
    const std::optional<Question> own = outdatedQuestion();
    if (!own || own->command != question.command) return;
    Open& top = allUIView_.back();
    top.isOutdated = false;
    top.day = gameModeData.dayNumber();
    // Of other data nobody knows what was read from the old answer.
    const bool showsReply = top.data["code"].present();
    if (!reply.present() || (!showsReply && top.data.size() > 0)) return;

    if (showsReply) top.data = withAdditions(reply, top.data);
    View* old = top.view;
    std::unique_ptr<View> made = make(*top.factory, ViewData(top.data));
    made->addAt<TouchShade>(TouchShade::behindAll, 180);
    View* view = made.get();
    for (Open& open : allUIView_) {
        if (open.view.get() == old) open.view = view;
    }
    Node* parent = old->parent();
    const int order = old->order();
    old->remove();
    parent->addChild(std::move(made), order);
    keepPlace(*old, *view);
    showBars();
}

void Display::closeView() {
    if (View* top = topView())
        closeView(top);
    else
        showBars();
}

void Display::closeView(View* view) {
    if (!view) return;
    std::erase_if(allUIView_, [view](const Open& open) { return open.view.get() == view; });
    view->remove();
    showBars();
}

void Display::closeAll() {
    removeAll();
    showBars();
}

void Display::removeAll(const View* kept) {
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
    const auto road = std::find_if(first + 1, views.end(), [](const Open& each) { return each.leadsOn; });
    if (road == views.end() && !roadBegins) return false;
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

bool Display::isCovered() const {
    return isLoading() || question_ || talkMaskLayer_ || keyboard.target();
}

void Display::showBars() {
    const View* top = topView();
    setBars(!top || top->isShowTitle, !top || top->isShowFoot);
}

void Display::setBars(bool title, bool foot) {
    if (titleBar) titleBar->setVisible(title);
    if (footBar) footBar->setVisible(foot);
}
