#pragma once

#include <functional>
#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

#include "engine/scene/Node.h"

// Something on the screen, named as one would name it to a player. Only the top view and what
// lies above it count, and in a list only what is scrolled into view.
//
//     press(Text::buy);                            by its text, in whichever language is spoken
//     press("btn_mainBag");                        by a text, a node's name or a picture's
//     press(Target(Text::buy).nth(2));             the second of several, in drawing order
//     press(Target(Text::buy).beside(itemName));   the one in that row
//     press(pictureWith("heroIcon_"));
//     press(ofClass<ItemIcon>());
class Target {
public:
    using Test = std::function<bool(const Node&)>;

    Target(std::string description, Test test);
    Target(const std::string& textNameOrPicture);
    Target(const char* textNameOrPicture) : Target(std::string(textNameOrPicture)) {}
    Target(std::string_view textNameOrPicture) : Target(std::string(textNameOrPicture)) {}
    // Of a text with values in it, any values will do.
    Target(int textId);

    // Counted from 1.
    Target nth(std::size_t place) const;
    Target beside(const Target& other) const;

    // All that it may mean, in drawing order. Where some are on buttons and others are mere
    // headings, the former.
    std::vector<Node*> all() const;
    // Null when it is not there.
    Node* find() const;
    const std::string& description() const { return description_; }

private:
    std::string description_;
    Test test_;
    std::size_t place_ = 1;
    std::shared_ptr<const Target> beside_;
};

Target textWith(const std::string& part);
Target pictureWith(const std::string& part);

Target ofClass(const std::type_info& type, bool (*isOne)(const Node&));

template <class T>
Target ofClass() {
    return ofClass(typeid(T), [](const Node& node) { return dynamic_cast<const T*>(&node) != nullptr; });
}
