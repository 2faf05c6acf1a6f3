#include "launcher/LauncherScene.h"

#include <cmath>
#include <filesystem>
#include <utility>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/Store.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/TouchPanel.h"
#include "src/common/Launcher.h"
#include "src/common/TimeLiteA3.h"
#include "src/display/PlistManager.h"
#include "src/enum/ClintEnum.h"
#include "src/managers/NativeBridge.h"

namespace {

constexpr char GAME_VERSION[] = "10065";
constexpr char STR_LCHER_HAS_UPDATE[] = "Checking for updates, please wait patiently...";

// How the last update ended: "run" from its beginning until the game starts. A start that finds
// "run" does not trust what lies there.
constexpr char updateMark[] = "upnow";
constexpr char toldPhone[] = "isObb";

std::string updateFolder() {
    return files.writableFolder() + "/update";
}

// A file that is there from the first use of an update's files until the world info is asked. A start that
// finds it does not trust them either: the last one may have hung in them, where no newer update could
// reach it. In the store another client with this home would still see it when it is gone.
std::string trialMark() {
    return updateFolder() + "/trial";
}

// What Android's side answers about the package, at any time.
void takePackage(const std::string& text) {
    Value answer = Value::parse(text);
    launcher.packageName = answer["packageName"].text();
    launcher.versonCode = answer["versonCode"].text();
    launcher.versonName = answer["versonName"].text();
    launcher.systemLang = answer["systemLang"].text();
    launcher.androidCpu = answer["androidCpu"].text();
}

}  // namespace

LauncherScene::LauncherScene(std::function<void()> startGame)
    : Scene("LauncherScene"), startGame_(std::move(startGame)) {}

void LauncherScene::onEnter() {
    // First, so that this time passes while the screen is made.
    TimeLiteA3::delayCall(
        0.2, [this] { askPhone(); }, this);
    logLine(std::string("Game version ") + GAME_VERSION);
    nativeBridge.listen("javaVersonNameBack", takePackage);

    // While another client is bringing the same home up to date, its mark means no broken update.
    if (lock_.take(updateFolder())) {
        if (fileExists(trialMark())) store.set(updateMark, "run");
        std::string mark = store[updateMark].text();
        brokenOff_ = !mark.empty() && mark != "success";
        HotUpdate::dropIfOutdated(updateFolder());
        if (!brokenOff_ && folderExists(HotUpdate::installed(updateFolder())))
            writeFile(trialMark(), "");
        else
            lock_.release();
    }
    // What an update has brought hides what lies in the package.
    if (!brokenOff_) files.addFirst(HotUpdate::installed(updateFolder()));
    files.addLast("res/");
    files.addLast(files.writableFolder() + "/upd/");
    makeScreen();
}

void LauncherScene::onExit() {
    endTrial();
}

void LauncherScene::endTrial() {
    std::error_code ignored;
    std::filesystem::remove(trialMark(), ignored);
    lock_.release();
}

void LauncherScene::makeScreen() {
    Vec2 middle{designSize.width / 2, designSize.height / 2};
    add<Sprite>("res/yz.png")->setPosition(middle);
    loginBackground_ = add<Sprite>();
    loginBackground_->setPosition(middle);
    loginBackground_->setVisible(false);
    status_ = add<Label>(STR_LCHER_HAS_UPDATE, 22.0f, "res/common/font/FZCYF.ttf");
    status_->setPosition(middle.x, 120);
    status_->setColor({242, 242, 242});
    status_->setOutline({0, 0, 0});

    // A sign above the status text; both can be tapped.
    again_ = add<TouchPanel>(Size{designSize.width, 160});
    again_->setName("again");
    again_->setPosition(middle.x, 160);
    again_->add<Sprite>("res/common/uiPublic/public_again.png")->setPosition(middle.x, 110);
    again_->setVisible(false);
    again_->onTouch = [this](TouchPhase phase, const Touch&) {
        if (phase != TouchPhase::Release) return;
        again_->setVisible(false);
        say(STR_LCHER_HAS_UPDATE);
        askWorld();
    };
}

void LauncherScene::say(std::string_view text) {
    status_->setText(text);
}

void LauncherScene::stop(std::string_view text) {
    lock_.release();
    say(text);
    again_->setVisible(true);
}

void LauncherScene::lookAhead() {
    loginBackground_->setPicture("commonNo/login/login_bg_img.png");
    passage_ = findPicture("ui/login/login_bg.png");
    PlistManager::initPlist();
}

