/*
 * Keeps a figure as bones, slots and pictures that refer to each other by name, and draws it as it
 * stands at one moment of an animation. Bone and slot names are stored unchecked and looked up
 * only while drawing, so a wrong bone name shows up there as an exception. Drawing takes the slots
 * in the order they were added, so later ones cover earlier ones. For each slot it picks the
 * picture and opacity, then walks from the root bone down to the slot's bone, adding up their
 * transforms.
 */
#include "tools/artwork/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

const Skeleton::Bone& Skeleton::boneNamed(const std::string& name) const {
    for (const Bone& bone : bones_)
        if (bone.name == name) return bone;
    throw std::runtime_error("unknown bone " + name);
}

void Skeleton::bone(const std::string& name, const std::string& parent, double x, double y, double degrees) {
    bones_.push_back({name, parent, x, y, degrees});
}

void Skeleton::slot(const std::string& name, const std::string& bone, const std::string& picture,
                    bool additive, const Colour& colour) {
    slots_.push_back({name, bone, picture, additive, colour});
}

void Skeleton::picture(const std::string& slot, Piece piece, double originX, double originY) {
    pieces_.push_back(std::move(piece));
    // The piece is remembered by index, which stays right while more pieces are added.
    attachments_.push_back({slot, pieces_.size() - 1, originX, originY, false});
}

// Lets a further slot show a picture that is already stored, so that picture has to be added
// first. Its origin becomes its middle: 60 by 40 gives (30, 20).
void Skeleton::share(const std::string& slot, const std::string& picture) {
    for (std::size_t i = 0; i < pieces_.size(); ++i)
        if (pieces_[i].name == picture) {
            attachments_.push_back(
                {slot, i, pieces_[i].brush->width() / 2.0, pieces_[i].brush->height() / 2.0, true});
            return;
        }
    throw std::runtime_error("unknown picture " + picture);
}

std::vector<std::string> Skeleton::animationNames() const {
    std::vector<std::string> names;
    for (const auto& [name, animation] : animations_) names.push_back(name);
    return names;
}

double Skeleton::length(const std::string& name) const {
    double end = 0;
    const Animation& animation = animations_.at(name);
    // Only bone tracks count towards the length, not picture or colour changes. Each track needs
    // at least one key, with the latest last.
    for (const auto* tracks : {&animation.turn, &animation.move, &animation.scale})
        for (const auto& [bone, keys] : *tracks) end = std::max(end, keys.back().time);
    return end;
}

void Skeleton::draw(Brush& brush, const std::string& name, double time) const {
    const Animation& animation = animations_.at(name);
    // Value of a bone's track at the given time, or `otherwise` for both parts if the bone has no
    // track. Before the first key and after the last, the nearest key's value holds.
    auto at = [time](const std::map<std::string, std::vector<Key>>& tracks, const std::string& bone,
                     double otherwise) {
        auto track = tracks.find(bone);
        if (track == tracks.end()) return std::pair{otherwise, otherwise};
        const std::vector<Key>& keys = track->second;
        auto after =
            std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
        if (after == keys.begin()) return std::pair{after->x, after->y};
        if (after == keys.end()) return std::pair{keys.back().x, keys.back().y};
        const Key& before = *std::prev(after);
        // The search for a strictly later key keeps this divisor above 0, even if two keys share a
        // time. Keys 10 at 1 s and 20 at 3 s give 12.5 at 1.5 s, a share of 0.25.
        double share = (time - before.time) / (after->time - before.time);
        return std::pair{before.x + (after->x - before.x) * share, before.y + (after->y - before.y) * share};
    };
    for (const Slot& slot : slots_) {
        // Pictures switch without blending: the last change not later than `time` wins, which
        // relies on the changes being in time order. Until the first one, the slot's own picture
        // stays.
        std::string picture = slot.picture;
        if (auto track = animation.picture.find(slot.name); track != animation.picture.end())
            for (const auto& [when, shown] : track->second)
                if (when <= time) picture = shown;
        // Only the alpha of a colour is used. A colour track replaces the slot's alpha rather than
        // multiplying it.
        double opacity = slot.colour.a;
        if (auto track = animation.colour.find(slot.name); track != animation.colour.end()) {
            const auto& keys = track->second;
            auto after =
                std::find_if(keys.begin(), keys.end(), [time](const auto& key) { return key.first > time; });
            if (after == keys.begin()) {
                opacity = after->second.a;
            } else if (after == keys.end()) {
                opacity = keys.back().second.a;
            } else {
                const auto& before = *std::prev(after);
                double share = (time - before.first) / (after->first - before.first);
                opacity = before.second.a + (after->second.a - before.second.a) * share;
            }
        }
        auto attachment = std::find_if(attachments_.begin(), attachments_.end(), [&](const Attachment& each) {
            return each.slot == slot.name && pieces_[each.piece].name == picture;
        });
        if (attachment == attachments_.end() || opacity <= 0.004) continue;

        // Collected from the slot's bone up to the root, whose parent name is empty, and walked
        // backwards below because a parent's transform must apply before its child's.
        std::vector<const Bone*> chain;
        for (std::string bone = slot.bone; !bone.empty(); bone = chain.back()->parent)
            chain.push_back(&boneNamed(bone));
        cairo_t* c = brush.context();
        cairo_save(c);
        double parentX = 0, parentY = 0;
        for (auto bone = chain.rbegin(); bone != chain.rend(); ++bone) {
            auto [moveX, moveY] = at(animation.move, (*bone)->name, 0);
            auto [scaleX, scaleY] = at(animation.scale, (*bone)->name, 1);
            // Bone positions are all measured from one common origin, so the parent's is taken
            // off: a bone at (120, 50) under one at (100, 50) moves by (20, 0). Shifting before
            // turning makes the bone turn about its own point.
            cairo_translate(c, (*bone)->x - parentX + moveX, (*bone)->y - parentY + moveY);
            cairo_rotate(c, ((*bone)->degrees + at(animation.turn, (*bone)->name, 0).first) * M_PI / 180);
            // Cairo refuses to draw anything more after a factor of 0.
            cairo_scale(c, std::abs(scaleX) < 0.01 ? 0.01 : scaleX, std::abs(scaleY) < 0.01 ? 0.01 : scaleY);
            parentX = (*bone)->x, parentY = (*bone)->y;
        }
        // A shared picture is centred on its bone. Others are placed from the common origin, so
        // the bone's position is taken off again: with the bone at (120, 50) and origin (30, 20),
        // the picture goes to (-150, -70) from the bone, which is (-30, -20) overall when nothing
        // is turned, moved or scaled.
        if (attachment->centred) parentX = parentY = 0;
        brush.additive(slot.additive);
        brush.picture(*pieces_[attachment->piece].brush, -attachment->originX - parentX,
                      -attachment->originY - parentY, 1, opacity);
        brush.additive(false);
        // Drops this slot's transforms so that the next chain starts from the caller's again.
        cairo_restore(c);
    }
}
