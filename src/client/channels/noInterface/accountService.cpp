#include "client/channels/noInterface/accountService.h"

#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/lib/Common.h"
#include "base/net/LoginRequestHandler.h"
#include "client/channels/noInterface/publisherRequest.h"
#include "native/settings.h"

#include <nlohmann/json.hpp>

namespace accountService {

namespace {

Reply read(const engine::http::Answer& answer) {
    Reply reply{.hasArrived = answer.ok(), .size = answer.body.size()};
    const auto object = nlohmann::json::parse(answer.body, nullptr, false);
    if (!reply.hasArrived || !object.is_object())
        return reply;
    for (const auto& [name, value] : object.items())
        reply.fields[name] = value.is_string() ? value.get<std::string>() : value.dump();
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

std::string userId() { return LoginRequestHandler::withoutStore(playerInfo::getLoginUID()); }

std::string pushToken() {
    const std::string& token = playerInfo::getGcmtoken();
    return token.empty() ? "0" : token;
}

std::string appsId() {
    return isIos() ? "9" : isAndroid() && GLOBAL_CONFIG.text("androidOrigin") == "pveskgm_pay" ? "8008" : "8";
}

} // namespace accountService
