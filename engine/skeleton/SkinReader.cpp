/*
 * Reads the skins of a figure: for each slot, the attachments that it can show, as rectangles or
 * meshes. readSkins brings both layouts of the file into one list and passes each entry to
 * readAttachment, which finds the picture and builds the shape. Meshes that borrow their shape are
 * only noted, and resolveCopies fills them in once the skins have been read. Attachments are
 * pointed to by those notes and by their own shape member, so they must not move in memory.
 */
#include "engine/skeleton/SkinReader.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/skeleton/FigureReading.h"

using namespace spelling;

namespace {

// A mesh that has the shape of another one, which may stand later in the file.
struct Copy {
    // Points into the skin that holds the attachment; source is the number of the attachment's
    // name, not an index into the skin.
    Attachment* attachment;
    std::string skin;
    int slot;
    int source;
    bool follows;
};

// The pictures of a sequence share a name and end in their number. Gives the number of the
// one that is shown at rest.
std::string numberInSequence(const Value& sequence) {
    auto whole = [&](const char* member, float otherwise) {
        return static_cast<int>(number(sequence[member], otherwise));
    };
    std::string digits = std::to_string(whole("start", 1) + whole("setup", 0));
    // Clamped so that a negative number of digits can't turn into a huge width. Start 1, setup 2
    // and 4 digits give "0003"; a number longer than the width is not cut.
    auto width = static_cast<std::size_t>(std::clamp(whole("digits", 0), 0, 12));
    return std::string(width - std::min(width, digits.size()), '0') + digits;
}

void placeRectangle(Attachment& attachment, const Value& entry) {
    const Size& own = attachment.picture->size;
    attachment.size = {number(entry["width"], own.width), number(entry["height"], own.height)};
    float angle = number(entry["rotation"]) * std::numbers::pi_v<float> / 180;
    float width = attachment.size.width * number(entry["scaleX"], 1);
    float height = attachment.size.height * number(entry["scaleY"], 1);
    Transform turn = {std::cos(angle), std::sin(angle),    -std::sin(angle),
                      std::cos(angle), number(entry["x"]), number(entry["y"])};
    // Maps the unit square to the rectangle, with its middle at x and y. A width of 100 and height
    // of 50 at (10, 0), neither turned nor scaled, reach from (-40, -25) to (60, 25). The size
    // member stays without the scale.
    attachment.place = turn * Transform{width, 0, 0, height, -width / 2, -height / 2};
}

std::shared_ptr<const Mesh> readMesh(FigureReading& reading, const Value& entry) {
    auto mesh = std::make_shared<Mesh>();
    Value places = entry["uvs"];
    std::size_t corners = places.size() / 2;
    // Corner numbers are stored in 16 bits.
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
    // Told apart by the count alone: three corners need 6 numbers when plain, but 15 when each
    // hangs on one bone, with a count, a bone, x, y and a weight. Plain holds keep bone -1, which
    // the pose replaces by the slot's bone.
    bool isPlain = numbers.size() == places.size();
    for (std::size_t corner = 0; corner < corners; ++corner) {
        std::int64_t count = isPlain ? 1 : next().integer();
        // The second condition ends the loop when the numbers run out, however large the count is.
        for (std::int64_t i = 0; i < count && at < numbers.size(); ++i) {
            Mesh::Hold hold = {-1, {}, 1};
            if (!isPlain) {
                std::int64_t bone = next().integer(-1);
                if (bone < 0 || bone >= static_cast<std::int64_t>(reading.data.bones.size())) return nullptr;
                hold.bone = static_cast<int>(bone);
            }
            hold.place.x = number(next());
            hold.place.y = number(next());
            if (!isPlain) hold.weight = number(next());
            mesh->holds.push_back(hold);
        }
        mesh->holdEnds.push_back(static_cast<std::uint32_t>(mesh->holds.size()));
    }
    // Numbers left over, or read past the end, mean that the layout was not understood.
    return at == numbers.size() ? mesh : nullptr;
}

void readAttachment(FigureReading& reading, std::vector<Copy>& copies, int slot, const std::string& name,
                    const Value& entry) {
    std::string type = entry["type"].text("region");
    if (type == "boundingbox" || type == "path" || type == "point") return;  // nothing to be seen
    bool isMesh = type == "mesh" || type == "weightedmesh" || type == "skinnedmesh";
    bool isCopy = type == "linkedmesh" || type == "weightedlinkedmesh";
    if (type != "region" && !isMesh && !isCopy) return reading.complain("attachments of the kind", type);

    // The picture's name is the path, else the entry's own name, else the name under which it
    // stands in the skin.
    std::string path = entry["path"].text(entry["name"].text(name));
    if (entry.has("sequence")) path += numberInSequence(entry["sequence"]);
    auto picture = reading.data.atlas.find(path);
    if (picture == reading.data.atlas.end()) return reading.complain("no picture", path);
    Attachment attachment;
    attachment.picture = &picture->second;
    attachment.color = colorOf(entry["color"]);
    if (type == "region") {
        placeRectangle(attachment, entry);
    } else if (isMesh) {
        attachment.mesh = readMesh(reading, entry);
        if (!attachment.mesh) return reading.complain("a broken mesh", name);
    }
    Attachment& kept =
        reading.data.skins.back().attachments[SkeletonData::Skin::key(slot, reading.attachmentName(name))];
    kept = std::move(attachment);
    // The address serves as the identity by which animation tracks find their mesh, so it is taken
    // after the move, from the place where the attachment stays.
    kept.shape = &kept;
    if (isCopy) {
        bool follows = entry["deform"].boolean(entry["timelines"].boolean(true));
        copies.push_back({&kept, entry["skin"].text("default"), slot,
                          reading.attachmentName(entry["parent"].text()), follows});
    }
}

// A copy takes the shape of another mesh, which may be a copy itself.
void resolveCopies(FigureReading& reading, const std::vector<Copy>& copies) {
    constexpr int longestChain = 4;
    // A copy can take its mesh only once its source has one. If A copies B and B copies C, listed
    // in that order, the first round fills B and the second A. The limit also ends rings of
    // copies, which never get a mesh and are reported below.
    for (int i = 0; i < longestChain; ++i) {
        for (const Copy& copy : copies) {
            if (copy.attachment->mesh) continue;
            const Attachment* source = reading.findAttachment(copy.skin, copy.slot, copy.source);
            if (!source || !source->mesh) continue;
            copy.attachment->mesh = source->mesh;
            // By now the source's shape is settled, so along a chain of following copies the first
            // mesh's shape is passed on.
            if (copy.follows) copy.attachment->shape = source->shape;
        }
    }
    for (const Copy& copy : copies) {
        if (!copy.attachment->mesh) reading.complain("no mesh to copy in skin", copy.skin);
    }
}

}  // namespace

