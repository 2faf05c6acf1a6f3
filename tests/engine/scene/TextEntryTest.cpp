/*
 * Checks a one-line text field through the harness's keyboard and taps. A tap on the field makes
 * it the keyboard's target, and typed text, edit keys and unfinished input then go to it until
 * Enter, a tap elsewhere or its removal ends that. What is shown is looked up in the labels and
 * compared with text(), because the two differ while characters are being composed.
 */
#include "engine/scene/TextEntry.h"

#include <gtest/gtest.h>

#include "engine/scene/Label.h"
#include "tests/harness/Harness.h"

namespace {

struct TextEntryTest : testing::Test, Harness {
    TextEntryTest() {
        entry = runningScene()->add<TextEntry>(Size{200, 40});
        // The field reaches from 220 to 420 across, which the taps near its edges rely on.
        entry->setPosition(320, 600);
        entry->setPlaceholder("name");
    }
    void press(EditKey key, int times = 1) {
        // The target is asked for anew each time, because a key such as Enter may close the field
        // and leave none.
        for (int i = 0; i < times && keyboard.target(); ++i) keyboard.target()->onEditKey(key);
    }
    TextEntry* entry;
};

TEST_F(TextEntryTest, tapsOpenAndCloseIt) {
    EXPECT_TRUE(findText("name"));
    type("x");
    EXPECT_EQ(entry->text(), "");
    tap("name");
    type("小明\n");
    EXPECT_EQ(entry->text(), "小明");
    EXPECT_FALSE(findText("name"));
    EXPECT_TRUE(findText("小明"));
    tap({10, 10});
    type("x");
    EXPECT_EQ(entry->text(), "小明");
    tap(entry);
    entry->remove();
    type("x");
    EXPECT_FALSE(keyboard.target());
}

TEST_F(TextEntryTest, countsCharactersWhateverTheirBytes) {
    entry->setMaxLength(4);
    tap(entry);
    type("龙a");
    type("😀bcd");
    // Four characters, though they take 3 + 1 + 4 + 1 = 9 bytes.
    EXPECT_EQ(entry->text(), "龙a😀b");
    // The limit holds for typing only: the program may go beyond it, and then nothing more can be
    // typed.
    entry->setText("longer by program");
    type("x");
    EXPECT_EQ(entry->text(), "longer by program");
}

TEST_F(TextEntryTest, showsComposedCharactersAndKeepsThemWhenClosed) {
    tap(entry);
    type("ab");
    press(EditKey::Left);
    keyboard.target()->onComposing("ni");
    // Shown at the cursor, between a and b, but not yet part of the text.
    EXPECT_TRUE(findText("anib"));
    EXPECT_EQ(entry->text(), "ab");
    press(EditKey::Backspace);  // the input method's business
    keyboard.target()->onComposing("");
    type("你");
    EXPECT_EQ(entry->text(), "a你b");
    keyboard.target()->onComposing("hao");
    tap(entry);  // what is unfinished is still to be typed
    EXPECT_EQ(entry->text(), "a你b");
    tap({10, 10});
    // Closing takes over what was unfinished, at the cursor.
    EXPECT_EQ(entry->text(), "a你haob");
}

TEST_F(TextEntryTest, editsAtTheCursor) {
    tap(entry);
    type("abcdef");
    press(EditKey::Home);
    press(EditKey::Delete);
    press(EditKey::Right, 2);
    press(EditKey::Backspace);
    type("-");
    // Delete leaves bcdef, two steps right go behind c, and Backspace takes c away.
    EXPECT_EQ(entry->text(), "b-def");
    press(EditKey::Enter);
    EXPECT_FALSE(entry->isOpen());
    // Opens the field again with the cursor where the tap fell, before the first letter.
    tap({225, 600});  // on the left edge
    type("<");
    EXPECT_EQ(entry->text(), "<b-def");
}

TEST_F(TextEntryTest, longTextShowsThePartAroundTheCursor) {
    entry->setText("beginning of a text that is far too long end");
    // Looks the label up at each call, so it reads what is shown at that moment.
    auto shown = [&] { return find<Label>()->text(); };
    EXPECT_TRUE(shown().starts_with("beginning"));
    EXPECT_LE(find<Label>()->size().width, 200);
    tap({415, 600});
    press(EditKey::End);
    EXPECT_TRUE(shown().ends_with("long end"));
    press(EditKey::Home);
    EXPECT_TRUE(shown().starts_with("beginning"));
    screenshot("textentry");
}

}  // namespace
