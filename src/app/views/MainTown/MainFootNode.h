#pragma once

#include <string_view>

#include "src/common/Handler.h"
#include "src/display/View.h"

class UIButton;

// The town's foot bar: six buttons that switch between the main screens of the game. Each
// closes whatever else is open.
class MainFootNode : public View {
public:
    MainFootNode();

private:
    UIButton* button(int place, std::string_view picture, Handler<> open);
};
