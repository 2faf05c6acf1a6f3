#include "engine/skeleton/SkeletonReader.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>
#include <map>
#include <numbers>
#include <optional>

namespace {

using Animation = SkeletonData::Animation;
using Inherit = SkeletonData::Inherit;

// Far beyond any figure, near enough for a float to take.
float number(const Value& value, float otherwise = 0) {
    constexpr double limit = 1e6;
    return static_cast<float>(std::clamp(value.number(otherwise), -limit, limit));
}

// "rrggbb" or "rrggbbaa" as parts of 1; what is missing is 1.
void readColor(std::string_view text, std::span<float> color) {
    for (std::size_t i = 0; i < color.size(); ++i) {
        color[i] = 1;
        if (text.size() < i * 2 + 2) continue;
        int value = 0;
        for (char c : text.substr(i * 2, 2)) {
            int digit = c >= '0' && c <= '9'   ? c - '0'
                        : c >= 'a' && c <= 'f' ? c - 'a' + 10
                        : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                               : 0;
            value = value * 16 + digit;
        }
        color[i] = static_cast<float>(value) / 255;
    }
}

Color4 colorOf(const Value& text) {
    Color4 color = {1, 1, 1, 1};
    readColor(text.view(), color);
    return color;
}

// How much a bone takes over of its target's turn, place, size and shear, in the spellings of
// earlier and later exports.
std::array<float, 6> mixesOf(const Value& entry) {
    float x = number(entry["mixX"], number(entry["translateMix"], 1));
    float scaleX = number(entry["mixScaleX"], number(entry["scaleMix"], 1));
    return {number(entry["mixRotate"], number(entry["rotateMix"], 1)),
            x,
            number(entry["mixY"], x),
            scaleX,
            number(entry["mixScaleY"], scaleX),
            number(entry["mixShearY"], number(entry["shearMix"], 1))};
}

SkeletonData::Reach readReach(const Value& entry) {
    return {number(entry["mix"], 1),    number(entry["softness"]),   entry["bendPositive"].boolean(true),
            entry["stretch"].boolean(), entry["compress"].boolean(), entry["uniform"].boolean()};
}

SkeletonData::Follow readFollow(const Value& entry) {
    auto mixes = mixesOf(entry);
    return {{mixes[0], mixes[1], mixes[2], mixes[3], mixes[4], 0, mixes[5]},
            {number(entry["rotation"]), number(entry["x"]), number(entry["y"]), number(entry["scaleX"]),
             number(entry["scaleY"]), 0, number(entry["shearY"])},
            entry["local"].boolean(),
            entry["relative"].boolean()};
}

// The pictures of a sequence share a name and end in their number. Gives the number of the
// one that is shown at rest.
std::string numberInSequence(const Value& sequence) {
    auto whole = [&](const char* member, float otherwise) {
        return static_cast<int>(number(sequence[member], otherwise));
    };
    std::string digits = std::to_string(whole("start", 1) + whole("setup", 0));
    auto width = static_cast<std::size_t>(std::clamp(whole("digits", 0), 0, 12));
    return std::string(width - std::min(width, digits.size()), '0') + digits;
}

class Reader {
public:
    Reader(const Value& file, SkeletonData& data, std::set<std::string>& problems)
        : file_(file), data_(data), problems_(problems) {}

    void read() {
        readBones();
        readConstraints();
        readSlots();
        readSkins();
        for (const auto& [name, animation] : file_["animations"].members()) readAnimation(name, animation);
        for (const char* constraints : {"path", "physics"}) {
            if (!file_[constraints].empty()) complain("constraints of the kind", constraints);
        }
    }

private:
    using Names = std::map<std::string, int, std::less<>>;

    void complain(std::string_view what, std::string_view name) {
        problems_.insert(std::string(what) + " " + std::string(name));
    }

    static int find(const Names& names, std::string_view name) {
        auto found = names.find(name);
        return found == names.end() ? -1 : found->second;
    }

    int attachmentName(std::string_view name) {
        return attachmentNames_.try_emplace(std::string(name), static_cast<int>(attachmentNames_.size()))
            .first->second;
    }

