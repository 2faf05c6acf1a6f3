#pragma once

#include <functional>
#include <memory>

#include "engine/net/HttpClient.h"
#include "engine/render/Picture.h"
#include "engine/scene/Scene.h"
#include "launcher/update/HotUpdate.h"
#include "launcher/update/UpdateLock.h"

class Label;
class Sprite;
class TouchPanel;

// The first thing that a player sees. It asks the world-info service for the version of the
// game's data, the servers that are open and the review flag, brings the data up to date
// where that is needed, and then starts the game. When something fails, one line tells of it
// and a tap tries again; what an update has fetched until then is kept.
class LauncherScene : public Scene {
public:
    explicit LauncherScene(std::function<void()> startGame);

protected:
    void onEnter() override;
    void onExit() override;

private:
    // The files of an update have done no harm until now.
    void endTrial();
    void makeScreen();
    // Reads what the login will show, while there is time.
    void lookAhead();
    void askPhone();
    void askWorld();
    void takeWorld(const HttpReply& reply);
    void update();
    void showUpdate(HotUpdate::Event event, double progress);
    void enter_game();
    void say(std::string_view text);
    // Ends in a state that a tap leads out of.
    void stop(std::string_view text);

    std::function<void()> startGame_;
    Sprite* loginBackground_ = nullptr;
    Picture passage_;  // shown on the way to the login
    Label* status_ = nullptr;
    TouchPanel* again_ = nullptr;
    HttpClient http_;
    UpdateLock lock_;  // while an update is on trial, and from the world info until the game starts
    std::unique_ptr<HotUpdate> update_;
    int progress_ = 100;
    // Whether the last start may have ended half-way through an update, or hung in its files.
    bool brokenOff_ = false;
};
