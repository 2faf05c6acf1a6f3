#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

class App;

// Plays the running program as a player would, from a test or a script: it steps frames,
// touches, types, and finds nodes by what they show. Only what is visible is found. Touches
// begin and end in frames of their own, so all that follows from them has happened when an
// operation returns.
class Pilot {
public:
    explicit Pilot(App& app) : app_(app) {}
    virtual ~Pilot() = default;

    App& app() { return app_; }

    void step(int frames = 1);
    // Steps frames for that many seconds of the program's time.
    void wait(double seconds);
    // Steps frames until the condition holds, while real time passes too, so that answers
    // from a server can arrive. False when it does not hold after that many real seconds.
    bool waitUntil(const std::function<bool()>& condition, double seconds = 10);

    // The single steps of a touch; each takes one frame.
    void touchDown(Vec2 place, int finger = 0);
    void touchMove(Vec2 place, int finger = 0);
    void touchUp(Vec2 place, int finger = 0);

    void tap(Vec2 place);
    // Taps the middle of the node.
    void tap(const Node* node);
    // Holds still before it lets go, so a list stays where it was dragged.
    void drag(Vec2 from, Vec2 to, double seconds = 0.25);
    // Lets go in full movement.
    void fling(Vec2 from, Vec2 to, double seconds = 0.1);

    // Into the text entry that is open. False when none is.
    bool type(std::string_view text);

    // The first visible node, in drawing order, for which the test holds.
    Node* findIf(const std::function<bool(const Node&)>& test) const;
    // Whose text is, or contains, this one.
    Node* findText(std::string_view text) const;
    Node* findTextWith(std::string_view part) const;
    Node* findName(std::string_view name) const;
    // Which shows the picture of that name, in any folder and with or without ".png".
    Node* findPicture(std::string_view name) const;
    // Of that text, name or picture, what a player would tap who is told the word: rather a
    // button than a heading, and rather either than what lies under another view.
    Node* findToTap(std::string_view what) const;
    template <class T>
    T* find() const {
        return dynamic_cast<T*>(
            findIf([](const Node& node) { return dynamic_cast<const T*>(&node) != nullptr; }));
    }
    template <class T>
    std::vector<T*> findAll() const {
        std::vector<T*> found;
        visit([&](Node& node) {
            if (T* match = dynamic_cast<T*>(&node)) found.push_back(match);
            return true;
        });
        return found;
    }
    // All texts on the screen, one a line.
    std::string shownTexts() const;

    // Where the middle of a node lies in the scene.
    static Vec2 middle(const Node& node);

    // Writes what the screen shows as a PNG file. False when that fails.
    bool saveScreenshot(const std::string& path);

protected:
    // One frame; whoever plays against a real clock also waits for it.
    virtual void frame();

private:
    void slide(Vec2 from, Vec2 to, double seconds);
    // Visible nodes in drawing order, as long as the call returns true.
    void visit(const std::function<bool(Node&)>& call) const;

    App& app_;
};