    void readBones() {
        for (const Value& entry : file_["bones"]) {
            SkeletonData::Bone bone;
            bone.name = entry["name"].text();
            bone.parent = find(bones_, entry["parent"].view());
            if (bone.parent < 0 && entry.has("parent")) complain("no parent of bone", bone.name);
            constexpr const char* members[] = {"rotation", "x", "y", "scaleX", "scaleY", "shearX", "shearY"};
            for (std::size_t i = 0; i < bone.values.size(); ++i)
                bone.values[i] = number(entry[members[i]], bone.values[i]);
            bone.length = number(entry["length"]);
            bone.inherit = readInherit(entry);
            bones_.try_emplace(bone.name, static_cast<int>(data_.bones.size()));
            data_.bones.push_back(std::move(bone));
        }
    }

    Inherit readInherit(const Value& bone) {
        std::string_view name = bone.has("inherit") ? bone["inherit"].view() : bone["transform"].view();
        if (name == "onlyTranslation") return Inherit::Nothing;
        if (name == "noRotationOrReflection") return Inherit::NoRotation;
        if (name == "noScale") return Inherit::NoScale;
        if (name == "noScaleOrReflection") return Inherit::NoScaleOrMirror;
        bool rotation = bone["inheritRotation"].boolean(true);
        bool scale = bone["inheritScale"].boolean(true);
        if (!rotation) return scale ? Inherit::NoRotation : Inherit::Nothing;
        return scale ? Inherit::All : Inherit::NoScale;
    }

    void readConstraints() {
        std::vector<std::pair<std::string, Value>> found;
        for (const char* kind : {"ik", "transform"})
            for (const Value& entry : file_[kind]) found.emplace_back(kind, entry);
        std::stable_sort(found.begin(), found.end(), [](const auto& a, const auto& b) {
            return a.second["order"].integer() < b.second["order"].integer();
        });
        for (const auto& [kind, entry] : found) {
            SkeletonData::Constraint constraint{{}, find(bones_, entry["target"].view()), readReach(entry)};
            if (kind == "transform") constraint.rule = readFollow(entry);
            for (const Value& name : entry["bones"]) constraint.bones.push_back(find(bones_, name.view()));
            if (entry.has("bone")) constraint.bones.push_back(find(bones_, entry["bone"].view()));
            if (entry["skin"].boolean()) complain("the skin of constraint", entry["name"].view());
            if (!isSound(constraint)) {
                complain("a broken constraint", entry["name"].view());
                continue;
            }
            constraints_.try_emplace(kind + " " + entry["name"].text(),
                                     static_cast<int>(data_.constraints.size()));
            data_.constraints.push_back(std::move(constraint));
        }
    }

    // A limb is one bone, or two of which the second hangs on the first.
    bool isSound(const SkeletonData::Constraint& constraint) const {
        const std::vector<int>& bones = constraint.bones;
        if (constraint.target < 0 || bones.empty() || std::ranges::count(bones, -1) > 0) return false;
        if (bones.size() == 1 || std::holds_alternative<SkeletonData::Follow>(constraint.rule)) return true;
        return bones.size() == 2 && data_.bones[static_cast<std::size_t>(bones[1])].parent == bones[0];
    }

    void readSlots() {
        for (const Value& entry : file_["slots"]) {
            SkeletonData::Slot slot;
            slot.name = entry["name"].text();
            slot.bone = find(bones_, entry["bone"].view());
            if (slot.bone < 0) {
                complain("no bone of slot", slot.name);
                continue;
            }
            if (entry["attachment"].present()) slot.attachment = attachmentName(entry["attachment"].text());
            slot.color = colorOf(entry["color"]);
            std::string_view blend = entry["blend"].view();
            if (blend == "additive" || entry["additive"].boolean()) slot.blend = Blend::Additive;
            if (blend == "multiply") slot.blend = Blend::Multiply;
            if (blend == "screen") slot.blend = Blend::Screen;
            if (entry.has("dark")) complain("a second colour of slot", slot.name);
            slots_.try_emplace(slot.name, static_cast<int>(data_.slots.size()));
            data_.slots.push_back(std::move(slot));
        }
    }

