#pragma once

#include "engine/data/Value.h"
#include "engine/scene/Node.h"
#include "src/common/Handler.h"

namespace earlier {

// The logos on a white screen, four seconds each, and then the login. That of the channel comes
// before the company's only when the scene's data has `skip` set to false.
class LogoView : public Node {
public:
    explicit LogoView(const Value& sceneData);

    // True from the moment at which the first logo stands.
    bool loadStarted() const { return loadStarted_; }

private:
    void create(bool withSdkLogo);
    void runLogos();
    void runAction_sdk();
    void runAction_cp();
    void fadeThrough(Node* logo, Handler<> then);
    void loadStart() { loadStarted_ = true; }
    static void loadFinish();

    Node* companyLogo_ = nullptr;
    Node* sdkLogo_ = nullptr;
    bool loadStarted_ = false;
};

}  // namespace earlier
