#pragma once

#include "src/earlier/start/Armature.h"

struct SkeletonData;

namespace earlier {

// An armature that is one of the engine's skeletons: its ".csb" file holds the skeleton, and the
// atlas lies beside it. Movements are made to be repeated, and none leads over to another.
class SkeletonArmature : public Armature {
public:
    // Null, with a line in the log, when the files cannot be read.
    static std::unique_ptr<Armature> read(const std::string& file, std::string_view name);

    void play(const std::string& movement, int blendFrames, int loop) override;
    void play(int movement, int blendFrames, int loop) override;
    void setSpeedScale(float factor) override;
    // A skeleton draws its pictures itself, always at full brightness.
    std::vector<Sprite*> pictures() const override { return {}; }

private:
    class Figure;
    SkeletonArmature(const std::string& file, const std::string& atlas);

    std::shared_ptr<const SkeletonData> data_;
    Figure* figure_;
    bool looping_ = false;
};

}  // namespace earlier
