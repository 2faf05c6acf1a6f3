/*
 * Builds the scenery of one map from a table of layers and glides those layers between stored
 * places. The constructor picks the table rows of its map and pairs each with a sprite in layers_;
 * moveBg then walks these pairs and sends each sprite to the place that its row holds for the
 * wanted mode. The two map scale events call moveBg for drawing back and for the return, while the
 * sideways modes are left to callers. Two flags keep moves of one kind from overlapping.
 */
#include "src/app/views/Battle/BattleBgImgNode.h"

#include "engine/scene/Action.h"
#include "engine/scene/Sprite.h"
#include "src/common/LuaUtil.h"
#include "src/display/NodeCalls.h"
#include "src/display/PlistManager.h"
#include "src/enum/ClintEnum.h"

// The mode is used directly as the index into places, so the four entries must keep the order of
// the enum Mode: Rest, Left, Right, ZoomOut. A zoomScale of 1 leaves a layer at full size when the
// view draws back.
struct BattleBgImgNode::Layer {
    std::string_view picture;
    Vec2 places[4];  // by mode
    float zoomScale;
};

namespace {

// Shared by the glides and by the wait that clears the busy flag, so that the flag falls as the
// glides end.
constexpr float moveSeconds = 0.3f;

// Each map's layers from back to front.
constexpr BattleBgImgNode::Layer allLayers[] = {
    {"map1_tiankong.png", {{300, 960}, {245, 960}, {355, 960}, {300, 630}}, 1},
    {"map1_caodi.png", {{260, 260}, {260, 260}, {260, 260}, {310, 65}}, 0.65f},
    {"map1_yuanjing.png", {{260, 520}, {210, 520}, {310, 520}, {310, 260}}, 0.65f},
    {"map1_zhongjing.png", {{320, 440}, {270, 440}, {370, 440}, {320, 125}}, 0.35f},
    {"map1_qianJing.png", {{320, 110}, {275, 110}, {365, 110}, {320, 20}}, 0.35f},
    {"map2_tiankong.png", {{310, 1000}, {260, 1000}, {360, 1000}, {310, 800}}, 1},
    {"map2_yuanjing1.png", {{295, 445}, {245, 445}, {345, 445}, {295, 280}}, 0.65f},
    {"map2_yuanjing2.png", {{300, 315}, {250, 315}, {350, 315}, {330, 200}}, 0.65f},
    {"map3_tiankong.png", {{325, 1080}, {275, 1080}, {375, 1080}, {325, 690}}, 1},
    {"map3_yuanjing1.png", {{320, 550}, {270, 550}, {370, 550}, {320, 350}}, 0.65f},
    {"map3_yuanjing2.png", {{310, 315}, {260, 315}, {360, 315}, {310, 165}}, 0.65f},
    {"map4_tiankong.png", {{325, 945}, {275, 945}, {375, 945}, {325, 665}}, 1},
    {"map4_yuanjing1.png", {{260, 370}, {210, 370}, {310, 370}, {260, 220}}, 0.65f},
    {"map4_yuanjing2.png", {{285, 310}, {235, 310}, {335, 310}, {310, 170}}, 0.65f},
    {"map5_tiankong.png", {{320, 870}, {270, 870}, {370, 870}, {320, 670}}, 1},
    {"map5_yuanjing1.png", {{265, 450}, {215, 450}, {315, 450}, {300, 250}}, 0.65f},
    {"map5_yuanjing2.png", {{315, 290}, {265, 290}, {365, 290}, {315, 135}}, 0.65f},
    {"map6_tiankong.png", {{310, 925}, {260, 925}, {360, 925}, {310, 700}}, 1},
    {"map6_yuanjing1.png", {{260, 590}, {210, 590}, {310, 590}, {305, 325}}, 0.65f},
    {"map6_yuanjing2.png", {{280, 370}, {230, 370}, {330, 370}, {310, 155}}, 0.65f},
    {"map7_tiankong.png", {{285, 825}, {235, 825}, {335, 825}, {285, 700}}, 1},
    {"map7_yuanjing1.png", {{370, 425}, {320, 425}, {420, 425}, {315, 290}}, 0.65f},
    {"map7_yuanjing2.png", {{345, 330}, {295, 330}, {395, 330}, {325, 180}}, 0.65f},
    {"map8_tiankong.png", {{300, 910}, {250, 910}, {350, 910}, {300, 845}}, 1},
    {"map8_yuanjing1.png", {{280, 465}, {230, 450}, {330, 450}, {320, 270}}, 0.65f},
    {"map8_yuanjing2.png", {{280, 335}, {230, 335}, {330, 335}, {320, 155}}, 0.65f},
    {"map8_qianJing.png", {{320, 315}, {275, 315}, {365, 315}, {320, 165}}, 0.35f},
    {"map9_tiankong.png", {{315, 850}, {265, 825}, {365, 825}, {315, 700}}, 1},
    {"map9_yuanjing1.png", {{350, 300}, {300, 300}, {400, 300}, {320, 235}}, 0.65f},
    {"map9_yuanjing2.png", {{345, 275}, {295, 275}, {395, 275}, {325, 125}}, 0.65f},
    {"map10_tiankong.png", {{320, 890}, {270, 890}, {370, 890}, {320, 665}}, 1},
    {"map10_yuanjing1.png", {{335, 580}, {285, 580}, {385, 580}, {335, 355}}, 0.65f},
    {"map10_yuanjing2.png", {{335, 300}, {285, 300}, {385, 300}, {310, 125}}, 0.65f},
    {"map10_shitou1.png", {{-50, 730}, {0, 730}, {-100, 730}, {100, 545}}, 0.65f},
    {"map10_shitou2.png", {{480, 980}, {430, 980}, {530, 980}, {400, 940}}, 0.65f},
};

}  // namespace

BattleBgImgNode::BattleBgImgNode(const std::string& mapid) {
    for (const Layer& layer : allLayers) {
        // The underscore matters: without it "map1" would also take the rows of "map10_".
        if (!layer.picture.starts_with(mapid + "_")) continue;
        // Runs once, at the first matching row and before the first sprite asks for its picture.
        // An unknown map gets here with no row and loads nothing.
        if (layers_.empty()) PlistManager::addPlist("res/commonNo/bg/" + mapid);
        Node* sprite = add<Sprite>(layer.picture, true);
        sprite->setPosition(layer.places[Rest]);
        layers_.emplace_back(&layer, sprite);
    }
    listen(this, ClintEnum::mapScaleBegin, [this] { moveBg(ZoomOut); });
    listen(this, ClintEnum::mapScaleEnd, [this] { moveBg(Rest); });
}

void BattleBgImgNode::moveBg(Mode mode) {
    // Left, Right and ZoomOut share one flag, so any of them is dropped while another runs, but a
    // return to Rest may start during them.
    bool& busy = mode == Rest ? isBack_ : isMove_;
    if (LuaUtil::IS_CHECK || std::exchange(busy, true)) return;
    // The flag is a member and the action runs on this same node, so the reference holds for as
    // long as the action can run.
    run(sequence(wait(moveSeconds), call([&busy] { busy = false; })));
    for (const auto& [layer, sprite] : layers_) {
        sprite->run(moveTo(moveSeconds, layer->places[mode]));
        // Left and Right keep the present scale. For ZoomOut, map1_caodi.png goes from (260, 260)
        // to (310, 65) and shrinks to 0.65; Rest brings back both place and size.
        if (mode == Rest || mode == ZoomOut)
            sprite->run(scaleTo(moveSeconds, mode == Rest ? 1 : layer->zoomScale));
    }
}
