// The activities hub, entered from the city's menu and played against the local server.
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/city/navigation/MenuBottom.h"
#include "client/city/navigation/MenuReceiveRewards.h"
#include "client/city/signPics/WorldEvent.h"
#include "client/contests/altar/packetIds.h"
#include "client/guilds/guild/packetIds.h"
#include "client/guilds/guild/playerGuildInfo.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using namespace GEnum::EFunctionConfig;
using GEnum::EFunctionId::SignPicsID_14;
using localserver::dailyLimit;
using localserver::Reply;

namespace {

const Target CLAIM = picture("invite_upSkin.png"), CLOSE = picture("btnClose_upSkin.png"),
             SMALL_CLOSE = picture("smallClose_downSkip.png");

class Hub : public InCity {
  protected:
    void open(const char* tab) {
        player.tap(*MenuBottom::getMenuItemByID(SignPicsID_14));
        player.until("Aktiviti");
        player.tap(tab);
        player.wait(0.2);
    }
    bool isOpen() const { return player.sees("Aktiviti"); }
    void scrollTo(const Target& row) {
        for (int i = 0; i < 5 && !player.sees(row); ++i)
            player.drag({600, 260}, {600, 560});
    }
    void waitForNotice() { player.wait(2.1); } // it goes by itself
    void see(int64_t function, int64_t left, int64_t used, int64_t cooldown = 0) {
        tell(dailyLimit(function, left, used, cooldown));
    }
};

TEST_F(Hub, LeadsToWhatItLists) {
    const struct {
        const char *tab, *activity, *button;
        Target seen;
        Target close = CLOSE;
    } doors[] = {{"Dunia", "Cabaran Wira", "Mula", "Sarang Serigala (Wira)"},
                 {"Dunia", "Kedudukan Prestij", "Lihat", picture("weeklyReputationRankingTitle.png")},
                 {"Dunia", "Pohon Kehidupan", "Petik", picture("lifeTree_title.png")},
                 {"Dunia", "Arena", "Cabar", picture("arenaBG1502_background.png")},
                 {"Dunia", "Konvoi", "Iringi", picture("ringescort/title2_background.png")},
                 {"Harian", "Iringi konvoi", "Masuk", picture("ringescort/title2_background.png")},
                 {"Dunia", "Mezbah", "Seru", picture("altarWindowTitle_background.png")},
                 {"Dunia", "Telur Emas", "Pecahkan", picture("smashEgg/title.png")},
                 {"Dunia", "Sarang Naga", "Masuk", picture("dragonLair/title.png")},
                 {"Dunia", "Cari Naga", "Main", picture("worldFindDragon/title.png")},
                 {"Dunia", "Kuil Dunia", "Masuk", picture("worldSacrifice/title.png")},
                 {"Persatuan", "Kuil Persatuan", "Persembah", picture("shrineTitle.png")},
                 {"Persatuan", "Meterai Syaitan", "Meterai", picture("sealFiendTitle.png")},
                 {"Persatuan", "Cari Naga Persatuan", "Main", picture("worldFindDragon/title.png")},
                 {"Persatuan", "Perang Persatuan", "Sertai", "Carta lawan", SMALL_CLOSE},
                 {"Persatuan", "Perang Antara Pelayan", "Sertai", "Perang Persatuan Antara Pelayan", SMALL_CLOSE},
                 {"Dunia", "Mesin Slot", "Main", picture("ui/slots/slots.png")},
                 {"Harian", "Putaran percuma mesin slot", "Masuk", picture("ui/slots/slots.png")},
                 {"Harian", "Cabaran menara", "Masuk", picture("pandemonium/rankButton.png")},
                 {"Harian", "Memburu bintang percuma", "Masuk", picture("npc1_up.png")}};
    for (const auto& door : doors) {
        SCOPED_TRACE(door.activity);
        open(door.tab);
        scrollTo(door.activity);
        player.tap(Target(door.button).beside(door.activity));
        player.until(door.seen);
        EXPECT_FALSE(isOpen());
        player.wait(1.6); // cards are dealt before their table can be left
        player.tap(door.close);
        player.wait(0.5);
    }
}

TEST_F(Hub, ComesBackAfterTheSweepOfHeroicInstances) {
    open("Dunia");
    player.save("hub-world");
    player.tap("Mula");
    player.tap("Sapu");
    player.until("Mula");
    player.tap(CLOSE);
    EXPECT_TRUE(isOpen());
    EXPECT_FALSE(WorldEvent::getEnterHelper());
}

// They are asked for with the login, and may come later than the player.
TEST_F(Hub, CountsThePillarsOfTheAltarOnceTheyCome) {
    const Target badge = picture("gold2MBg_background.png");
    auto tellPillars = [&](int64_t summons) {
        Reply status(kAltarRefreshStatusID);
        status.u8(3);
        for (int64_t pillar = 0; pillar < 3; ++pillar)
            status.u8(pillar).u8(1).u32(0).u8(summons).u8(0).u16(0).u8(0);
        tell(status);
    };
    tellPillars(1); // all of them are in use
    open("Dunia");
    const size_t before = player.count(badge);
    tellPillars(0);
    EXPECT_EQ(player.count(badge), before + 1);
}

TEST_F(Hub, TellsWhatRunsAtItsTimeOnly) {
    auto now = [](int hour, int minute) {
        std::tm date{.tm_min = minute, .tm_hour = hour, .tm_mday = 3, .tm_mon = 5, .tm_year = 130};
        engine::clock::setDeviceTime(static_cast<double>(timegm(&date)));
    };
    open("Dunia");
    player.tap(Target("Lawan").beside("Bos Petang"));
    player.until(text("Activity_noEnter0"));
    waitForNotice();
    now(20, 31);
    player.tap("Sertai");
    player.until(text("FACTION_ACTION_NOT_START"));
    waitForNotice();
    now(20, 30);
    player.tap("Sertai");
    player.until("Perang Puak");
    player.wait(0.5);
    EXPECT_FALSE(player.sees(text("FACTION_ACTION_NOT_START")));
}

TEST_F(Hub, OpensWhereSomethingRunsNow) {
    tell(Reply(kStartActivityID).u8(0)); // the morning's boss
    player.tap(*MenuBottom::getMenuItemByID(SignPicsID_14));
    player.until("Bos Tengah Hari");
    player.wait(0.3);
    player.save("hub-boss-runs");
    player.tap(CLOSE);
    tell(Reply(kStartActivityID).u8(5)); // the guild war's fights
    player.tap(*MenuBottom::getMenuItemByID(SignPicsID_14));
    player.until("Perang Persatuan");
    player.wait(0.3);
    player.save("hub-war-runs");
    player.tap(Target("Sertai").beside("Perang Persatuan"));
    player.until([&] { return !player.sent(PID_GUILD_2262).empty(); }); // the bracket in place of the sign-up
}

TEST_F(Hub, GuidesANewPlayerToTheArena) {
    newhandGuide::setNewhandTab(SignPicsID_14, 1);
    open("Dunia");
    player.save("hub-guide");
    EXPECT_EQ(newhandGuide::getNewhandValue(SignPicsID_14), 3);
    player.tap("Cabar");
    EXPECT_FALSE(newhandGuide::getNewhandValue(SignPicsID_14));
}

TEST_F(Hub, ListsWhatTheGuildHasReachedTheLevelFor) {
    open("Persatuan");
    player.save("hub-guild");
    EXPECT_TRUE(player.sees("Rabu 21:00 dan Ahad 16:00")) << "the days of its boss";
    player.tap(Target("Lawan"));
    player.until(text("Activity_noEnter0"));
    waitForNotice();
    player.tap(CLOSE);

    localserver::guildWorld.ownGuild()->level = 3;
    playerGuildInfo::requestPlayerGuildInfo();
    player.wait(0.5);
    open("Persatuan");
    EXPECT_TRUE(player.sees("Kuil Persatuan") && player.sees("Meterai Syaitan") && player.sees("Perang Persatuan"));
    EXPECT_FALSE(player.sees("Bos Persatuan") || player.sees("Cari Naga Persatuan"));

    const int64_t guild = std::exchange(localserver::guildWorld.own, 0);
    playerGuildInfo::requestPlayerGuildInfo();
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Kuil Persatuan"));
    EXPECT_TRUE(player.sees(text("MyClan_Tip_NotGuild")));
    waitForNotice();
    player.tap(CLOSE);
    open("Persatuan");
    player.until(text("MyClan_Tip_NotGuild"));
    waitForNotice();
    player.tap(CLOSE);

    localserver::guildWorld.own = guild; // an officer has taken him in, of which nothing tells
    open("Persatuan");
    player.until("Kuil Persatuan");
}

TEST_F(Hub, AwardsAnActiveDay) {
    see(ArenaChallenge, 7, 3);
    open("Harian");
    player.save("hub-daily");
    EXPECT_TRUE(player.sees("3/5 kali"));
    EXPECT_FALSE(player.sees(CLAIM));
    player.tap("Beli"); // stamina
    player.tap("Sahkan");
    player.until("4/5 kali");
    player.tap("Terima"); // the salary
    player.until(CLAIM);
    EXPECT_FALSE(MenuReceiveRewards::getAwardLayer()) << "nobody has opened it";
    waitForNotice();
    player.save("hub-award");
    player.tap(CLAIM);
    player.tap({185, 648}); // there, at once
    player.until("5/10 kali");
    EXPECT_EQ(player.sent(kReceiveMedal).size(), 1);
    EXPECT_EQ(localserver::household.count(2002), 2) << "gold badges, as promised";
    player.until("5540"); // experience points
    EXPECT_FALSE(player.sees(CLAIM));

    see(AssistantAward, 3, 3); // below VIP 6 there are three a day
    EXPECT_TRUE(player.sees(text("Helper_allDone")));
    EXPECT_FALSE(player.sees("kali"));
}

TEST_F(Hub, ClaimsNothingThatCannotCome) {
    see(ArenaChallenge, 0, 30);
    open("Harian");
    see(AssistantAward, 0, 0);
    player.tap(CLAIM);
    player.until(text("Helper_noDone"));
    waitForNotice();
    see(AssistantAward, 6, 0);
    tell(localserver::bag(2)); // both slots are taken
    player.tap(CLAIM);
    player.until(text("PackDataProxy_tipPackFull"));
    EXPECT_TRUE(player.sent(kReceiveMedal).empty());
}

TEST_F(Hub, CountsWhatIsLeftOfTheDay) {
    open("Harian");
    const Target go = "Masuk";
    const size_t buttons = player.count(go);
    see(ArenaChallenge, 0, 10);
    EXPECT_EQ(player.count(go), buttons - 1);
    see(Escort, 0, 3); // other players' convoys can still be robbed
    EXPECT_EQ(player.count(go), buttons - 1);
    see(Escort, 0, 3, 500);
    EXPECT_EQ(player.count(go), buttons - 2);
    player.save("hub-convoy-rests");
    player.wait(501);
    EXPECT_EQ(player.count(go), buttons - 1);

    tell(Reply(kUpdatePlayerDragonCoinID).u32(19));
    player.tap("Beli");
    player.tap("Sahkan");
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_TRUE(player.sent(kBuyStrengthID).empty());
}

} // namespace
