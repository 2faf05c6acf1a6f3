/*
 * Supplies the actions that the functions at the end hand out as ActionPtr. Time flows through
 * step(): an action takes the frame's seconds and returns the unused rest, or a negative number
 * while it runs, so that a container can pass the rest on to what follows. Timed actions derive
 * from Gradual, which keeps the clock and calls their begin() and change(). Containers start a
 * child before stepping it, and ask goesOn() before they turn to the next one, because a callback
 * may have stopped the action or removed the node.
 */
#include "engine/scene/Action.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/scene/Node.h"

namespace {

// What changes the node little by little over a fixed time.
class Gradual : public Action {
public:
    Gradual(float seconds, Easing easing) : seconds_(seconds), easing_(easing) {}

    // Rewinds the clock and lets begin() note the node's present state, so a repeated action sets
    // out from wherever the node is by then.
    void start(Node& node) override {
        elapsed_ = 0;
        begin(node);
    }

    // A 0.5 s action that stands at 0.48 s and gets 0.05 s reaches 0.53 s and returns 0.03 s. With
    // a length of 0 the first step makes the whole change and returns all its seconds.
    double step(Node& node, double seconds) final {
        elapsed_ += seconds;
        if (elapsed_ < seconds_) {
            const float progress = static_cast<float>(elapsed_ / seconds_);
            change(node, easing_ == Easing::Linear ? progress : ease(easing_, progress));
            return -1;
        }
        // The end bypasses the easing and passes exactly 1, which subclasses may compare with.
        change(node, 1);
        // Without max() a negative length would give back more time than came in.
        return elapsed_ - std::max(0.0, seconds_);
    }

protected:
    virtual void begin(Node&) {}
    virtual void change(Node& node, float progress) = 0;

private:
    double seconds_;
    double elapsed_ = 0;
    Easing easing_;
};

class MoveTo final : public Gradual {
public:
    MoveTo(float seconds, Vec2 place, Easing easing) : Gradual(seconds, easing), to_(place) {}

private:
    void begin(Node& node) override { from_ = node.position(); }
    // At the end the target itself is set, since the sum could miss it by a rounding error.
    void change(Node& node, float progress) override {
        node.setPosition(progress == 1 ? to_ : from_ + (to_ - from_) * progress);
    }

    Vec2 from_;
    Vec2 to_;
};

// Keeps whatever else moves the node meanwhile.
class MoveBy final : public Gradual {
public:
    MoveBy(float seconds, Vec2 way, Easing easing) : Gradual(seconds, easing), way_(way) {}

private:
    void begin(Node& node) override { from_ = last_ = node.position(); }
    // A difference from last_ is what others have moved the node since the previous step, and
    // from_ takes it in. With a way of 100 from 0, the node is put at 50 halfway; if something
    // shifts it to 60, from_ becomes 10 and the end 110.
    void change(Node& node, float progress) override {
        if (node.position() != last_) from_ = from_ + (node.position() - last_);
        last_ = from_ + way_ * progress;
        node.setPosition(last_);
    }

    Vec2 way_;
    Vec2 from_;
    Vec2 last_;
};

class ScaleTo final : public Gradual {
public:
    ScaleTo(float seconds, Vec2 scale, Easing easing) : Gradual(seconds, easing), to_(scale) {}

private:
    void begin(Node& node) override { from_ = {node.scaleX(), node.scaleY()}; }
    void change(Node& node, float progress) override {
        Vec2 scale = progress == 1 ? to_ : from_ + (to_ - from_) * progress;
        node.setScale(scale.x, scale.y);
    }

    Vec2 from_;
    Vec2 to_;
};

class Rotate final : public Gradual {
public:
    Rotate(float seconds, float degrees, bool by, Easing easing)
        : Gradual(seconds, easing), degrees_(degrees), by_(by) {}

private:
    // From 350 to 10 degrees the difference is -340, and remainder() makes it 20. A turn by
    // degrees is not reduced, so 720 makes two full turns.
    void begin(Node& node) override {
        from_ = node.rotation();
        // The shorter way round.
        way_ = by_ ? degrees_ : std::remainder(degrees_ - from_, 360.0f);
    }
    // fmod() keeps the sign: 370 becomes 10, and -370 becomes -10.
    void change(Node& node, float progress) override {
        // Endless turning would run out of digits.
        node.setRotation(std::fmod(from_ + way_ * progress, 360.0f));
    }

