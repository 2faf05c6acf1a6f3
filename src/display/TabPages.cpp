/*
 * Shows the chosen tab's page and hides the others, and applies the choice again when a page
 * arrives late.
 */
#include "src/display/TabPages.h"

void TabPages::choose(int tab) {
    chosen_ = tab;
    for (const auto& [itsTab, page] : pages_) {
        if (page) page->setVisible(itsTab == tab);
    }
}

bool TabPages::has(int tab) const {
    auto page = pages_.find(tab);
    return page != pages_.end() && page->second;
}

void TabPages::put(int tab, std::unique_ptr<Node> page) {
    pages_[tab] = parent_->addChild(std::move(page));
    choose(chosen_);
}
