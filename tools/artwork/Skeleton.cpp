#include "tools/artwork/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <set>
#include <sstream>
#include <stdexcept>

namespace {

std::string number(double value) {
    std::ostringstream out;
    out.precision(5);
    out << (std::abs(value) < 0.0005 ? 0 : value);
    return out.str();
}

std::string hex(const Colour& colour) {
    char text[9];
    auto channel = [](double value) {
        return static_cast<unsigned>(std::lround(std::clamp(value, 0.0, 1.0) * 255));
    };
    std::snprintf(text, sizeof text, "%02x%02x%02x%02x", channel(colour.r), channel(colour.g),
                  channel(colour.b), channel(colour.a));
    return text;
}

// Writes a map or list of JSON with commas between its entries.
class Json {
public:
    Json(std::ostream& out, char open, char close) : out_(out), close_(close) { out_ << open; }
    ~Json() { out_ << close_; }
    Json(const Json&) = delete;
    Json& operator=(const Json&) = delete;
    std::ostream& next() { return out_ << (std::exchange(first_, false) ? "" : ","); }
    std::ostream& next(const std::string& key) { return next() << '"' << key << "\":"; }

private:
    std::ostream& out_;
    char close_;
    bool first_ = true;
};

template <class Tracks, class WriteKey>
void writeTracks(std::ostream& out, const Tracks& keys, WriteKey write) {
    Json list(out, '[', ']');
    for (const auto& key : keys) {
        Json entry(list.next(), '{', '}');
        write(entry, key);
    }
}

}  // namespace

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

void Skeleton::picture(const std::string& slot, Piece piece, double originX, double originY, double scale) {
    pieces_.push_back(std::move(piece));
    attachments_.push_back({slot, pieces_.size() - 1, originX, originY, scale, false});
}

void Skeleton::share(const std::string& slot, const std::string& picture) {
    for (std::size_t i = 0; i < pieces_.size(); ++i)
        if (pieces_[i].name == picture) {
            attachments_.push_back(
                {slot, i, pieces_[i].brush->width() / 2.0, pieces_[i].brush->height() / 2.0, 1, true});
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
    for (const auto* tracks : {&animation.turn, &animation.move, &animation.scale})
        for (const auto& [bone, keys] : *tracks) end = std::max(end, keys.back().time);
    return end;
}

void Skeleton::draw(Brush& brush, const std::string& name, double time) const {
    const Animation& animation = animations_.at(name);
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
        double share = (time - before.time) / (after->time - before.time);
        return std::pair{before.x + (after->x - before.x) * share, before.y + (after->y - before.y) * share};
    };
    for (const Slot& slot : slots_) {
        std::string picture = slot.picture;
        if (auto track = animation.picture.find(slot.name); track != animation.picture.end())
            for (const auto& [when, shown] : track->second)
                if (when <= time) picture = shown;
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

        std::vector<const Bone*> chain;
        for (std::string bone = slot.bone; !bone.empty(); bone = chain.back()->parent)
            chain.push_back(&boneNamed(bone));
        cairo_t* c = brush.context();
        cairo_save(c);
        double parentX = 0, parentY = 0;
        for (auto bone = chain.rbegin(); bone != chain.rend(); ++bone) {
            auto [moveX, moveY] = at(animation.move, (*bone)->name, 0);
            auto [scaleX, scaleY] = at(animation.scale, (*bone)->name, 1);
            cairo_translate(c, (*bone)->x - parentX + moveX, (*bone)->y - parentY + moveY);
            cairo_rotate(c, ((*bone)->degrees + at(animation.turn, (*bone)->name, 0).first) * M_PI / 180);
            // Cairo refuses to draw anything more after a factor of 0.
            cairo_scale(c, std::abs(scaleX) < 0.01 ? 0.01 : scaleX, std::abs(scaleY) < 0.01 ? 0.01 : scaleY);
            parentX = (*bone)->x, parentY = (*bone)->y;
        }
        if (attachment->centred) parentX = parentY = 0;
        brush.additive(slot.additive);
        brush.picture(*pieces_[attachment->piece].brush, -attachment->originX * attachment->scale - parentX,
                      -attachment->originY * attachment->scale - parentY, attachment->scale, opacity);
        brush.additive(false);
        cairo_restore(c);
    }
}

