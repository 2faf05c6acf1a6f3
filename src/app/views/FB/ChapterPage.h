#pragma once

#include <cstdint>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"

class ScrollView;
struct ChapterLayout;

// The map of the chapter that FBModeData has on its page: a road with the chapter's stages, and
// its three star boxes. It is built once; the screen makes another for every change.
class ChapterPage : public Node {
protected:
    enum class Kind { Normal, Elite };

    explicit ChapterPage(Kind kind);

private:
    std::int64_t chapterToShow() const;
    void addStages(ScrollView* map, const ChapterLayout& layout);
    void addBoxes(const Value& chapter, const ScrollView* map);

    Kind kind_;
};

class FBCommonNode : public ChapterPage {
public:
    FBCommonNode() : ChapterPage(Kind::Normal) {}
};

class FBJYNode : public ChapterPage {
public:
    FBJYNode() : ChapterPage(Kind::Elite) {}
};
