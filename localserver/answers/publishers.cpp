#include "localserver/answers/publishers.h"
#include "localserver/answers/gifts.h"

#include <nlohmann/json.hpp>

namespace localserver {

namespace {

using nlohmann::json;

std::string field(const HttpRequest& request, const char* name) {
    auto found = request.fields.find(name);
    return found == request.fields.end() ? "" : found->second;
}

bool isTaken(const std::string& name) { return name.starts_with("teruna"); }

Page page(const json& answer) { return {.body = answer.dump()}; }

// Two of the publishers answer with the new account's id, or with a code.
Page registration(const std::string& name) { return {.body = isTaken(name) ? "-20" : "1000077"}; }

} // namespace

Page accountService(const HttpRequest& request) {
    enum Code { DONE = 1, REFUSED = 103, WRONG_PASSWORD = 106 };
    const std::string operation = field(request, "op"), name = field(request, "username");
    if (operation == "referral")
        return promoCode(request);
    if (operation == "userLoginVer2" && field(request, "password") == "salah")
        return page({{"response_code", WRONG_PASSWORD}});
    if (operation == "newUserRegistrationVer2" && isTaken(name))
        return page({{"response_code", REFUSED}});
    if (operation == "userFacebookLoginVer2")
        return page({{"response_code", DONE}, {"user_id", 5503}, {"fb_user_id", field(request, "fb_user_id")}});
    json answer{{"response_code", DONE}};
    if (!name.empty())
        answer.update({{"user_id", 5501}, {"username", name}});
    if (operation == "userQuickLoginVer2")
        answer["bind"] = 0; // a guest
    return page(answer);
}

void servePublishers(UpdateServer& pages) {
    pages.serve("/account", accountService);
    pages.serve("/policy", Page{.body = "Dasar data peribadi"});
    pages.serve("/bqm", [](const HttpRequest& request) {
        return isTaken(field(request, "username")) ? page({{"result", 0}, {"message", "Akaun ini sudah wujud."}})
                                                   : page({{"result", 1}});
    });
    pages.serve("/user/mobileRegist.do", [](const HttpRequest& request) {
        return isTaken(field(request, "userName")) ? page({{"status", 0}, {"desc", "Akaun ini sudah wujud."}})
                                                   : page({{"status", 1}});
    });
    pages.serve("/ws/reg/mobile.do",
                [](const HttpRequest& request) { return registration(field(request, "account")); });
    pages.serve("/plat/rechIOS", Page{.body = R"({"resultCode": 1})"}); // every receipt is good
    pages.serve("/wex/register", [](const HttpRequest& request) { return registration(field(request, "username")); });
    pages.serve("/wex/oneKey",
                Page{.body = json{{"uid", 1000078}, {"username", "Tetamu78"}, {"password", "kunci78"}}.dump()});
}

} // namespace localserver
