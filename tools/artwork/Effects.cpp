/*
 * Reads effects from text and builds each into a skeleton with its animations. readEffects gathers
 * the lines of each effect and fills in patterns; Effect::build then takes those lines in order,
 * and an indented line belongs to the last animation heading above it. Such a line is an event or
 * a sprite, and a Sprite writes a bone, a slot and keys for each of its copies. Two clocks are at
 * work: a sprite's tracks run on its own time, which a delay or a shift turns into the time of the
 * animation.
 */
#include "tools/artwork/Effects.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>
#include <random>
#include <stdexcept>

#include "tools/artwork/Recipe.h"

namespace {

using Track = std::vector<std::pair<double, double>>;  // time and value

// Straight lines between the keys, and the first or last value outside them: with keys (0, 0) and
// (2, 10), time 0.5 gives 2.5. The track must have at least one key, which trackOf sees to.
double valueAt(const Track& track, double time) {
    if (time <= track.front().first) return track.front().second;
    for (std::size_t i = 1; i < track.size(); ++i)
        if (time <= track[i].first) {
            double span = track[i].first - track[i - 1].first;
            double share = span > 0 ? (time - track[i - 1].first) / span : 1;
            return track[i - 1].second + (track[i].second - track[i - 1].second) * share;
        }
    return track.back().second;
}

// Spreads the values evenly over the lifetime: "0>1>0" from 0 to 2 gives the keys (0, 0), (1, 1)
// and (2, 0). A single value, or the default when none is written, becomes one key at the start.
Track trackOf(const Step& step, const std::string& name, double otherwise, double from, double to) {
    std::vector<double> values;
    std::string text = step.text(name);
    for (std::size_t begin = 0; begin < text.size();) {
        std::size_t end = std::min(text.find('>', begin), text.size());
        values.push_back(std::strtod(text.c_str() + begin, nullptr));
        begin = end + 1;
    }
    if (values.empty()) values.push_back(otherwise);
    Track track;
    for (std::size_t i = 0; i < values.size(); ++i)
        track.emplace_back(
            values.size() == 1 ? from : from + (to - from) * static_cast<double>(i) / (values.size() - 1),
            values[i]);
    return track;
}

// One sprite's life, put at its place in a loop: what runs past the end goes on at the start.
std::vector<double> timesOf(const std::vector<const Track*>& tracks, double shift, double length) {
    std::vector<double> times;
    for (const Track* track : tracks)
        for (const auto& [time, value] : *track) times.push_back(time);
    // These two moments lie on either side of the loop's seam. With a length of 2 and a shift of
    // 0.5 they are 1.5, which is shown at the very end, and 1.502, which is shown at the start.
    if (shift > 0) times.push_back(length - shift), times.push_back(length - shift + 0.002);
    std::sort(times.begin(), times.end());
    // std::unique compares neighbours only, so the sorting has to come first. The two seam times
    // are 0.002 apart and are not merged with each other.
    times.erase(std::unique(times.begin(), times.end(), [](double a, double b) { return b - a < 0.001; }),
                times.end());
    return times;
}

// Keeps a reference to its step, which therefore has to outlive it.
class Sprite {
public:
    Sprite(const Step& step, double length) : step_(step), length_(length) {
        // The lifetime has to be known before the first track is made, because track() spreads its
        // values between these two.
        from_ = step.number("from", 0), to_ = step.number("to", length);
        x_ = track("x", 0), y_ = track("y", 0), turn_ = track("turn", 0), fade_ = track("fade", 1);
        Track size = track("size", 1);
        sizeX_ = step.has("sizeX") ? track("sizeX", 1) : size;
        sizeY_ = step.has("sizeY") ? track("sizeY", 1) : size;
        // Without "out" the radius stays at that of the ring; with it, the radius can change over
        // time.
        out_ = track("out", step.number("ring"));
    }

