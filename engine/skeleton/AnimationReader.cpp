/*
 * Turns the animations of a figure file into tracks of timed keys and adds them to reading.data.
 * readAnimations hands each one to readAnimation, which sends its parts to the readers for bones,
 * slots, constraints, shapes and orders; tracks of numbers go through readTrack for the keys and
 * readWay for the curves between them. Names are looked up in the reading, so bones, slots,
 * constraints and attachments must be known before. An unknown bone or a key out of order is
 * complained of and left out, while the rest is still read.
 */
#include "engine/skeleton/AnimationReader.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <optional>

#include "engine/skeleton/FigureReading.h"

using namespace spelling;

namespace {

using Animation = SkeletonData::Animation;

// Moves on to the time of the next key; false when that lies before the last one.
bool goOn(FigureReading& reading, float& time, const Value& key) {
    // Times below 0 become 0. As readers start with time 0, the first key is never refused, and a
    // list with keys gives at least one. Equal times are let through, and a refused key leaves
    // time as it was.
    float next = std::max(0.0f, number(key["time"]));
    if (next < time) {
        reading.complain("keys in", "disorder");
        return false;
    }
    time = next;
    return true;
}

// How the curves of a track are written. Earlier exports draw them in a square from key to
// key, one for all numbers of the track; later ones in times and values, one for each.
// Where a track has several numbers, the length of the list tells.
enum class Curves { InSquare, InValues };

// Shapes the way from one key to the next for one number of the track. start and end are points of
// time and value. Without a curve the function returns before bend, and the track keeps its usual
// way.
void readWay(Track& track, std::size_t key, std::size_t column, const Value& entry, Curves curves, Vec2 start,
             Vec2 end) {
    Value curve = entry["curve"];
    // This is a word, neither list nor number, so the function returns below without bending
    // anything.
    if (curve.view() == "stepped") track.jump(key);
    // The form with a single number in curve and the others in c2 to c4. A list overwrites all
    // four.
    std::array<float, 4> numbers = {number(curve), number(entry["c2"]), number(entry["c3"], 1),
                                    number(entry["c4"], 1)};
    if (curve.isList()) {
        // Four numbers serve all columns alike, more than four mean four for each column. With one
        // column both forms have four numbers, so the caller's choice stands.
        if (track.width() > 1) curves = curve.size() > 4 ? Curves::InValues : Curves::InSquare;
        // In the list of a two-number track, column 0 has the numbers 0 to 3 and column 1 the
        // numbers 4 to 7.
        std::size_t first = curves == Curves::InValues ? column * 4 : 0;
        // A list too short for this column leaves its way unbent.
        if (curve.size() < first + 4) return;
        for (std::size_t i = 0; i < 4; ++i) numbers[i] = number(curve.at(first + i));
    } else if (curve.isNumber()) {
        curves = Curves::InSquare;
    } else {
        return;
    }
    if (curves == Curves::InSquare) {
        // Stretches the square over the way between the keys. From (1, 10) to (3, 50), the numbers
        // 0.25, 0, 0.75, 1 become the points (1.5, 10) and (2.5, 50).
        Vec2 way = end - start;
        numbers = {start.x + way.x * numbers[0], start.y + way.y * numbers[1], start.x + way.x * numbers[2],
                   start.y + way.y * numbers[3]};
    }
    track.bend(key, column, {start, Vec2{numbers[0], numbers[1]}, Vec2{numbers[2], numbers[3]}, end});
}

// Reads keys of `width` numbers each, which `take` finds in a key. Of a track of `steps`
// only the way from each key to the next counts, from 0 to 1.
template <class Take>
Track readTrack(FigureReading& reading, const Value& keys, std::size_t width, Curves curves, Take take,
                bool steps = false) {
    // The width may be 6 at most, the room in values. take runs once for each key that is kept, in
    // order, so lists that callers fill inside it line up with the keys of the track.
    Track track(width);
    std::array<float, 6> values{};
    std::span<float> own(values.data(), width);
    // The entries that were kept. The curves below need the entry of a track key, and its index in
    // the file differs once a key has been skipped.
    std::vector<Value> used;
    float time = 0;
    for (const Value& key : keys) {
        if (!goOn(reading, time, key)) continue;
        take(key, own);
        track.add(time, own);
        used.push_back(key);
    }
    // A second pass, since a curve also needs the time and value of the key after it. The last key
    // has no way to go and its curve is not read.
    for (std::size_t key = 0; key + 1 < track.size(); ++key) {
        for (std::size_t i = 0; i < width; ++i) {
            // With steps the values in the track mean nothing, and the curve runs from 0 at one
            // key to 1 at the next.
            Vec2 start = {track.time(key), steps ? 0 : track.value(key, i)};
            Vec2 end = {track.time(key + 1), steps ? 1 : track.value(key + 1, i)};
            readWay(track, key, i, used[key], curves, start, end);
        }
    }
    return track;
}

// Earlier exports give angles and mean the shorter way round; later ones mean what they say.
Track readRotation(FigureReading& reading, const Value& keys) {
    // One key with "value" decides for the whole track, so a key without it is then read as a
    // later one too.
    bool exact = false;
    for (const Value& key : keys) exact = exact || key.has("value");
    std::optional<float> last;
    return readTrack(reading, keys, 1, exact ? Curves::InValues : Curves::InSquare,
                     [&](const Value& key, std::span<float> to) {
                         float angle = number(key[exact ? "value" : "angle"]);
                         // Brings each angle to within half a turn of the one before. After 170,
                         // an angle of -170 differs by -340, which the remainder makes 20, so the
                         // key becomes 190 and the bone turns on by 20 instead of back by 340.
                         // last keeps the changed angle, so several turns add up.
                         if (!exact && last) angle = *last + std::remainder(angle - *last, 360.0f);
                         last = to[0] = angle;
                     });
}

void readBoneTracks(FigureReading& reading, Animation& animation, std::string_view boneName,
                    const Value& tracks) {
    // first is where the track's numbers begin among the bone's values, and the count of members
    // is the track's width. otherwise stands in for a member that a key leaves out: 1 for scales,
    // so that the size stays, and 0 for the rest.
    struct Kind {
        std::string_view name;
        BoneValue first;
        std::initializer_list<const char*> members;
        float otherwise;
    };
    static const Kind kinds[] = {
        {"translate", X, {"x", "y"}, 0},  {"scale", ScaleX, {"x", "y"}, 1}, {"shear", ShearX, {"x", "y"}, 0},
        {"translatex", X, {"value"}, 0},  {"translatey", Y, {"value"}, 0},  {"scalex", ScaleX, {"value"}, 1},
        {"scaley", ScaleY, {"value"}, 1}, {"shearx", ShearX, {"value"}, 0}, {"sheary", ShearY, {"value"}, 0},
    };
    int bone = reading.bones.find(boneName);
    if (bone < 0) return reading.complain("movements of an unknown bone", boneName);
    for (const auto& [name, keys] : tracks.members()) {
        if (keys.empty()) continue;
        // Not in the table, since its keys come in two forms and the earlier one depends on the
        // angle before.
        if (name == "rotate") {
            animation.bones.push_back({bone, Rotation, readRotation(reading, keys)});
            continue;
        }
        auto kind = std::find_if(std::begin(kinds), std::end(kinds),
                                 [&name = name](const Kind& each) { return each.name == name; });
        if (kind == std::end(kinds)) {
            reading.complain("movements of the kind", name);
            continue;
        }
        // The numbers are written in the order of the members, so "translate" puts x in column 0
        // and y in column 1.
        animation.bones.push_back({bone, kind->first,
                                   readTrack(reading, keys, kind->members.size(), Curves::InValues,
                                             [&](const Value& key, std::span<float> to) {
                                                 auto value = to.begin();
                                                 for (const char* member : kind->members)
                                                     *value++ = number(key[member], kind->otherwise);
                                             })});
    }
}

void readConstraintTrack(FigureReading& reading, Animation& animation, const std::string& kind,
                         const std::string& name, const Value& keys) {
    // The kind is part of the name looked up, so an "ik" and a "transform" constraint of the same
    // name are kept apart.
    int constraint = reading.constraints.find(kind + " " + name);
    if (constraint < 0) return reading.complain("movements of an unknown constraint", name);
    bool isReach = kind == "ik";
    // One entry for each kept key of a reach, beside the track since a side cannot be blended like
    // a number. It stays empty for a transform constraint.
    std::vector<bool> bendsLeft;
    Track track = readTrack(reading, keys, isReach ? 2 : 6, Curves::InValues,
                            [&](const Value& key, std::span<float> to) {
                                if (isReach) {
                                    SkeletonData::Reach reach = readReach(key);
                                    to[0] = reach.mix;
                                    to[1] = reach.softness;
                                    bendsLeft.push_back(reach.bendsLeft);
                                    // Stretching and shrinking have no place in the track. A key
                                    // that differs from the constraint's own setting is complained
                                    // of, but its mix, softness and side are still used.
                                    const auto& usual = std::get<SkeletonData::Reach>(
                                        reading.data.constraints[static_cast<std::size_t>(constraint)].rule);
                                    if (reach.stretches != usual.stretches || reach.shrinks != usual.shrinks)
                                        reading.complain("keys that stretch or compress", name);
                                } else {
                                    std::ranges::copy(mixesOf(key), to.begin());
                                }
                            });
    animation.constraints.push_back({constraint, std::move(track), std::move(bendsLeft)});
}

void readSlotTracks(FigureReading& reading, Animation& animation, std::string_view slotName,
                    const Value& tracks) {
    int slot = reading.slots.find(slotName);
    if (slot < 0) return reading.complain("movements of an unknown slot", slotName);
    for (const auto& [name, keys] : tracks.members()) {
        // An empty picture track must not be kept, because lengthOf reads its last key.
        if (keys.size() == 0) continue;
        if (name == "attachment") {
            Animation::PictureTrack track{slot, {}};
            float time = 0;
            for (const Value& key : keys) {
                if (!goOn(reading, time, key)) continue;
                // Pictures change at once, so they are plain pairs of time and name index without
                // curves. A key without a name gives -1.
                Value shown = key["name"];
                track.keys.emplace_back(time, shown.present() ? reading.attachmentName(shown.text()) : -1);
            }
            animation.pictures.push_back(std::move(track));
        } else if (name == "color" || name == "rgba" || name == "rgb") {
            // The second member of a colour track is the number it starts at. "rgb" fills three
            // from 0 and leaves alpha alone, while "alpha" below fills only the fourth, at 3, so
            // both can run on one slot.
            Track track =
                readTrack(reading, keys, name == "rgb" ? 3 : 4, Curves::InValues,
                          [](const Value& key, std::span<float> to) { readColor(key["color"].view(), to); });
            animation.colors.push_back({slot, 0, std::move(track)});
        } else if (name == "alpha") {
            Track track =
                readTrack(reading, keys, 1, Curves::InValues,
                          [](const Value& key, std::span<float> to) { to[0] = number(key["value"], 1); });
            animation.colors.push_back({slot, 3, std::move(track)});
        } else {
            reading.complain("movements of the kind", name);
        }
    }
}

// The attachment must have a mesh, which readShapes checks. The moved numbers are kept in
// shape.keys, and the track beside them says when each key comes and how far the way to the next
// has gone.
void readShape(FigureReading& reading, Animation& animation, int slot, const Attachment* attachment,
               const Value& keys, Curves curves) {
    Animation::ShapeTrack shape{slot, attachment, Track(1), {}};
    // Two numbers, x and y, for each entry of holds.
    std::size_t most = attachment->mesh->holds.size() * 2;
    auto take = [&](const Value& key, std::span<float>) {
        Animation::ShapeTrack::Key moved;
        // A key may list just the numbers from its offset on. With 10 holds there is room for 20,
        // so an offset of 16 and six vertices keep the first four, and an offset of 50 becomes 20
        // and keeps none. Thus first plus the count of numbers never passes the mesh's end.
        moved.first = static_cast<std::size_t>(
            std::clamp<std::int64_t>(key["offset"].integer(), 0, static_cast<std::int64_t>(most)));
        for (const Value& each : key["vertices"]) {
            if (moved.first + moved.numbers.size() == most) break;
            moved.numbers.push_back(number(each));
        }
        shape.keys.push_back(std::move(moved));
    };
    // take leaves the track's own number at 0, so steps is needed: with equal values at both keys
    // a curve in the square would be flat.
    shape.track = readTrack(reading, keys, 1, curves, take, true);
    animation.shapes.push_back(std::move(shape));
}

// By skin, slot and mesh: the keys, or in later exports a map that holds them.
void readShapes(FigureReading& reading, Animation& animation, const Value& skins) {
    for (const auto& [skin, slots] : skins.members()) {
        for (const auto& [slotName, meshes] : slots.members()) {
            // An unknown slot or mesh is not complained of here. It goes on to findAttachment, and
            // the keys are read only if that gives an attachment with a mesh.
            int slot = reading.slots.find(slotName);
            for (const auto& [name, content] : meshes.members()) {
                const Attachment* attachment =
                    reading.findAttachment(skin, slot, reading.attachmentNames.find(name));
                if (content.has("sequence")) reading.complain("movements of the kind", "sequence");
                // The form of the content also tells how its curves are written: a bare list has
                // them in the square, a map in times and values.
                Value keys = content.isList() ? content : content["deform"];
                if (attachment && attachment->mesh && !keys.empty())
                    readShape(reading, animation, slot, attachment, keys,
                              content.isList() ? Curves::InSquare : Curves::InValues);
            }
        }
    }
}

void readOrders(FigureReading& reading, Animation& animation, const Value& keys) {
    auto count = static_cast<std::int64_t>(reading.data.slots.size());
    float time = 0;
    for (const Value& entry : keys) {
        if (!goOn(reading, time, entry)) continue;
        // Holds just the slots that move and their new places. A key without offsets is kept with
        // no moves, since it too marks a time at which the order changes.
        Animation::OrderKey key{time, {}};
        for (const Value& move : entry["offsets"]) {
            int slot = reading.slots.find(move["slot"].view());
            // The offset counts from the slot's place in data.slots. Of 5 slots, slot 1 with
            // offset 2 goes to 3; with offset 9, cut to 5, it would go to 6 and is dropped.
            // Cutting to the count keeps the sum from overflowing without making a wrong place
            // valid.
            std::int64_t to = slot + std::clamp(move["offset"].integer(), -count, count);
            if (slot >= 0 && to >= 0 && to < count) key.moves.emplace_back(slot, static_cast<int>(to));
        }
        animation.orders.push_back(std::move(key));
    }
}

// The time of the last key of any kind, or 0 without keys. Looking at the end of each list is
// enough, because goOn lets no time go back.
float lengthOf(const Animation& animation) {
    float seconds = 0;
    auto reach = [&seconds](float time) { seconds = std::max(seconds, time); };
    for (const auto& each : animation.bones) reach(each.track.end());
    for (const auto& each : animation.constraints) reach(each.track.end());
    for (const auto& each : animation.colors) reach(each.track.end());
    for (const auto& each : animation.pictures) reach(each.keys.back().first);
    for (const auto& each : animation.shapes) reach(each.track.end());
    if (!animation.orders.empty()) reach(animation.orders.back().time);
    if (!animation.events.empty()) reach(animation.events.back().time);
    return seconds;
}

void readAnimation(FigureReading& reading, const std::string& name, const Value& content) {
    Animation animation;
    animation.name = name;
    for (const auto& [part, entries] : content.members()) {
        if (part == "bones") {
            for (const auto& [bone, tracks] : entries.members())
                readBoneTracks(reading, animation, bone, tracks);
        } else if (part == "slots") {
            for (const auto& [slot, tracks] : entries.members())
                readSlotTracks(reading, animation, slot, tracks);
        } else if (part == "ik" || part == "transform") {
            for (const auto& [constraint, keys] : entries.members())
                readConstraintTrack(reading, animation, part, constraint, keys);
        } else if (part == "deform" || part == "ffd" || part == "attachments") {
            // Three names for the same nesting of skin, slot and mesh.
            readShapes(reading, animation, entries);
        } else if (part == "drawOrder" || part == "draworder") {
            readOrders(reading, animation, entries);
        } else if (part == "events") {
            // Events share one running time, as keys of a track do, so one that goes back in time
            // is skipped.
            float last = 0;
            for (const Value& event : entries)
                if (goOn(reading, last, event)) animation.events.push_back({last, event["name"].text()});
        } else if (!entries.empty()) {
            // An unknown part that is empty changes nothing and passes without complaint.
            reading.complain("movements of the kind", part);
        }
    }
    // Must come after all parts have been read, in whatever order the file has them.
    animation.seconds = lengthOf(animation);
    reading.data.animations.push_back(std::move(animation));
}

}  // namespace

void readAnimations(FigureReading& reading) {
    for (const auto& [name, content] : reading.file["animations"].members())
        readAnimation(reading, name, content);
}
