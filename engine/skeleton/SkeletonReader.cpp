/*
 * Turns the parsed skeleton file into SkeletonData, section by section. FigureReading carries the
 * file, the data and the lists of names through the steps, and names become indices as they are
 * read. Hence the order: bones first, then the constraints and slots that refer to them, then the
 * skins, which need the slots, and the animations last. Bones with an unknown parent are kept,
 * while broken constraints and slots without a bone are skipped, so indices count what is kept.
 */
#include "engine/skeleton/SkeletonReader.h"

#include <algorithm>

#include "engine/skeleton/AnimationReader.h"
#include "engine/skeleton/FigureReading.h"
#include "engine/skeleton/SkinReader.h"

using namespace spelling;

namespace {

using Inherit = SkeletonData::Inherit;

Inherit readInherit(const Value& bone) {
    // A name in "inherit" goes before one in "transform". Any name not listed here, or none,
    // leaves the choice to the two flags, which count as true when missing: inheritScale false
    // alone gives NoScale, both false give Nothing.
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

void readBones(FigureReading& reading) {
    for (const Value& entry : reading.file["bones"]) {
        SkeletonData::Bone bone;
        bone.name = entry["name"].text();
        // The bone's own name is added only further down, so a parent is found only if it stands
        // earlier in the file. SkeletonPose::placeBones relies on this order. A bone whose parent
        // is unknown is reported and kept as a root.
        bone.parent = reading.bones.find(entry["parent"].view());
        if (bone.parent < 0 && entry.has("parent")) reading.complain("no parent of bone", bone.name);
        // In the order of the indices into BoneValues. A missing member keeps the value that a new
        // bone has.
        constexpr const char* members[] = {"rotation", "x", "y", "scaleX", "scaleY", "shearX", "shearY"};
        for (std::size_t i = 0; i < bone.values.size(); ++i)
            bone.values[i] = number(entry[members[i]], bone.values[i]);
        bone.length = number(entry["length"]);
        bone.inherit = readInherit(entry);
        reading.bones.add(bone.name, reading.data.bones.size());
        reading.data.bones.push_back(std::move(bone));
    }
}

SkeletonData::Follow readFollow(const Value& entry) {
    auto mixes = mixesOf(entry);
    return {{mixes[0], mixes[1], mixes[2], mixes[3], mixes[4], 0, mixes[5]},
            {number(entry["rotation"]), number(entry["x"]), number(entry["y"]), number(entry["scaleX"]),
             number(entry["scaleY"]), 0, number(entry["shearY"])},
            entry["local"].boolean(),
            entry["relative"].boolean()};
}

// A limb is one bone, or two of which the second hangs on the first.
bool isSound(const SkeletonData& data, const SkeletonData::Constraint& constraint) {
    const std::vector<int>& bones = constraint.bones;
    // This test comes first because the last line uses a bone's number as an index, which -1 must
    // not reach. The pose takes the first bone as the upper one and the last as the lower one, so
    // their order counts.
    if (constraint.target < 0 || bones.empty() || std::ranges::count(bones, -1) > 0) return false;
    if (bones.size() == 1 || std::holds_alternative<SkeletonData::Follow>(constraint.rule)) return true;
    return bones.size() == 2 && data.bones[static_cast<std::size_t>(bones[1])].parent == bones[0];
}

void readConstraints(FigureReading& reading) {
    std::vector<std::pair<std::string, Value>> found;
    for (const char* kind : {"ik", "transform"})
        for (const Value& entry : reading.file[kind]) found.emplace_back(kind, entry);
    // Both kinds share one sequence, since each constraint builds on the ones before it. Equal
    // numbers keep the order in which they were collected, ik before transform.
    std::stable_sort(found.begin(), found.end(), [](const auto& a, const auto& b) {
        return a.second["order"].integer() < b.second["order"].integer();
    });
    for (const auto& [kind, entry] : found) {
        SkeletonData::Constraint constraint{{}, reading.bones.find(entry["target"].view()), readReach(entry)};
        if (kind == "transform") constraint.rule = readFollow(entry);
        for (const Value& name : entry["bones"]) constraint.bones.push_back(reading.bones.find(name.view()));
        if (entry.has("bone")) constraint.bones.push_back(reading.bones.find(entry["bone"].view()));
        if (entry["skin"].boolean()) reading.complain("the skin of constraint", entry["name"].view());
        if (!isSound(reading.data, constraint)) {
            reading.complain("a broken constraint", entry["name"].view());
            continue;
        }
        // The kind is part of the key, so an ik and a transform constraint may share a name. Added
        // only after the check, so that the number matches the place in the list.
        reading.constraints.add(kind + " " + entry["name"].text(), reading.data.constraints.size());
        reading.data.constraints.push_back(std::move(constraint));
    }
}

void readSlots(FigureReading& reading) {
    for (const Value& entry : reading.file["slots"]) {
        SkeletonData::Slot slot;
        slot.name = entry["name"].text();
        slot.bone = reading.bones.find(entry["bone"].view());
        if (slot.bone < 0) {
            reading.complain("no bone of slot", slot.name);
            continue;
        }
        if (entry["attachment"].present())
            slot.attachment = reading.attachmentName(entry["attachment"].text());
        slot.color = colorOf(entry["color"]);
        std::string_view blend = entry["blend"].view();
        // The later lines win: a slot marked additive whose blend is "screen" ends as Screen.
        if (blend == "additive" || entry["additive"].boolean()) slot.blend = Blend::Additive;
        if (blend == "multiply") slot.blend = Blend::Multiply;
        if (blend == "screen") slot.blend = Blend::Screen;
        if (entry.has("dark")) reading.complain("a second colour of slot", slot.name);
        reading.slots.add(slot.name, reading.data.slots.size());
        reading.data.slots.push_back(std::move(slot));
    }
}

}  // namespace

std::shared_ptr<SkeletonData> readSkeleton(const Value& file, Atlas atlas, std::set<std::string>& problems) {
    if (!file["bones"].isList()) return nullptr;
    auto data = std::make_shared<SkeletonData>();
    // Must come before the skins, whose attachments keep pointers to pictures in this atlas.
    data->atlas = std::move(atlas);
    FigureReading reading{file, *data, problems};
    readBones(reading);
    readConstraints(reading);
    readSlots(reading);
    readSkins(reading);
    readAnimations(reading);
    for (const char* kind : {"path", "physics"}) {
        if (!file[kind].empty()) reading.complain("constraints of the kind", kind);
    }
    return data;
}
