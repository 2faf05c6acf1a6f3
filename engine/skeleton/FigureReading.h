#pragma once

// For the three readers of this folder only: of bones and slots, of skins, of animations.

#include <array>
#include <map>
#include <set>
#include <span>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/skeleton/SkeletonData.h"

// A figure while it is read. The file names its parts, the figure numbers them; each part may
// refer to those that were read before it.
struct FigureReading {
    // The numbers of parts by their names. Of two with one name the first counts.
    class Names {
    public:
        // Gives the number that the name has from now on.
        int add(std::string name, std::size_t place);
        // -1 for an unknown name.
        int find(std::string_view name) const;
        std::size_t size() const { return places_.size(); }

    private:
        std::map<std::string, int, std::less<>> places_;
    };

    Value file;
    SkeletonData& data;
    std::set<std::string>& problems;
    Names bones;
    Names constraints;  // by kind and name: "ik leg"
    Names slots;
    Names skins;
    Names attachmentNames;

    void complain(std::string_view what, std::string_view name);
    // The number of an attachment's name, which gets one when it is first met.
    int attachmentName(std::string name);
    const Attachment* findAttachment(std::string_view skin, int slot, int name) const;
};

// Spellings that the set-up pose shares with the keys of animations.
namespace spelling {

// Cut to what lies far beyond any figure, yet near enough for a float to take.
float number(const Value& value, float otherwise = 0);
// "rrggbb" or "rrggbbaa" as parts of 1; what is missing is 1.
void readColor(std::string_view text, std::span<float> color);
Color4 colorOf(const Value& text);
// How much a bone takes over of its target's turn, place, size and shear, as earlier and later
// exports write it.
std::array<float, 6> mixesOf(const Value& entry);
SkeletonData::Reach readReach(const Value& entry);

}  // namespace spelling
