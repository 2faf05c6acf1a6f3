#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tools/artwork/Motif.h"
#include "tools/artwork/Recipe.h"
#include "tools/artwork/Skeleton.h"

// A hero put together from the parts in res/art/figure.art. The same figure gives the
// portrait, the whole picture and the moving body, so a hero always looks like itself.
//
// A look is a step's text such as `hero hair=spiky:#7a3320 eyes=amber body=robe a=red`:
//   build   normal, child, slim, stout, big, tall  skin    a colour
//   hair    shape:colour                           eyes    [kind:]colour
//   brows, mouth, beard, hat, ears                 body, legs, arms, neck, back
//   mark    soot, which lies under the hat
//   right, left   what the hands hold              pose    how the arms are held
//   beast         whale, serpent, starwolf or spirit, instead of all the above
//   a b c m w     cloth, second cloth, trim, metal, the weapon's and the gems' colour
class Figure {
public:
    explicit Figure(const Step& look);

    // The whole figure, its feet on 0 0, 500 units high.
    void draw(Brush& brush) const;
    // The middle of the face, and how large the head is compared to the parts' own size.
    double headX() const { return headX_; }
    double headY() const { return headY_; }
    double headScale() const { return headScale_; }

    // Bones, slots and pictures, with the animations "stand", "attack", "cast" and "hit".
    void build(Skeleton& skeleton) const;

private:
    struct Part {
        std::string name, bone;
        std::vector<std::string> motifs;
        enum class Space { Body, MirroredBody, Head, RightHand, LeftHand } space;
        bool hidden = false;  // only shown by an animation
    };
    struct Bone {
        std::string name, parent;
        double x, y, degrees;
    };
    void buildBeast(const Step& look);
    void add(const std::string& name, const std::string& bone, Part::Space space,
             std::vector<std::string> motifs);
    void drawPart(Brush& brush, const Part& part) const;
    const Bone& bone(std::string_view name) const;

    Tints tints_;
    std::vector<Bone> bones_;
    std::vector<Part> parts_;
    double width_ = 1, height_ = 1, headScale_ = 1, headX_ = 0, headY_ = 0, weaponScale_ = 1;
    bool heavy_ = false;
};
