#pragma once

#include <map>
#include <memory>
#include <utility>

#include "engine/scene/Node.h"

// The pages behind a row of tabs, of which only that of the chosen tab is visible. A page may come
// later than the choice of its tab, as one does that waits for a reply. Pages that can be made at
// once need no more than addTabPages.
//
//     TabPages pages_{this};
//
//     pages_.choose(tab);
//     if (!pages_.has(tab))
//         request(this, command, {}, [this, tab](const Value& reply) { pages_.add<Page>(tab, reply); });
class TabPages {
public:
    explicit TabPages(Node* parent) : parent_(parent) {}

    void choose(int tab);
    bool has(int tab) const;

    // Makes the tab's page as a child of the parent, unless an earlier reply has made it already.
    template <class Page, class... Arguments>
    void add(int tab, Arguments&&... arguments) {
        if (!has(tab)) put(tab, std::make_unique<Page>(std::forward<Arguments>(arguments)...));
    }
    void put(int tab, std::unique_ptr<Node> page);

private:
    Node* parent_;
    std::map<int, NodeRef<Node>> pages_;
    int chosen_ = 0;
};
