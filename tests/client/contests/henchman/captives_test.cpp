// Captives, played from the city's menu against the local server.
#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "client/contests/henchman/henchmanData.h"
#include "client/contests/henchman/henchmanInteractiveWindow.h"
#include "client/contests/henchman/henchmanLogWindow.h"
#include "client/contests/henchman/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/captives.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::household, localserver::jail, localserver::OWN_PLAYER, localserver::Person, localserver::Reply;
using testing::HasSubstr;

namespace {

const Target DOOR = picture("henchman/door.png"), FENCE = picture("fence.png"), LOCK = picture("henchman/lock.png");
const Target WON = picture("battle/win.png"), LOST = picture("you-lose_background.png");

class Captives : public InCity {
  protected:
    void open() {
        player.tap(picture("menuHenchman_upSkin.png"));
        player.until(text("HENCHMAN_MY_IDENTITY"));
        player.until(DOOR);
    }
    void open(const localserver::Jail& other) {
        jail = other;
        open();
    }
    void openTab(const std::string& tab, const std::string& somebody) {
        player.tap(tab);
        player.until(somebody);
    }
    void confirm() { player.tap(text("IDS_CONFIRM")); }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them
    void fightUntil(const Target& result) {
        player.tap(picture("skipFight.png"));
        player.until(result);
        player.tap({30, 400});
        player.until(text("HENCHMAN_MY_IDENTITY"));
        player.wait(0.3);
    }
    int64_t lastSentTo(int64_t packetId) const { // the half of his id that differs
        auto request = player.sent(packetId).back();
        request.ReadUInt32();
        return request.ReadUInt32();
    }
};

Person captive(int64_t id, const std::string& name) {
    return {.id = id, .name = name, .master = OWN_PLAYER, .since = ServerTime::getServerTime() - 3725};
}

TEST_F(Captives, AreWonInBattleTormentedPacifiedAndSetFree) {
    open();
    player.save("captives-jail");
    EXPECT_TRUE(player.sees(Target("5").beside(text("HENCHMAN_CAPTURE_TIMES"))));
    player.tap({480, 480}); // the first empty cell
    player.until("Kesuma");
    player.save("captives-opponents");
    player.tap(Target(text("HENCHMAN_CAPTURE")).beside("Kesuma"));
    fightUntil(WON);
    player.until("Kesuma");
    EXPECT_TRUE(player.sees(Target("4").beside(text("HENCHMAN_CAPTURE_TIMES"))));
    EXPECT_TRUE(player.sees(format(text("HENCHMAN_CURRENT_TIP1"), 2)));

    const int64_t prestige = playerInfo::getSheengWang();
    player.tap("Kesuma");
    player.until("00:00");
    player.save("captives-one");
    player.tap(text("HENCHMAN_TORMENT"));
    player.save("captives-choice");
    player.tap(text("HENCHMAN_TORMENT_TYPE1"));
    player.tap(text("HENCHMAN_TORMENT_TYPE2"));
    player.tap(text("Common_comfirm"));
    player.until("kandang sampai berkilat");
    player.save("captives-award");
    EXPECT_EQ(playerInfo::getSheengWang(), prestige + 30);
    untilNoticesPass();

    player.tap("Kesuma");
    player.tap(text("HENCHMAN_TORMENT")); // once only
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("HENCHMAN_TORMENT_TYPE0")));
    player.tap(text("HENCHMAN_PACIFY"));
    player.tap(text("Common_cancel"));
    player.tap("Kesuma");
    player.tap(text("HENCHMAN_PACIFY"));
    player.tap(text("Common_comfirm"));
    player.until("makan kuih");
    untilNoticesPass();

    player.tap("Kesuma");
    player.tap(text("HENCHMAN_FREE"));
    player.until(format(text("HENCHMAN_CURRENT_TIP1"), 1));
    EXPECT_FALSE(player.sees("Kesuma"));
    EXPECT_EQ(player.sent(PID_HENCHMAN_INTERACTIVE_ID).size(), 2);

    player.tap(text("HENCHMAN_LOG"));
    const Target event = "Anda membebaskan Kesuma.";
    player.until(event);
    player.save("captives-log");
    player.server.dropConnections();
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return player.sent(PID_HENCHMAN_QUERY_LOG_ID).size() == 2; });
    player.wait(0.3);
    EXPECT_EQ(player.count(event), 1) << "told again";
}

