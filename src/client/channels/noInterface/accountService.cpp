#include "client/channels/noInterface/accountService.h"

#include "base/common/playerInfo.h"
#include "base/net/LoginRequestHandler.h"
#include "native/settings.h"

namespace accountService {

std::string userId() { return LoginRequestHandler::withoutStore(playerInfo::getLoginUID()); }

void post(const std::string& operation, engine::http::Form more, engine::http::Done done) {
    auto url = native::settings::text("accountServiceUrl");
    if (!url) {
        if (done)
            done({.error = "this build has no account service"});
        return;
    }
    engine::http::Form form{{"op", operation}, {"user_id", userId()}, {"token", playerInfo::getGcmtoken()}};
    form.insert(form.end(), more.begin(), more.end());
    engine::http::post(*url, form, [done](const engine::http::Answer& answer) {
        if (done)
            done(answer);
    });
}

} // namespace accountService
