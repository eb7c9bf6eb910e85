// What publisher WEX's side of the phone is told in the game, and the invitations that it sends.
#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/noInterface/wexInterface.h"
#include "support/city.h"
#include "support/phone.h"

#include <gmock/gmock.h>

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

class WexPhone : public InCity {
  protected:
    native::phone::ScriptedShell* phone = takePhone();

    WexPhone() {
        platformIs(native::phone::Platform::Android);
        STORE = "WEX";
        playerInfo::setServiceProvidersID("4711");
    }
    void platformIs(native::phone::Platform platform) { PLATFORM = static_cast<int64_t>(platform); }
    void facebookAnswers(const std::string& answer) {
        phone->answer("com/kestrune/Morvessa2/wexhaven/FacebookFragment.facebookLogin",
                      [answer](const auto& call) { std::get<native::phone::Reply>(call.arguments.back())(answer); });
    }
    std::vector<std::string> invite() {
        phone->calls.clear();
        wexInterface::openFBInviteFriends();
        player.wait(0.5);
        EXPECT_FALSE(isProgressAnimationShown());
        return phone->calls;
    }
};

TEST_F(WexPhone, CountsAFewLevelsByTheWayIn) {
    const struct {
        const char* store;
        int64_t login, level;
        const char* told; // none: nothing
    } cases[] = {{"WEX", 0, 20, "(4711, , , 20)"},
                 {"WEX", 1, 35, "(, 4711, , 35)"},
                 {"WEX", 2, 60, "(, , 4711, 60)"},
                 {"WEX", 1, 25, nullptr},
                 {"AMAZON_WEX", 1, 35, nullptr}};
    for (const auto& [store, login, level, told] : cases) {
        SCOPED_TRACE(level);
        STORE = store;
        playerInfo::setWexLoginType(login);
        phone->calls.clear();
        playerInfo::setExpLevel(level);
        const auto counted = Contains(HasSubstr("showMATLevelAchieved" + std::string(told ? told : "")));
        if (told)
            EXPECT_THAT(phone->calls, counted);
        else
            EXPECT_THAT(phone->calls, Not(counted));
    }
}

TEST_F(WexPhone, InvitesFriendsOnceFacebookHasAnswered) {
    const auto login = HasSubstr("facebookLogin(vorl, , <reply>)");
    const auto invitation = HasSubstr("sendRequest1(WEX@@4711, 4, Wira Malam)");
    facebookAnswers("-2");
    EXPECT_THAT(invite(), ElementsAre(login));
    EXPECT_TRUE(player.sees(text("WEX_Login_Tip2")));
    EXPECT_TRUE(wexInterface::getBuiltInLogin());
    EXPECT_THAT(invite(), ElementsAre(invitation)); // a refusal counts, too

    wexInterface::setBuiltInLogin(false);
    facebookAnswers("0");
    EXPECT_THAT(invite(), ElementsAre(login, invitation));

    wexInterface::setBuiltInLogin(false);
    playerInfo::setWexLoginType(1); // who came in by Facebook
    EXPECT_THAT(invite(), ElementsAre(invitation));

    platformIs(native::phone::Platform::IPhone);
    EXPECT_THAT(invite(), IsEmpty());
}

} // namespace
