#pragma once

class Node;

// Keeps true what the client knows of the player. When it has grown old (GameModeData::isOutdated), the
// whole player is fetched anew, unseen: nothing waits for it, and the open screens follow the models. It
// lives with the town.
class Renewal {
public:
    explicit Renewal(const Node* town);

private:
    void look();
    double pause() const;

    const Node* town_;
    double since_ = -1e9;    // when all was still well, or when it was last asked
    int touches_ = 0;        // by then
    bool hasHeard_ = false;  // whether the server has answered anything else since
    int failures_ = 0;       // in a row
};
