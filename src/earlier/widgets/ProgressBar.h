#pragma once

#include <optional>
#include <string>

#include "engine/scene/Label.h"
#include "engine/scene/ProgressBar.h"
#include "src/common/Handler.h"

namespace earlier {

// A bar in percent, with a background and a slower bar behind the front one if it is given their
// pictures. Its position is that of its middle.
class ProgressBar : public Node {
public:
    struct Options {
        std::string beh;
        std::string pre = "ui/hp.png";
        std::string mid;
        Vec2 oft;  // where both bars stand
        float value = 0;
        Handler<std::string_view> func;  // hears "full" or "empty" when a move ends there
    };

    explicit ProgressBar(const Options& options);

    // Moves there, at 200 points a second unless a time is given. At once, nobody hears of it.
    void setValue(float percent, std::optional<float> seconds = {}, bool instant = false);
    // At once; it ends a move, as resetValue() does.
    void setPercent(float percent);
    // Changes only what is shown.
    void resetValue(float percent);
    void actComplete();
    void setTxt(std::string_view text);
    void setGlobalZOrder(int order);

    // Where it is, or is on its way to; and what the front bar shows at the moment.
    float percent() const { return cur_; }
    float shownPercent() const { return preBar_->value() * 100; }

private:
    ::ProgressBar* addBar(const std::string& picture, Vec2 position, int order);

    float cur_;
    Handler<std::string_view> func_;
    Node* bg_ = nullptr;
    ::ProgressBar* midBar_ = nullptr;
    ::ProgressBar* preBar_;
    Label* label_ = nullptr;
};

}  // namespace earlier
