#pragma once

#include <memory>
#include <string_view>
#include <type_traits>

#include "src/earlier/platform/Layout.h"

namespace earlier {

// How a component that is an interface here is made. Whoever has the class sets it with provide().
template <class Interface>
inline std::unique_ptr<Interface> (*componentMaker)() = nullptr;

template <class Interface, class Implementation>
void provide() {
    componentMaker<Interface> = []() -> std::unique_ptr<Interface> {
        return std::make_unique<Implementation>();
    };
}

void reportMissingComponent(std::string_view className);

// Null, with a line in the log, when nobody provides it.
template <class Interface>
std::unique_ptr<Interface> makeComponent() {
    if (componentMaker<Interface>) return componentMaker<Interface>();
    reportMissingComponent(Interface::className);
    return nullptr;
}

// The base of the screens and panels that are built on a layout file. A class names its layout, and
// "s_Battle.l_Star" stands for "ccs/s_Battle/l_Star.json":
//
//     class StarPanel : public LayoutClass {
//     public:
//         static constexpr std::string_view className = "s_Battle.l_Star";
//     private:
//         void init() override { text_ = getUI<Label>("lblStarDesc"); }
//     };
//
// An instance is never constructed by hand. createNode_ccs and showCCSView load its layout and name
// it after its class; getUI and createNodeFromNode_ccs give the class to a node that is there. Each
// of them then runs init(), once. They give null only for an interface that nobody provides.
class LayoutClass : public Node {
public:
    // The root of the layout, a child of the instance.
    Node* node = nullptr;
    // The instance whose getUI made this one.
    NodeRef<LayoutClass> pNode;

    // A node of the layout, as layoutPart gives it; for a layout class, that node with the class.
    template <class T = Node>
    T* getUI(std::string_view partName) {
        if constexpr (std::is_base_of_v<LayoutClass, T>) {
            return createNodeFromNode_ccs<T>(layoutPart(node, partName), this);
        } else {
            return layoutPart<T>(node, partName);
        }
    }

    // A new instance, as large as its layout, for the caller to attach.
    template <class T>
    static std::unique_ptr<T> createNode_ccs() {
        std::unique_ptr<T> instance = create<T>();
        if (instance) static_cast<LayoutClass&>(*instance).init();
        return instance;
    }

    // Gives a node that has a parent the class. The instance takes over its place, name, size and
    // visibility, and the node becomes its `node`: move and hide the instance from then on. A node
    // that has the class already is given back as it is.
    template <class T>
    static T* createNodeFromNode_ccs(Node* part, LayoutClass* asker = nullptr) {
        if (T* same = dynamic_cast<T*>(part)) return same;
        std::unique_ptr<T> instance = part && part->parent() ? construct<T>() : nullptr;
        T* made = instance.get();
        if (made) wrap(std::move(instance), *part, asker);
        return made;
    }

    // An instance whose init() has not run yet: for the scene switcher.
    template <class T>
    static std::unique_ptr<T> create() {
        std::unique_ptr<T> instance = construct<T>();
        if (instance) instance->load(T::className);
        return instance;
    }

    // Shows the screen over a dark mask, which keeps touches from what lies behind it; with the
    // flag it fades the mask in.
    virtual void show(bool gently);
    // Hides it with its mask. It stays where it is in the tree.
    void hide();
    void removeMask();

protected:
    virtual void init() {}

private:
    friend class SceneManager;

    template <class T>
    static std::unique_ptr<T> construct() {
        if constexpr (std::is_abstract_v<T>) {
            return makeComponent<T>();
        } else {
            return std::make_unique<T>();
        }
    }
    static void wrap(std::unique_ptr<LayoutClass> instance, Node& part, LayoutClass* asker);
    void load(std::string_view className);

    NodeRef<Node> mask_;
};

}  // namespace earlier