// The list has changed since the window was drawn: places in it mean somebody else now, and one has gone.
TEST_F(Captives, AreFoundAgainInAFreshListOrSaidToBeGone) {
    open({.cells = 4, .people = {captive(1, "Satu"), captive(2, "Dua"), captive(3, "Tiga")}});
    jail.people.erase(jail.people.begin());
    player.tap("Dua");
    player.until("01:02");
    player.until("310"); // the experience of that time
    const int64_t before = household.heroes.at(1502).exp;
    player.tap(text("HENCHMAN_FREE"));
    player.until(format(text("HENCHMAN_CURRENT_TIP1"), 1));
    EXPECT_EQ(lastSentTo(PID_HENCHMAN_FREE_ID), 2);
    EXPECT_EQ(household.heroes.at(1502).exp, before + 310);

    player.tap("Tiga");
    jail.people.clear();
    player.tap(text("HENCHMAN_TORMENT"));
    player.tap(text("Common_comfirm"));
    player.until("bukan lagi tawanan anda");
    EXPECT_TRUE(player.sent(PID_HENCHMAN_INTERACTIVE_ID).empty());
}

TEST_F(Captives, AreNotTakenAwayAsThePlayerComes) {
    player.server.letThingsHappen();
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 3600);
    localserver::loginData({});
    player.server.letThingsHappen();
    EXPECT_EQ(jail.captives().size(), 1);
}

TEST_F(Captives, TheReplyDecidesWhoHasWonNotTheRecord) {
    open();
    openTab(text("HENCHMAN_SEIZE_HENCHMAN"), "Dewi");
    const auto record = [](int64_t enemyLevel) {
        return localserver::battleRecord(
            localserver::fought(localserver::ownParty(), {.name = "Dewi", .fighters = {1504}, .level = enemyLevel}));
    };
    const Reply wonRecord = record(1), lostRecord = record(250);
    const Reply won = Reply(PID_HENCHMAN_CAPTURE_ID).u8(2), lost = Reply(PID_HENCHMAN_CAPTURE_ID).u8(0);
    const struct {
        localserver::Replies replies;
        const Target& shown;
    } cases[] = {{{lost, wonRecord}, LOST}, {{won, lostRecord}, WON}, {{wonRecord}, LOST}}; // the last one says nothing
    for (const auto& [replies, shown] : cases) {
        player.server.answer(PID_HENCHMAN_CAPTURE_ID, [&replies = replies](auto&) { return replies; });
        player.tap(Target(text("HENCHMAN_CAPTURE")).beside("Dewi"));
        confirm();
        fightUntil(shown);
        player.until("Dewi");
    }
    player.tap(Target(text("HENCHMAN_CAPTURE")).beside("Dewi"));
    confirm();
    player.tap(picture("skipFight.png"));
    player.wait(1);
    tell(won); // late
    player.until(WON);
}

TEST_F(Captives, FriendsAreRescuedAsLongAsTheyNeedIt) {
    open();
    openTab(text("HENCHMAN_RESCUE_HENCHMAN"), "Lela");
    player.save("captives-rescue");
    player.tap(Target(text("HENCHMAN_RESCUE")).beside("Lela"));
    player.until("Puspa"); // her master
    confirm();
    fightUntil(WON);
    player.until("Mat Kilau");
    EXPECT_EQ(player.count(text("HENCHMAN_RESCUE")), 1);
    EXPECT_TRUE(player.sees(Target("2").beside(text("HENCHMAN_RESCUE_TIMES"))));

    player.tap(Target(text("HENCHMAN_RESCUE")).beside("Mat Kilau"));
    jail.people.clear();
    confirm();
    player.until("tidak perlu diselamatkan lagi");
    EXPECT_EQ(player.sent(PID_HENCHMAN_RESCUE_ID).size(), 1);
}

TEST_F(Captives, CellsAndTriesAreBoughtForDragonCoins) {
    open({.cells = 3, .captures = 0, .people = {captive(1, "Satu"), {.id = 2, .name = "Dua", .to = Person::Beaten}}});
    tell(localserver::triesLeft().front());
    EXPECT_EQ(player.count(DOOR), 8);
    EXPECT_EQ(player.count(FENCE), 6); // the captive's, and five of locked cells
    EXPECT_EQ(player.count(LOCK), 5);
    const Vec2 firstLocked{900, 480};
    player.server.answer(PID_HENCHMAN_OPEN_JAIL_ID, [](auto&) { return Reply(PID_HENCHMAN_OPEN_JAIL_ID).u8(3); });
    player.tap(firstLocked);
    confirm();
    player.until(text("GM_AddPlayerGmOpLogFail"));
    untilNoticesPass();
    player.server.answer(PID_HENCHMAN_OPEN_JAIL_ID, localserver::preparedAnswers().at(PID_HENCHMAN_OPEN_JAIL_ID));
    player.tap(firstLocked);
    player.until(format(text("HENCHMAN_OPEN_JAIL_MSG"), 100));
    confirm();
    player.until([&] { return player.count(LOCK) == 4; });

    player.tap({480, 480});
    player.tap(text("HENCHMAN_CAPTURE"));
    player.until(format(text("HENCHMAN_NOT_REMAIN_CAPTURE_TIMES_MSG1"), 20));
    confirm();
    player.until(text("BUY_SUCCESS_MSG"));
    untilNoticesPass();
    EXPECT_EQ(henchmanData::getRemainCaptureTimes(), 1);
    player.tap(text("HENCHMAN_CAPTURE"));
    fightUntil(WON);

    playerInfo::setLongBi(19);
    player.tap(text("HENCHMAN_RESCUE_HENCHMAN"));
    player.tap(text("HENCHMAN_BUY"));
    player.until(format(text("HENCHMAN_BUY_RESCUE_TIMES_MSG"), 20));
    confirm();
    player.until(text("Common_tipLongBiNoEnough"));
    EXPECT_EQ(player.sent(PID_HENCHMAN_BUY_ID).size(), 1);
}

