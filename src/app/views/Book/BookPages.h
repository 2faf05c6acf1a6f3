#pragma once

#include <map>

#include "engine/data/Value.h"
#include "engine/scene/ScrollView.h"
#include "src/common/Array.h"

class Icon;

// A page of the codex: the rows of the table "book" of one type, as icons in titled groups.
class BookPage : public ScrollView {
protected:
    struct Layout {
        std::string_view bookType;
        std::string_view table;  // of the things that the page shows
        Icon* (*addIcon)(Node* parent, const Value& row);
        std::map<int, int> tabStrList;  // the title of each group
        float linePitch;
        float groupHeight;  // of a group with one line
        bool highestTabFirst = false;
    };

    explicit BookPage(const Layout& layout);

private:
    // Hangs from its place. Gives its height.
    static float fillGroup(Node* group, const Layout& layout, int tab, const Array<Value>& rows);
};

class BookCardNode : public BookPage {
public:
    BookCardNode();
};

class BookExclusiveNode : public BookPage {
public:
    BookExclusiveNode();
};

class BookSkillNode : public BookPage {
public:
    BookSkillNode();
};

class BookEquipNode : public BookPage {
public:
    BookEquipNode();
};
