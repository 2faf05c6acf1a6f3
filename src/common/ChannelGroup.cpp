/*
 * Sorts builds by the exact text of SDK, case included; a name that matches none counts as
 * "development", which has chat and the usual help row.
 */
#include "src/common/ChannelGroup.h"

#include "src/common/LuaUtil.h"

std::string channelGroup() {
    if (SDK == "qnsdk" || SDK == "qnsdkIOS") return "qn";
    if (SDK == "wzSDK" || SDK == "wzSdkIOS") return "wz";
    if (SDK == "kyIOS" || SDK == "wzKYSDK" || SDK == "wzroSDK") return "ky";
    return "development";
}

bool hasChat() {
    return channelGroup() != "ky";
}

int helpRowOfBuild(int usual, int wz, int ky) {
    const std::string group = channelGroup();
    return group == "wz" ? wz : group == "ky" ? ky : usual;
}
