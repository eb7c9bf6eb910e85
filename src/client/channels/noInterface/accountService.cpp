#include "client/channels/noInterface/accountService.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/lib/Common.h"
#include "base/net/LoginRequestHandler.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "engine/app.h"
#include "native/phone.h"
#include "native/settings.h"

#include <nlohmann/json.hpp>

namespace accountService {

namespace {

Facts factsOf(const nlohmann::json& object) {
    Facts facts;
    if (object.is_object())
        for (const auto& [name, value] : object.items())
            if (!value.is_null())
                facts[name] = value.is_string() ? value.get<std::string>() : value.dump();
    return facts;
}

Reply read(const engine::http::Answer& answer) {
    Reply reply{.hasArrived = answer.ok(), .size = answer.body.size()};
    const auto object = nlohmann::json::parse(answer.body, nullptr, false);
    if (!reply.hasArrived || !object.is_object())
        return reply;
    reply.fields = factsOf(object);
    if (auto code = object.find("response_code"); code != object.end() && code->is_number_integer())
        reply.code = code->get<int64_t>();
    return reply;
}

} // namespace

std::string Reply::field(const std::string& name) const {
    auto found = fields.find(name);
    return found == fields.end() ? "" : found->second;
}

void post(const std::string& operation, const engine::http::Form& fields, std::function<void(const Reply&)> done) {
    engine::http::Form form{{"op", operation}};
    form.insert(form.end(), fields.begin(), fields.end());
    CCLog("account service: %s", operation);
    publisherRequest::post(native::settings::text("accountServiceUrl").value_or(""), form,
                           [done, operation](const engine::http::Answer& answer) {
                               const Reply reply = read(answer);
                               if (reply.code == DONE)
                                   CCLog("account service: %s is done", operation);
                               if (done)
                                   done(reply);
                           });
}

void ask(const std::string& operation, const engine::http::Form& fields, std::function<void(const Reply&)> done) {
    post(operation, fields, [wheel = Weak<Node>(openProgressWheel()), done](const Reply& reply) {
        if (!wheel)
            return;
        wheel->removeFromParent();
        if (reply.hasArrived)
            done(reply);
        else
            showMessage(text("IDS_NO_ANSWER"));
    });
}

std::string userId() { return LoginRequestHandler::withoutStore(playerInfo::getLoginUID()); }

std::string pushToken() {
    const std::string& token = playerInfo::getGcmtoken();
    return token.empty() ? "0" : token;
}

std::string appsId() {
    return isIos() ? "9" : isAndroid() && GLOBAL_CONFIG.text("androidOrigin") == "pveskgm_pay" ? "8008" : "8";
}

std::string guestId() {
    const int64_t id = playerInfo::getoneKeyregisterUserID();
    return id == 0 ? "" : std::to_string(id);
}

void askFacebook(std::function<void(const Facts&)> done) {
    auto take = [done](const Facts& player) { done(player.contains("fb_user_id") ? player : Facts{}); };
    auto read = [take](const std::string& text) { take(factsOf(nlohmann::json::parse(text, nullptr, false))); };
    const bool isAsked = isAndroid() ? native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "doLogin",
                                                                  {native::phone::Reply(read)})
                                     : isIos() && native::phone::callIos("FacebookInterface", "login", {}, take);
    if (!isAsked)
        engine::post([done] { done({}); });
}

engine::http::Form facebookLogin(const Facts& player) {
    engine::http::Form form{{"apps_id", appsId()}, {"device_token", pushToken()}};
    for (const char* name : {"fb_user_id", "name", "gender", "email", "fb_profile", "fb_thumbnail", "fb_access_token"})
        if (auto fact = player.find(name); fact != player.end())
            form.emplace_back(*fact);
    return form;
}

} // namespace accountService
