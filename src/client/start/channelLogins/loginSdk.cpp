#include "client/start/channelLogins/loginSdk.h"

#include "base/common/GlobalConfig.h"
#include "base/kit/later.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/identity.h"

#include <map>
#include <nlohmann/json.hpp>

namespace loginSdk {

namespace {

constexpr double ANSWER_DELAY = 0.5; // the shell is still in front when it answers

const std::map<std::string, const char*> METHODS{
    {"BQMGW", "showLogin"},  {"BQMRT", "showLogin"},  {"BQMHV", "doLogin"},   {"BQMLUP", "doLogin"},
    {"BQMPZ", "showLogin"},  {"BQMKC", "showLogin"},  {"BQMWM", "showLogin"}, {"BQMFA", "showLogin"},
    {"BQMNE", "showLogin"},  {"BQMSAV", "doLogin"},   {"BQMMIR", "doLogin"},  {"BQMGI", "doLogin"},
    {"BQMPU", "showLogin"},  {"BQMHVA", "showLogin"}, {"BQMOW", "showLogin"}, {"BQMYB", "doLogin"},
    {"BQMTIX", "showLogin"}, {"DOV", "showLogin"}};

void receive(const std::string& whole) {
    const auto answer = nlohmann::json::parse(whole, nullptr, false);
    const bool isGood = answer.is_object() && answer.value("status", nlohmann::json()) == "1"; // not the number
    const auto params = isGood ? answer.value("params", nlohmann::json()) : nlohmann::json();
    const std::string uid = member(params, "uin");
    if (uid.empty()) {
        identity::refuse();
        return;
    }
    const bool isAccepted = identity::accept(uid, member(params, "sessionId"));
    if (isAccepted && uid.size() > 1 && !storeIs({"BQMKC"}))
        identity::applicant().serviceProvidersId = uid;
}

} // namespace

void start() {
    if (storeIs({"BQMEL"}))
        askIos("ELInterface", "showLogin", "", onBQMLoginCallback);
    else if (auto method = METHODS.find(STORE); method != METHODS.end())
        askAndroid(MAIN_CLASS, method->second, onBQMLoginCallback);
}

void onBQMLoginCallback(const std::string& answer) {
    later(ANSWER_DELAY, [answer] { receive(answer); });
}

} // namespace loginSdk
