#include "src/earlier/widgets/QDBasePageView.h"

#include "src/earlier/platform/Nodes.h"

namespace earlier {

namespace {

constexpr Size stripSize{630, 138};
constexpr Size tabSize{106, 110};
constexpr float pageWidth = 640;
constexpr int tabsInView = 6;

}  // namespace

QDBasePageView::QDBasePageView() : container_(add<Node>()) {
    addImage(this, "ui/public/public_168.png", screenCentre, -1);
    Sprite* strip = addImage(this, "ui/public/public_059.png", {screenCentre.x, screenSize.height - 170});
    sceneListView_ =
        strip->add<ListView>(Rect{5, 0, stripSize.width, stripSize.height}, ListView::Direction::Horizontal);
    sceneListView_->setBounceable(false);
    sceneListView_->onTouch = [this](const ListView::Event& event) { sceneTouchListener(event); };
}

QDBasePanel* QDBasePageView::addPanel(std::unique_ptr<QDBasePanel> panel) {
    const float x = pageWidth * static_cast<float>(highlights_.size());
    auto tab = std::make_unique<Node>();
    tab->setSize(tabSize);
    addImage(tab.get(), "ui/welfare/welfare_002.png")->setAnchor(0, 0);
    addImage(tab.get(), "ui/welfare/welfare_001.png", {tabSize.width, 0})->setAnchor(1, 0);
    highlights_.push_back(addImage(tab.get(), "ui/public/public_060.png", centreOf(*tab)));
    addImage(tab.get(), "ui/welfare/welfare_200.png", centreOf(*tab), 1);
    sceneListView_->addItem(sceneListView_->newItem(std::move(tab)))->setItemSize(tabSize);
    sceneListView_->reload();
    highlightItem(currentIndex_);
    return place(container_, std::move(panel), {x, 0});
}

void QDBasePageView::highlightItem(int tab) {
    int number = 0;
    for (Node* highlight : highlights_) highlight->setVisible(++number == tab);
}

void QDBasePageView::setCurrentIndex(int page) {
    currentIndex_ = page;
    highlightItem(page);
}

void QDBasePageView::sceneTouchSelect(int tab) {
    highlightItem(tab);
    const int first = std::max(std::min(tab - 3, static_cast<int>(highlights_.size()) - tabsInView), 0);
    sceneListView_->setContentOffset({-static_cast<float>(first) * tabSize.width, 0}, 0.5f);
}

void QDBasePageView::sceneTouchListener(const ListView::Event& event) {
    if (event.name != ListView::Event::Clicked) return;
    sceneTouchSelect(event.itemPos);
    if (isPageAction_ || event.itemPos == currentIndex_) return;
    // Set first: a derived screen that turns its page at once is answered within the call.
    isPageAction_ = true;
    setCurrentIndex(event.itemPos);
}

void QDBasePageView::touchListener(const PageView::Event& event) {
    if (event.name == PageView::Event::Clicked) return;
    isPageAction_ = false;
    if (event.pageIdx == currentIndex_) return;
    setCurrentIndex(event.pageIdx);
    sceneTouchSelect(event.pageIdx);
}

}  // namespace earlier