    // Later exports write a list of skins, earlier ones a map.
    void readSkins() {
        Value skins = file_["skins"];
        std::vector<std::pair<std::string, Value>> found;
        for (const auto& [name, skin] : skins.members())
            found.emplace_back(skins.isList() ? skin["name"].text() : name,
                               skins.isList() ? skin["attachments"] : skin);
        auto others = std::stable_partition(found.begin(), found.end(),
                                            [](const auto& skin) { return skin.first == "default"; });
        if (others == found.begin()) found.insert(others, {"default", {}});

        data_.skins.reserve(found.size());
        for (auto& [name, content] : found) {
            skins_.try_emplace(name, static_cast<int>(data_.skins.size()));
            data_.skins.push_back({std::move(name), {}});
            for (const auto& [slotName, attachments] : content.members()) {
                int slot = find(slots_, slotName);
                if (slot < 0) continue;
                for (const auto& [attachmentName, attachment] : attachments.members())
                    readAttachment(slot, attachmentName, attachment);
            }
        }
        resolveCopies();
    }

    void readAttachment(int slot, const std::string& name, const Value& entry) {
        std::string type = entry["type"].text("region");
        if (type == "boundingbox" || type == "path" || type == "point") return;  // nothing to be seen
        bool isMesh = type == "mesh" || type == "weightedmesh" || type == "skinnedmesh";
        bool isCopy = type == "linkedmesh" || type == "weightedlinkedmesh";
        if (type != "region" && !isMesh && !isCopy) return complain("attachments of the kind", type);

        std::string path = entry["path"].text(entry["name"].text(name));
        if (entry.has("sequence")) path += numberInSequence(entry["sequence"]);
        auto picture = data_.atlas.find(path);
        if (picture == data_.atlas.end()) return complain("no picture", path);
        Attachment attachment;
        attachment.picture = &picture->second;
        attachment.color = colorOf(entry["color"]);
        if (type == "region") {
            placeRectangle(attachment, entry);
        } else if (isMesh) {
            attachment.mesh = readMesh(entry);
            if (!attachment.mesh) return complain("a broken mesh", name);
        }
        Attachment& kept =
            data_.skins.back().attachments[SkeletonData::Skin::key(slot, attachmentName(name))];
        kept = std::move(attachment);
        kept.shape = &kept;
        if (isCopy) {
            bool follows = entry["deform"].boolean(entry["timelines"].boolean(true));
            copies_.push_back({&kept, entry["skin"].text("default"), slot,
                               attachmentName(entry["parent"].text()), follows});
        }
    }

    void placeRectangle(Attachment& attachment, const Value& entry) {
        const Size& own = attachment.picture->size;
        attachment.size = {number(entry["width"], own.width), number(entry["height"], own.height)};
        float angle = number(entry["rotation"]) * std::numbers::pi_v<float> / 180;
        float width = attachment.size.width * number(entry["scaleX"], 1);
        float height = attachment.size.height * number(entry["scaleY"], 1);
        Transform turn = {std::cos(angle), std::sin(angle),    -std::sin(angle),
                          std::cos(angle), number(entry["x"]), number(entry["y"])};
        attachment.place = turn * Transform{width, 0, 0, height, -width / 2, -height / 2};
    }

    std::shared_ptr<const Mesh> readMesh(const Value& entry) {
        auto mesh = std::make_shared<Mesh>();
        Value places = entry["uvs"];
        std::size_t corners = places.size() / 2;
        if (corners > 65535) return nullptr;
        for (std::size_t i = 0; i < corners; ++i)
            mesh->inPicture.push_back({number(places.at(i * 2)), 1 - number(places.at(i * 2 + 1))});
        for (const Value& index : entry["triangles"]) {
            std::int64_t corner = index.integer(-1);
            if (corner < 0 || corner >= static_cast<std::int64_t>(corners)) return nullptr;
            mesh->indices.push_back(static_cast<std::uint16_t>(corner));
        }
        if (mesh->indices.empty() || mesh->indices.size() % 3 != 0) return nullptr;

        // Either a place for each corner, or for each the number of its bones and for each of
        // those its number, the place on it and its weight.
        Value numbers = entry["vertices"];
        std::size_t at = 0;
        auto next = [&] { return numbers.at(at++); };
        bool isPlain = numbers.size() == places.size();
        for (std::size_t corner = 0; corner < corners; ++corner) {
            std::int64_t count = isPlain ? 1 : next().integer();
            for (std::int64_t i = 0; i < count && at < numbers.size(); ++i) {
                Mesh::Hold hold = {-1, {}, 1};
                if (!isPlain) {
                    std::int64_t bone = next().integer(-1);
                    if (bone < 0 || bone >= static_cast<std::int64_t>(data_.bones.size())) return nullptr;
                    hold.bone = static_cast<int>(bone);
                }
                hold.place.x = number(next());
                hold.place.y = number(next());
                if (!isPlain) hold.weight = number(next());
                mesh->holds.push_back(hold);
            }
            mesh->holdEnds.push_back(static_cast<std::uint32_t>(mesh->holds.size()));
        }
        return at == numbers.size() ? mesh : nullptr;
    }

