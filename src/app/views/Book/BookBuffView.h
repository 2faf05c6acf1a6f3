#pragma once

#include "src/display/View.h"

// The glossary of what can befall a fighter, the good on one tab and the bad on the other, each with
// the effect by which a battle shows it.
class BookBuffView : public View {
public:
    BookBuffView();
};

// The rows of the table "bookBuff" of one tab, counted from 1.
class BookBuffPageNode : public Node {
public:
    explicit BookBuffPageNode(int index);
};
