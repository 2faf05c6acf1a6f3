#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/data/Value.h"
#include "engine/skeleton/SkeletonNode.h"

// Moving figures and effects. A figure is named by the path that its skeleton and its atlas
// share, without their endings.
//
//     addChild(SpineManager::createSpineBySkin(hero->skin))->setPosition(320, 400);
//     addChild(SpineManager::createPlayOnece("res/commonNo/effect/equip/qiangHua", "play"));
//
// What cannot be found gives a figure that shows nothing, and a log line.
namespace SpineManager {

using Figure = std::unique_ptr<SkeletonNode>;

// Plays nothing yet.
Figure create(const std::string& file);
// Plays again and again.
Figure createAndPlay(const std::string& file, std::string_view animation);
// Plays once and is gone.
Figure createPlayOnece(const std::string& file, std::string_view animation);
// The effect of a buff, as its row names it: "shield:loop".
Figure createCsvBuffSpine(std::string_view fileAndAnimation);
// The hero in a skin, standing. Review mode has heroes of its own.
Figure createSpineBySkin(const Value& skin);
// The same at a place of the screen's, where the skin still moves and sizes its figure.
//
//     SpineManager::addHero(this, hero->skin, {320, 400}, 0.8f);
Node* addHero(Node* parent, const Value& skin, Vec2 place, float scale = 1);
// The light that runs round a chosen icon.
Figure createSelectionGlow();

// Starts another animation. One that is not repeated gives its length in seconds, and can take
// its figure away when it is over; a repeated one gives -1.
double setAnimation(SkeletonNode* figure, std::string_view animation, bool loop = true, bool remove = false);

// Sends the events that the artist put into the figure's animations out on `dataEvent`.
void registerSpineEventHandler(SkeletonNode* figure);

}  // namespace SpineManager