    // A copy takes the shape of another mesh, which may be a copy itself.
    void resolveCopies() {
        constexpr int longestChain = 4;
        for (int i = 0; i < longestChain; ++i) {
            for (Copy& copy : copies_) {
                if (copy.attachment->mesh) continue;
                const Attachment* source = findAttachment(copy.skin, copy.slot, copy.source);
                if (!source || !source->mesh) continue;
                copy.attachment->mesh = source->mesh;
                if (copy.follows) copy.attachment->shape = source->shape;
            }
        }
        for (const Copy& copy : copies_) {
            if (!copy.attachment->mesh) complain("no mesh to copy in skin", copy.skin);
        }
    }

    const Attachment* findAttachment(std::string_view skin, int slot, int name) const {
        int place = find(skins_, skin);
        return place < 0 ? nullptr : data_.skins[static_cast<std::size_t>(place)].find(slot, name);
    }

    void readAnimation(const std::string& name, const Value& content) {
        Animation animation;
        animation.name = name;
        for (const auto& [part, entries] : content.members()) {
            if (part == "bones") {
                for (const auto& [bone, tracks] : entries.members()) readBoneTracks(animation, bone, tracks);
            } else if (part == "slots") {
                for (const auto& [slot, tracks] : entries.members()) readSlotTracks(animation, slot, tracks);
            } else if (part == "ik" || part == "transform") {
                for (const auto& [constraint, keys] : entries.members())
                    readConstraintTrack(animation, part, constraint, keys);
            } else if (part == "deform" || part == "ffd" || part == "attachments") {
                readShapes(animation, entries);
            } else if (part == "drawOrder" || part == "draworder") {
                readOrders(animation, entries);
            } else if (part == "events") {
                float last = 0;
                for (const Value& event : entries)
                    if (goOn(last, event)) animation.events.push_back({last, event["name"].text()});
            } else if (!entries.empty()) {
                complain("movements of the kind", part);
            }
        }
        animation.seconds = lengthOf(animation);
        data_.animations.push_back(std::move(animation));
    }

