#pragma once

#include <string_view>

namespace server {

// One line on the error output, which leaves the standard output to the ready line. It
// does not use the client's log, because the server may run on a thread beside a client.
// Commands, codes and lengths may be logged; account ids, tokens, passwords and what
// players write may not.
void serverLog(std::string_view line);

}  // namespace server