    float degrees_;
    bool by_;
    float from_ = 0;
    float way_ = 0;
};

class FadeTo final : public Gradual {
public:
    FadeTo(float seconds, int opacity) : Gradual(seconds, Easing::Linear), to_(opacity) {}

private:
    void begin(Node& node) override { from_ = node.opacity(); }
    void change(Node& node, float progress) override {
        // Opacity is whole, so the change is rounded: from 255 to 0, halfway is 255 - 128 = 127.
        node.setOpacity(from_ + static_cast<int>(std::lround(static_cast<float>(to_ - from_) * progress)));
    }

    int from_ = 0;
    int to_;
};

class Over final : public Gradual {
public:
    Over(float seconds, std::function<void(float)> call, Easing easing)
        : Gradual(seconds, easing), call_(std::move(call)) {}

private:
    // The first call comes with the first step, not with start(). BackIn and BackOut also pass
    // values outside 0 to 1. The function must not be empty, or calling it throws.
    void change(Node&, float progress) override { call_(progress); }

    std::function<void(float)> call_;
};

// Only the clock of Gradual matters here; the surplus goes to the next action.
class Wait final : public Gradual {
public:
    explicit Wait(float seconds) : Gradual(seconds, Easing::Linear) {}

private:
    void change(Node&, float) override {}
};

// Happens at once.
class Instant final : public Action {
public:
    explicit Instant(std::function<void(Node&)> what) : what_(std::move(what)) {}

    // Takes no time, so all the seconds are left. The node is not used after the call, which may
    // have removed it.
    double step(Node& node, double seconds) override {
        what_(node);
        return seconds;
    }

private:
    std::function<void(Node&)> what_;
};

class Sequence final : public Action {
public:
    explicit Sequence(std::vector<ActionPtr> actions) : actions_(std::move(actions)) {}

    void start(Node& node) override {
        next_ = 0;
        startNext(node);
    }

    // Several actions may end within one step: with wait(0.1) first, a step of 0.25 s leaves 0.15
    // s for the second action. An empty sequence returns all its seconds.
    double step(Node& node, double seconds) override {
        while (current_) {
            seconds = current_->step(node, seconds);
            if (seconds < 0) return -1;
            // The 0 counts as an end. A container around this one then asks goesOn() itself and
            // stops as well.
            if (!goesOn(node)) return 0;
            startNext(node);
        }
        return seconds;
    }

private:
    // An action starts only when its turn comes, so a moveTo sets out from where the one before it
    // left the node. After the last, current_ is null, which ends the loop in step().
    void startNext(Node& node) {
        current_ = next_ < actions_.size() ? actions_[next_++].get() : nullptr;
        if (current_) current_->start(node);
    }

    Action* current_ = nullptr;
    std::size_t next_ = 0;
    std::vector<ActionPtr> actions_;
};

class Spawn final : public Action {
public:
    explicit Spawn(std::vector<ActionPtr> actions) : actions_(std::move(actions)), ended_(actions_.size()) {}

    // Clearing the marks lets a repeated Spawn step all its actions again.
    void start(Node& node) override {
        std::fill(ended_.begin(), ended_.end(), false);
        for (const ActionPtr& action : actions_) action->start(node);
    }

    // The last one to end says how much time is left.
    double step(Node& node, double seconds) override {
        double left = seconds;
        for (std::size_t i = 0; i < actions_.size(); ++i) {
            if (ended_[i]) continue;
            double rest = actions_[i]->step(node, seconds);
            if (!goesOn(node)) return 0;
            ended_[i] = rest >= 0;
            // The smallest rest wins: 0.02 and 0.05 leave 0.02, and one action still running makes
            // it negative, so the whole goes on.
            left = std::min(left, rest);
        }
        return left;
    }

private:
    std::vector<ActionPtr> actions_;
    std::vector<bool> ended_;
};

class Repeat final : public Action {
public:
    // Without end when `times` is below 0.
    Repeat(int times, ActionPtr action) : times_(times), action_(std::move(action)) {}

    void start(Node& node) override {
        done_ = 0;
        action_->start(node);
    }

