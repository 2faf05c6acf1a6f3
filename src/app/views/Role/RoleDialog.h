#pragma once

#include "src/common/Handler.h"

class TextEntry;
class View;

// Puts together a pop-up in which the player types something and confirms it: the board with
// its title, the line to type in, and the buttons. Gives the line.
TextEntry* addRoleDialog(View* view, int titleText, int placeholderText, Handler<> confirm);
