// How a Skeleton is written: its bones and animations as JSON, its pictures as an atlas and a texture.
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <set>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "tools/artwork/Skeleton.h"

namespace {

// Gives five significant digits, so 12.34567 becomes 12.346. Anything closer to 0 than 0.0005 is
// written as plain 0, which also turns the -0 that comes from negating a zero into 0.
std::string number(double value) {
    std::ostringstream out;
    out.precision(5);
    out << (std::abs(value) < 0.0005 ? 0 : value);
    return out.str();
}

// Eight digits in the order red, green, blue, alpha. A channel of 0.5 is 127.5, rounds to 128 and
// gives 80. Clamping keeps each channel within two digits, so that the text and its final zero fit
// the nine characters.
std::string hex(const Colour& colour) {
    char text[9];
    auto channel = [](double value) {
        return static_cast<unsigned>(std::lround(std::clamp(value, 0.0, 1.0) * 255));
    };
    std::snprintf(text, sizeof text, "%02x%02x%02x%02x", channel(colour.r), channel(colour.g),
                  channel(colour.b), channel(colour.a));
    return text;
}

// Writes a map or list of JSON with commas between its entries.
class Json {
public:
    // The opening bracket is written here and the closing one by the destructor, so an object's
    // scope is the extent of its map or list. An inner Json must be gone before the outer one
    // writes again.
    Json(std::ostream& out, char open, char close) : out_(out), close_(close) { out_ << open; }
    ~Json() { out_ << close_; }
    Json(const Json&) = delete;
    Json& operator=(const Json&) = delete;
    // The first call writes no comma and later ones do. The caller then has to put exactly one
    // value into the stream that it gets back.
    std::ostream& next() { return out_ << (std::exchange(first_, false) ? "" : ","); }
    std::ostream& next(const std::string& key) { return next() << '"' << key << "\":"; }

private:
    std::ostream& out_;
    char close_;
    bool first_ = true;
};

// Makes a list with one map for each key, in the order of the keys given. `write` fills the open
// map, which is closed at the end of each round.
template <class Tracks, class WriteKey>
void writeTracks(std::ostream& out, const Tracks& keys, WriteKey write) {
    Json list(out, '[', ']');
    for (const auto& key : keys) {
        Json entry(list.next(), '{', '}');
        write(entry, key);
    }
}

// The x and y of the pieces must already be their places in the texture, so write() packs first.
// Size and original size are equal and the offset is 0, since pieces are stored without trimming.
void writeAtlas(std::ostream& atlas, const std::string& name, const Brush& texture,
                const std::vector<Piece>& pieces) {
    atlas << '\n'
          << name << ".png\nsize: " << texture.width() << ',' << texture.height()
          << "\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n";
    for (const Piece& piece : pieces)
        atlas << piece.name << "\n  rotate: false\n  xy: " << piece.x << ", " << piece.y
              << "\n  size: " << piece.width << ", " << piece.height << "\n  orig: " << piece.width << ", "
              << piece.height << "\n  offset: 0, 0\n  index: -1\n";
}

void writeBoneTracks(Json& entry, const Skeleton::Animation& animation) {
    using Key = Skeleton::Key;
    // A bone may have up to three kinds of track but must appear only once in the map, so the
    // names are gathered first.
    std::set<std::string> moving;
    for (const auto* tracks : {&animation.turn, &animation.move, &animation.scale})
        for (const auto& track : *tracks) moving.insert(track.first);
    // An animation that moves no bone gets no "bones" entry at all, not an empty one.
    if (moving.empty()) return;
    // The four numbers are the two control points of a curve that is flat at both ends. A key
    // without eased gets no curve.
    auto ease = [](Json& key, bool eased) {
        if (eased) key.next("curve") << "[0.35,0,0.65,1]";
    };
    Json bones(entry.next("bones"), '{', '}');
    for (const std::string& bone : moving) {
        Json tracks(bones.next(bone), '{', '}');
        if (auto turn = animation.turn.find(bone); turn != animation.turn.end())
            writeTracks(tracks.next("rotate"), turn->second, [&](Json& key, const Key& at) {
                // The sign changes because angles run the other way in the file: a turn of 30 is
                // written as -30.
                key.next("time") << number(at.time) << ",\"angle\":" << number(-at.x);
                ease(key, at.eased);
            });
        if (auto move = animation.move.find(bone); move != animation.move.end())
            writeTracks(tracks.next("translate"), move->second, [&](Json& key, const Key& at) {
                // Only y changes its sign here, as x points the same way in both systems.
                key.next("time") << number(at.time) << ",\"x\":" << number(at.x)
                                 << ",\"y\":" << number(-at.y);
                ease(key, at.eased);
            });
        if (auto scale = animation.scale.find(bone); scale != animation.scale.end())
            writeTracks(tracks.next("scale"), scale->second, [&](Json& key, const Key& at) {
                // Factors have no direction, so neither of them is negated.
                key.next("time") << number(at.time) << ",\"x\":" << number(at.x) << ",\"y\":" << number(at.y);
                ease(key, at.eased);
            });
    }
}

void writeSlotTracks(Json& entry, const Skeleton::Animation& animation) {
    // As with the bones, a slot with both colours and pictures must still come out as one entry.
    std::set<std::string> changing;
    for (const auto& track : animation.colour) changing.insert(track.first);
    for (const auto& track : animation.picture) changing.insert(track.first);
    if (changing.empty()) return;
    Json slots(entry.next("slots"), '{', '}');
    for (const std::string& slot : changing) {
        Json tracks(slots.next(slot), '{', '}');
        if (auto colour = animation.colour.find(slot); colour != animation.colour.end())
            writeTracks(tracks.next("color"), colour->second, [&](Json& key, const auto& at) {
                key.next("time") << number(at.first) << ",\"color\":\"" << hex(at.second) << '"';
            });
        if (auto picture = animation.picture.find(slot); picture != animation.picture.end())
            writeTracks(tracks.next("attachment"), picture->second, [&](Json& key, const auto& at) {
                // An empty name becomes a bare null, which hides the picture. In quotes it would
                // be taken for the name of a picture.
                key.next("time") << number(at.first)
                                 << ",\"name\":" << (at.second.empty() ? "null" : '"' + at.second + '"');
            });
    }
}

// Kinds of track that are not used are left out, so an animation without keys is written as {}.
void writeAnimation(std::ostream& out, const Skeleton::Animation& animation) {
    Json entry(out, '{', '}');
    writeBoneTracks(entry, animation);
    writeSlotTracks(entry, animation);
    if (!animation.events.empty())
        writeTracks(entry.next("events"), animation.events, [&](Json& key, const auto& at) {
            key.next("time") << number(at.first) << ",\"name\":\"" << at.second << '"';
        });
}

}  // namespace

