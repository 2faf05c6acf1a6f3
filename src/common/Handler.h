#pragma once

#include <functional>
#include <memory>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/data/Guard.h"
#include "src/common/Owner.h"

// How many of the offered arguments, counted from the first, a call takes; -1 when it fits
// none of them.
template <class Call, class Offered, std::size_t Count = std::tuple_size_v<Offered>>
constexpr int argumentsTaken() {
    constexpr bool fits = []<std::size_t... I>(std::index_sequence<I...>) {
        return std::is_invocable_v<const Call&, std::tuple_element_t<I, Offered>...>;
    }
    (std::make_index_sequence<Count>());
    if constexpr (fits) {
        return Count;
    } else if constexpr (Count > 0) {
        return argumentsTaken<Call, Offered, Count - 1>();
    } else {
        return -1;
    }
}

// What `makeA3Handler` gives: an object and what is to be called on it. It can be called as
// it is, and then gives the result of the call, or be kept as a Handler.
template <class Object, class Call>
class BoundCall {
    static_assert(sizeof(Object) > 0, "include the object's header, or the call outlives it");

public:
    BoundCall(Object* object, Call call)
        : object_(object), call_(std::move(call)), identity_(std::make_shared<char>()) {
        if constexpr (std::is_constructible_v<Owner, const Object*>) owner_ = Owner(object);
    }

    template <class... Arguments>
    requires(std::is_member_function_pointer_v<Call> ? std::is_invocable_v<const Call&, Object*, Arguments...>
                                                     : std::is_invocable_v<const Call&, Arguments...>) auto
    operator()(Arguments&&... arguments) const {
        auto run = [&] {
            if constexpr (std::is_member_function_pointer_v<Call>) {
                return std::invoke(call_, object_, std::forward<Arguments>(arguments)...);
            } else {
                return call_(std::forward<Arguments>(arguments)...);
            }
        };
        using Result = decltype(run());
        if (!owner_.ended()) return run();
        return Result();
    }

    const Owner& owner() const { return owner_; }
    const std::shared_ptr<const void>& identity() const { return identity_; }

private:
    Object* object_;
    Call call_;
    Owner owner_;
    std::shared_ptr<const void> identity_;
};

// Binds a method, or a closure, to its object, as a call-back for buttons, events, timers
// and replies. When the object is a node, the call does nothing once the node's life has
// ended; it may be made in the node's constructor. On a model it always runs.
//
//     display.pushView<CardChooseNode>({{"chosen", makeA3Handler(this, &CloneView::showHero)}});
template <class Object, class Call>
BoundCall<Object, Call> makeA3Handler(Object* object, Call call) {
    return {object, std::move(call)};
}

// A call-back that can be kept, compared and called with what the caller has to offer; the
// function behind it may take fewer arguments than that. Copies are equal, two handlers
// made alike are not, so whoever adds a listener keeps the handler to remove it again:
//
//     EventHandler onGold_ = makeA3Handler(this, &TitleBar::showGold);
//     dataEvent.addEventListener(RoleInfoModeData::goldEvent, onGold_);
//
// An exception ends the call alone, with a log line. An empty handler does nothing.
template <class... Offered>
class Handler {
public:
    Handler() = default;
    Handler(std::nullptr_t) {}

    template <class Call>
    requires(!std::is_same_v<Call, Handler> && argumentsTaken<Call, std::tuple<Offered...>>() >= 0)
        Handler(Call call)
        : Handler(std::move(call), nullptr) {}

    template <class Object, class Call>
    requires(argumentsTaken<BoundCall<Object, Call>, std::tuple<Offered...>>() >= 0)
        Handler(BoundCall<Object, Call> call)
        : Handler(call, call.identity()) {
        owner_ = call.owner();
    }

    void operator()(Offered... offered) const {
        if (!call_ || ended()) return;
        // The call may replace the very handler that it runs from.
        auto running = call_;
        guarded("A call-back", [&] { (*running)(offered...); });
    }

    explicit operator bool() const { return call_ != nullptr; }
    // True when its node is gone, so that it will never run again.
    bool ended() const { return owner_.ended(); }
    bool operator==(const Handler& other) const { return identity_ == other.identity_; }

private:
    template <class Call>
    Handler(Call call, std::shared_ptr<const void> identity) {
        constexpr int taken = argumentsTaken<Call, std::tuple<Offered...>>();
        call_ = std::make_shared<const std::function<void(Offered...)>>([call](Offered... offered) {
            [&]<std::size_t... I>(std::index_sequence<I...>, [[maybe_unused]] auto arguments) {
                (void)call(std::get<I>(arguments)...);
            }
            (std::make_index_sequence<taken>(), std::forward_as_tuple(offered...));
        });
        identity_ = identity ? std::move(identity) : call_;
    }

    std::shared_ptr<const std::function<void(Offered...)>> call_;
    std::shared_ptr<const void> identity_;
    Owner owner_;
};
