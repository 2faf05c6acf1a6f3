#include "src/common/ChannelGroup.h"

#include "src/common/LuaUtil.h"

std::string channelGroup() {
    if (SDK == "qnsdk" || SDK == "qnsdkIOS") return "qn";
    if (SDK == "wzSDK" || SDK == "wzSdkIOS") return "wz";
    if (SDK == "kyIOS" || SDK == "wzKYSDK" || SDK == "wzroSDK") return "ky";
    return "development";
}
