/*
 * Sends requests as web addresses and hands the decoded replies to their callbacks. call() builds
 * the address, _callUrl() sends it, and receive() checks player and signature. A failure goes
 * through showNetAlert() to a single dialogue, whose answer repeats the stored request or leads
 * back to the login scene. While reconnecting_ is set, only the repeated request may go out.
 * Receipts travel apart from all this, in posts of their own, and wait in g_localShare until a
 * reply accepts them.
 */
#include "src/earlier/services/Http.h"

#include <cstdlib>

#include "engine/data/Digest.h"
#include "engine/data/Settings.h"
#include "engine/net/Reachable.h"
#include "engine/net/Url.h"
#include "src/earlier/outside/SceneSwitcher.h"
#include "src/earlier/outside/SdkManager.h"
#include "src/earlier/outside/SelfModel.h"
#include "src/earlier/services/LoadingView.h"
#include "src/earlier/services/Local.h"
#include "src/earlier/services/lazy.h"
#include "src/earlier/start/LauncherConfig.h"
#include "src/earlier/start/Tables.h"

namespace earlier {

namespace {

constexpr double requestSeconds = 15;
constexpr double receiptSeconds = 60;
// The one channel whose receipts the client has to post itself.
constexpr std::string_view postingChannel = "2000001";

std::string formField(std::string_view name, const Value& value) {
    return lazy::encodeURI(name) + "=" + lazy::encodeURI(textForm(value));
}

// None when no reply came at all.
std::optional<int> statusOf(const HttpReply& reply) {
    if (reply.status.empty()) return std::nullopt;
    return std::atoi(reply.status.c_str());
}

// Who is logged in.
std::string currentPlayer() {
    return g_selfModel->getLoginVo()["data"]["accountDB"]["aUUID"].text();
}

// Before a login there is no player to compare, so these two actions carry an empty name, which
// receive() exempts from its check.
std::string playerOf(std::string_view action) {
    return action == "login" || action == "register" ? "" : currentPlayer();
}

// A signed reply ends in ,"sign":"<32 digits>"} and the signature covers what stands between the
// opening brace and that end.
bool isSigned(std::string_view text, std::string_view sign, const std::string& player) {
    // The end is 9 characters of ,"sign":" and 32 digits and 2 of "} which makes 43.
    constexpr std::size_t endLength = 43;
    const std::string key = settings[GAME_KEY].text();
    // At least one character must stand between brace and end, so 45 is the shortest text that
    // goes on. This also keeps the subtraction below from wrapping round.
    if (key.empty() || text.size() <= endLength + 1) return false;
    // For {"code":"success"} with a signature added, the text has 60 characters, and 60 - 1 - 43
    // leaves the 16 of "code":"success".
    const std::string members(text.substr(1, text.size() - 1 - endLength));
    // The end is compared too: nothing unsigned may stand in its place.
    const std::string expected = md5(key + members + "}" + player);
    return sign == expected && text.ends_with(",\"sign\":\"" + expected + "\"}");
}

Record pendingReceipts() {
    return Record(Value::parse(g_localShare->get(Local::receipts).text()));
}

// Receipts that were stored while the post was under way stay.
void forgetReceipts(const Record& accepted) {
    // Read again, because the stored receipts may have changed since the post was sent.
    Record pending = pendingReceipts();
    for (const auto& [order, receipt] : accepted.fields()) {
        if (pending[order] == receipt) pending.set(order, {});
    }
    g_localShare->update(Local::receipts, pending.empty() ? "" : Value(pending).toJson());
}

}  // namespace

Http::Http() {
    // Also makes the first requests_, without which _callUrl() has nothing to send with.
    endRequests();
    // A separate object with a longer limit, which endRequests() does not replace.
    receiptPosts_.setTimeLimits(receiptSeconds, receiptSeconds);
}

Http::~Http() {
    removeMaskView();
}

void Http::call(Callback callback, std::string_view module, std::string_view action, Record request,
                const Options& options, bool showMask) {
    // Kept as one text, since the same JSON is both sent and signed.
    const std::string json = Value(request.set("mod", module).set("act", action)).toJson();
    std::string url =
        (options.svr == "accountSvr" ? accountServer_ : gameServer_) + "?" + formField("params", json);
    for (const auto& [name, value] : options.param.fields()) url += "&" + formField(name, value);
    std::deque<std::int64_t>& steps = finishedSteps_[gameServer_ + playerOf(action)];
    // Only requests with a mask report a finished step, one at a time and the oldest first.
    const bool reportsGuide = showMask && !steps.empty();
    if (reportsGuide) url += "&" + formField("guide", steps.front());
    if (VERIFY_SING != 0) {
        url += "&sign=" + md5(settings[GAME_KEY].text() + options.param["uuid"].text() +
                              options.param["tm"].text() + json);
    }
    logf("============%s-url============== %s", action, module);
    // A step leaves the queue once its request is sent. A refused request leaves it for the next
    // one, and a repeated one still has it in its address.
    if (_callUrl({url, std::move(callback), showMask, std::string(action)}) && reportsGuide)
        steps.pop_front();
}

void Http::setGudieID(std::optional<std::int64_t> id) {
    std::deque<std::int64_t>& steps = finishedSteps_[gameServer_ + currentPlayer()];
    // No id means that all waiting steps of this player are dropped.
    id ? steps.push_back(*id) : steps.clear();
}

std::optional<std::int64_t> Http::getGuideID() const {
    const auto steps = finishedSteps_.find(gameServer_ + currentPlayer());
    if (steps == finishedSteps_.end() || steps->second.empty()) return std::nullopt;
    return steps->second.front();
}

bool Http::_callUrl(Request request) {
    // A request refused here is dropped, and its callback is not called.
    if (reconnecting_ && !request.isRetry) return false;
    // A repeated request keeps the player it was first sent for, so a change of account in between
    // is noticed in receive().
    if (!request.isRetry) request.player = playerOf(request.action);
    // Checked before the mask is counted, since no reply would come to take it back.
    if (!parseUrl(request.url)) {
        log("+++++++++++++++++++++++++++++++++++++++ request error");
        return false;
    }
    if (request.showMask) _showMask();
    requests_->get(request.url, [this, request](const HttpReply& reply) { receive(request, reply); });
    return true;
}

void Http::endRequests() {
    requests_.emplace().setTimeLimits(requestSeconds, requestSeconds);
    // A failure may have planned a dialogue that has not opened yet.
    alertDelay_.kill();
    maskCount_ = 0;
    removeMaskView();
}

void Http::receive(Request request, const HttpReply& reply) {
    // The reply belongs to someone no longer logged in. Its callback is skipped, but the mask and
    // the hold it caused still have to go.
    if (!request.player.empty() && request.player != currentPlayer()) {
        if (request.showMask) _hideMask();
        if (request.isRetry) reconnecting_ = false;
        return;
    }
    if (!reply.ok()) return showNetAlert(request, statusOf(reply));
    const Value decoded = Value::parse(reply.body);
    logf("==============%s-request============= %s", request.action, decoded["code"]);
    if (decoded["code"].view() == "success" &&
        !isSigned(reply.body, decoded["sign"].view(), request.player)) {
        logf("The reply to %s is not signed rightly", request.action);
        // Leaves the dialogue with no button but the way back to login.
        request.mayRepeat = false;
        return showNetAlert(request);
    }
    if (request.showMask) _hideMask();
    // An equal address counts as the repeated request, even if an earlier twin brought the reply.
    // The hold goes before the callback, which could otherwise send nothing.
    if (request.url == retry_.url) reconnecting_ = false;
    request.callback(decoded);
}

void Http::showNetAlert(const Request& failed, std::optional<int> code) {
    if (failed.showMask) _hideMask();
    // One dialogue serves all failures: the first is stored, and later ones are dropped until the
    // hold ends.
    if (reconnecting_ && !failed.isRetry) return;
    reconnecting_ = true;
    retry_ = failed;
    // The repetition shows a mask even if the first try had none, and isRetry lets it past the
    // hold.
    retry_.showMask = retry_.isRetry = true;
    alertDelay_ = lazy::delayCall(
        0.1, [this, code] { openAlert(code); }, this);
}

void Http::openAlert(std::optional<int> code) {
    std::string message = "网络状况似乎不是很好，请检查下您的网络状况后重试。";
    std::vector<std::string> buttons = {"重新连接", "返回登陆"};
    if (!retry_.mayRepeat) {
        message = "服务器的回复无法验证，请重新登陆。";
        buttons = {"返回登陆"};
    } else if (g_sceneManager->runningSceneName() == SceneSwitcher::loginScene) {
        message = "您的网络有点问题，请点击确定重试。";
        buttons = {"确定"};
    }
    if (code) message += " Code:" + std::to_string(*code);
    // A twin of the failed request may have come through and lifted the hold under an open alert.
    if (alert_) alert_->hide();
    alert_ = g_tipManager->showNetworkErrorTips(makeA3Handler(this, &Http::answerAlert), message, buttons);
}

void Http::answerAlert(int button) {
    // A second press of the same dialogue must not send the request twice.
    if (!alert_) return;
    // Cleared before hiding, so an answer that comes during hide() finds no dialogue.
    std::exchange(alert_, nullptr)->hide();
    // Button 1 repeats in the two dialogues that offer it; where repeating is ruled out, the same
    // number is the way back to login.
    if (button == 1 && retry_.mayRepeat) {
        // The hold lasts through the wait and goes on only if the request was really sent.
        lazy::delayCall(
            0.15, [this] { reconnecting_ = _callUrl(retry_); }, this);
        return;
    }
    // Lifted before the scene changes, or the login scene's own requests would be refused.
    reconnecting_ = false;
    endRequests();
    g_sceneManager->changeScene(SceneSwitcher::loginScene);
    g_sdkManager->logout();
}

bool Http::netIsWork() {
    return networkReachable();
}

void Http::setSvrInfo(std::string accountServer, Value gameServers) {
    accountServer_ = std::move(accountServer);
    gameServers_ = std::move(gameServers);
    log("帐号服务器地址:" + accountServer_);
}

std::optional<Http::GameServer> Http::getGameSvrInfo(const Value& gameId) const {
    if (!gameId.present()) return std::nullopt;
    // The first server with this number wins.
    for (const Value& server : gameServers_) {
        if (server["gameID"].integer() != gameId.integer(-1)) continue;
        const std::string url = createURL(server["host"].text(), server["port"], server["dir"].text());
        log("游戏服务器地址：" + url);
        return GameServer{gameId.integer(), server["name"].text(), url, server["state"],
                          server["onlineTime"]};
    }
    log("不存在的游戏服务器ID");
    return std::nullopt;
}

std::string Http::createURL(std::string_view host, const Value& port, std::string_view dir) {
    // A dir of "api" ends the address in /api.php; without a dir there is no script name.
    return format("http://%s:%s/%s%s", {host, port, dir, dir.empty() ? "" : ".php"});
}

void Http::setMaskLayer(Node* layer) {
    // The old view goes with the old layer, while the count of open masks stays.
    removeMaskView();
    maskParent_ = layer;
}

void Http::_showMask() {
    removeMaskView();
    if (maskParent_) maskView_ = maskParent_->add<LoadingView>();
    // Counted even without a layer, so that each _hideMask() has its match. Of two masked
    // requests, the first reply brings 2 down to 1 and leaves the view standing.
    log("showMask =", ++maskCount_);
}

void Http::_hideMask() {
    // A reply may come after endRequests() has set the count to 0, which must not fall below that.
    if (maskCount_ == 0) return;
    if (--maskCount_ == 0) removeMaskView();
    log("hideMask =", maskCount_);
}

void Http::removeMaskView() {
    if (maskView_) maskView_->remove();
    maskView_ = nullptr;
}

void Http::post_Receipt(const std::string& orderId, const std::string& receipt) {
    if (g_sdkManager->getChannel() != postingChannel) return;
    // The purchase is paid: its receipt is kept even while there is nowhere to send it.
    Record pending = pendingReceipts();
    // Without an order nothing is added, and the call just sends the waiting receipts again.
    if (!orderId.empty()) pending.set(orderId, receipt);
    g_localShare->update(Local::receipts, Value(pending).toJson());

    const std::string endpoint = g_sdkManager->cbkUrl().value_or(settings[PAY_URL].text());
    if (endpoint.empty()) return;
    std::string form;
    for (const auto& [order, each] : pending.fields())
        form += (form.empty() ? "" : "&") + formField(order, each);
    logf("post_Receipt: %d pending", pending.fields().size());
    // The callback holds the list as it was sent, so only those receipts can be forgotten.
    receiptPosts_.post(endpoint, form, [pending](const HttpReply& reply) {
        if (!reply.ok()) return log("error:", statusOf(reply).value_or(0), reply.problem);
        // Any other body leaves the receipts stored, and the next call posts them again.
        const bool accepted = reply.body == "1";
        log("print http post_Receipt info ++++++++", accepted ? "accepted" : "not accepted");
        if (accepted) forgetReceipts(pending);
    });
}

}  // namespace earlier
