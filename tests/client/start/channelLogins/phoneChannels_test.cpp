// The stores whose phone side logs the player in: each from its first screen to the city.
#include "base/common/GlobalConfig.h"
#include "client/start/channelLogins/atStore.h"

using localserver::Replies;
using native::phone::Fields;

namespace {

using PhoneChannels = AtStore;

constexpr const char* GAME = "com/kestrune/Morvessa2/";

TEST_F(PhoneChannels, LeadIntoTheCity) {
    const struct {
        const char *store, *method, *answer, *asked;
    } cases[] = {
        {"JT", "jentel/GameAction.showLogin", "84", "25 84 "},
        {"LUP", "lupex/GameAction.showLogin", "82", "22 82 "},
        {"OBRIX", "Morvessa2.showLogin", R"({"status": "1", "uid": "90", "token": "t90"})", "35 90 t90"},
    };
    for (const auto& [store, method, answer, asked] : cases) {
        SCOPED_TRACE(store);
        phoneAnswers(std::string(GAME) + method, answer);
        open(store);
        EXPECT_EQ(askedForServers(), asked);
        enterCity();
    }
}

TEST_F(PhoneChannels, AskAgainAfterARefusal) {
    const struct {
        const char *store, *method, *answer;
        bool hasButton;
    } cases[] = {
        {"GW", "Morvessa2.showLogin", R"({"status": "1", "params": "{\"mid\": \"88\", \"token\": \"t\"}"})", true},
        {"VX", "platorb/PlatOrbSdk.login", "{loginuin = 81, sessionid = 's-81'}", false}};
    for (const auto& [store, method, answer, hasButton] : cases) {
        SCOPED_TRACE(store);
        phoneAnswers(std::string(GAME) + method, "");
        open(store);
        player.until(text("IDS_SERVER_ERROR"));
        player.wait(2.5); // a notice has gone by then
        EXPECT_TRUE(player.sent(kServerListPacketID).empty());
        phoneAnswers(std::string(GAME) + method, answer);
        player.tap(hasButton ? picture("enterGame_upSkin.png") : Target(text("IDS_CONFIRM")));
        enterCity();
    }
}

} // namespace
