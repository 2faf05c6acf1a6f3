/*
 * Registers the codex and the buff view in one call.
 */
#include "src/app/views/Book/BookBuffView.h"
#include "src/app/views/Book/BookView.h"

void registerBookViews() {
    registerViews<BookView, BookBuffView>();
}
