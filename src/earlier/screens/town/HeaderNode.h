#pragma once

#include <map>
#include <string>

#include "engine/scene/Label.h"
#include "src/common/TimeLiteA3.h"

namespace earlier {

// The top bar of the older town. It shows four of the player's values, chosen by a layout's name,
// "header1" to "header6", and can show their changes as they happen.
class HeaderNode : public Node {
public:
    explicit HeaderNode(std::string_view layout = "header1");

    // Adds a layout's values to those that are shown. An unknown name counts as "header1".
    void setTopHeader(std::string_view layout = "header1");
    // Ends a move, with the bar in its place; "in" slides it in from above.
    HeaderNode* moveType(std::string_view move);
    void updateUI(bool animate = false);

private:
    struct ValueItem {
        Node* frame;
        Label* lblValue;
        bool show = false;
        std::int64_t value = 0;
        TimeLiteA3 roll;
    };

    void onExit() override;
    void update(std::string_view key, std::int64_t value, bool animate, const std::string& suffix = {});
    static void changeHeadAttrLable(ValueItem& item, std::int64_t change, const std::string& suffix);

    std::map<std::string_view, ValueItem> items_;
    float hpPlace_;  // where the layout has it
    bool slidesIn_ = false;
};

}  // namespace earlier
