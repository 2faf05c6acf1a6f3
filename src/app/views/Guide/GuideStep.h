#pragma once

#include <string_view>

#include "src/display/Display.h"

// One record of a tutorial's script: a control that the finger points at and what a tap on it
// does, or something that the overlay does by itself between two taps. A step never presses its
// control, so that screen's own checks do not run.
struct GuideStep {
    enum TouchType {
        // What a tap does:
        ToView,
        Svr,
        Function,
        RunViewByType,
        // Without a tap:
        ChangeScene,  // to the battle that the step before has fought
        Suspend,      // hidden until a screen calls hooks.runGuide
        CloseView,
        RunView,
    };
    using Opener = void (*)(const ViewData& data, PushMode mode);

    // A view that is open already may lie under others, and would stay there.
    template <class V>
    static void open(const ViewData& data, PushMode mode) {
        display.pushView<V>(data, display.isOpen<V>() ? CloseOthers : mode);
    }

    TouchType touchType = Suspend;
    std::string_view btn{};  // the control's key in GuideRegister
    int story = 0;           // a row of "story", told before the tap

    Opener view = nullptr;
    ViewData viewValue{};
    bool isCloseOther = false;

    std::string_view svr{};
    Record svrVal{};

    std::string_view fun{};  // an action's key in GuideRegister
    int funVal1 = 0;
    int funVal2 = 0;
    double delayTime = 0;
    std::string_view isDadian{};  // the analytics event of the tap

    Value value{};  // a request for the router
};
