#pragma once

#include "src/earlier/platform/ListView.h"
#include "src/earlier/platform/PageView.h"
#include "src/earlier/widgets/QDBasePanel.h"

namespace earlier {

// The base of a screen of pages side by side, under a strip with a tab for each. It keeps the
// current page's number, from 1, and the strip in step; the derived screen moves the pages.
class QDBasePageView : public Node {
public:
    QDBasePageView();

    QDBasePanel* addPanel(std::unique_ptr<QDBasePanel> panel);
    virtual void setCurrentIndex(int page);
    int getCurrentIndex() const { return currentIndex_; }

    void sceneTouchListener(const ListView::Event& event);
    // Highlights a tab, and scrolls it to the third place if the ends allow.
    void sceneTouchSelect(int tab);
    // For the events of the derived screen's page view.
    void touchListener(const PageView::Event& event);

protected:
    Node* container_;
    ListView* sceneListView_;

private:
    void highlightItem(int tab);

    std::vector<Node*> highlights_;
    int currentIndex_ = 1;
    bool isPageAction_ = false;  // a tab has asked for a page, and the page view has not answered
};

}  // namespace earlier
