/*
 * Turns a hero's look into bones and an ordered list of parts, which are then painted either as
 * one still picture or as the separate pieces of a skeleton. The constructor settles measures,
 * colours, bones and parts once; draw and build only read them, and both paint through drawPart,
 * so the still and the moving figure agree. The order of the parts is the order of painting, from
 * back to front. Every figure gets the same four animations, from which build removes the tracks
 * that its bones and slots lack. The hero painter at the end frames a figure for portraits,
 * banners and scenes.
 */
#include <algorithm>
#include <cmath>

#include "tools/artwork/Figure.h"

namespace {

// Factors on the parts' own measures. The head has one factor for both directions, so a broad
// build doesn't stretch the face.
struct Build {
    double width, height, head, weapon;
};

const std::map<std::string, Build>& builds() {
    static const std::map<std::string, Build> all{
        {"normal", {1, 1, 1, 1}},     {"child", {0.84, 0.74, 1, 0.8}},  {"slim", {0.9, 1.02, 0.95, 1}},
        {"stout", {1.3, 0.86, 1, 1}}, {"big", {1.45, 1.06, 0.96, 1.2}}, {"tall", {1.02, 1.12, 0.92, 1.05}},
    };
    return all;
}

// How the arms are held: degrees of upper and lower arm, right then left, and how far the
// right hand's weapon leans in the end.
struct Pose {
    // Degrees are written as for the right side; the constructor negates them for the left arm.
    double upperRight, lowerRight, upperLeft, lowerLeft, lean;
};

const std::map<std::string, Pose>& poses() {
    static const std::map<std::string, Pose> all{
        {"ready", {12, 52, 10, 14, -14}}, {"proud", {12, 52, 34, -68, -10}}, {"guard", {16, 108, 16, 108, 0}},
        {"calm", {8, 30, 8, 12, -4}},     {"hang", {10, 22, 8, 14, 0}},      {"carry", {12, 50, 12, 40, -12}},
        {"raise", {70, 60, 10, 14, -8}},
    };
    return all;
}

// The chest rises, the head follows late, cloth and hair later still. `pace` is one breath in seconds.
void breathe(Skeleton::Animation& stand, double pace) {
    // Nine keys make one sine wave. `late` shifts it by a part of the breath, and as the wave is
    // periodic the last key equals the first, so the loop closes without a jump. A late track
    // doesn't start at 0: size 2.2 and late 0.1 begin at about -1.3 degrees.
    auto sway = [pace](double size, double late) {
        std::vector<Skeleton::Key> keys;
        for (int i = 0; i <= 8; ++i)
            keys.push_back({pace * i / 8, size * std::sin(2 * M_PI * (i / 8.0 - late)), 0, false});
        return keys;
    };
    // Upwards is negative y, and the wave stays between 0 and -size, so the body lifts from its
    // rest and doesn't sink below it. Size 5 without delay goes 0, -5 at half the breath, 0.
    auto rise = [pace](double size, double late) {
        std::vector<Skeleton::Key> keys;
        for (int i = 0; i <= 8; ++i)
            keys.push_back(
                {pace * i / 8, 0, -size * (0.5 - 0.5 * std::cos(2 * M_PI * (i / 8.0 - late))), false});
        return keys;
    };
    stand.move["chest"] = rise(5, 0);
    stand.move["head"] = rise(3, 0.1);
    stand.turn["head"] = sway(1.2, 0.15);
    stand.turn["armR"] = sway(2.2, 0.1);
    stand.turn["armL"] = sway(-2.2, 0.12);
    stand.turn["handR"] = sway(1.6, 0.25);
    stand.turn["handL"] = sway(2.5, 0.3);
    stand.turn["hairBack"] = sway(1.6, 0.35);
    stand.turn["back"] = sway(1.8, 0.3);
    // One blink in each breath: at a pace of 2 seconds the eyes close at 1.56 and open at 1.68.
    // Both names are pictures in the slot "eyes", where build puts them.
    stand.picture["eyes"] = {{0, "eyes"}, {pace * 0.78, "eyesClosed"}, {pace * 0.84, "eyes"}};
}

// Wind up, strike, come back.
void strike(Skeleton::Animation& attack) {
    // Every track of the strike starts and ends at 0, so the figure returns to its stance. A child
    // bone carries its parents' turns, so the angles add up: with the chest's share the weapon
    // stands at 75+35-30-9 = 71 degrees when wound up and at -50-45+60+13 = -22 when it strikes.
    // Changing one joint means balancing the others.
    attack.turn["armR"] = {{0, 0}, {0.14, 75}, {0.24, -50, 0, false}, {0.36, -42}, {0.6, 0}};
    attack.turn["foreR"] = {{0, 0}, {0.14, 35}, {0.24, -45, 0, false}, {0.36, -40}, {0.6, 0}};
    attack.turn["handR"] = {{0, 0}, {0.14, -30}, {0.24, 60, 0, false}, {0.36, 52}, {0.6, 0}};
    attack.turn["armL"] = {{0, 0}, {0.14, 20}, {0.24, -35}, {0.6, 0}};
    attack.turn["chest"] = {{0, 0}, {0.14, -9}, {0.24, 13, 0, false}, {0.36, 11}, {0.6, 0}};
    attack.turn["head"] = {{0, 0}, {0.14, 5}, {0.24, -8}, {0.6, 0}};
    // Hair and back reach their far swing at 0.3, after the body's 0.24, so they seem to trail
    // behind it.
    attack.turn["hairBack"] = {{0, 0}, {0.14, 6}, {0.3, -16}, {0.6, 0}};
    attack.turn["back"] = {{0, 0}, {0.14, 6}, {0.3, -14}, {0.6, 0}};
    // Move keys hold x and then y, downwards: the hip draws back and sinks, then lunges 22 units
    // forward.
    attack.move["hip"] = {{0, 0, 0}, {0.14, -14, 8}, {0.24, 22, 4, false}, {0.36, 18, 2}, {0.6, 0, 0}};
}

void conjure(Skeleton::Animation& cast) {
    cast.turn["armR"] = {{0, 0}, {0.25, 70}, {0.7, 76}, {1, 0}};
    cast.turn["foreR"] = {{0, 0}, {0.25, 42}, {0.7, 38}, {1, 0}};
    // The hand turns against the arm, so that what it holds stays almost as it was: 70+42-104
    // leaves 8 degrees, and 76+38-108 leaves 6.
    cast.turn["handR"] = {{0, 0}, {0.25, -104}, {0.7, -108}, {1, 0}};
    cast.turn["armL"] = {{0, 0}, {0.25, -46}, {0.7, -50}, {1, 0}};
    cast.turn["head"] = {{0, 0}, {0.25, -4}, {0.7, -5}, {1, 0}};
    cast.turn["hairBack"] = {{0, 0}, {0.3, 7}, {0.5, -5}, {0.7, 7}, {1, 0}};
    cast.turn["back"] = {{0, 0}, {0.3, 5}, {0.5, -5}, {0.7, 5}, {1, 0}};
    cast.move["hip"] = {{0, 0, 0}, {0.25, 0, -22}, {0.5, 0, -28}, {0.7, 0, -22}, {1, 0, 0}};
    cast.picture["eyes"] = {{0, "eyesClosed"}, {0.3, "eyes"}};
}

// The blow lands within 0.08 seconds and the body takes the remaining 0.32 to recover. The eyes
// are shut from the first moment and open at 0.3, before the movement ends.
void flinch(Skeleton::Animation& hit) {
    hit.turn["chest"] = {{0, 0}, {0.08, -12, 0, false}, {0.4, 0}};
    hit.turn["head"] = {{0, 0}, {0.08, -10, 0, false}, {0.4, 0}};
    hit.move["hip"] = {{0, 0, 0}, {0.08, -12, 4, false}, {0.4, 0, 0}};
    hit.picture["eyes"] = {{0, "eyesClosed"}, {0.3, "eyes"}};
}

}  // namespace