    // Surplus time goes into the next round: an endless 0.1 s action that gets 0.25 s runs twice
    // and stands at 0.05 s in its third round. With 0 times the loop is skipped and all the
    // seconds are returned.
    double step(Node& node, double seconds) override {
        while (done_ != times_) {
            double left = action_->step(node, seconds);
            if (left < 0) return -1;
            if (!goesOn(node)) return 0;
            // An endless repeat leaves done_ at 0, so it never meets times_ and the counter cannot
            // overflow.
            if (times_ >= 0) ++done_;
            if (done_ != times_) action_->start(node);
            // What takes no time happens once a frame, not for ever in one.
            bool tookNone = left >= seconds;
            seconds = left;
            // The action has already been restarted above, so the next step can go straight on. A
            // counted repeat needs no such break, as done_ ends it.
            if (tookNone && times_ < 0) return -1;
        }
        return seconds;
    }

private:
    int times_;
    int done_ = 0;
    ActionPtr action_;
};

}  // namespace

// The curves lead from 0 at t = 0 to 1 at t = 1. Halfway, SineIn gives 0.293 and EaseOut 0.875,
// while BackIn gives -0.088 and BackOut 1.088, so callers must cope with values outside that
// range.
float ease(Easing easing, float t) {
    // How far the two "back" easings go beyond the way.
    constexpr float overshoot = 1.70158f;
    switch (easing) {
        case Easing::SineIn:
            return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
        case Easing::EaseOut:
            return 1 - (1 - t) * (1 - t) * (1 - t);
        case Easing::BackIn:
            return t * t * ((overshoot + 1) * t - overshoot);
        case Easing::BackOut:
            return 1 + (t - 1) * (t - 1) * ((overshoot + 1) * (t - 1) + overshoot);
        case Easing::Linear:
            break;
    }
    return t;
}

ActionPtr moveTo(float seconds, Vec2 place, Easing easing) {
    return std::make_unique<MoveTo>(seconds, place, easing);
}

ActionPtr moveBy(float seconds, Vec2 way, Easing easing) {
    return std::make_unique<MoveBy>(seconds, way, easing);
}

ActionPtr scaleTo(float seconds, float scale, Easing easing) {
    return scaleTo(seconds, scale, scale, easing);
}

ActionPtr scaleTo(float seconds, float x, float y, Easing easing) {
    return std::make_unique<ScaleTo>(seconds, Vec2{x, y}, easing);
}

ActionPtr rotateTo(float seconds, float degrees, Easing easing) {
    return std::make_unique<Rotate>(seconds, degrees, false, easing);
}

ActionPtr rotateBy(float seconds, float degrees, Easing easing) {
    return std::make_unique<Rotate>(seconds, degrees, true, easing);
}

ActionPtr fadeTo(float seconds, int opacity) {
    return std::make_unique<FadeTo>(seconds, opacity);
}

// Sets out from the opacity the node has at the start: one already at 255 shows no change.
ActionPtr fadeIn(float seconds) {
    return fadeTo(seconds, 255);
}

ActionPtr fadeOut(float seconds) {
    return fadeTo(seconds, 0);
}

ActionPtr wait(float seconds) {
    return std::make_unique<Wait>(seconds);
}

ActionPtr show() {
    return std::make_unique<Instant>([](Node& node) { node.setVisible(true); });
}

ActionPtr hide() {
    return std::make_unique<Instant>([](Node& node) { node.setVisible(false); });
}

// An empty function is allowed and does nothing.
ActionPtr call(std::function<void()> what) {
    return std::make_unique<Instant>([what = std::move(what)](Node&) {
        if (what) what();
    });
}

// In a sequence, what follows this does not start, since goesOn() is false once the node is
// removed.
ActionPtr removeSelf() {
    return std::make_unique<Instant>([](Node& node) { node.remove(); });
}

ActionPtr over(float seconds, std::function<void(float)> change, Easing easing) {
    return std::make_unique<Over>(seconds, std::move(change), easing);
}

ActionPtr sequence(std::vector<ActionPtr> actions) {
    return std::make_unique<Sequence>(std::move(actions));
}

ActionPtr spawn(std::vector<ActionPtr> actions) {
    return std::make_unique<Spawn>(std::move(actions));
}

// Negative counts become 0 here, because Repeat takes them as endless.
ActionPtr repeat(int times, ActionPtr action) {
    return std::make_unique<Repeat>(std::max(0, times), std::move(action));
}

ActionPtr repeatForever(ActionPtr action) {
    return std::make_unique<Repeat>(-1, std::move(action));
}
