/*
 * Lets the player pick a count with four step buttons. Each press goes through setCount(), which
 * bounds the number, shows it and closes the buttons that lead nowhere, and then runs the caller's
 * handler.
 */
#include "src/app/widgets/CountStepper.h"

#include <algorithm>

#include "src/display/BoxLabel.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"

CountStepper::CountStepper(std::int64_t most, Handler<> changed) {
    auto addStep = [this, changed](Node* parent, const char* picture, const char* title, float x, int step) {
        // Each button is kept with its step, whose sign later tells at which end to close it.
        steps_.emplace_back(addButton(parent, picture, title, {x, 0},
                                      [this, changed, step] {
                                          setCount(count_ + step);
                                          changed();
                                      }),
                            step);
    };
    addSprite(this, "shop_addReduceUnder");
    number_ = addBoxText(this, {}, 24, {-52, -15, 104, 30}, Align::Center);
    addStep(this, "shop_bottonReduce.png", "", -95, -1);
    addStep(this, "shop_bottonAdd.png", "", 95, 1);
    tens_ = add<Node>();
    addStep(tens_, "shop_bottonTen.png", "-10", -165, -10);
    addStep(tens_, "shop_bottonTen.png", "+10", 165, 10);
    // Comes last, since it needs the number and all buttons to exist.
    setMost(most);
}

void CountStepper::setMost(std::int64_t most) {
    most_ = std::max<std::int64_t>(most, 0);
    setCount(count_);
}

void CountStepper::setCount(std::int64_t count) {
    // The upper bound is applied last: with a most of 0, a count of 0 is raised to 1 and brought
    // back to 0.
    count_ = std::min(std::max<std::int64_t>(count, 1), most_);
    number_->show(std::to_string(count_));
    // "+10" stays open at 95 of 100, and a press then stops at 100.
    for (const auto& [button, step] : steps_) button->setClosed(step < 0 ? count_ <= 1 : count_ >= most_);
}