// The order matters: the bones need the pose and headY_, the parts need the bones' names. An
// unknown build, pose or beast throws from at(), so a misspelt look stops here.
Figure::Figure(const Step& look) {
    if (look.has("beast")) {
        buildBeast(look);
        return;
    }
    auto buildName = look.text("build", "normal");
    const Build& build = builds().at(buildName);
    width_ = build.width, height_ = build.height, headScale_ = 1.14 * build.head, weaponScale_ = build.weapon;
    heavy_ = buildName == "big" || buildName == "stout";

    std::string hairText = look.text("hair", "short:bark");
    // "spiky:#7a3320" gives the shape "spiky" and the colour "#7a3320". A text without a colon is
    // all shape, and the colour is bark.
    std::size_t colon = hairText.find(':');
    std::string hair = hairText.substr(0, colon),
                hairColour = colon == std::string::npos ? "bark" : hairText.substr(colon + 1);
    // Here a lone word is the colour, unlike with hair: "amber" is the usual eyes in amber,
    // "glow:amber" the motif "eyes.glow" in amber.
    std::string eyeText = look.text("eyes", "sky");
    colon = eyeText.find(':');
    std::string eyes = colon == std::string::npos ? "eyes" : "eyes." + eyeText.substr(0, colon);
    tints_ = {{"hair", Colour::named(hairColour)},
              {"eye", Colour::named(colon == std::string::npos ? eyeText : eyeText.substr(colon + 1))},
              {"skin", look.colour("skin", "skin")},
              {"a", look.colour("a", "blue")},
              {"b", look.colour("b", "dusk")},
              {"c", look.colour("c", "cream")},
              {"m", look.colour("m", "gold")},
              {"w", look.colour("w", "sky")}};

    std::string rightItem = look.text("right"), leftItem = look.text("left");
    // The pose follows the hands unless the look names one. An empty right hand gives "hang" even
    // if the left holds something; the right alone gives "proud", both give "carry".
    std::string poseName = look.text("pose", rightItem.empty()  ? "hang"
                                             : leftItem.empty() ? "proud"
                                                                : "carry");
    const Pose& pose = poses().at(poseName);

    double w = width_, h = height_;
    // The face's middle lies 62 head units above the neck, so the neck follows the body's height
    // and the rest the head's size: -306 - 62 * 1.14 = -376.68 for a normal build, about -297 for
    // a child.
    headY_ = -306 * h - 62 * headScale_;
    // Positions are counted from the feet in the unturned figure, not from the parent bone, while
    // degrees add to the parent's. So the hands take back what the arms have turned: "ready" gives
    // handR -14-12-52 = -78, and 12+52-78 leaves just the lean of -14. The left hand comes out at
    // 0.
    bones_ = {{"root", "", 0, 0, 0},
              {"hip", "root", 0, -180 * h, 0},
              {"chest", "hip", 0, -214 * h, 0},
              {"back", "chest", 0, -290 * h, 0},
              {"head", "chest", 0, -306 * h, 0},
              {"hairBack", "head", 0, headY_ - 20, 0},
              {"legR", "hip", -20 * w, -174 * h, 0},
              {"legL", "hip", 20 * w, -174 * h, 0},
              {"armL", "chest", 52 * w, -284 * h, -pose.upperLeft},
              {"foreL", "armL", 58 * w, -226 * h, -pose.lowerLeft},
              {"handL", "foreL", 58 * w, -166 * h, pose.upperLeft + pose.lowerLeft},
              {"armR", "chest", -52 * w, -284 * h, pose.upperRight},
              {"foreR", "armR", -58 * w, -226 * h, pose.lowerRight},
              {"handR", "foreR", -58 * w, -166 * h, pose.lean - pose.upperRight - pose.lowerRight}};

    using Space = Part::Space;
    // "word=value" names the motif "prefix.value"; without it, the usual one is taken.
    auto chosen = [&look](const char* word, const std::string& prefix, const char* usual) {
        std::string value = look.text(word);
        // The empty name is dropped by add, so "none" removes even a feature that has a usual
        // motif.
        if (value == "none") return std::string();
        return value.empty() ? std::string(usual) : prefix + '.' + value;
    };
    std::string body = look.text("body", "tunic"), arms = look.text("arms", "sleeve"),
                legs = look.text("legs", "trousers");
    // Despite its name this picks the upper arm: fists and claws shape only the forearm, above
    // which the arm is bare.
    std::string lower = arms == "fist" || arms == "claw" ? "bare" : arms;
    // From here on each add paints over those before it. The left arm lies behind the body and the
    // right one before it, and the right forearm comes after its item, so that the hand covers the
    // grip.
    add("back", "back", Space::Body, {chosen("back", "back", "")});
    add("hairBack", "hairBack", Space::Head, {"hair." + hair + ".back"});
    add("legR", "legR", Space::Body, {"leg." + legs});
    add("legL", "legL", Space::MirroredBody, {"leg." + legs});
    add("armL", "armL", Space::MirroredBody, {"arm." + lower + ".upper"});
    add("foreL", "foreL", Space::MirroredBody, {"arm." + arms + ".lower"});
    add("itemL", "handL", Space::LeftHand, {leftItem.empty() ? "" : "arms." + leftItem});
    add("body", "chest", Space::Body, {"body." + body, chosen("neck", "neck", "")});
    std::string beard = chosen("beard", "beard", "");
    // One part holds all of the face but the eyes, which need a slot of their own to blink. The
    // mouth is drawn with no beard, a moustache or a goatee; other beards take its place.
    add("head", "head", Space::Head,
        {chosen("ears", "ears", "ears"), "face", chosen("brows", "brows", "brows"),
         beard.empty() || beard == "beard.moustache" || beard == "beard.goatee"
             ? chosen("mouth", "mouth", "mouth.smile")
             : "",
         beard});
    add("eyes", "head", Space::Head, {eyes});
    // Glowing eyes don't close: their second picture is the same as the first.
    add("eyesClosed", "head", Space::Head, {eyes == "eyes.glow" ? eyes : "eyes.closed"});
    // Marks the part just added, so nothing may come between. The eyes' motif list isn't empty, so
    // add has surely kept it.
    parts_.back().hidden = true;
    add("hair", "head", Space::Head, {"hair." + hair, chosen("mark", "hat", ""), chosen("hat", "hat", "")});
    add("armR", "armR", Space::Body, {"arm." + lower + ".upper"});
    add("itemR", "handR", Space::RightHand, {rightItem.empty() ? "" : "arms." + rightItem});
    add("foreR", "foreR", Space::Body, {"arm." + arms + ".lower"});
}