    // Adds copy number `index` of `count` to the skeleton's animation.
    void add(Skeleton& skeleton, Skeleton::Animation& animation, const std::string& name, int index,
             int count) const {
        // Seeding with the step and the copy's number scatters the copies differently, yet gives
        // the same places on every run.
        std::mt19937 dice(step_.seed() + static_cast<unsigned>(index) * 7919u);
        auto random = [&dice] { return dice() / 4294967296.0; };
        double x = 0, y = 0, angle = 0, width = 0, height = 0;
        if (step_.has("area") && std::sscanf(step_.text("area").c_str(), "%lfx%lf", &width, &height) == 2)
            x = (random() - 0.5) * width, y = (random() - 0.5) * height;
        // The copies spread evenly around the middle: three on a line of 100 stand at -50, 0 and
        // 50. A single copy stays in the middle, which also avoids a division by zero.
        if (step_.has("line") && count > 1)
            x = step_.number("line") * (static_cast<double>(index) / (count - 1) - 0.5);
        bool ring = step_.has("ring") || step_.has("out");
        // Four copies stand at 0, 90, 180 and 270 degrees. Zero is straight up and the angle grows
        // clockwise, since y grows downwards; hence the minus before the cosine below.
        if (ring) angle = 360.0 * index / count + step_.number("begin");
        double sine = std::sin(angle * M_PI / 180), cosine = std::cos(angle * M_PI / 180);
        double late = step_.number("late") * index;
        double shift = step_.says("wrap") ? length_ * index / count : 0;

        skeleton.bone(name, "root", 0, 0);
        // The slot starts fully see-through, so it is the colour keys of an animation that bring
        // the sprite into view.
        skeleton.slot(name, name, step_.painter(), step_.says("add"), Colour{1, 1, 1, 0});
        skeleton.share(name, step_.painter());

        auto& move = animation.move[name];
        auto& scale = animation.scale[name];
        auto& turn = animation.turn[name];
        auto& colour = animation.colour[name];
        // Writes place, scale, turn and colour together for one moment: `at` is the animation's
        // time, `time` the sprite's own. Where only one track has a key, the others are read
        // between theirs.
        auto key = [&](double at, double time) {
            double radius = valueAt(out_, time);
            move.push_back({at, x + valueAt(x_, time) + radius * sine,
                            y + valueAt(y_, time) - radius * cosine * step_.number("flat", 1), false});
            scale.push_back({at, valueAt(sizeX_, time), valueAt(sizeY_, time), false});
            turn.push_back(
                {at, valueAt(turn_, time) + (ring && !step_.says("upright") ? angle : 0), 0, false});
            colour.emplace_back(at, Colour{1, 1, 1, valueAt(fade_, time)});
        };
        std::vector<double> times =
            timesOf({&x_, &y_, &turn_, &fade_, &sizeX_, &sizeY_, &out_}, shift, length_);
        if (shift > 0) {
            std::vector<std::pair<double, double>> order;
            for (double time : times)
                if (time <= length_) order.emplace_back(std::fmod(time + shift, length_ + 0.001), time);
            // Wrapping breaks the order of the keys. With a length of 2 and a shift of 0.5, time 0
            // lands at 0.5 and time 2 at 0.499, just before it. The extra 0.001 in the divisor
            // keeps the two apart, and lets time 1.5 stay at 2 instead of falling back to 0.
            std::sort(order.begin(), order.end());
            // If no key falls on the start, one is made there from the moment just behind the
            // seam, so the loop goes on where its end left off.
            if (order.front().first > 0.001) key(0, length_ - shift + 0.002);
            for (auto [at, time] : order) key(at, time);
            return;
        }
        // Before and after its time a sprite is not to be seen.
        if (times.front() + late > 0) colour.emplace_back(0, Colour{1, 1, 1, 0});
        // A second unseen key directly before the start holds the sprite back until then: a start
        // at 0.7 gives unseen keys at 0 and 0.699.
        if (times.front() + late > 0.002)
            colour.emplace_back(times.front() + late - 0.001, Colour{1, 1, 1, 0});
        // A late copy may outlast the animation; its keys beyond the end are left out.
        for (double time : times)
            if (time + late <= length_) key(time + late, time);
        double end = to_ + late;
        if (end < length_ - 0.002) colour.emplace_back(end + 0.001, Colour{1, 1, 1, 0});
    }

private:
    Track track(const std::string& name, double otherwise) const {
        return trackOf(step_, name, otherwise, from_, to_);
    }

