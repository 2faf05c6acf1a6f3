#pragma once

#include <string>
#include <vector>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/platform/Nodes.h"

namespace earlier {

// Types a text over the whole screen, twenty characters a second. A tap shows all of it; a further
// tap, or three seconds of waiting, tells the owner to go on.
class TyperLayer : public Node {
public:
    struct Options {
        std::string text;
        float width = 400;
        Vec2 position{0, 130};
        Align align = Align::Left;
        float fontsize = 25;
        Color color{101, 91, 80};
        Vec2 ancp{0, 1};
        Handler<> click;
    };

    explicit TyperLayer(const Options& options);

private:
    void onExit() override { cancelCalls(); }
    void onTap();
    void showAll();
    void cancelCalls();

    std::string text_;
    Handler<> func_;
    Label* label_;
    std::vector<TimeLiteA3> handlers_;  // of the characters, then the one that goes on
    bool isWhole_ = false;
};

}  // namespace earlier
