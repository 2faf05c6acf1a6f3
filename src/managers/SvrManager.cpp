#include "src/managers/SvrManager.h"

#include <charconv>

#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/Utf8.h"
#include "src/common/ChannelGroup.h"
#include "src/common/ClientHooks.h"
#include "src/common/EventA3.h"
#include "src/common/Launcher.h"
#include "src/common/LuaUtil.h"
#include "src/data/GameModeData.h"
#include "src/data/LoginModeData.h"
#include "src/data/ModelRegistry.h"
#include "src/enum/ClintEnum.h"
#include "src/enum/ServerEnum.h"
#include "src/managers/ErrorCodeManage.h"

namespace {

constexpr char unreadableLog[] = "json解析失败，失败json解析失败，失败json解析失败，失败json解析失败，失败";

constexpr std::string_view signIn = "Login";

// For whom a request is made; its reply counts only while that stays the same. A sign-in is for
// itself alone, so the next one and a logout both end it. Registering is for an account, all
// else for a player on a server, until he returns to the login.
std::string askedFor(const ServerEnum::Request& row) {
    if (row.command == signIn) return std::to_string(gameModeData.signInNumber);
    if (row.mod == "Login") return loginModeData.uuid;
    return gameModeData.playerKey() + "&" + std::to_string(gameModeData.visit);
}

// The server reads the body as a form, yet does not expect it to be encoded. Written as JSON
// escapes, the characters that mean something in a form reach it as what they are, so no name
// that a player types can add a field.
std::string formSafe(std::string_view json) {
    std::string out;
    out.reserve(json.size());
    bool inText = false;
    for (std::size_t i = 0; i < json.size(); ++i) {
        char c = json[i];
        if (c == '"') inText = !inText;
        if (inText && c == '\\') {
            out += c;
            c = json[++i];
        }
        if (inText && c == '&')
            out += "\\u0026";
        else if (inText && c == '%')
            out += "\\u0025";
        else if (inText && c == '+')
            out += "\\u002b";
        else if (c != '+')  // as in 1e+21, which is the same number without it
            out += c;
    }
    return out;
}

// Takes a reply over and tells what became of the command.
Outcome handle(std::string_view command, const Value& reply, const ReplyHandler& handler) {
    std::string code = reply["code"].text();
    if (code == "success" && command == signIn && !LoginModeData::namesAccount(reply)) {
        logLine("The login reply names no account");
        hooks.showTip(ClintEnum::serverTrouble);
        return Outcome::Refused;
    }
    if (code == "success") {
        gameModeData.parstServer(reply);
        dataEvent.dispatchEventSync({SvrManager::replyEvent, reply});
        handler(reply);
        // Some handlers tell the models what the reply leaves out.
        dataEvent.dispatchEventSync({GameModeData::changedEvent});
        return Outcome::Success;
    }
    if (std::string text = ErrorCodeManage::showString(code); !text.empty()) hooks.showTip(text);
    dataEvent.dispatchEventSync({SvrManager::serverError, reply});
    return Outcome::Refused;
}

}  // namespace

SvrManager& SvrManager::getInstance() {
    static SvrManager inst;
    return inst;
}

