#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Value.h"

class Node;

namespace earlier {

// Shows floating messages and dialogues.
class TipManager {
public:
    class Dialog {
    public:
        virtual ~Dialog() = default;
        virtual void hide() = 0;
    };

    virtual ~TipManager() = default;

    virtual void flyMsg(const std::string& text) = 0;
    // On a whisper, when one is given.
    virtual void showChatDialog(const Value& whisper = {}) = 0;
    // The open layer of that name, or null.
    virtual Node* getTipsByName(std::string_view name) = 0;
    // The handler is given the number of the pressed button, counted from 1.
    virtual std::shared_ptr<Dialog> showNetworkErrorTips(std::function<void(int)> handler,
                                                         const std::string& message,
                                                         const std::vector<std::string>& buttons) = 0;
};

inline TipManager* g_tipManager = nullptr;

}  // namespace earlier
