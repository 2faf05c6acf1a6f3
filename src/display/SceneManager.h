#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/data/Value.h"

class Node;
class Scene;

// Switches among the client's scenes: "LoginScene", "MainTownScene" and "BattleScene". A
// scene is made when it is switched to, from the caller's data with the names of both scenes
// added as `from` and `to`:
//
//     g_sceneManager.changeScene("BattleScene", reply);
//
// A switch to or from the login shows the login's picture for a moment, while the next scene
// is built. Every switch ends all views.
class SceneManager {
public:
    using Maker = std::unique_ptr<Scene> (*)(const Value& record);

    // Makes a scene known, once, at the start of the program.
    static void registerScene(std::string_view name, Maker maker);
    // The same for a class of scene; its constructor may take the data of the switch.
    template <class S>
    static void registerScene(std::string_view name) {
        registerScene(name, []([[maybe_unused]] const Value& record) -> std::unique_ptr<Scene> {
            if constexpr (std::is_constructible_v<S, const Value&>) {
                return std::make_unique<S>(record);
            } else {
                return std::make_unique<S>();
            }
        });
    }

    // What loads the pictures that scenes need. It is called with "scene" and "scene_res", at
    // once and before every switch.
    using Loader = void (*)(std::string_view kind, std::string_view name);
    void setLoader(Loader loader);

    void changeScene(std::string_view name, const Value& data = {});

    // An empty node in front of all else that every scene is given; null before the first switch. Only the
    // older game uses it.
    Node* getTipsLayer() const;

    // The last switch; empty before the first.
    const std::string& from() const { return from_; }
    const std::string& to() const { return to_; }

private:
    void load() const;

    Loader loader_ = nullptr;
    std::string from_;
    std::string to_;
};

extern SceneManager g_sceneManager;