// Beasts use the heroes' bones, and whichever of these parts they have.
void Figure::buildBeast(const Step& look) {
    // Where the beast's face is and how large, for the portraits to centre on; heroes have theirs
    // computed from the build.
    struct Face {
        double x, y, scale;
    };
    static const std::map<std::string, Face> faces{{"whale", {-60, -250, 1.9}},
                                                   {"serpent", {-20, -380, 1.4}},
                                                   {"starwolf", {0, -390, 1.35}},
                                                   {"spirit", {0, -230, 1.5}}};
    std::string kind = look.text("beast");
    const Face& face = faces.at(kind);
    headX_ = face.x, headY_ = face.y, headScale_ = face.scale, heavy_ = true;
    tints_ = {{"a", look.colour("a", "blue")},
              {"b", look.colour("b", "dusk")},
              {"c", look.colour("c", "cream")},
              {"w", look.colour("w", "yellow")}};
    // There are no forearms, hands or back hair here, so build drops the tracks that would move
    // them.
    bones_ = {
        {"root", "", 0, 0, 0},          {"hip", "root", 0, -120, 0},    {"chest", "hip", 0, -180, 0},
        {"back", "chest", 60, -180, 0}, {"head", "chest", 0, -300, 0},  {"legR", "hip", -64, -120, 0},
        {"legL", "hip", 64, -120, 0},   {"armL", "chest", 60, -150, 0}, {"armR", "chest", -60, -150, 0}};
    // The list is in painting order. Each part hangs on the bone of its own name, except the body,
    // which hangs on the chest; a motif that doesn't exist leaves its part out.
    for (const char* part : {"back", "legR", "legL", "armL", "body", "head", "armR"})
        if (std::string motif = "beast." + kind + '.' + part; Motifs::has(motif))
            parts_.push_back(
                {part, std::string(part) == "body" ? "chest" : part, {motif}, Part::Space::Body});
}

