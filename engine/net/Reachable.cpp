/*
 * Looks for a running interface other than the loopback; when the list of interfaces cannot be
 * had, it says true.
 */
#include "engine/net/Reachable.h"

#include <ifaddrs.h>
#include <net/if.h>

bool networkReachable() {
    ifaddrs* first = nullptr;
    if (::getifaddrs(&first) != 0) return true;
    bool connected = false;
    for (const ifaddrs* each = first; each; each = each->ifa_next) {
        if ((each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK)) connected = true;
    }
    ::freeifaddrs(first);
    return connected;
}
