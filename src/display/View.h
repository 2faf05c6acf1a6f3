#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"
#include "src/display/ViewData.h"

// A screen that lies on the view stack of `display`. Its constructor takes the data that it
// was opened with; it builds its content there or in onEnter. Behind it lies a dark layer
// that lets no touch through.
//
// A view that needs the whole screen hides the town's bars for as long as it is on top:
//
//     ShopView::ShopView(const ViewData& data) { isShowTitle = false; }
class View : public Node {
public:
    bool isShowTitle = true;
    bool isShowFoot = true;
};

// How a class of view is opened by name: whoever opens it declares it and needs no header.
//
//     class ShopView;
//     ...
//     display.pushView<ShopView>({{"tab", 1}});
class ViewFactory {
public:
    explicit ViewFactory(std::string_view className);

    // One for each class that the program opens, asks for or registers.
    static const std::vector<const ViewFactory*>& all();

    template <class V>
    static std::string_view nameOf() {
        const std::string_view text = __PRETTY_FUNCTION__;
        const std::size_t start = text.find("V = ") + 4;
        return text.substr(start, text.find_first_of(";]", start) - start);
    }

    const std::string_view name;
    std::unique_ptr<View> (*make)(const ViewData& data) = nullptr;
};

template <class V>
inline ViewFactory viewFactory{ViewFactory::nameOf<V>()};

// Makes the class known to everybody who names it; called once for each view at start.
template <class V>
void registerView() {
    viewFactory<V>.make = [](const ViewData& data) -> std::unique_ptr<View> {
        if constexpr (std::is_constructible_v<V, const ViewData&>) {
            return std::make_unique<V>(data);
        } else {
            return std::make_unique<V>();
        }
    };
}

template <class... Views>
void registerViews() {
    (registerView<Views>(), ...);
}
