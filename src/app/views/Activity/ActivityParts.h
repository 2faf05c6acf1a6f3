#pragma once

#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Handler.h"

class View;
struct ActivityInfo;

// What the screens of the activities are laid out from. Most have a panel with a list above the foot
// bar, and over it a header: the times at the top, the description on the panel, a figure at the right.

// The rows of nearly all their lists.
constexpr Size activityRow{570, 140};

// The panel for a list of that height, where that list stands, and the place of its first tab.
void addListPanel(Node* parent, float listHeight);
Rect listPlace(float listHeight);
Vec2 firstTabPlace(float listHeight);

// A dark pane that keeps texts readable on a picture.
void addPane(Node* parent, Rect place);

// One of the figures that present the activities, by its file's name.
void addHost(Node* parent, const std::string& figure, Vec2 feet, float scale = 0.62f,
             std::string_view animation = "stand");
// The background and the figure that the activity's own row names; either may be missing.
void addBackdrop(Node* parent, const ActivityInfo& activity, Vec2 feet);

// A caption, a colon and a time as the server wrote it.
std::string timeLine(int caption, const std::string& time);
// The activity's start and end, and the server's running clock. Rankings tell only their end.
void addTimeHeader(Node* parent, const ActivityInfo& activity);
void addEndAndClock(Node* parent, const std::string& endTime);
// The description, on a pane whose lower edge is at that height.
void addDescription(Node* parent, std::string_view description, float bottom);

// "3/5"
std::string progressText(const Value& reached, const Value& target);

// The round button that tells which servers take part.
void addServersButton(Node* parent, const ActivityInfo& activity, Vec2 place);

// For progress that only the server counts: asks it again when the player comes back to the view from
// something that he did on a screen over it.
void askOnReturn(const View* view, const std::string& question, const Record& fields, const Handler<>& show);
