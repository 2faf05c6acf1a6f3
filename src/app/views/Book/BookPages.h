#pragma once

#include <map>
#include <vector>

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
    struct Group {
        int tab;
        Array<Value> cards;
    };

    // The page's groups from top to bottom, each with its highest id first.
    static std::vector<Group> _getDataList(const Layout& layout);
    // A group hangs from its place. Gives its height.
    static float fillGroup(Node* group, const Layout& layout, int tab, const Array<Value>& rows);
};

// The four pages: heroes, exclusive equipment, skill books, and all other equipment.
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
