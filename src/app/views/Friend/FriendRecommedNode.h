#pragma once

#include "src/display/View.h"

// Players whom the server suggests as friends, from a "getRecommend" reply. Others can be asked for
// every few seconds.
class FriendRecommedNode : public View {
public:
    explicit FriendRecommedNode(const ViewData& reply);

private:
    void show(const Value& reply);
    void refresh();

    Node* list_ = nullptr;
    bool isTouchRec_ = false;  // a refresh is allowed
};
