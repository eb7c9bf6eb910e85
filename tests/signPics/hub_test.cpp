// The activities hub, entered from the city's menu and played against the local server.
#include "base/common/GEnum.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/navigation/MenuBottom.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/hub.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using namespace GEnum::EFunctionConfig;
using localserver::dailyLimit;
using localserver::Reply;

namespace {

const Target CLAIM = picture("invite_upSkin.png"), CLOSE = picture("btnClose_upSkin.png");

class Hub : public InCity {
  protected:
    void open(const std::string& tab = "SignPics_world") {
        player.tap(*MenuBottom::getMenuItemByID(GEnum::EFunctionId::SignPicsID_14));
        player.until(text("SignPics_title"));
        if (tab != "SignPics_world")
            player.tap(text(tab));
        player.wait(0.2);
    }
};

TEST_F(Hub, LooksGood) {
    open();
    player.save("hub-world");
    player.tap(text("SignPics_guild"));
    player.wait(0.3);
    player.save("hub-guild");
    player.tap(text("SignPics_daily"));
    player.wait(0.3);
    player.save("hub-daily");
    tell(dailyLimit(ArenaChallenge, 5, 5));
    tell(dailyLimit(Escort, 2, 1, 500));
    player.wait(0.3);
    player.save("hub-award");
}

} // namespace