void Skeleton::write(const std::string& file) {
    auto texture = packPieces(pieces_);
    texture->save(file + ".png");

    std::string name = file.substr(file.rfind('/') + 1);
    std::ofstream atlas(file + ".atlas");
    atlas << '\n'
          << name << ".png\nsize: " << texture->width() << ',' << texture->height()
          << "\nformat: RGBA8888\nfilter: Linear,Linear\nrepeat: none\n";
    for (const Piece& piece : pieces_)
        atlas << piece.name << "\n  rotate: false\n  xy: " << piece.x << ", " << piece.y
              << "\n  size: " << piece.width << ", " << piece.height << "\n  orig: " << piece.width << ", "
              << piece.height << "\n  offset: 0, 0\n  index: -1\n";

    std::ofstream out(file + ".json");
    {
        Json root(out, '{', '}');
        root.next("skeleton") << "{}";
        {
            Json bones(root.next("bones"), '[', ']');
            for (const Bone& bone : bones_) {
                Json entry(bones.next(), '{', '}');
                entry.next("name") << '"' << bone.name << '"';
                double x = bone.x, y = bone.y;
                if (!bone.parent.empty()) {
                    entry.next("parent") << '"' << bone.parent << '"';
                    const Bone& parent = boneNamed(bone.parent);
                    x -= parent.x, y -= parent.y;
                }
                if (x != 0) entry.next("x") << number(x);
                if (y != 0) entry.next("y") << number(-y);
                if (bone.degrees != 0) entry.next("rotation") << number(-bone.degrees);
            }
        }
        {
            Json slots(root.next("slots"), '[', ']');
            for (const Slot& slot : slots_) {
                Json entry(slots.next(), '{', '}');
                entry.next("name") << '"' << slot.name << "\",\"bone\":\"" << slot.bone << '"';
                if (!slot.picture.empty()) entry.next("attachment") << '"' << slot.picture << '"';
                if (hex(slot.colour) != "ffffffff") entry.next("color") << '"' << hex(slot.colour) << '"';
                if (slot.additive) entry.next("blend") << "\"additive\"";
            }
        }
        {
            Json skins(root.next("skins"), '{', '}');
            Json normal(skins.next("default"), '{', '}');
            for (const Slot& slot : slots_) {
                Json own(normal.next(slot.name), '{', '}');
                const Bone& bone = boneNamed(slot.bone);
                for (const Attachment& attachment : attachments_) {
                    if (attachment.slot != slot.name) continue;
                    const Piece& piece = pieces_[attachment.piece];
                    double x = (piece.left + piece.width / 2.0 - attachment.originX) * attachment.scale;
                    double y = (piece.top + piece.height / 2.0 - attachment.originY) * attachment.scale;
                    if (!attachment.centred) x -= bone.x, y -= bone.y;
                    Json entry(own.next(piece.name), '{', '}');
                    entry.next("x") << number(x) << ",\"y\":" << number(-y);
                    if (attachment.scale != 1)
                        entry.next("scaleX")
                            << number(attachment.scale) << ",\"scaleY\":" << number(attachment.scale);
                    entry.next("width") << piece.width << ",\"height\":" << piece.height;
                }
            }
        }
        {
            Json events(root.next("events"), '{', '}');
            std::set<std::string> known;
            for (const auto& [title, animation] : animations_)
                for (const auto& [time, event] : animation.events)
                    if (known.insert(event).second) events.next(event) << "{}";
        }
        Json animations(root.next("animations"), '{', '}');
        for (const auto& [title, animation] : animations_) {
            out << '\n';
            Json entry(animations.next(title), '{', '}');
            std::set<std::string> moving;
            for (const auto* tracks : {&animation.turn, &animation.move, &animation.scale})
                for (const auto& track : *tracks) moving.insert(track.first);
            auto ease = [](Json& key, bool eased) {
                if (eased) key.next("curve") << "[0.35,0,0.65,1]";
            };
            if (!moving.empty()) {
                Json bones(entry.next("bones"), '{', '}');
                for (const std::string& bone : moving) {
                    Json tracks(bones.next(bone), '{', '}');
                    if (auto turn = animation.turn.find(bone); turn != animation.turn.end())
                        writeTracks(tracks.next("rotate"), turn->second, [&](Json& key, const Key& at) {
                            key.next("time") << number(at.time) << ",\"angle\":" << number(-at.x);
                            ease(key, at.eased);
                        });
                    if (auto move = animation.move.find(bone); move != animation.move.end())
                        writeTracks(tracks.next("translate"), move->second, [&](Json& key, const Key& at) {
                            key.next("time")
                                << number(at.time) << ",\"x\":" << number(at.x) << ",\"y\":" << number(-at.y);
                            ease(key, at.eased);
                        });
                    if (auto scale = animation.scale.find(bone); scale != animation.scale.end())
                        writeTracks(tracks.next("scale"), scale->second, [&](Json& key, const Key& at) {
                            key.next("time")
                                << number(at.time) << ",\"x\":" << number(at.x) << ",\"y\":" << number(at.y);
                            ease(key, at.eased);
                        });
                }
            }
            std::set<std::string> changing;
            for (const auto& track : animation.colour) changing.insert(track.first);
            for (const auto& track : animation.picture) changing.insert(track.first);
            if (!changing.empty()) {
                Json slots(entry.next("slots"), '{', '}');
                for (const std::string& slot : changing) {
                    Json tracks(slots.next(slot), '{', '}');
                    if (auto colour = animation.colour.find(slot); colour != animation.colour.end())
                        writeTracks(tracks.next("color"), colour->second, [&](Json& key, const auto& at) {
                            key.next("time") << number(at.first) << ",\"color\":\"" << hex(at.second) << '"';
                        });
                    if (auto picture = animation.picture.find(slot); picture != animation.picture.end())
                        writeTracks(tracks.next("attachment"), picture->second,
                                    [&](Json& key, const auto& at) {
                                        key.next("time") << number(at.first) << ",\"name\":";
                                        out << (at.second.empty() ? "null" : '"' + at.second + '"');
                                    });
                }
            }
            if (!animation.events.empty())
                writeTracks(entry.next("events"), animation.events, [&](Json& key, const auto& at) {
                    key.next("time") << number(at.first) << ",\"name\":\"" << at.second << '"';
                });
        }
    }
    if (!out.flush() || !atlas.flush()) throw std::runtime_error("cannot write " + file);
}
