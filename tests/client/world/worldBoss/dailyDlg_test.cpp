// The day's events as the server announces them.
#include "client/world/worldBoss/dailyDlg.h"

#include "base/net/NetPacketID.h"
#include "client/world/worldBoss/packetIds.h"
#include "support/city.h"

using namespace NetPacketID;
using dailyDlg::DailyState;
using localserver::Reply;

TEST_F(InCity, HearsWhichEventsOfTheDayRun) {
    const struct {
        int64_t kind;
        bool DailyState::*activity;
        const char* notice;
    } events[] = {
        {0, &DailyState::morningBoss, "Bos dunia tengah hari telah muncul!"},
        {1, &DailyState::afternoonBoss, "Bos dunia petang telah muncul!"},
        {2, &DailyState::factionBattle, "Perang Puak telah bermula!"},
        {4, &DailyState::guildBoss, "Bos persatuan telah muncul!"},
        {5, &DailyState::guildBattle, "Perang persatuan telah bermula!"},
    };
    for (const auto& event : events) {
        dailyDlg::ended(event.activity);
        tell(Reply(kStartActivityID).u8(event.kind));
        player.until(event.notice);
        EXPECT_TRUE(dailyDlg::today().*event.activity) << event.kind;
    }

    // A new schedule ends nothing; a boss that has fallen does.
    tell(Reply(kActivityTimeID).u16(30).u8(10).u8(0).u16(40).u8(16).u8(30).u8(20).u8(0));
    EXPECT_TRUE(dailyDlg::today().morningBoss);
    tell(Reply(kBossNoticeID).u8(1).u16(107).u32(0).u8(0).u8(0).u8(0).u64(7, 2).text("Cinta").u32(5000));
    EXPECT_FALSE(dailyDlg::today().guildBoss);
    EXPECT_TRUE(dailyDlg::today().morningBoss);
}
