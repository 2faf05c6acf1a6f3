#include "src/app/widgets/CountStepper.h"

#include <algorithm>

#include "src/display/BoxLabel.h"
#include "src/display/Sprites.h"
#include "src/display/UIButton.h"

CountStepper::CountStepper(std::int64_t most, Handler<> changed) : most_(std::max<std::int64_t>(most, 0)) {
    auto by = [this, changed](int step) {
        return [this, changed, step] {
            setCount(count_ + step);
            changed();
        };
    };
    addSprite(this, "shop_addReduceUnder");
    number_ = addBoxText(this, {}, 24, {-52, -15, 104, 30}, Align::Center);
    addButton(this, "shop_bottonReduce.png", {}, {-95, 0}, by(-1));
    addButton(this, "shop_bottonAdd.png", {}, {95, 0}, by(1));
    tens_ = add<Node>();
    addButton(tens_, "shop_bottonTen.png", "-10", {-165, 0}, by(-10));
    addButton(tens_, "shop_bottonTen.png", "+10", {165, 0}, by(10));
    setCount(1);
}

void CountStepper::setCount(std::int64_t count) {
    count_ = std::min(std::max<std::int64_t>(count, 1), most_);
    number_->show(std::to_string(count_));
}
