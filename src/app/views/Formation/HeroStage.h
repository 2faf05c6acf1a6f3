#pragma once

#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class DOCardObject;
class Label;
class SkillRow;
struct TeamSheet;
struct Touch;
enum class TouchPhase;

// The middle of a team's screen, one's own or another player's: the chosen hero with its title above, its
// skills below and a column of badges at its right. The hero follows a finger, and a long swipe asks for its
// neighbour.
class HeroStage : public Node {
public:
    // Whoever shows the stage sets the calls that it has a use for.
    HeroStage();

    // An empty position leaves the stage bare. The unique skill's level is the stored one.
    void show(const TeamSheet& team, int position, int uniqueLevel);
    // Each takes the next place down in the column, until the next show().
    void addBadge(std::string_view picture, std::string_view number, Handler<> action, float scale = 0.8f);
    void addMark(std::unique_ptr<Node> mark, float scale);

    SkillRow* skills() const { return skills_; }

    Handler<int> onSwipe;  // -1 for the position before, 1 for the one after
    Handler<> onTap;
    Handler<> onFates;
    Handler<> onMastery;

private:
    void updateCurCard(const DOCardObject* hero);
    void setSkill(const DOCardObject* hero, int uniqueLevel);
    void updateRightIcon(const TeamSheet& team, const DOCardObject* hero);
    void showFigure(std::int64_t skin);
    void follow(TouchPhase phase, const Touch& touch);
    Vec2 nextBadgePlace();

    Node* holder_;
    Label* title_;
    SkillRow* skills_;
    Node* badges_;
    std::int64_t skin_ = 0;
    int badgeCount_ = 0;
};
