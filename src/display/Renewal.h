#pragma once

#include <string_view>

#include "src/common/Handler.h"

// Keeps true what the client shows. What the server has told grows old when its day turns, and when
// the reply to a command is lost, after which nobody knows what it has done. Then the whole player
// is fetched anew, and the screen on top asks again for what it shows, neither noticed by the
// player. Screens need not know of it.
namespace Renewal {

// Renews what has grown old, if the moment is quiet; the town calls it again and again.
void look();

// Whether the command would rest on old numbers. It must not be sent then: what the player presses
// for would cost something else than he has read.
bool comesBefore(std::string_view command);
// Renews at once, while the player waits. The call learns whether it has succeeded.
void hurry(const Handler<bool>& done);

}  // namespace Renewal
