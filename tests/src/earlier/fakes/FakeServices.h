#pragma once

#include <set>

#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/outside/SdkManager.h"
#include "src/earlier/outside/SoundDevice.h"
#include "src/earlier/outside/SvrManager.h"
#include "src/earlier/outside/TipManager.h"
#include "tests/src/earlier/fakes/Fake.h"

namespace earlier {

struct FakeTips : TipManager {
    struct Alert : Dialog {
        std::function<void(int)> press;
        std::string message;
        std::vector<std::string> buttons;
        bool shown = true;

        void hide() override { shown = false; }
    };

    std::vector<std::string> messages;
    std::vector<std::shared_ptr<Alert>> alerts;

    void flyMsg(const std::string& text) override { messages.push_back(text); }
    std::shared_ptr<Dialog> showNetworkErrorTips(std::function<void(int)> handler, const std::string& message,
                                                 const std::vector<std::string>& buttons) override {
        auto alert = alerts.emplace_back(std::make_shared<Alert>());
        alert->press = std::move(handler);
        alert->message = message;
        alert->buttons = buttons;
        return alert;
    }
};

struct FakeSdk : SdkManager {
    std::string channel = "2000001";
    std::optional<std::string> receiptAddress;

    void onLogPost(int step, std::string_view text) override { noteCall("onLogPost", step, text); }
    void logout() override { noteCall("logout"); }
    std::string getChannel() const override { return channel; }
    std::optional<std::string> cbkUrl() const override { return receiptAddress; }
};

struct FakeServer : SvrManager {
    std::int64_t now = 1772712000;  // 2026-03-05 12:00 UTC
    Handler<const Value&> reply;    // answers the last command

    std::int64_t getNowServerTime() const override { return now; }
    void s_httpRequest(std::string_view command, Handler<const Value&> onReply,
                       const Record& fields) override {
        noteCall("s_httpRequest", command, Value(fields).toJson());
        reply = std::move(onReply);
    }
};

struct FakeScenes : SceneSwitcher {
    std::string scene{cityScene};
    std::optional<int> view;
    NodeRef<Node> tipsLayer;

    void changeScene(std::string_view name) override { scene = name; }
    std::string_view runningSceneName() const override { return scene; }
    std::optional<int> getCurrentViewID() const override { return view; }
    Node* getTipsLayer() const override { return tipsLayer; }
};

// Effects go on until they are stopped.
struct FakeSound : SoundDevice {
    std::set<std::string> loaded;
    std::vector<std::string> played;  // an effect's handle is its place here, counted from 1
    std::set<SoundHandle> playing;
    float volume = -1;
    std::string music;

    void preloadEffect(std::string_view path) override { loaded.emplace(path); }
    void unloadEffect(std::string_view path) override { loaded.erase(std::string(path)); }
    SoundHandle playEffect(std::string_view path, bool) override {
        played.emplace_back(path);
        return *playing.insert(static_cast<SoundHandle>(played.size())).first;
    }
    void stopEffect(SoundHandle effect) override { playing.erase(effect); }
    void stopAllEffects() override { playing.clear(); }
    void setEffectsVolume(float level) override { volume = level; }
    void playMusic(std::string_view path) override { music = path; }
    void stopMusic() override { music.clear(); }
    bool isMusicPlaying() const override { return !music.empty(); }
};

}  // namespace earlier
