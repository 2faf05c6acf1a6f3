#pragma once

#include <string_view>

#include "engine/render/Geometry.h"

enum class EditKey { Backspace, Delete, Left, Right, Home, End, Enter, Escape };

// Whoever is typed into.
class TextTarget {
public:
    // Finished characters, in UTF-8.
    virtual void onTyped(std::string_view text) = 0;
    // The characters that an input method is still putting together, to be shown at the
    // cursor; an empty text when it has finished or given up.
    virtual void onComposing(std::string_view text) = 0;
    virtual void onEditKey(EditKey key) = 0;
    // The keyboard writes here no longer. Characters that were still being put together are
    // the target's to keep.
    virtual void onKeyboardClosed() = 0;

protected:
    ~TextTarget() = default;
};

// The keyboard, on the desk or on the screen: it writes into one target at a time.
class Keyboard {
public:
    // `place`, in the scene's points, is what the phone's keyboard must not cover.
    void open(TextTarget* target, Rect place);
    // Closes it if it still writes into this target.
    void close(const TextTarget* target);
    // A touch beside the target closes it.
    void touched(Vec2 place);

    TextTarget* target() const { return target_; }
    Rect place() const { return place_; }

private:
    TextTarget* target_ = nullptr;
    Rect place_;
};

// The keyboard of the running program.
extern Keyboard keyboard;
