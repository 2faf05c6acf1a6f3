/*
 * Builds the login screen in two steps. The constructor places the rows, buttons and labels,
 * mostly without text, and onEnter fills them: it reads the version, settles which server is
 * chosen and then writes the captions. updataLangage runs again at each login text event, so
 * whatever depends on language, server or account belongs there and not in the constructor.
 */
#include "src/app/scenes/LoginScene.h"

#include <algorithm>

#include "engine/data/Files.h"
#include "src/channel/SdkManager.h"
#include "src/common/ChannelGroup.h"
#include "src/common/Launcher.h"
#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/display/AudioManager.h"
#include "src/display/Kit.h"
#include "src/enum/text/LoginText.h"

// A declaration is enough here, as the classes serve only to name the view to open.
class ChannelView;
class languageView;

namespace {

constexpr Size rowSize{335, 43};
constexpr float rowMargin = 20;

struct Rows {
    float login, language, server, account;
};

// Heights of the four rows, from the login button upwards. The "ky" channel group has its own set,
// placed higher.
Rows places() {
    if (channelGroup() == "ky") return {160, 230, 315, 400};
    return {100, 170, 270, 370};
}

}  // namespace

LoginScene::LoginScene() : Scene("LoginScene") {
    Rows at = places();
    addSprite(this, "commonNo/login/login_bg_img.png", {Display::cx, Display::cy});
    // This title is in two languages and is not rewritten later, so a player can find it whatever
    // language is set.
    row(at.language, [] { display.showOver<languageView>(0); })->setTitle("语言  language");

    UIButton* server = row(at.server, [] { display.showOver<ChannelView>(0); });
    server_ = server->add<UILabel>();
    server_->setAnchor(0, 0.5f);
    server_->setPosition(rowMargin, rowSize.height / 2);
    // The server's name is anchored at the left edge and this caption at the right, so both grow
    // towards the middle. fitWidth later keeps them apart.
    serverCaption_ = server->add<UILabel>(std::string_view(), 20.0f, COLOR_GREEN);
    serverCaption_->setAnchor(1, 0.5f);
    serverCaption_->setPosition(rowSize.width - rowMargin, rowSize.height / 2);

    version_ = add<UILabel>(std::string_view(), 18.0f);
    version_->setAnchor(1, 1);
    version_->setPosition(Display::width - 12, Display::height - 12);

    UIButton* account = row(at.account, [] { SdkManager::login(true); });
    account_ = account->add<UILabel>();
    account_->setPosition(rowSize.width / 2, rowSize.height / 2);

    login_ = addButton(this, "btn_normalBlue.png", {}, {Display::cx, at.login}, [] { SdkManager::login(); });
}

UIButton* LoginScene::row(float y, Handler<> tapped) {
    UIButton* plate =
        addButton(this, "commonNo/login/login_text_bg.png", {}, {Display::cx, y}, std::move(tapped));
    plate->setSize(rowSize);
    return plate;
}

void LoginScene::onEnter() {
    Value manifest = Value::parse(files.read("project.manifest").value_or(""));
    LuaUtil::gameVersion = manifest["version"].text();
    version_->setText(LuaUtil::gameVersion);
    AudioManager::playBackgroundMusic(AudioManager::MusicConfig::LoginScene);
    listen(this, SdkManager::loginTextsEvent, [this] { updataLangage(); });
    // This comes first because updataLangage looks up the chosen server in the list that is
    // prepared here.
    prepareServers();
    updataLangage();
}

void LoginScene::prepareServers() {
    std::vector<Value> open;
    // Starting at 1 leaves a usable server number even when no row is open.
    int highest = 1;
    for (const Value& row : JsonManager::getJson("serverList")) {
        int number = toInt(row["id"]);
        if (number > launcher.openSer) continue;
        open.push_back(row);
        highest = std::max(highest, number);
    }
    // The shared table is replaced, so later readers of `serverList` find the open servers only.
    JsonManager::setTable("serverList", Table(Value::list(open)));
    LuaUtil::maxChannel = highest;
    // The newest server is what a newcomer is offered. Whoever is signed in goes on where he played.
    const int last = loginModeData.uuid.empty() ? 0 : loginModeData.lastServer();
    // With 12 as the highest open server, a last server of 7 stays 7, 15 is lowered to 12, and 0
    // means none and gives 12.
    gameModeData.chooseChannel = last > 0 ? std::min(last, highest) : highest;
}

void LoginScene::updataLangage() {
    Value row = tableRow("serverList", gameModeData.chooseChannel);
    // A server that the table does not know is shown by its number.
    std::string name = std::to_string(gameModeData.chooseChannel);
    std::string line = name;
    if (!row.isAbsent()) {
        // Where a server has no name in the player's language, the rest of the run is Chinese.
        if (row[LuaUtil::languageColumn("name_")].empty()) LuaUtil::language = "cn";
        name = rowName(row);
        line = row["path"].text() + " " + name;
    }
    gameModeData.channelName = name;

    // The captions follow the server lookup because that may have switched the language to
    // Chinese.
    login_->setTitle(text(Text::play));
    serverCaption_->setText(text(Text::changeServer));
    server_->setText(line);
    // The caption must have its text by now, since its width is subtracted. Three margins are
    // kept: left, between and right. A caption 75 wide leaves 335 - 75 - 60 = 200 for the name.
    fitWidth(server_, rowSize.width - serverCaption_->size().width - 3 * rowMargin);
    account_->setText(text(loginModeData.accountName.empty() ? Text::signIn : Text::signedIn));
}
