#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Node.h"
#include "engine/scene/TouchDispatcher.h"

class Scene;

// The running scene and what each frame does with it. The program's loop calls the steps;
// screens use runningScene() and replaceScene() instead.
class Stage {
public:
    Stage();
    ~Stage();

    Scene* scene() const { return scene_.get(); }
    // Null changes nothing.
    void replaceScene(std::unique_ptr<Scene> next);

    // The steps of a frame, in their order.
    void changeScene();
    void dispatchTouches(double seconds = 0);
    void stepNodes(double seconds);
    void draw(Renderer& renderer);
    void freeRemoved();

    // Takes a node out of its parent alive, to be added elsewhere: it leaves the scene, but keeps
    // its actions and everybody's references to it. Null for a node without a parent.
    static std::unique_ptr<Node> detach(Node& node);

    // Ends the running scene and everything that waits, for the end of the program.
    void clear();

    // Where the window, or a test, reports what the fingers do.
    TouchDispatcher touches;

private:
    friend class Node;

    // Ends the running scene; it is freed with the frame.
    void leaveScene();

    // The nodes that do something in every frame; a node that left is null until the step
    // is over. Nodes take themselves off this list when they end, so it stands first.
    std::vector<Node*> stepping_;
    std::vector<std::unique_ptr<Node>> removed_;
    std::unique_ptr<Scene> scene_;
    std::unique_ptr<Scene> next_;
};

extern Stage mainStage;