TEST_F(Captives, ThePlayerIsToldWhoHeIsAlsoWhenHeGoesOnAtOnce) {
    player.server.strictness.delay = 0.5;
    player.tap(picture("menuHenchman_upSkin.png"));
    player.tap(text("HENCHMAN_SEIZE_HENCHMAN"));
    player.wait(0.5);
    EXPECT_THAT(player.texts(), testing::Contains(text("HENCHMAN_IDENTITY", 2)));
}

TEST_F(Captives, ListsShowTheFirstOnesButNotTheOwn) {
    localserver::Jail crowded{.cells = 1};
    for (int64_t i = 1; i <= 12; ++i)
        crowded.people.push_back({.id = i, .name = "Orang-" + std::to_string(i), .to = Person::FormerMaster});
    crowded.people[1].master = OWN_PLAYER;
    crowded.people[0].master = 5;
    open(crowded);
    openTab(text("HENCHMAN_MY_FORMER_MASTER"), "Orang-1");
    EXPECT_FALSE(player.sees("Orang-2"));
    player.tap(Target(text("HENCHMAN_AGAINST")).beside("Orang-1"));
    player.until(text("HENCHMAN_Is_Full"));
    untilNoticesPass();
    for (int page = 0; page < 2; ++page) {
        player.swipe({600, 300}, {0, 200});
        player.wait(1);
    }
    EXPECT_TRUE(player.sees("Orang-10"));
    EXPECT_FALSE(player.sees("Orang-11"));
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.wait(1.5);
    EXPECT_TRUE(player.sees("Orang-10")) << "the list goes on where it was";
    EXPECT_TRUE(player.sent(PID_HENCHMAN_CAPTURE_ID).empty());
}

// The first one becomes a captive and leaves the list, which the next one moves up in.
TEST_F(Captives, ATapJustAsTheListMovesUpFightsNobodyElse) {
    localserver::Jail masters;
    for (const char* name : {"Satu", "Dua", "Tiga"})
        masters.people.push_back({.id = static_cast<int64_t>(masters.people.size()) + 1,
                                  .name = name,
                                  .level = 1,
                                  .to = Person::FormerMaster});
    open(masters);
    openTab(text("HENCHMAN_MY_FORMER_MASTER"), "Satu");
    const Target against = text("HENCHMAN_AGAINST");
    const Vec2 second = player.find(Target(against).beside("Dua"))->toScreen().apply({20, 20});
    player.tap(Target(against).beside("Satu"));
    player.tap(picture("skipFight.png"));
    player.until(WON);
    player.server.strictness.delay = 0.5;
    player.tap({30, 400});
    player.until([&] { return player.count(against) == 2; });
    player.tapQuickly(second, 1);
    player.wait(1);
    EXPECT_EQ(player.sent(PID_HENCHMAN_CAPTURE_ID).size(), 1);
    player.tap(Target(against).beside("Dua"));
    player.until(picture("skipFight.png"));
    EXPECT_EQ(lastSentTo(PID_HENCHMAN_CAPTURE_ID), 2);
}

TEST_F(Captives, TheLogSaysThatNothingHasHappenedYet) {
    open({});
    player.tap("Catatan");
    player.until(text("HENCHMAN_LOG_NONE"));
}

TEST_F(Captives, TheLogSaysWhatHappenedAndWhen) {
    using henchmanLogWindow::genLog;
    const auto at = [](int64_t secondsAgo) { return std::to_string(ServerTime::getServerTime() - secondsAgo); };
    const std::pair<std::string, std::string> cases[] = {
        {"AddSlave,Awang," + at(90), "Anda menawan Awang. <font color='#ee9f39'>(1 minit lalu)</font>"},
        {"Interact,Awang,1,2,0,900," + at(7200), "mencuci kandang dan mendapat 900 emas. <font color='#ee9f39'>(2 jam"},
        {"BeRob,Puspa,Awang,more," + at(5), "Puspa merampas Awang daripada anda. <font color='#ee9f39'>(baru sahaja"},
    };
    for (const auto& [record, line] : cases)
        EXPECT_THAT(genLog(record), HasSubstr(line));
    EXPECT_EQ(genLog("Promoted,Awang," + at(5)), "");
    EXPECT_EQ(henchmanInteractiveWindow::transformSecondToString(360059), "100:00");
}

} // namespace