void LauncherScene::askPhone() {
    if (launcher.platform == "android") {
        nativeBridge.callAndroid(settings["native.utility"].text("com/sixfold/Utility"), "getAppVersionName",
                                 Value::list({files.writableFolder(), store[toldPhone].integer()}),
                                 "(Ljava/lang/String;I)Ljava/lang/String;");
        store.set(toldPhone, 1);
    }
    // The phone's answer has this long to arrive.
    TimeLiteA3::delayCall(
        1, [this] { askWorld(); }, this);
    lookAhead();
}

void LauncherScene::askWorld() {
    std::string body = "packageName=" + launcher.packageName + "&versonCode=" + launcher.versonCode +
                       "&versonName=" + launcher.versonName + "&versonType=" + launcher.platform;
    http_.post(settings["worldinfo"].text() + "/server/tesk/worldInfo.php", body,
               [this](const HttpReply& reply) { takeWorld(reply); });
    endTrial();
}

void LauncherScene::takeWorld(const HttpReply& reply) {
    if (!reply.ok()) {
        logLine("World info: " + reply.outcome());
        stop(STR_LCHER_HAS_UPDATE);
        return;
    }
    if (!lock_.take(updateFolder())) {
        TimeLiteA3::delayCall(
            0.5, [this, reply] { takeWorld(reply); }, this);
        return;
    }
    if (std::exchange(brokenOff_, false)) HotUpdate::dismantle(updateFolder());
    files.addFirst(HotUpdate::installed(updateFolder()));

    std::string fault = "it is no object";
    Value world = reply.json(&fault);
    if (!world.isMap()) {
        logLine("World info from " + reply.address + " is unreadable: " + fault);
        stop(ClintEnum::serverTrouble);
        return;
    }
    std::string version = Value::parse(files.read("res/project.manifest").value_or(""))["version"].text();
    launcher.openSer = static_cast<int>(world["openServer"].integer(1));
    launcher.isCheck = world["isCheck"];
    loginBackground_->setVisible(!launcher.isReview());

    bool phone = launcher.platform == "android" || launcher.platform == "ios";
    bool mayUpdate = phone || settings["update"].boolean();
    bool checkOnly = launcher.isCheck.isNumber() && launcher.isCheck.number() == 1;
    bool isCurrent = world["updataVer"].text() == version;
    logLine("The game's data has version " + version + " (" + files.find("res/project.manifest") +
            "), the world info names " + world["updataVer"].text("none") +
            (isCurrent    ? ": no update"
             : !mayUpdate ? ": no update without --update"
             : checkOnly  ? ": no update in review mode"
                          : ": updating"));
    if (isCurrent || !mayUpdate || checkOnly)
        enter_game();
    else
        update();
}

void LauncherScene::update() {
    store.set(updateMark, "run");
    progress_ = 100;
    update_ = std::make_unique<HotUpdate>(
        updateFolder(), settings["updates"].text(),
        [this](HotUpdate::Event event, double progress) { showUpdate(event, progress); });
    update_->start();
}

void LauncherScene::showUpdate(HotUpdate::Event event, double progress) {
    switch (event) {
        case HotUpdate::Event::Progress:
            progress_ = static_cast<int>(std::ceil(progress));
            say("更新进度:" + std::to_string(progress_) + "%");
            break;
        case HotUpdate::Event::AlreadyUpToDate:
        case HotUpdate::Event::Finished:
            say("更新成功");
            dropAllPictures();  // there may be others of the same names
            if (progress_ >= 100)
                TimeLiteA3::delayCall(
                    1, [this] { enter_game(); }, this);
            break;
        case HotUpdate::Event::NoLocalManifest:
            stop("发生错误:本地找不到manifest文件");
            break;
        case HotUpdate::Event::ManifestNotLoaded:
            stop("发生错误:下载manifest文件失败");
            break;
        case HotUpdate::Event::ManifestNotRead:
            stop("发生错误:解析manifest文件失败");
            break;
        case HotUpdate::Event::FileFailed:
            // Perhaps while files took their places. Later, another client's update may lie there.
            HotUpdate::dismantle(updateFolder());
            stop("发生错误:更新失败");
            break;
    }
}

void LauncherScene::enter_game() {
    store.set(updateMark, "success");
    TimeLiteA3::delayCall(0.01, startGame_, this);
}
