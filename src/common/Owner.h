#pragma once

#include <memory>

// Names the node that a call-back, a timer or a listener belongs to and ends with. Anything
// that has a life() can be an owner; without one the thing lasts for the whole run.
//
//     every(this, 1, [this] { showCountdown(); });
class Owner {
public:
    Owner() = default;
    template <class T>
    requires requires(const T& node) { node.life(); }
    Owner(const T* node) {
        if (!node) return;
        life_ = node->life();
        named_ = true;
    }

    bool ended() const { return named_ && life_.expired(); }

private:
    std::weak_ptr<const bool> life_;
    bool named_ = false;
};
