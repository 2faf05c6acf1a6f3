/*
 * Schedules one delayed call for each character of a text, and keeps these calls and the final
 * timer in one list. A tap or the last character empties that list before going on, so no late
 * character overwrites the full text. isWhole_ decides whether a tap completes the text or calls
 * the owner's handler.
 */
#include "src/earlier/widgets/TyperLayer.h"

#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/services/GAudioManager.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/Text.h"

namespace earlier {

TyperLayer::TyperLayer(const Options& options)
    : text_(options.text),
      func_(options.click),
      label_(addLabel(this,
                      {.size = options.fontsize,
                       .color = options.color,
                       .align = options.align,
                       .dimensions = {options.width, 1000},
                       .anchor = options.ancp},
                      options.position)) {
    setSize(screenSize);
    const int length = static_cast<int>(utfstrlen(text_));
    for (int typed = 1; typed <= length; ++typed) {
        const auto type = [=, this] {
            // With three characters the calls come at 0, 0.05 and 0.1 seconds; the third goes
            // through showAll, which also starts the wait.
            typed == length ? showAll() : label_->setText(utf8sub(text_, 1, typed));
        };
        handlers_.push_back(lazy::delayCall((typed - 1) * 0.05, type, this));
    }
    listenToTouches(this, [this](const TouchEvent& touch) {
        if (touch.phase == TouchEvent::Began) onTap();
    });
}

void TyperLayer::onTap() {
    g_audioManager->dispatchClickSoundEvent();
    if (!isWhole_) return showAll();
    // Otherwise the waiting timer could call func_ a second time.
    cancelCalls();
    func_();
}

void TyperLayer::showAll() {
    isWhole_ = true;
    cancelCalls();
    label_->setText(text_);
    handlers_.push_back(lazy::delayCall(3, func_, this));
}

void TyperLayer::cancelCalls() {
    // The member is emptied before the loop, so a later call from onExit cancels nothing twice.
    for (const TimeLiteA3& pending : std::exchange(handlers_, {})) lazy::unDelayCall(pending);
}

}  // namespace earlier
