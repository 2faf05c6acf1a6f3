#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/data/Value.h"
#include "src/common/Handler.h"
#include "src/earlier/outside/GameObjects.h"

class Node;

namespace earlier {

class PushButton;

// The open tip about a battle pet.
struct BattlePetInfo {
    virtual ~BattlePetInfo() = default;
    virtual void hide() = 0;

    PushButton* btnJoin = nullptr;
    PushButton* btnLeave = nullptr;
};

enum class PetTipMode { OfTeam = 1, OfAlly = 2 };

// What the tip about an ally asks of its slot.
struct PetTipOwner {
    Handler<> onReplace;
    Handler<> onRemove;
};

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
    // Null, and false, when the tip does not open.
    virtual BattlePetInfo* showTipLayerWithParams(std::string_view module, BattlePetPtr pet) = 0;
    virtual bool showPetInfoTip(PetPtr pet, PetTipMode mode, PetTipOwner owner = {}) = 0;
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
