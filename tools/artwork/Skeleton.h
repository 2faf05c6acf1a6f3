#pragma once

#include <iosfwd>
#include <map>
#include <string>
#include <vector>

#include "tools/artwork/Colour.h"
#include "tools/artwork/Piece.h"

// A skeletal animation on its way to disk: bones, the pictures that hang on them, and
// tracks of keys per animation. Positions here count from the top down, as everywhere in
// this program; the files have y upwards and angles against the clock, as players of
// this format expect.
class Skeleton {
public:
    struct Key {
        double time, x, y = 0;
        bool eased = true;  // starts and ends slowly on the way to the next key
    };
    struct Animation {
        // By bone: degrees in x; offsets in x and y; factors in x and y.
        std::map<std::string, std::vector<Key>> turn, move, scale;
        std::map<std::string, std::vector<std::pair<double, Colour>>> colour;        // by slot
        std::map<std::string, std::vector<std::pair<double, std::string>>> picture;  // by slot; "" shows none
        std::vector<std::pair<double, std::string>> events;
    };

    // Bones stand at a point of the whole drawing, not relative to their parent.
    void bone(const std::string& name, const std::string& parent, double x, double y, double degrees = 0);
    // Slots are drawn in the order in which they are added. `picture` may be empty.
    void slot(const std::string& name, const std::string& bone, const std::string& picture,
              bool additive = false, const Colour& colour = {1, 1, 1, 1});
    // A picture for a slot, drawn on the piece's brush; (originX, originY) is the point of
    // the brush that lies on the point 0 0 of the drawing, before any bone is turned.
    void picture(const std::string& slot, Piece piece, double originX, double originY);
    // A picture that any number of slots show, its middle on their bones.
    void common(Piece piece) { pieces_.push_back(std::move(piece)); }
    void share(const std::string& slot, const std::string& picture);
    Animation& animation(const std::string& name) { return animations_[name]; }

    // What a player would show at that moment, around 0 0: for looking at the result.
    void draw(Brush& brush, const std::string& animation, double time) const;
    std::vector<std::string> animationNames() const;
    double length(const std::string& animation) const;

    // Writes the file, and beside it its atlas and its texture.
    void write(const std::string& file);

private:
    struct Bone {
        std::string name, parent;
        double x, y, degrees;
    };
    struct Slot {
        std::string name, bone, picture;
        bool additive;
        Colour colour;
    };
    struct Attachment {
        std::string slot;
        std::size_t piece;
        double originX, originY;
        bool centred;
    };
    const Bone& boneNamed(const std::string& name) const;
    void writeBones(std::ostream& out) const;
    void writeSlots(std::ostream& out) const;
    void writeSkins(std::ostream& out) const;
    void writeEvents(std::ostream& out) const;

    std::vector<Bone> bones_;
    std::vector<Slot> slots_;
    std::vector<Attachment> attachments_;
    std::vector<Piece> pieces_;
    std::map<std::string, Animation> animations_;
};