void SvrManager::s_httpRequest(std::string_view command, ReplyHandler handler, Record fields,
                               EndedHandler ended) {
    const ServerEnum::Request* row = ServerEnum::requestCmd(command);
    if (!row) {
        logLine("There is no command " + std::string(command));
        hooks.showTip("Unregistered Agreement ");
        ended(Outcome::Unregistered, {});
        return;
    }
    const std::string name(row->command);
    if (row->command == signIn) ++gameModeData.signInNumber;
    const std::string player = askedFor(*row);
    // What is asked on the heels of a command is a part of its reply.
    const bool tellsOfDeeds = !row->onlyAsks || carriedOut_;
    hooks.showMiniLoading(true);
    post(*row, std::move(fields), [=, this](const HttpReply& answer) {
        hooks.showMiniLoading(false);
        // Only an error code says for sure that nothing was done.
        auto lose = [&](Outcome outcome, const Value& reply = {}) {
            const bool inDoubt = tellsOfDeeds && player == askedFor(*row);
            if (inDoubt) gameModeData.inDoubt = true;
            ended(outcome, reply);
            if (inDoubt) dataEvent.dispatchEventSync({replyLost});
        };
        if (!answer.ok()) {
            logLine(name + ": " + answer.outcome());
            return lose(Outcome::BadStatus);
        }
        if (player != askedFor(*row)) {
            logLine(name + ": dropped, it was for another player");
            ended(Outcome::Dropped, {});
            return;
        }
        std::string fault = "it is no object";
        Value reply = answer.json(&fault);
        std::string code = reply.isMap() ? reply["code"].text("no code") : unreadableLog + (": " + fault);
        if (code == "success" && !models.allMode().contains(reply["mod"].view())) code += ", for no model";
        logLine(name + ": " + std::to_string(answer.body.size()) + " bytes, " + code);
        if (!reply.isMap()) {
            hooks.showTip(ClintEnum::serverTrouble);
            return lose(Outcome::NoJson);
        }
        carriedOut_ = tellsOfDeeds;
        const Outcome outcome = handle(name, reply, handler);
        carriedOut_ = false;
        if (!reply["code"].present()) return lose(outcome, reply);
        ended(outcome, reply);
    });
}

void SvrManager::renew(std::string_view question, const Handler<>& ended) {
    const ServerEnum::Request& row = *ServerEnum::requestCmd(question);
    const std::string player = askedFor(row);
    post(row, {}, [=, this, deeds = deeds_](const HttpReply& answer) {
        if (!answer.ok()) logLine(std::string(row.command) + ": " + answer.outcome());
        const bool counts = answer.ok() && player == askedFor(row) && deeds == deeds_;
        const Value reply = counts ? answer.json() : Value();
        if (reply["code"].view() == "success") gameModeData.parstServer(reply);
        ended();
    });
}

void SvrManager::post(const ServerEnum::Request& row, Record fields, HttpClient::Handler deliver) {
    bool desktop = SDK == "my" || launcher.platform == "windows";
    fields.set("channel", gameModeData.chooseChannel).set("version", 0);
    fields.set("curSdk", desktop ? "mysdk" : SDK);
    fields.set("taskRed", row.taskRed ? Value(true) : Value());
    fields.set("mod", row.mod).set("act", row.act);

    std::string body = gatewayBody(fields, loginModeData.uuid);
    const std::string name(row.command);
    logLine(name + ": " + std::to_string(body.size()) + " bytes sent");
    if (!row.onlyAsks) ++deeds_;
    ++underWay_;
    HttpClient::Handler taken = [this, deliver = std::move(deliver)](const HttpReply& answer) {
        --underWay_;
        deliver(answer);
    };
    std::string address = settings["gateway." + channelGroup()].text() + "/server/tesk/gateway.php";
    http_.post(address, std::move(body), relay ? relay(name, fields, taken) : taken);
}

std::string gatewayBody(const Value& request, std::string_view uuid) {
    return "params=" + formSafe(request.toJson()) + "&uuid=" + std::string(uuid) + "&curSdk=&tm=&token=&ver=";
}

std::string unicode_to_utf8(std::string_view text) {
    std::u32string characters;
    while (!text.empty()) {
        unsigned code = static_cast<unsigned char>(text[0]);
        std::size_t taken = 1;
        if (text.starts_with("\\u") && text.size() >= 6) {
            auto [end, error] = std::from_chars(text.data() + 2, text.data() + 6, code, 16);
            if (error == std::errc() && end == text.data() + 6)
                taken = 6;
            else
                code = '\\';
        }
        characters += static_cast<char32_t>(code);
        text.remove_prefix(taken);
    }
    return encodeUtf8(characters);
}
