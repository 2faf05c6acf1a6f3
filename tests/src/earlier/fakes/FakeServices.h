/*
 * Replaces the services around the game: tips, the SDK, the server, scenes and sound. Each fake
 * keeps what it was given, as a log entry or in a public field, and does nothing further by
 * itself. Where the real service would answer later, the handler is stored, and the test calls it
 * when the answer should come: press for an alert, reply for a server command. That leaves the
 * test in charge of the order of events, and of what happens in between.
 */
#pragma once

#include <set>

#include "src/earlier/outside/SdkManager.h"
#include "src/earlier/outside/SoundDevice.h"
#include "src/earlier/outside/SvrManager.h"
#include "src/earlier/outside/TipManager.h"
#include "src/earlier/platform/SceneManager.h"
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
    // Makes the tip that showTipLayerWithParams returns; while it is unset, callers get null.
    std::function<BattlePetInfo*()> battlePetInfo;
    bool opensPetTips = true;
    PetTipOwner petTipOwner;

    // The keys are views that do not own their text, and even a lookup adds one, so every name
    // asked for must outlive this map.
    std::map<std::string_view, NodeRef<Node>> layers;

    void showChatDialog(const Value& whisper) override { noteCall("showChatDialog", whisper); }
    Node* getTipsByName(std::string_view name) override { return layers[name]; }
    void flyMsg(const std::string& text) override { messages.push_back(text); }
    BattlePetInfo* showTipLayerWithParams(std::string_view, BattlePetPtr) override {
        return battlePetInfo ? battlePetInfo() : nullptr;
    }
    bool showPetInfoTip(PetPtr pet, PetTipMode mode, PetTipOwner owner) override {
        // Needs a real pet, since its ID is read without a check. The owner is kept even when the
        // answer is that no tip opened.
        noteCall("showPetInfoTip", pet->getID(), static_cast<int>(mode));
        petTipOwner = std::move(owner);
        return opensPetTips;
    }
    std::shared_ptr<Dialog> showNetworkErrorTips(std::function<void(int)> handler, const std::string& message,
                                                 const std::vector<std::string>& buttons) override {
        // The list and the caller share the alert, so a test can still press its buttons or read
        // shown after the caller has let go of it.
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

    std::vector<std::string> pages;  // "+name" for a page that begins, "-name" for one that ends

    void trackPageBegin(std::string_view page) override { pages.push_back("+" + std::string(page)); }
    void trackPageEnd(std::string_view page) override { pages.push_back("-" + std::string(page)); }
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
        // Only the latest handler is kept: a second command before the first is answered takes its
        // place, though both are in the log.
        reply = std::move(onReply);
    }
};

// The older operations are the real ones; only the live switcher beneath them is left out.
struct FakeScenes : SceneManager {
    std::string scene{cityScene};
    std::optional<int> view;
    NodeRef<Node> tipsLayer;

    Value sceneData;

    // Takes effect at once and builds no scene; runningSceneName gives the new name straight away.
    void changeScene(std::string_view name, const Value& data) override {
        scene = name;
        sceneData = data;
    }
    std::string_view runningSceneName() const override { return scene; }
    std::optional<int> getCurrentViewID() const override { return view; }
    Node* getTipsLayer() const override { return tipsLayer; }
};

// Effects go on until they are stopped.
struct FakeSound : SoundDevice {
    std::set<std::string> loaded;
    std::vector<std::string> played;  // an effect's handle is its place here, counted from 1
    std::set<SoundHandle> playing;
    // Stays at -1 until someone sets a volume, which tells an untouched device from one turned
    // down to 0.
    float volume = -1;
    std::string music;

    void preloadEffect(std::string_view path) override { loaded.emplace(path); }
    void unloadEffect(std::string_view path) override { loaded.erase(std::string(path)); }
    SoundHandle playEffect(std::string_view path, bool) override {
        played.emplace_back(path);
        // The handle is the length of the list after the effect was added. The list never shrinks
        // here, so stopping effect 2 does not free its number: the next one gets 3.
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
