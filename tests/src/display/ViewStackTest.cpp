/*
 * Checks the stack of views kept by `display`: what opening and closing do to it, which bars are
 * seen, and when a view further down gives way to a new one of its class. The fixture registers
 * small views and puts a root and two bars into the running scene. shown() turns the open views
 * and visible bars into one string, which many tests compare after each step.
 */
#include <gtest/gtest.h>

#include "engine/data/Log.h"
#include "engine/scene/TouchPanel.h"
#include "src/display/Display.h"
#include "tests/game/GameHarness.h"

namespace {

class ViewA : public View {
public:
    // A view says itself which bar it does without: this one the title, ViewC the foot, and ViewB
    // neither.
    explicit ViewA(const ViewData& opened) : data(opened) { isShowTitle = false; }
    ViewData data;
};
class ViewB : public View {};
class ViewC : public View {
public:
    ViewC() { isShowFoot = false; }
};
// Closes itself as soon as it is shown, as a view does that finds nothing to show.
class HastyView : public View {
    void onEnter() override { display.closeView(this); }
};
class DriftingView : public View {
public:
    Node* background = addAt<Node>(-1);
};
// Neither defined nor registered. That pushView takes it shows that a caller needs no more than
// the declaration.
class MissingView;

struct ViewStackTest : testing::Test, GameHarness {
    ViewStackTest() {
        registerView<ViewA>();
        registerView<ViewB>();
        registerView<ViewC>();
        registerView<HastyView>();
        Node* root = runningScene()->add<Node>();
        display.addSceneRoot(root);
        display.titleBar = runningScene()->add<Node>();
        display.footBar = runningScene()->add<Node>();
    }

    // The open views from the bottom up, then the bars that can be seen.
    std::string shown() {
        // The letters come in the fixed order A, B, C, so the string tells which views are open,
        // while topView() tells which one is uppermost.
        std::string all;
        if (display.openView<ViewA>()) all += 'A';
        if (display.openView<ViewB>()) all += 'B';
        if (display.openView<ViewC>()) all += 'C';
        // Fails when a class is open twice or when a view without a letter, such as HastyView, is
        // left open.
        EXPECT_EQ(display.viewCount(), all.size());
        return all + (display.titleBar->visible() ? "+title" : "") +
               (display.footBar->visible() ? "+foot" : "");
    }
};

}  // namespace

TEST_F(ViewStackTest, barsFollowTheTopView) {
    display.pushView<ViewA>();
    EXPECT_TRUE(display.openView<ViewA>()->data.isMap()) << "no data reads as an empty record";
    EXPECT_EQ(shown(), "A+foot");
    display.pushView<ViewB>();
    EXPECT_EQ(shown(), "AB+title+foot");
    // The title stays, so B is still on top, and A keeps the record it was first opened with.
    display.pushView<ViewA>({{"again", 1}});
    EXPECT_EQ(shown(), "AB+title+foot");
    EXPECT_FALSE(display.openView<ViewA>()->data.has("again"));
    display.closeView();
    EXPECT_EQ(shown(), "A+foot");
    display.closeView();
    // One close more than there are views: on an empty stack it does nothing.
    display.closeView();
    EXPECT_EQ(shown(), "+title+foot");
}

TEST_F(ViewStackTest, closingOthersKeepsAnOpenViewWhereverItLies) {
    display.pushView<ViewA>();
    display.pushView<ViewB>();
    display.pushView<ViewC>();
    View* wanted = display.openView<ViewB>();
    // B is kept and not made anew, while A below it and C above it are closed.
    display.pushView<ViewB>({}, CloseOthers);
    EXPECT_EQ(shown(), "B+title+foot");
    EXPECT_EQ(display.topView(), wanted);
    display.pushView<ViewC>({}, CloseOthers);
    EXPECT_EQ(shown(), "C+title");
}

TEST_F(ViewStackTest, whatARoadHasLeftBehindGivesWay) {
    display.pushView<ViewA>();
    display.pushView<ViewB>();
    display.pushView<ViewC>({}, LeadsOn);
    display.closeView();
    EXPECT_EQ(shown(), "AB+title+foot") << "it is there for the way back";

    display.pushView<ViewC>({}, LeadsOn);
    // B lies behind the road to C and therefore gives way to a new B on top. The count stays at
    // three.
    display.pushView<ViewB>();
    EXPECT_EQ(display.topView(), display.openView<ViewB>());
    EXPECT_EQ(shown(), "ABC+title+foot");
    display.pushView<ViewC>();
    EXPECT_EQ(display.topView(), display.openView<ViewB>()) << "beside the road no class opens twice";
    // With what lay over it, up to the next road.
    display.pushView<ViewA>({{"again", 1}}, LeadsOn);
    EXPECT_TRUE(display.openView<ViewA>()->data.has("again"));
    EXPECT_EQ(shown(), "ABC+foot");
    // From the bottom the stack is now C, B, A, and a road led to A. C gives way and takes B
    // along, but A stays because the next road begins there.
    display.pushView<ViewC>();
    EXPECT_EQ(shown(), "AC+title");
}

