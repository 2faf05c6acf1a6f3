#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <variant>
#include <vector>

#include "engine/render/Canvas.h"
#include "engine/skeleton/Atlas.h"
#include "engine/skeleton/Track.h"

// What moves on a bone. Angles are in degrees against the clock.
enum BoneValue { Rotation, X, Y, ScaleX, ScaleY, ShearX, ShearY, BoneValueCount };

using BoneValues = std::array<float, BoneValueCount>;
using Color4 = std::array<float, 4>;

// The shape of a picture that bends with several bones: corners with places in the picture
// and places on the bones that hold them.
struct Mesh {
    struct Hold {
        int bone;  // -1: the bone of the slot
        Vec2 place;
        float weight;
    };
    std::vector<Vec2> inPicture;
    std::vector<std::uint16_t> indices;
    std::vector<Hold> holds;              // of all corners, one after the other
    std::vector<std::uint32_t> holdEnds;  // for each corner the end of its holds
};

// A picture that a slot can show: a rectangle on the slot's bone, or a mesh.
struct Attachment {
    const FigurePicture* picture = nullptr;
    Color4 color = {1, 1, 1, 1};
    Size size;        // of the rectangle
    Transform place;  // from the rectangle, 0 to 1 in both directions, to the bone
    std::shared_ptr<const Mesh> mesh;
    // Whose changes of shape this mesh follows: its own or those of the mesh it copies.
    const Attachment* shape = nullptr;
};

// A figure as its artist made it: bones, what hangs on them, and how they move. It is read
// once and shared by all nodes that show it.
struct SkeletonData {
    // What a bone takes over from its parent besides the position.
    enum class Inherit { All, Nothing, NoRotation, NoScale, NoScaleOrMirror };
    struct Bone {
        std::string name;
        int parent = -1;
        BoneValues values = {0, 0, 0, 1, 1, 0, 0};
        float length = 0;
        Inherit inherit = Inherit::All;
    };

    // One bone points at the target, or a limb of two reaches for it.
    struct Reach {
        float mix = 1;  // 0 leaves the bones as their keys have them
        float softness = 0;
        bool bendsLeft = true;
        bool stretches = false;
        bool shrinks = false;
        bool stretchesBothWays = false;
    };
    // Bones take over the place, turn and size of the target.
    struct Follow {
        BoneValues mixes{};
        BoneValues offsets{};
        bool inOwnValues = false;  // of target and bones, instead of those in the figure
        bool adds = false;
    };
    struct Constraint {
        std::vector<int> bones;
        int target = 0;
        std::variant<Reach, Follow> rule;
    };

    // Slots are drawn in their order.
    struct Slot {
        std::string name;
        int bone = 0;
        int attachment = -1;  // its name's number
        Color4 color = {1, 1, 1, 1};
        Blend blend = Blend::Normal;
    };
    struct Skin {
        std::string name;
        std::unordered_map<std::uint64_t, Attachment> attachments;

        static std::uint64_t key(int slot, int attachment) {
            return static_cast<std::uint64_t>(slot) << 32 | static_cast<unsigned>(attachment);
        }
        const Attachment* find(int slot, int attachment) const {
            auto found = attachments.find(key(slot, attachment));
            return found == attachments.end() ? nullptr : &found->second;
        }
    };

    struct Animation {
        std::string name;
        float seconds = 0;

        // Tracks for some of a bone's values, from `first` on: added to those of the set-up
        // pose, scales multiplied.
        struct BoneTrack {
            int bone;
            int first;
            Track track;
        };
        // For a Reach its mix and softness, with the keys' sides; for a Follow its mixes.
        struct ConstraintTrack {
            int constraint;
            Track track;
            std::vector<bool> bendsLeft;
        };
        struct ColorTrack {
            int slot;
            int first;
            Track track;
        };
        struct PictureTrack {
            int slot;
            std::vector<std::pair<float, int>> keys;  // time and attachment name, -1 for none
        };
        // How far the holds of a mesh are moved. Keys hold only the numbers that are not 0
        // from the first to the last of them.
        struct ShapeTrack {
            struct Key {
                std::size_t first;
                std::vector<float> numbers;
            };
            int slot;
            const Attachment* attachment;
            Track track;
            std::vector<Key> keys;
        };
        // By how many places slots move forward, or back.
        struct OrderKey {
            float time;
            std::vector<std::pair<int, int>> moves;
        };
        struct Event {
            float time;
            std::string name;
        };

        std::vector<BoneTrack> bones;
        std::vector<ConstraintTrack> constraints;
        std::vector<ColorTrack> colors;
        std::vector<PictureTrack> pictures;
        std::vector<ShapeTrack> shapes;
        std::vector<OrderKey> orders;
        std::vector<Event> events;
    };

    Atlas atlas;
    std::vector<Bone> bones;              // parents before their children
    std::vector<Constraint> constraints;  // in the order in which they apply
    std::vector<Slot> slots;
    std::vector<Skin> skins;  // the first one is worn; meshes may be copied from the others
    std::vector<Animation> animations;

    const Animation* findAnimation(std::string_view name) const;
    int findSlot(std::string_view name) const;  // -1 when there is none
};

// The figure of these two files, found over the search path. It stays at hand while somebody holds
// it, and after that as long as there is room. Null, with one log line, when it cannot be read.
std::shared_ptr<const SkeletonData> loadSkeleton(std::string_view skeletonFile, std::string_view atlasFile);
// For the end of a frame: lets go of the figures that nobody holds and that there is no room for.
void trimSkeletons();
// Forgets everything: for the moment before the graphics context ends.
void dropAllSkeletons();