void Figure::add(const std::string& name, const std::string& boneName, Part::Space space,
                 std::vector<std::string> motifs) {
    // A part without motifs isn't kept at all, so an empty hand yields neither a slot nor a blank
    // picture.
    std::erase(motifs, std::string());
    if (!motifs.empty()) parts_.push_back({name, boneName, std::move(motifs), space});
}

// The name has to be one of bones_, as the result is used without a test. The constructor and
// buildBeast give parts only bones that they have listed.
const Figure::Bone& Figure::bone(std::string_view name) const {
    return *std::find_if(bones_.begin(), bones_.end(), [&](const Bone& each) { return each.name == name; });
}

// In the figure's coordinates, before any bone is turned.
void Figure::drawPart(Brush& brush, const Part& part) const {
    using Space = Part::Space;
    // Body parts are drawn in whole-figure coordinates and stretched about the feet. Head parts
    // are drawn around the face's middle and items around the grip, so those move to their place
    // and scale evenly. A child's left item goes to 48.72, -122.84 at 0.8.
    double x = 0, y = 0, scaleX = width_, scaleY = height_;
    // The left limbs are the right ones' drawings, flipped about the figure's middle line.
    if (part.space == Space::MirroredBody) scaleX = -width_;
    if (part.space == Space::Head) y = headY_, scaleX = scaleY = headScale_;
    if (part.space == Space::RightHand || part.space == Space::LeftHand) {
        const Bone& hand = bone(part.bone);
        x = hand.x, y = hand.y, scaleX = scaleY = weaponScale_;
    }
    brush.placed(x, y, scaleX, scaleY, 0, [&] {
        for (const std::string& motif : part.motifs) Motifs::draw(brush, motif, tints_);
    });
}