TEST_F(ViewStackTest, aViewIsClosedWhereverItLies) {
    display.pushView<ViewA>();
    display.pushView<ViewB>();
    View* below = display.openView<ViewA>();
    display.closeView(below);
    EXPECT_EQ(shown(), "B+title+foot");
    display.closeView(below);
    EXPECT_EQ(shown(), "B+title+foot");
    // This view closes while its own push is still running, so the push must bear a stack that has
    // changed under it.
    display.pushView<HastyView>();
    EXPECT_EQ(shown(), "B+title+foot");
    display.showOver<ViewC>(1);
    display.closeView(find<ViewC>());
    EXPECT_FALSE(find<ViewC>()) << "a view over the stack closes in the same way";
    EXPECT_EQ(shown(), "B+title+foot");
    // One that goes by itself does not keep its class from being opened again.
    display.topView()->remove();
    display.pushView<ViewB>();
    EXPECT_EQ(shown(), "B+title+foot");
}

TEST_F(ViewStackTest, aViewCallsBackWhoOpenedIt) {
    std::vector<std::int64_t> chosen;
    Node opener;
    display.pushView<ViewA>(
        {{"chosen", makeA3Handler(&opener, [&](const Value& uid) { chosen.push_back(uid.integer()); })},
         {"closed", [&] { chosen.push_back(0); }},
         {"card", std::make_shared<int>(7)}});
    const ViewData& data = display.openView<ViewA>()->data;
    data.handler("chosen")(11);
    data.handler("closed")({});
    // A handler that was not given can be called all the same, so a view need not ask first.
    data.handler("missing")({});
    EXPECT_EQ(chosen, (std::vector<std::int64_t>{11, 0}));

    EXPECT_EQ(*data.get<std::shared_ptr<int>>("card"), 7);
    CapturedLog log;
    // The type must be exactly the stored one. A pointer to const int could be converted from it,
    // but still reads as null.
    EXPECT_FALSE(data.get<std::shared_ptr<const int>>("card"));
    EXPECT_EQ(log.count("\"card\""), 1u) << "a record read as another type is a mistake";
}

TEST_F(ViewStackTest, aSceneChangeEndsAllViews) {
    display.pushView<ViewA>();
    display.pushView<ViewB>();
    display.replaceScene(std::make_unique<Scene>());
    step();
    EXPECT_EQ(display.viewCount(), 0u);
    display.pushView<ViewA>();
    EXPECT_EQ(display.viewCount(), 1u);
}

TEST_F(ViewStackTest, aClassThatNobodyRegisteredIsAnErrorAndClosesNothing) {
    display.pushView<ViewA>();
    // The error comes before CloseOthers has any effect, so A stays open.
    EXPECT_THROW(display.pushView<MissingView>({}, CloseOthers), std::logic_error);
    EXPECT_EQ(shown(), "A+foot");
}

TEST_F(ViewStackTest, touchesEndAtTheTopView) {
    int touched = 0;
    auto* under = runningScene()->add<TouchPanel>(Size{640, 1136});
    // Centred here, the panel reaches from 0, 0 to 640, 1136, so the tap at 10, 10 meets it unless
    // a view lies above.
    under->setPosition(320, 568);
    under->setOrder(-1);
    under->onTouch = [&](TouchPhase, const Touch&) { ++touched; };
    display.pushView<ViewA>();
    tap(Vec2{10, 10});
    EXPECT_EQ(touched, 0);
    display.closeAll();
    tap(Vec2{10, 10});
    EXPECT_GT(touched, 0);
}

TEST_F(ViewStackTest, theDarkLayerLiesUnderTheBackground) {
    registerView<DriftingView>();
    display.pushView<DriftingView>();
    auto* view = display.openView<DriftingView>();
    // Children run from the bottom up. The background is last although its order is -1, so the
    // dark layer has gone in beneath it.
    EXPECT_EQ(view->children().back().get(), view->background);
}

TEST_F(ViewStackTest, closingAViewThatIsNotOpenClosesNothing) {
    display.pushView<ViewB>();
    // ViewC is not open, so this passes null, which must not be taken for the call without an
    // argument that closes the top view.
    display.closeView(display.openView<ViewC>());
    EXPECT_EQ(display.viewCount(), 1u);
}
