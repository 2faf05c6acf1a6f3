#pragma once

#include <optional>
#include <vector>

#include "src/earlier/platform/TouchArea.h"
#include "src/earlier/services/Context.h"

namespace earlier {

class PushButton;
class RichLabel;

// The bottom bar of the older town: a button for each of some features, a chat button that can be
// dragged anywhere, and a strip across which the server's broadcasts run, seen in the main view only.
class BtmView : public Node {
public:
    BtmView();

    // Goes to the view of a system.
    static void onClick(int system);
    // "in" slides the bar in; "out" slides it out and removes it; "hide" removes it at once.
    BtmView* moveType(std::string_view move);
    void rmSelf() { remove(); }
    // Of all buttons, or of those of one system.
    void updateRedPoint(std::optional<int> system = {});
    void updateChatRedPoint();
    // Runs a record's `message` across the strip, and then those that wait.
    void showMessage(const Value& broadcast);

private:
    struct Feature {
        int system;
        std::string guideName;
        PushButton* button;
        Node* redPoint;
    };

    void onEnter() override;
    void onExit() override;
    void addFeature(Node* layout, int system);
    void createChatButton();
    void createBroadcastView();
    void onChatButtonTouch(const TouchEvent& touch);
    static void onChatClicked();
    void onChatWhisperClicked(const Context::Event& event);
    void onMessage(const Context::Event& event);
    void onReadStauts(const Context::Event&) { updateChatRedPoint(); }
    void showNextMessage();

    std::vector<Feature> features_;
    std::vector<std::string> handlers_;
    Node* chatButton_ = nullptr;
    Node* chatRedPoint_ = nullptr;
    Vec2 buttonToFinger_;
    Node* broadcastView_ = nullptr;
    RichLabel* richLabel_ = nullptr;
    bool tickerRuns_ = false;  // it also runs unseen
};

}  // namespace earlier
