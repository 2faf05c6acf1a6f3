#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace earlier {

// The older game's side of the publishing channel.
class SdkManager {
public:
    virtual ~SdkManager() = default;

    // Reports a step of the game's start.
    virtual void onLogPost(int step, std::string_view text) = 0;
    virtual void logout() = 0;
    virtual void trackPageBegin(std::string_view page) = 0;
    virtual void trackPageEnd(std::string_view page) = 0;
    virtual std::string getChannel() const = 0;
    // Where the channel wants receipts to be posted.
    virtual std::optional<std::string> cbkUrl() const = 0;

    // Whether the channel allows the chat.
    bool openChat = false;
};

inline SdkManager* g_sdkManager = nullptr;

}  // namespace earlier
