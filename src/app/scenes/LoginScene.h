#pragma once

#include "engine/scene/Scene.h"
#include "src/common/Handler.h"

class Label;
class UIButton;

// Where a player chooses the language, the game server and the account, and enters the game.
class LoginScene : public Scene {
public:
    LoginScene();

protected:
    void onEnter() override;

private:
    UIButton* row(float y, Handler<> tapped);
    // Leaves the servers that are open and chooses the newest of them.
    void prepareServers();
    // Writes everything that depends on the language, the server and the account.
    void updataLangage();

    Label* server_ = nullptr;
    Label* serverCaption_ = nullptr;
    Label* account_ = nullptr;
    Label* version_ = nullptr;
    UIButton* login_ = nullptr;
};