void Figure::draw(Brush& brush) const {
    for (const Part& part : parts_) {
        if (part.hidden) continue;
        std::vector<const Bone*> chain;
        // Collects the bones from the part's own up to the root, known by its empty parent.
        for (const Bone* at = &bone(part.bone);; at = &bone(at->parent)) {
            chain.push_back(at);
            if (at->parent.empty()) break;
        }
        cairo_t* c = brush.context();
        cairo_save(c);
        // Runs from the root down, as each turn must happen within its parent's. Every bone turns
        // about its own point, hence the shift there and back; save and restore keep one part's
        // turns from the next.
        for (auto at = chain.rbegin(); at != chain.rend(); ++at) {
            cairo_translate(c, (*at)->x, (*at)->y);
            cairo_rotate(c, (*at)->degrees * M_PI / 180);
            cairo_translate(c, -(*at)->x, -(*at)->y);
        }
        drawPart(brush, part);
        cairo_restore(c);
    }
}

void Figure::build(Skeleton& skeleton) const {
    // The game puts a fighter's body a little above the stand that its feet belong on.
    constexpr double DOWN = 46;
    // All bones but the root go down by DOWN. The pictures' origin below takes the same amount, or
    // joints and drawings would come apart.
    for (const Bone& each : bones_)
        skeleton.bone(each.name, each.parent, each.x, each.parent.empty() ? each.y : each.y + DOWN,
                      each.degrees);
    // Every part gets a canvas of the same size with the feet at 380, 660, so one origin serves
    // them all: 660 units of room above the feet and 100 below.
    constexpr int ROOM = 760;
    for (const Part& part : parts_) {
        // The closed eyes are a second picture in the slot "eyes" and get no slot themselves. They
        // come after the open ones in parts_, so that slot already exists.
        std::string slot = part.hidden ? "eyes" : part.name;
        if (!part.hidden) skeleton.slot(part.name, part.bone, part.name);
        Piece piece(part.name, ROOM, ROOM);
        // Painted unturned, as the bones passed on above carry the pose's degrees; turning here
        // too would count them twice.
        piece.brush->placed(ROOM / 2.0, ROOM - 100, 1, 1, 0, [&] { drawPart(*piece.brush, part); });
        skeleton.picture(slot, std::move(piece), ROOM / 2.0, ROOM - 100 - DOWN);
    }

    auto has = [this](std::string_view slot) {
        return std::any_of(parts_.begin(), parts_.end(),
                           [slot](const Part& part) { return part.name == slot; });
    };
    breathe(skeleton.animation("stand"), heavy_ ? 2.4 : 2);
    strike(skeleton.animation("attack"));
    conjure(skeleton.animation("cast"));
    flinch(skeleton.animation("hit"));
    // The animations are written for a full hero. Picture tracks need a part of their name and the
    // others a bone, so a beast loses its blink and the tracks of foreR and handR.
    for (const char* name : {"stand", "attack", "cast", "hit"}) {
        auto& animation = skeleton.animation(name);
        std::erase_if(animation.picture, [&](const auto& track) { return !has(track.first); });
        for (auto* tracks : {&animation.turn, &animation.move, &animation.scale})
            std::erase_if(*tracks, [this](const auto& track) {
                return std::none_of(bones_.begin(), bones_.end(),
                                    [&](const Bone& each) { return each.name == track.first; });
            });
    }
}

