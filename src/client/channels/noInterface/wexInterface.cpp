#include "client/channels/noInterface/wexInterface.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/Event.h"
#include "base/common/ServerTime.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "engine/app.h"
#include "native/crypto.h"
#include "native/settings.h"

#include <map>
#include <set>

using native::phone::Argument;
using native::phone::Reply;

namespace wexInterface {

namespace {

constexpr const char* MAIN_CLASS = "com/kestrune/Morvessa2/Morvessa2";
constexpr const char* FACEBOOK = "com/kestrune/Morvessa2/wexhaven/FacebookFragment";
constexpr const char* OTHER_GAMES = "com/kestrune/Morvessa2/wexhaven/MoreGameFragment";
constexpr const char* CAMPAIGNS = "com/google/analytics/tracking/android/CampaignTracking";
constexpr const char* GAME = "vorl"; // this one, at the publisher
constexpr const char* NOTHING = " ";

constexpr int64_t BY_FORM = 0, BY_FACEBOOK = 1; // logins

bool hasAnswered = false;
std::string inviter;

const Hears level(playerInfo::events(), Event::Event_ExpLevel,
                  [](const EventData& level) { ADLevelUp(level.number()); });

void onAndroid(const char* className, const char* method, std::vector<Argument> arguments = {}) {
    if (isAndroid())
        native::phone::callAndroid(className, method, std::move(arguments));
}

std::string accountKey() { return STORE + "@@" + playerInfo::getServiceProvidersID(); }
std::string serverId() { return std::to_string(playerInfo::getServerID()); }

} // namespace

// --- Facebook

void askFacebook(Reply answered) {
    if (isAndroid() && !native::phone::callAndroid(FACEBOOK, "facebookLogin", {GAME, "", answered}))
        engine::post([answered] { answered(""); });
}

void tellRefusal(const std::string& facebooksCode) {
    static const std::map<std::string, const char*> REASONS{{"-1", "WEX_Login_Tip1"}, {"-2", "WEX_Login_Tip2"},
                                                            {"-3", "WEX_Login_Tip3"}, {"-4", "WEX_Login_Tip4"},
                                                            {"-5", "WEX_Login_Tip5"}, {"-6", "WEX_Login_Tip6"}};
    const auto reason = REASONS.find(facebooksCode);
    const char* why = reason == REASONS.end() ? "WEX_Login_Tip7" : reason->second;
    later(0.1, [why] { showMessage(text(why)); });
}

namespace {

void inviteFriendsWEX() { onAndroid(FACEBOOK, "sendRequest1", {accountKey(), serverId(), playerInfo::getNick()}); }

void facebookLoginCallback(const std::string& answer) {
    clearProgressAnimation();
    hasAnswered = true;
    const bool isNumber = !answer.empty() && answer.find_first_not_of("0123456789") == std::string::npos;
    if (isNumber)
        inviteFriendsWEX();
    else
        tellRefusal(answer);
}

// Of the invitation's parts the second one names who sent it.
void callbackFriendsData(const std::string& invitation) {
    const auto parts = Split(invitation, "@123321@");
    inviter = parts.size() > 1 ? parts[1] : "";
}

} // namespace

void openFBInviteFriends() {
    if (!isAndroid())
        return;
    if (playerInfo::getWexLoginType() == BY_FACEBOOK || hasAnswered)
        return inviteFriendsWEX();
    showProgressAnimation();
    askFacebook(facebookLoginCallback);
}

bool getBuiltInLogin() { return hasAnswered; }
void setBuiltInLogin(bool has) { hasAnswered = has; }

void getFacebookInviteData() { onAndroid(FACEBOOK, "getRequestData", {Reply(callbackFriendsData)}); }
std::string getTheInviterUID() { return inviter; }
void setTheInviterUID(const std::string& uid) { inviter = uid; }
void sendInviteFriends(const std::string& uid) { sendRequest(NetPacketID::kfbInviteFriendsID, str(uid)); }

// --- Campaigns

void newInstallStatistics() { onAndroid(CAMPAIGNS, "installCountUrl", {NOTHING}); }
void newUserRegisterStatistics() { onAndroid(CAMPAIGNS, "reguid", {accountKey(), serverId()}); }
void newCreateRoleStatistics(const std::string& name) { onAndroid(CAMPAIGNS, "reg", {accountKey(), serverId(), name}); }

// --- Attribution

void ADreg(const std::string& kind, const std::string& id) { onAndroid(MAIN_CLASS, "showMATRegistration", {kind, id}); }
Argument playersName(const std::string& uid) {
    return playerInfo::getWexLoginType() == BY_FORM ? Argument(native::phone::Secret{uid}) : Argument(uid);
}
void ADLogin(const std::string& uid) { onAndroid(MAIN_CLASS, "showMATLogin", {playersName(uid)}); }

void ADLevelUp(int64_t level) {
    static const std::set<int64_t> COUNTED{1, 20, 30, 35, 45, 60};
    if (!storeIs({"WEX"}) || !COUNTED.contains(level))
        return;
    std::string account, facebook, google; // the id of the one that logged in
    const auto login = playerInfo::getWexLoginType();
    (login == BY_FORM ? account : login == BY_FACEBOOK ? facebook : google) = playerInfo::getServiceProvidersID();
    onAndroid(MAIN_CLASS, "showMATLevelAchieved", {account, facebook, google, std::to_string(level)});
}

// --- The publisher's other games, and his shop window

void onMutualGeneralize() {
    onAndroid(OTHER_GAMES, "showMoreApps", {NOTHING});
    if (isIos())
        native::phone::callIos("FacebookInterface", "cbShow");
}

void onGeneralizeExitGame() { onAndroid(OTHER_GAMES, "showInterstitial", {NOTHING}); }
void ADUpdateGame() { onAndroid(MAIN_CLASS, "showGoogleUpdateGame"); }

void ShowAppactionWall() {
    onAndroid(MAIN_CLASS, "showApplicationWall",
              {playerInfo::getServiceProvidersID(), playerInfo::getNick(), playerInfo::getServerName()});
}

// --- What his web services want to see

TimeAndToken getTimeAndToken() {
    const std::string time = std::to_string(ServerTime::getServerTime() * 1000);
    return {time, native::crypto::md5(time + native::settings::text("publisherSalt").value_or(""))};
}

std::string getDeviceId() { return native::settings::text("wexDeviceId").value_or(""); }

} // namespace wexInterface