    static float lengthOf(const Animation& animation) {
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

    // Moves on to the time of the next key; false when that lies before the last one.
    bool goOn(float& time, const Value& key) {
        float next = std::max(0.0f, number(key["time"]));
        if (next < time) {
            complain("keys in", "disorder");
            return false;
        }
        time = next;
        return true;
    }

    // How the curves of a track are written. Earlier exports draw them in a square from key to
    // key, one for all numbers of the track; later ones in times and values, one for each.
    // Where a track has several numbers, the length of the list tells.
    enum class Curves { InSquare, InValues };

    // Reads keys of `width` numbers each, which `take` finds in a key. Of a track of `steps`
    // only the way from each key to the next counts, from 0 to 1.
    template <class Take>
    Track readTrack(const Value& keys, std::size_t width, Curves curves, Take take, bool steps = false) {
        Track track(width);
        std::array<float, 6> values{};
        std::span<float> own(values.data(), width);
        std::vector<Value> used;
        float time = 0;
        for (const Value& key : keys) {
            if (!goOn(time, key)) continue;
            take(key, own);
            track.add(time, own);
            used.push_back(key);
        }
        for (std::size_t key = 0; key + 1 < track.size(); ++key) {
            for (std::size_t i = 0; i < width; ++i) {
                Vec2 start = {track.time(key), steps ? 0 : track.value(key, i)};
                Vec2 end = {track.time(key + 1), steps ? 1 : track.value(key + 1, i)};
                readWay(track, key, i, used[key], curves, start, end);
            }
        }
        return track;
    }

    static void readWay(Track& track, std::size_t key, std::size_t column, const Value& entry, Curves curves,
                        Vec2 start, Vec2 end) {
        Value curve = entry["curve"];
        if (curve.view() == "stepped") track.jump(key);
        std::array<float, 4> numbers = {number(curve), number(entry["c2"]), number(entry["c3"], 1),
                                        number(entry["c4"], 1)};
        if (curve.isList()) {
            if (track.width() > 1) curves = curve.size() > 4 ? Curves::InValues : Curves::InSquare;
            std::size_t first = curves == Curves::InValues ? column * 4 : 0;
            if (curve.size() < first + 4) return;
            for (std::size_t i = 0; i < 4; ++i) numbers[i] = number(curve.at(first + i));
        } else if (curve.isNumber()) {
            curves = Curves::InSquare;
        } else {
            return;
        }
        if (curves == Curves::InSquare) {
            Vec2 way = end - start;
            numbers = {start.x + way.x * numbers[0], start.y + way.y * numbers[1],
                       start.x + way.x * numbers[2], start.y + way.y * numbers[3]};
        }
        track.bend(key, column, {start, Vec2{numbers[0], numbers[1]}, Vec2{numbers[2], numbers[3]}, end});
    }

    void readBoneTracks(Animation& animation, std::string_view boneName, const Value& tracks) {
        struct Kind {
            std::string_view name;
            BoneValue first;
            std::initializer_list<const char*> members;
            float otherwise;
        };
        static const Kind kinds[] = {
            {"translate", X, {"x", "y"}, 0},  {"scale", ScaleX, {"x", "y"}, 1},
            {"shear", ShearX, {"x", "y"}, 0}, {"translatex", X, {"value"}, 0},
            {"translatey", Y, {"value"}, 0},  {"scalex", ScaleX, {"value"}, 1},
            {"scaley", ScaleY, {"value"}, 1}, {"shearx", ShearX, {"value"}, 0},
            {"sheary", ShearY, {"value"}, 0},
        };
        int bone = find(bones_, boneName);
        if (bone < 0) return complain("movements of an unknown bone", boneName);
        for (const auto& [name, keys] : tracks.members()) {
            if (keys.empty()) continue;
            if (name == "rotate") {
                animation.bones.push_back({bone, Rotation, readRotation(keys)});
                continue;
            }
            auto kind = std::find_if(std::begin(kinds), std::end(kinds),
                                     [&name = name](const Kind& each) { return each.name == name; });
            if (kind == std::end(kinds)) {
                complain("movements of the kind", name);
                continue;
            }
            animation.bones.push_back({bone, kind->first,
                                       readTrack(keys, kind->members.size(), Curves::InValues,
                                                 [&](const Value& key, std::span<float> to) {
                                                     auto value = to.begin();
                                                     for (const char* member : kind->members)
                                                         *value++ = number(key[member], kind->otherwise);
                                                 })});
        }
    }

    // Earlier exports give angles and mean the shorter way round; later ones mean what they say.
    Track readRotation(const Value& keys) {
        bool exact = false;
        for (const Value& key : keys) exact = exact || key.has("value");
        std::optional<float> last;
        return readTrack(keys, 1, exact ? Curves::InValues : Curves::InSquare,
                         [&](const Value& key, std::span<float> to) {
                             float angle = number(key[exact ? "value" : "angle"]);
                             if (!exact && last) angle = *last + std::remainder(angle - *last, 360.0f);
                             last = to[0] = angle;
                         });
    }

    void readConstraintTrack(Animation& animation, const std::string& kind, const std::string& name,
                             const Value& keys) {
        int constraint = find(constraints_, kind + " " + name);
        if (constraint < 0) return complain("movements of an unknown constraint", name);
        bool isReach = kind == "ik";
        std::vector<bool> bendsLeft;
        Track track =
            readTrack(keys, isReach ? 2 : 6, Curves::InValues, [&](const Value& key, std::span<float> to) {
                if (isReach) {
                    SkeletonData::Reach reach = readReach(key);
                    to[0] = reach.mix;
                    to[1] = reach.softness;
                    bendsLeft.push_back(reach.bendsLeft);
                    const auto& usual = std::get<SkeletonData::Reach>(
                        data_.constraints[static_cast<std::size_t>(constraint)].rule);
                    if (reach.stretches != usual.stretches || reach.shrinks != usual.shrinks)
                        complain("keys that stretch or compress", name);
                } else {
                    std::ranges::copy(mixesOf(key), to.begin());
                }
            });
        animation.constraints.push_back({constraint, std::move(track), std::move(bendsLeft)});
    }

    void readSlotTracks(Animation& animation, std::string_view slotName, const Value& tracks) {
        int slot = find(slots_, slotName);
        if (slot < 0) return complain("movements of an unknown slot", slotName);
        for (const auto& [name, keys] : tracks.members()) {
            if (keys.empty()) continue;
            if (name == "attachment") {
                Animation::PictureTrack track{slot, {}};
                float time = 0;
                for (const Value& key : keys) {
                    if (!goOn(time, key)) continue;
                    Value shown = key["name"];
                    track.keys.emplace_back(time, shown.present() ? attachmentName(shown.text()) : -1);
                }
                animation.pictures.push_back(std::move(track));
            } else if (name == "color" || name == "rgba" || name == "rgb") {
                Track track = readTrack(
                    keys, name == "rgb" ? 3 : 4, Curves::InValues,
                    [](const Value& key, std::span<float> to) { readColor(key["color"].view(), to); });
                animation.colors.push_back({slot, 0, std::move(track)});
            } else if (name == "alpha") {
                Track track = readTrack(keys, 1, Curves::InValues, [](const Value& key, std::span<float> to) {
                    to[0] = number(key["value"], 1);
                });
                animation.colors.push_back({slot, 3, std::move(track)});
            } else {
                complain("movements of the kind", name);
            }
        }
    }

    // By skin, slot and mesh: the keys, or in later exports a map that holds them.
    void readShapes(Animation& animation, const Value& skins) {
        for (const auto& [skin, slots] : skins.members()) {
            for (const auto& [slotName, meshes] : slots.members()) {
                int slot = find(slots_, slotName);
                for (const auto& [name, content] : meshes.members()) {
                    const Attachment* attachment = findAttachment(skin, slot, find(attachmentNames_, name));
                    if (content.has("sequence")) complain("movements of the kind", "sequence");
                    Value keys = content.isList() ? content : content["deform"];
                    if (attachment && attachment->mesh && !keys.empty())
                        readShape(animation, slot, attachment, keys,
                                  content.isList() ? Curves::InSquare : Curves::InValues);
                }
            }
        }
    }

    void readShape(Animation& animation, int slot, const Attachment* attachment, const Value& keys,
                   Curves curves) {
        Animation::ShapeTrack shape{slot, attachment, Track(1), {}};
        std::size_t most = attachment->mesh->holds.size() * 2;
        auto take = [&](const Value& key, std::span<float>) {
            Animation::ShapeTrack::Key moved;
            moved.first = static_cast<std::size_t>(
                std::clamp<std::int64_t>(key["offset"].integer(), 0, static_cast<std::int64_t>(most)));
            for (const Value& each : key["vertices"]) {
                if (moved.first + moved.numbers.size() == most) break;
                moved.numbers.push_back(number(each));
            }
            shape.keys.push_back(std::move(moved));
        };
        shape.track = readTrack(keys, 1, curves, take, true);
        animation.shapes.push_back(std::move(shape));
    }

    void readOrders(Animation& animation, const Value& keys) {
        auto count = static_cast<std::int64_t>(data_.slots.size());
        float time = 0;
        for (const Value& entry : keys) {
            if (!goOn(time, entry)) continue;
            Animation::OrderKey key{time, {}};
            for (const Value& move : entry["offsets"]) {
                int slot = find(slots_, move["slot"].view());
                std::int64_t to = slot + std::clamp(move["offset"].integer(), -count, count);
                if (slot >= 0 && to >= 0 && to < count) key.moves.emplace_back(slot, static_cast<int>(to));
            }
            animation.orders.push_back(std::move(key));
        }
    }

    struct Copy {
        Attachment* attachment;
        std::string skin;
        int slot;
        int source;
        bool follows;
    };

    const Value& file_;
    SkeletonData& data_;
    std::set<std::string>& problems_;
    Names bones_;
    Names constraints_;
    Names slots_;
    Names skins_;
    Names attachmentNames_;
    std::vector<Copy> copies_;
};

}  // namespace

std::shared_ptr<SkeletonData> readSkeleton(const Value& file, Atlas atlas, std::set<std::string>& problems) {
    if (!file["bones"].isList()) return nullptr;
    auto data = std::make_shared<SkeletonData>();
    data->atlas = std::move(atlas);
    Reader(file, *data, problems).read();
    return data;
}
