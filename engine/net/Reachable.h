#pragma once

// False when the device says that it is connected to no network at all. True promises nothing
// about any server.
bool networkReachable();