// Later exports write a list of skins, earlier ones a map.
void readSkins(FigureReading& reading) {
    Value skins = reading.file["skins"];
    std::vector<std::pair<std::string, Value>> found;
    for (const auto& [name, skin] : skins.members())
        found.emplace_back(skins.isList() ? skin["name"].text() : name,
                           skins.isList() ? skin["attachments"] : skin);
    auto others = std::stable_partition(found.begin(), found.end(),
                                        [](const auto& skin) { return skin.first == "default"; });
    // The default skin is thus number 0 in every figure, even if it is empty.
    if (others == found.begin()) found.insert(others, {"default", {}});

    std::vector<Copy> copies;
    // Without this, a growing list could move the skins while copies and shapes point into them.
    reading.data.skins.reserve(found.size());
    for (auto& [name, content] : found) {
        // Before the next line, which moves the name away.
        reading.skins.add(name, reading.data.skins.size());
        reading.data.skins.push_back({std::move(name), {}});
        for (const auto& [slotName, attachments] : content.members()) {
            int slot = reading.slots.find(slotName);
            if (slot < 0) continue;
            for (const auto& [attachmentName, attachment] : attachments.members())
                readAttachment(reading, copies, slot, attachmentName, attachment);
        }
    }
    resolveCopies(reading, copies);
}
