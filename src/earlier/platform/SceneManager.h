#pragma once

#include <map>

#include "src/common/TimeLiteA3.h"
#include "src/earlier/outside/SceneSwitcher.h"

namespace earlier {

// The operations that the older game added to the scene switcher. The change of scene itself and
// the tips layer are the live client's: see LiveSceneManager.
class SceneManager : public SceneSwitcher {
public:
    ~SceneManager() override;

    std::string_view runningSceneName() const override;
    std::optional<int> getCurrentViewID() const override { return currentView_; }
    void setCurrentViewID(int id) { currentView_ = id; }

    bool showTouchSwallowLayer(double seconds = 0.2) override;
    void NewChangeView(const ViewTarget& target, const Value& data = {}) override;
    void changeViewBySysID(int system, const Value& data = {}) override;
    void recordLastLayerInfo(const Value& record = {}) override;
    Value getLastLayerInfo(bool forget = false) override;

private:
    LayoutClass* showScreen(std::string_view name, ScreenMaker make, Node* parent,
                            ShowOptions options) override;
    void playViewSounds(const ViewTarget& target) const;
    void trackPage(std::string_view name);

    std::optional<int> currentView_;
    std::map<std::string, TimeLiteA3> busy_;  // a class is busy while its timer runs
    NodeRef<Node> swallowLayer_;
    std::string page_;
    Value lastLayer_;
};

}  // namespace earlier
