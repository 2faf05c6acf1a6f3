#include "src/app/views/Battle/BattleLoading.h"

#include "engine/data/Random.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Action.h"
#include "src/app/views/Battle/BattleAssets.h"
#include "src/app/views/Battle/BattleNumbers.h"
#include "src/app/views/Battle/BattleOpenEft.h"
#include "src/app/views/Battle/BattleStock.h"
#include "src/data/battle/BattleReport.h"
#include "src/display/Display.h"
#include "src/display/SpineManager.h"
#include "src/display/Sprites.h"

namespace {

constexpr float stepSeconds = 0.1f;

// Drawn and read a battle ahead, since the picture must stand in the first frame of its own.
std::string nextPicture;

std::string anyPicture() {
    return "res/commonNo/loading/loading" + std::to_string(chance.integer(1, 5)) + ".png";
}

void prepareNextPicture() {
    nextPicture = anyPicture();
    // Its pixels go to the graphics side now, too.
    if (const auto texture = findGamePicture(nextPicture).texture) texture->handle();
}

}  // namespace

BattleLoading::BattleLoading() : bgImgName_(nextPicture.empty() ? anyPicture() : nextPicture) {
    addSprite(this, bgImgName_, {Display::cx, Display::cy});
}

void BattleLoading::preload(const BattleReport& report, BattleStock& stock, Handler<> done) {
    rehearse();
    std::vector<ActionPtr> steps;
    const auto addStep = [&steps](std::function<void()> what, float pause) {
        steps.push_back(sequence(call(std::move(what)), wait(pause)));
    };
    steps.push_back(wait(0.01f));
    for (int place = 1; place <= BattlePlace::positions; ++place)
        addStep([&, place] { stock.initSkillSpine(report, place); }, stepSeconds);
    addStep([&] { stock.loadWhatAllBattlesShare(); }, stepSeconds);
    for (int place = 1; place <= BattlePlace::positions; ++place)
        addStep([&, place] { stock.initCrisSpine(report, place); }, stepSeconds);
    addStep(
        [&] {
            for (const BattleAction& action : report.runList) stock.loadAction(report, action);
            prepareNextPicture();
        },
        1);
    steps.push_back(call([this, done] {
        remove();
        if (bgImgName_ != nextPicture) dropPicture(bgImgName_);
        done();
    }));
    run(sequence(std::move(steps)));
}

// A graphics driver prepares each way of drawing when it first meets it, which can take the time of
// several frames. So it meets masks, light and tints here, behind the picture.
void BattleLoading::rehearse() {
    Node* unseen = addAt<Node>(-1);
    const Vec2 middle{Display::cx, Display::cy};
    unseen->add<BattleOpenEft>()->runShow(bgImgName_, true);
    unseen->addChild(SpineManager::createPlayOnece(BattleAssets::startEffect, "begin"))->setPosition(middle);
    BattleNumbers::addHit(*unseen, middle, 100, -1, HitKind::Critical, true);
}