    const Step& step_;
    double length_, from_ = 0, to_ = 0;
    Track x_, y_, turn_, fade_, sizeX_, sizeY_, out_;
};

}  // namespace

std::string Effect::text() const {
    std::string all;
    for (const std::string& line : lines) all += line + '\n';
    return all;
}

// The order of the lines matters: a heading sets the animation and length that the indented lines
// below it use, and indented lines above the first heading are passed over.
void Effect::build(Skeleton& skeleton) const {
    skeleton.bone("root", "", 0, 0);
    Skeleton::Animation* animation = nullptr;
    double length = 1;
    int sprites = 0;
    bool resting = false;
    for (const std::string& line : lines) {
        if (line.starts_with("image ")) {
            Step head(line);
            int width = 0, height = 0;
            std::string name = head.text(0), size = head.text(1);
            if (std::sscanf(size.c_str(), "%dx%d", &width, &height) != 2)
                throw std::runtime_error("an image without a size: " + line);
            Piece piece(name, width, height);
            // The recipe is whatever follows the size and one blank: "image spark 64x64 glow"
            // paints "glow".
            paint(*piece.brush, line.substr(line.find(size) + size.size() + 1));
            skeleton.common(std::move(piece));
        } else if (line.starts_with("setup ")) {
            // What the skeleton shows while no animation plays.
            skeleton.slot("setup", "root", line.substr(6));
            skeleton.share("setup", line.substr(6));
            resting = true;
        } else if (line[0] != ' ') {
            Step head(line);
            animation = &skeleton.animation(head.painter());
            length = head.number(0, 1);
            // Only animations headed below a setup line get this key, so that line has to stand
            // above them.
            if (resting) animation->picture["setup"] = {{0, ""}};
        } else if (animation) {
            Step step(line);
            if (step.painter().starts_with("event=")) {
                animation->events.emplace_back(step.number("at"), step.painter().substr(6));
                continue;
            }
            Sprite sprite(step, length);
            int count = static_cast<int>(step.number("count", 1));
            for (int i = 0; i < count; ++i) {
                // The numbers run on through all animations of the effect, so a sprite in a later
                // one does not take over the name of an earlier one.
                const std::string name =
                    step.has("slot") ? step.text("slot") : "s" + std::to_string(++sprites);
                sprite.add(skeleton, *animation, name, i, count);
            }
        }
    }
}

std::vector<Effect> readEffects(const std::string& file) {
    std::vector<Effect> effects;
    std::map<std::string, std::vector<std::string>> patterns;
    std::vector<std::string>* lines = nullptr;
    for (const std::string& line : readLines(file)) {
        if (line.starts_with("pattern ")) {
            lines = &patterns[line.substr(8)];
        } else if (std::size_t equals = line.find(" = ");
                   line.starts_with("effect ") && equals != std::string::npos) {
            Step words(std::string_view(line).substr(equals + 3));
            // The pattern has to stand above the effect that uses it, or at() throws. The effect
            // gets its own copy of the lines, so filling them leaves the pattern as it was.
            effects.push_back({line.substr(7, equals - 7), patterns.at(words.painter())});
            for (std::string& text : effects.back().lines)
                for (std::size_t open = 0; (open = text.find('{', open)) != std::string::npos;) {
                    std::size_t close = text.find('}', open);
                    // With colour=red behind the pattern's name, "{colour}" becomes "red". The
                    // search resumes at the same place, so braces inside an inserted value are
                    // filled in too.
                    text.replace(open, close + 1 - open, words.text(text.substr(open + 1, close - open - 1)));
                }
        } else if (line.starts_with("effect ")) {
            effects.push_back({line.substr(7), {}});
            lines = &effects.back().lines;
        } else if (lines) {
            lines->push_back(line);
        }
    }
    return effects;
}
