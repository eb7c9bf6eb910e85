#include "client/start/channelLogins/loginStarters.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/net/LoginRequestHandler.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/loginLayer.h"
#include "client/start/version/advertisementScene.h"
#include "engine/app.h"
#include "native/phone.h"

#include <cctype>
#include <nlohmann/json.hpp>

namespace loginLayer {

namespace {

using nlohmann::json;
namespace phone = native::phone;

constexpr const char* ORB_CLASS = "com/kestrune/Morvessa2/platorb/PlatOrbSdk";
constexpr double ANSWER_DELAY = 0.5; // the shell is still in front when it answers

json parsed(const std::string& text) { return json::parse(text, nullptr, false); }

// What a shell says later: {"status": "1", ...}. The handler gets the object once the status is good.
phone::Reply answered(std::function<void(const json& answer, const std::string& whole)> handler) {
    return [handler = std::move(handler)](const std::string& whole) {
        later(ANSWER_DELAY, [handler, whole] {
            json answer = parsed(whole);
            if (!answer.is_object() || member(answer, "status") != "1")
                identity::refuse();
            else
                handler(answer, whole);
        });
    };
}

// The same with the identity inside the text field "params".
phone::Reply answeredInParams(const char* uidName, const char* passwordName) {
    return answered([uidName, passwordName](const json& answer, const std::string&) {
        const json params = parsed(member(answer, "params"));
        identity::accept(member(params, uidName), member(params, passwordName));
    });
}

// Another account than the one that plays means a new start of the game.
void checkSameAccount(const std::string& uid) {
    std::string known = LoginRequestHandler::withoutStore(playerInfo::getLoginUID());
    bool atLogin = engine::runningScene() && engine::runningScene()->tag() == GEnum::EScene::eLogin;
    if (known != "0" && !known.empty() && known != uid && !atLogin)
        showMessage(text("GAME_LOGOUT"), {.confirm = engine::quit, .onlyOk = true});
}

void onOwnAccount(const std::string& uid, const std::string& session) {
    if (!uid.empty() && !session.empty())
        checkSameAccount(uid);
    identity::accept(uid, session);
}

void onVxLogin(const phone::Fields& answer) {
    std::string uid = member(answer, "loginuin");
    bool isNumber = uid.find_first_not_of("0123456789") == std::string::npos;
    onOwnAccount(isNumber ? uid : "", member(answer, "sessionid"));
}

} // namespace

void sourceType() {
    askIos("LoginTest", "login", onVxLogin);
    askAndroid(ORB_CLASS, "login", [](const std::string& record) { onVxLogin(unserialize(record)); });
}

void communityType() {
    if (isIos())
        phone::callIos("PlatformEntrance", "enterPlatform");
    else if (isAndroid())
        phone::callAndroid(ORB_CLASS, "enterPlat", {}, "()V");
}

void sourceRJType() {
    askIos("RJInterface", "login",
           [](const phone::Fields& answer) { onOwnAccount(member(answer, "userid"), member(answer, "token")); });
}

void onPopupLoginCallback(const std::string& userId) {
    if (identity::acceptWithoutPassword(userId) && storeIs({"JT"}))
        advertisementScene::showJTBuoy();
}

void sourceLUPType() { askAndroid("com/kestrune/Morvessa2/lupex/GameAction", "showLogin", onPopupLoginCallback); }
void sourceVELTType() { askAndroid("com/kestrune/Morvessa2/velt/GameAction", "showLogin", onPopupLoginCallback); }
void sourceJTType() { askAndroid("com/kestrune/Morvessa2/jentel/GameAction", "showLogin", onPopupLoginCallback); }
void sourcePZInit() { askAndroid("com/kestrune/Morvessa2/pz/GameAction", "pzSdkInit", onPopupLoginCallback); }
void sourcePZType() {
    if (isAndroid())
        phone::callAndroid("com/kestrune/Morvessa2/pz/GameAction", "pzSdkLogin", {}, "()V");
}
void sourceXCType() { askAndroid(MAIN_CLASS, "showLogin", onPopupLoginCallback); }

void sourceYBType() {
    askAndroid(MAIN_CLASS, "showLogin", answered([](const json& answer, const std::string&) {
                   onPopupLoginCallback(member(parsed(member(answer, "params")), "sid"));
               }));
}
void sourceGWType() { askAndroid(MAIN_CLASS, "showLogin", answeredInParams("mid", "token")); }
void sourceNQType() { askAndroid(MAIN_CLASS, "showLogin", answeredInParams("uin", "sessionId")); }
void sourceOXType() {
    askAndroid(MAIN_CLASS, "showLogin", answered([](const json& answer, const std::string&) {
                   if (identity::accept(member(answer, "uid"), member(answer, "token")))
                       showProgressAnimation();
               }));
}
void sourceUQType() { // the server checks the whole answer
    askAndroid(MAIN_CLASS, "showLogin", answered([](const json& answer, const std::string& whole) {
                   if (identity::accept(member(answer, "userId"), whole))
                       showProgressAnimation();
               }));
}

void sourceBQMType() {
    askIos("UDInterface", "login", "token",
           [](const std::string& token) { later(ANSWER_DELAY, [token] { identity::accept("ios", token); }); });
    askAndroid(MAIN_CLASS, "accountLogin", [](const std::string& whole) {
        later(ANSWER_DELAY, [whole] {
            json answer = parsed(whole);
            identity::accept(member(answer, "userName"), member(answer, "sessionId"));
        });
    });
}

std::map<std::string, std::string> unserialize(const std::string& text) {
    std::map<std::string, std::string> record;
    size_t at = 0;
    auto skip = [&](const char* characters) { at = std::min(text.find_first_not_of(characters, at), text.size()); };
    auto word = [&]() -> std::string {
        if (at < text.size() && (text[at] == '"' || text[at] == '\'')) {
            size_t end = text.find(text[at], at + 1);
            std::string value = text.substr(at + 1, end == std::string::npos ? end : end - at - 1);
            at = end == std::string::npos ? text.size() : end + 1;
            return value;
        }
        size_t from = at;
        while (at < text.size() && (std::isalnum(static_cast<unsigned char>(text[at])) || text[at] == '_' ||
                                    text[at] == '.' || text[at] == '-'))
            ++at;
        return text.substr(from, at - from);
    };
    constexpr const char* BLANKS = " \t\r\n";
    skip(BLANKS);
    if (at >= text.size() || text[at++] != '{')
        return {};
    while (true) {
        skip(" \t\r\n,;");
        if (at < text.size() && text[at] == '}')
            return text.find_first_not_of(BLANKS, at + 1) == std::string::npos ? record : decltype(record){};
        skip(" \t\r\n[");
        std::string name = word();
        skip(" \t\r\n]");
        if (name.empty() || at >= text.size() || (text[at] != '=' && text[at] != ':'))
            return {};
        ++at;
        skip(BLANKS);
        record[name] = word();
    }
}

} // namespace loginLayer