// Bones are stored by their place in the whole drawing, but the file wants the offset from the
// parent. With a parent at 10 20 and a bone at 13 15, the offset is 3 -5, written as x 3 and y 5.
void Skeleton::writeBones(std::ostream& out) const {
    Json bones(out, '[', ']');
    for (const Bone& bone : bones_) {
        Json entry(bones.next(), '{', '}');
        entry.next("name") << '"' << bone.name << '"';
        double x = bone.x, y = bone.y;
        if (!bone.parent.empty()) {
            entry.next("parent") << '"' << bone.parent << '"';
            const Bone& parent = boneNamed(bone.parent);
            x -= parent.x, y -= parent.y;
        }
        // Zeros are left out, since a missing number counts as 0.
        if (x != 0) entry.next("x") << number(x);
        if (y != 0) entry.next("y") << number(-y);
        if (bone.degrees != 0) entry.next("rotation") << number(-bone.degrees);
    }
}

void Skeleton::writeSlots(std::ostream& out) const {
    Json slots(out, '[', ']');
    for (const Slot& slot : slots_) {
        Json entry(slots.next(), '{', '}');
        entry.next("name") << '"' << slot.name << "\",\"bone\":\"" << slot.bone << '"';
        if (!slot.picture.empty()) entry.next("attachment") << '"' << slot.picture << '"';
        // Full white is left out too. Comparing the written form means that a channel of 0.999,
        // which rounds to ff, counts as white.
        if (hex(slot.colour) != "ffffffff") entry.next("color") << '"' << hex(slot.colour) << '"';
        if (slot.additive) entry.next("blend") << "\"additive\"";
    }
}

// Everything goes into the one skin "default". Each slot gets a map of its own pictures, which
// stays empty if it has none.
void Skeleton::writeSkins(std::ostream& out) const {
    Json skins(out, '{', '}');
    Json normal(skins.next("default"), '{', '}');
    for (const Slot& slot : slots_) {
        Json own(normal.next(slot.name), '{', '}');
        const Bone& bone = boneNamed(slot.bone);
        for (const Attachment& attachment : attachments_) {
            if (attachment.slot != slot.name) continue;
            const Piece& piece = pieces_[attachment.piece];
            // The file places a picture by its middle. A piece with left 10 and width 40 has its
            // middle at 30; with an origin of 25 that is 5 in the drawing.
            double x = piece.left + piece.width / 2.0 - attachment.originX;
            double y = piece.top + piece.height / 2.0 - attachment.originY;
            // Centred pictures are already placed relative to their bone. For the others the
            // bone's place is taken off: 5 becomes 2 if the bone stands at 3.
            if (!attachment.centred) x -= bone.x, y -= bone.y;
            Json entry(own.next(piece.name), '{', '}');
            entry.next("x") << number(x) << ",\"y\":" << number(-y);
            entry.next("width") << piece.width << ",\"height\":" << piece.height;
        }
    }
}

void Skeleton::writeEvents(std::ostream& out) const {
    Json events(out, '{', '}');
    // Several animations may fire the same event, but a key may stand in the map only once. Only
    // the first insert of a name succeeds and writes it.
    std::set<std::string> known;
    for (const auto& [title, animation] : animations_)
        for (const auto& [time, event] : animation.events)
            if (known.insert(event).second) events.next(event) << "{}";
}

void Skeleton::write(const std::string& file) {
    const std::string base = file.substr(0, file.rfind('.'));
    auto texture = packPieces(pieces_);
    texture->save(base + ".png");
    std::ofstream atlas(base + ".atlas");
    // The atlas names the texture without its folder, as both lie side by side. Without a slash,
    // rfind gives npos, and adding 1 makes that 0, so the whole name is kept.
    writeAtlas(atlas, base.substr(base.rfind('/') + 1), *texture, pieces_);

    std::ofstream out(file);
    {
        // The block around this ends before the streams are checked, so that the closing braces of
        // `animations` and then `root` have been written by then.
        Json root(out, '{', '}');
        root.next("skeleton") << "{}";
        writeBones(root.next("bones"));
        writeSlots(root.next("slots"));
        writeSkins(root.next("skins"));
        writeEvents(root.next("events"));
        Json animations(root.next("animations"), '{', '}');
        for (const auto& [title, animation] : animations_) {
            out << '\n';
            writeAnimation(animations.next(title), animation);
        }
    }
    // Flushing first brings out errors that would otherwise stay hidden in the buffers. A file
    // that could not be opened fails here as well.
    if (!out.flush() || !atlas.flush()) throw std::runtime_error("cannot write " + file);
}
