#include "base/net/ReceiveNoticePack.h"

#include "base/net/NetEventListeners.h"
#include "base/net/NetPacketID.h"
#include "client/contests/arena/packetIds.h"
#include "client/contests/dragonLair/packetIds.h"
#include "client/hero/stunt/packetIds.h"
#include "client/people/flower/packetIds.h"
#include "client/world/escort/packetIds.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class ReceiveNoticePackTest : public InCity {
  protected:
    static Reply flowers(int64_t receiver, int64_t offer) {
        return Reply(PID_FLOWER_NOTICE).u64(7, 5).text("Budi").u64(7, receiver).text("Cinta").u8(offer);
    }
};

TEST_F(ReceiveNoticePackTest, TellsAtTheTopOfTheScreen) {
    NetEventListeners::addEventListeners(kStuntActivationPacket, ReceiveNoticePack::stuntNotice);
    const std::string hostile = "<font color='#FF0000'>Budi</font>";
    tell(Reply(kStuntActivationPacket).u64(7, 5).text(hostile).u32(177));
    tell(Reply(kStuntActivationPacket).u64(7, 5).text("Tiada").u32(999999)); // of a skill that nobody knows
    tell(Reply(PID_DRAGON_NOTICE).u64(7, 5).text(hostile).u8(12));
    tell(Reply(kEscortSummonPellamNoticeID).text(hostile));
    for (const char* news : {"Gigitan Api", "mencapai tingkat 12", "memanggil Pellam"})
        EXPECT_TRUE(player.sees(news)) << "the latest over the others";
    EXPECT_EQ(player.count("color='#FF0000'>Budi"), 3U); // as they are called
}

TEST_F(ReceiveNoticePackTest, TellsOfFlowersWhomTheyConcern) {
    constexpr int64_t NINE = 1, NINETY_NINE = 2, UNKNOWN = 3;
    tell(flowers(6, NINE));
    tell(flowers(localserver::OWN_PLAYER, UNKNOWN));
    EXPECT_FALSE(player.sees("kuntum bunga"));
    EXPECT_FALSE(player.sees(picture("ui/common/mail.png")));
    tell(flowers(6, NINETY_NINE));
    player.until("Budi menghadiahkan 99 kuntum bunga kepada Cinta");
    EXPECT_FALSE(player.sees(picture("ui/common/mail.png")));
    tell(flowers(localserver::OWN_PLAYER, NINE));
    player.tap(picture("ui/common/mail.png"));
    EXPECT_TRUE(player.sees("Budi memberi anda 9 kuntum bunga"));
}

TEST_F(ReceiveNoticePackTest, AsksForTheArenaAgainWhenItHasChanged) {
    NetEventListeners::addEventListeners(kArenaNotifyID, ReceiveNoticePack::receiveArenaNotice);
    tell(Reply(kArenaNotifyID).text("Budi").u32(3));
    ASSERT_EQ(player.sent(kRefreshArenaListID).size(), 1U);
    EXPECT_EQ(player.sent(kRefreshArenaListID).front().ReadUInt8(), 0);
}

} // namespace
