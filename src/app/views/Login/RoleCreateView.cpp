/*
 * Lets the player type or draw a name, has the server create a role with it and then logs in. What
 * links the taps on the play button is created_: once it is set, a further tap skips the creation
 * and tries only the login again.
 */
#include "src/app/views/Login/RoleCreateView.h"

#include <algorithm>

#include "engine/data/Clock.h"
#include "engine/data/Random.h"
#include "engine/data/Scheduler.h"
#include "engine/scene/TextEntry.h"
#include "src/channel/SdkManager.h"
#include "src/common/PlayerName.h"
#include "src/data/RoleReport.h"
#include "src/display/Kit.h"
#include "src/display/TouchShade.h"
#include "src/enum/text/LoginText.h"

namespace {

constexpr Vec2 middle{Display::cx, Display::cy};
constexpr std::size_t longestName = 20;

}  // namespace

RoleCreateView::RoleCreateView() {
    setTimeScale(1);  // the battle before may have run faster
    add<TouchShade>(180);
    // Review mode comes here from the sign-in page, whose controls would show through.
    addSprite(this, LuaUtil::IS_CHECK ? "commonNo/login/login_bg_img" : "commonNo/login/qiming_bg", middle);

    name_ = addTextEntry(this, text(Text::enterName) + "   ...........", {middle.x, 330});
    name_->setMaxLength(longestName);

    auto* random = addAt<UIButton>(1, "commonNo/login/login_randomName.png");
    random->setName("random");
    random->setScale(0.9f);
    random->setPosition(middle.x + 228, 330);
    random->setButtonEndEvent([this] { drawName(); });
    // The caption is centred on the button and may leave 10 free at each side.
    float width = random->size().width;
    fitWidth(addText(random, text(Text::randomName), 22, {width / 2, 22}, 0.5f), width - 20);

    addButton(this, "btn_normalBlue.png", text(Text::play), {middle.x, 230}, [this] {
        create();
    })->setName("create");
}

void RoleCreateView::drawName() {
    // Reversed, the digits that change fastest come first: 1700000123 turns into 3210000071, and
    // the seed is 3210000. The first seven digits in normal order would stay the same for 1000
    // seconds and draw the same name again.
    std::string digits = std::to_string(static_cast<std::int64_t>(wallSeconds()));
    std::reverse(digits.begin(), digits.end());
    chance.seed(static_cast<std::uint64_t>(Value(digits.substr(0, 7)).integer()));
    std::string name = PlayerName::draw(longestName);
    // Without a drawn name the typed one stays, and no overlay appears.
    if (name.empty()) return;

    // The overlay lets one name be drawn in a second.
    display.showMiniLoading(true);
    // Tied to no node, so that the overlay goes away even if this view is removed within the
    // second.
    after(nullptr, 1, [] { display.showMiniLoading(false); });
    name_->setText(name);
}

void RoleCreateView::create() {
    if (created_) {
        // The role is there; only entering the game has failed.
        SdkManager::login();
        return;
    }
    std::string name = name_->text();
    if (name.empty()) return display.showTip(text(Text::nameMissing));
    request(
        this, "roleCreate", {{"face", "face"}, {"name", name}}, [name] { RoleReport::created(name); },
        [this](Outcome outcome, const Value& reply) {
            // The code role_create_dup counts as created too, and the login follows. After another
            // failure created_ stays false, so the next tap sends the request again.
            created_ = outcome == Outcome::Success || reply["code"].text() == "role_create_dup";
            if (created_) SdkManager::login();
        });
}
