#pragma once

#include <memory>
#include <type_traits>
#include <utility>

#include "src/display/Display.h"
#include "src/display/NodeCalls.h"

// Calls whenever the models may have changed.
void onChange(const Node* node, const EventHandler& call);

// Keeps true what a node shows of the models: `read` tells what is to be seen, and `show` draws it,
// now and whenever the models say something else. What has not changed is left alone, so that no
// animation begins anew and no touch is lost.
//
//     follow(this, [] { return itemModeData.getItemNumberById(ClintEnum::wheelTicket); },
//            [this](std::int64_t tickets) { tickets_->setText(std::to_string(tickets)); });
template <class Read, class Show>
void follow(const Node* node, Read read, Show show) {
    auto shown = std::make_shared<decltype(read())>(read());
    auto draw = [show = std::move(show), shown] {
        if constexpr (std::is_invocable_v<const Show&, decltype(*shown)>)
            show(*shown);
        else
            show();
    };
    draw();
    onChange(node, [read = std::move(read), draw = std::move(draw), shown] {
        if (auto now = read(); now != *shown) {
            *shown = std::move(now);
            draw();
        }
    });
}

// Closes a pop-up when what it asks for has been done, also by a command whose reply was lost. What it
// offers rests on what `read` told when it opened. The command's own handler comes first.
template <class Read>
void closeOnceChanged(View* popUp, Read read) {
    onChange(popUp, [popUp, read, before = read()] {
        if (read() != before) after(popUp, 0.01, [popUp] { display.closeView(popUp); });
    });
}
