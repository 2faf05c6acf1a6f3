/*
 * Fills the codex window with four tabs, whose pages come from a function that turns the index of
 * a tab into a new node.
 */
#include "src/app/views/Book/BookView.h"

#include "src/app/views/Book/BookPages.h"
#include "src/app/views/Book/BookWindow.h"
#include "src/enum/Text.h"

BookView::BookView() {
    addBookWindow(this, {Text::heroes, Text::exclusiveGear, Text::manuals, Text::gear},
                  [](int tab) -> std::unique_ptr<Node> {
                      if (tab == 0) return std::make_unique<BookCardNode>();
                      if (tab == 1) return std::make_unique<BookExclusiveNode>();
                      if (tab == 2) return std::make_unique<BookSkillNode>();
                      // Index 3, by the order of the captions above.
                      return std::make_unique<BookEquipNode>();
                  });
}