namespace {

// `hero … view=whole|head|round|banner|here`: a figure in a picture of its own, or standing
// in one.
void hero(Brush& brush, const Step& step) {
    Figure figure(step);
    double w = brush.width(), h = brush.height();
    std::string view = step.text("view", "whole");
    if (view == "here") {  // its feet on the point x y
        // The shadow is painted first, so that the feet stand on it.
        brush.circle(0, 0, 70, 12).soft(Colour{0.04, 0.02, 0.12, 0.45}, 6);
        figure.draw(brush);
        return;
    }
    if (view == "whole") {
        // The 500 units of a figure leave room for hats and raised weapons: a picture 560 high has
        // a scale of 0.918 and the feet 22 above its lower edge.
        double scale = h / 610;
        brush.placed(w / 2, h - 24 * scale, scale, scale, 0, [&] { figure.draw(brush); });
        return;
    }
    // Heads are all shown equally large, whatever the build.
    bool round = view == "round", head = round || view == "head";
    // Dividing by the head's own scale cancels the build: at a height of 86 every head comes out
    // at 86/218 * 1.14 = 0.45 of the parts' size.
    double scale = (head ? h / 218 : h / 150) * 1.14 / figure.headScale();
    Colour air = step.colour("c", "dusk").mix(step.colour("a", "blue"), 0.4);
    // The outline is laid before within is called, and all the painting happens inside that call.
    round  ? brush.circle(w / 2, h / 2, w / 2 - 1, h / 2 - 1)
    : head ? brush.box(4, 4, w - 8, h - 8, 9)
           : brush.box(0, 0, w, h);
    brush.within([&] {
        brush.box(0, 0, w, h)
            .fillRound(air.light(0.25), air.dark(0.85), head ? 0.5 : 0.3, 0.35, head ? 0.8 : 0.6);
        // The rays start at 0.3 of the width, where the banner's glow and face are centred too;
        // the three belong together.
        if (!head)
            paint(brush, "rays x=0 y=0 " + std::to_string(w * 0.3) + " " + std::to_string(h / 2) +
                             " 26 cream strength=0.5 length=620");
        brush.placed(w * (head ? 0.5 : 0.3), h * (head ? 0.59 : 0.52), scale, scale, 0, [&] {
            // The inner shift brings the face's middle to the origin, and the outer one sets it on
            // its spot. It must be the inner one, as headX and headY are in unscaled figure units.
            brush.placed(-figure.headX(), -figure.headY(), 1, 1, 0, [&] { figure.draw(brush); });
        });
        if (head && !round) {
            brush.box(4, h * 0.7, w - 8, h * 0.3)
                .fill(Colour{0.05, 0.03, 0.15, 0}, Colour{0.05, 0.03, 0.15, 0.4});
            brush.box(4, 4, w - 8, h - 8, 9).stroke(Colour{0.05, 0.03, 0.15, 0.6}, 2.5);
        }
    });
}

}  // namespace

std::map<std::string, Painter> figurePainters() {
    return {{"hero", hero}};
}
