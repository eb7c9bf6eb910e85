#include "localserver/answers/notices.h"

#include "client/city/gameNotice/packetIds.h"
#include "localserver/answers/player.h"

#include "base/common/ServerTime.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/economyTables.h"
#include "engine/clock.h"
#include "localserver/answers/household.h"
#include "localserver/answers/rewards.h"

#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

int64_t today() { return ServerTime::zoneDate().tm_mday; }

const commonData::SignInReward* rewardFor(int64_t days) {
    for (auto [id, reward] : commonData::getSignInRewardData())
        if (reward->day == days)
            return reward;
    return nullptr;
}

// --- Signing in

const Prepared signing(kSigninSysID, [](BuffPacket& request) {
    enum Result : int64_t { Done = 1, DoneBefore = 4, NotToday = 5 };
    const int64_t day = request.ReadUInt8();
    const int64_t result = day != today() ? NotToday : signedMonth.days.insert(day).second ? Done : DoneBefore;
    return Reply(kSigninSysID).u8(result);
});

const Prepared signingLater(kSignSupplementID, [](BuffPacket& request) {
    enum Result : int64_t { Done = 1, DoneBefore = 4, NotThisDay = 5, NoCoins = 7 };
    constexpr int64_t PRICE = 10;
    const int64_t day = request.ReadUInt8();
    auto answer = [](int64_t result) { return household.tell(Reply(kSignSupplementID).u8(result)); };
    if (signedMonth.days.contains(day))
        return answer(DoneBefore);
    if (day < signedMonth.firstDay || day >= today())
        return answer(NotThisDay);
    if (!pay(purse.dragonCoins, PRICE))
        return answer(NoCoins);
    signedMonth.days.insert(day);
    return answer(Done);
});

const Prepared claiming(kSigninRewardID, [](BuffPacket& request) {
    enum Result : int64_t { Done = 1, TooFewDays = 4, ClaimedBefore = 5, NoRoom = 7 };
    const int64_t days = request.ReadUInt8();
    const auto* reward = rewardFor(days);
    auto answer = [](int64_t result) { return household.tell(Reply(kSigninRewardID).u8(result)); };
    if (!reward || static_cast<int64_t>(signedMonth.days.size()) < days)
        return answer(TooFewDays);
    if (signedMonth.claimed.contains(days))
        return answer(ClaimedBefore);
    if (!giveRewards(reward->reward))
        return answer(NoRoom);
    signedMonth.claimed.insert(days);
    return answer(Done);
});

// --- Consecutive logins: here each of them is another day

int64_t loginDays = 0;

const Happening rewarding([]() -> Replies {
    constexpr int64_t CYCLE = 7;
    static int64_t rewarded = 0;
    if (std::exchange(rewarded, loginDays) == loginDays || loginDays == 0)
        return {};
    const auto* row = commonData::getLianxudengluInfo((loginDays - 1) % CYCLE + 1);
    if (!row || !giveRewards(row->reward))
        return {};
    return household.tell(Reply(kIssueRewardNotice).u16(loginDays));
});

// --- Notices

const Prepared update(mNoticeExplain, [](BuffPacket&) {
    return Reply(mNoticeExplain)
        .text("2.5.0")
        .text("Selamat datang ke versi baharu!<br /><br />- Kalendar daftar masuk bulanan<br />- Sentuhan emas"
              "<br />- Ganjaran hujung minggu<br /><br />Selamat bermain!");
});

// One rolls from the first minute on; another comes now and then.
const Happening news([] {
    constexpr int64_t MINUTE = 60, DAY = 24 * 60 * MINUTE;
    static int64_t next = 0;
    const int64_t now = engine::clock::deviceSeconds();
    if (household.heroes.empty() || now < next)
        return Replies{};
    next = now + 15 * MINUTE;
    return Replies{Reply(mNoticeLoopUpdate)
                       .text("roll1")
                       .text("Ingat: daftar masuk setiap hari dan tuntut ganjaran bulan ini!")
                       .text("")
                       .u32(now + MINUTE)
                       .u32(now + DAY)
                       .u32(5 * MINUTE),
                   Reply(mNoticeForthwithPublish)
                       .text("Pelayan akan diselenggara malam ini, jam 03:00 hingga 05:00.<br />Terima kasih.")
                       .text("")};
});

} // namespace

static SignedMonth startingMonth(int64_t playerLevel) {
    if (playerLevel == 1) // came today
        return {.firstDay = today()};
    SignedMonth month;
    for (int64_t day = 1; day < today(); ++day)
        if (day % 6 != 0) // now and then he has missed one
            month.days.insert(day);
    for (auto [id, reward] : commonData::getSignInRewardData())
        if (reward->day + 3 < static_cast<int64_t>(month.days.size()))
            month.claimed.insert(reward->day);
    return month;
}

Reply monthToday() {
    Reply reply(kSigninCurMonthID);
    reply.u8(signedMonth.firstDay);
    for (const std::set<int64_t>* days : {&signedMonth.days, &signedMonth.claimed}) {
        reply.u8(static_cast<int64_t>(days->size()));
        for (int64_t day : *days)
            reply.u8(day);
    }
    return reply;
}

static const EachLogin afresh(
    [](const PlayerData& player) {
        signedMonth = startingMonth(player.level);
        loginDays = player.level == 1 ? 0 : loginDays + 1; // a new hero has just come
    },
    monthToday);

} // namespace localserver
