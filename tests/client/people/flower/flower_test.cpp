// Flowers: giving them, one's own, and who has most.
#include "base/common/GameString.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/net/NetPacketID.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/people/chat/chatScene.h"
#include "client/people/flower/FlowerDlg.h"
#include "client/people/flower/GiveFlowerDlg.h"
#include "client/people/flower/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

class Flowers : public InCity {
  protected:
    void openFor(size_t friendNumber = 0) {
        const auto& one = chatScene::_friendList.at(friendNumber);
        GiveFlowerDlg::giveFriendFlower(one._id, one._name, one._templateId);
        player.until(text("Flower_send"));
        player.wait(0.3);
    }
    void give(const std::string& price) {
        player.tap(Target(text("Flower_send")).beside(price));
        player.until(text("IDS_CONFIRM"));
        player.tap(text("IDS_CONFIRM"));
        player.wait(0.3);
    }
};

TEST_F(Flowers, AreGivenForWhatTheyCost) {
    openFor();
    player.save("flowers-give");
    const int64_t coins = playerInfo::getLongBi();
    give("9 Syiling Naga");
    player.until("Anda telah memberi 9 kuntum bunga");
    EXPECT_FALSE(player.sees(text("Flower_send")));
    EXPECT_EQ(playerInfo::getLongBi(), coins - 9);
    auto request = player.sent(PID_GIVE_FLOWER).back();
    EXPECT_EQ(request.ReadUInt64(), chatScene::_friendList[0]._id);
    EXPECT_EQ(request.ReadUInt8(), 1);
}

TEST_F(Flowers, AreNotSaidToBeGivenWhenTheServerRefuses) {
    player.server.answer(PID_GIVE_FLOWER, [](auto&) { return localserver::Replies{}; });
    openFor();
    give("9 Syiling Naga");
    ASSERT_EQ(player.sent(PID_GIVE_FLOWER).size(), 1U);
    EXPECT_FALSE(player.sees("Anda telah memberi"));
}

TEST_F(Flowers, StayWhereThePurseOrTheDayIsAtItsEnd) {
    tell(Reply(kUpdatePlayerGoldID).u32(999));
    openFor();
    give("1000 Emas");
    EXPECT_TRUE(player.sees(text("Common_tipJinBiNoEnough")));
    tell(localserver::dailyLimit(GEnum::EFunctionConfig::GiveFlower, 0, 5));
    player.wait(3);
    player.tap(Target(text("Flower_send")).beside("1000 Emas")); // more gold would not help him today
    EXPECT_TRUE(player.sees(text("Flower_MeiTianZhiSongYiChi")));
    EXPECT_TRUE(player.sent(PID_GIVE_FLOWER).empty());
}

// The answer about one player comes while another one's flowers are looked at.
TEST_F(Flowers, AreShownOfThePlayerWhoHasThem) {
    openFor();
    const auto flowers = [](int64_t id, int64_t total) {
        return Reply(PID_FIND_FLOWER).u64(7, id).text("").i16(1501).u32(total).i16(0);
    };
    tell(flowers(203, 4321));
    tell(flowers(localserver::OWN_PLAYER, 1234));
    EXPECT_TRUE(player.sees("4321"));
    EXPECT_FALSE(player.sees("1234"));
}

TEST_F(Flowers, CostLessAtTheWeekendAndCoinsOnlyFromVipOnes) {
    const struct {
        int day; // of May 2026, which begins on a Friday
        const char* price;
    } DAYS[] = {{1, "99 Syiling Naga"}, {2, "69 Syiling Naga"}, {3, "69 Syiling Naga"}, {4, "99 Syiling Naga"}};
    for (const auto& [day, price] : DAYS) {
        std::tm noon{.tm_hour = 12, .tm_mday = day, .tm_mon = 4, .tm_year = 126};
        engine::clock::setDeviceTime(static_cast<double>(timegm(&noon)));
        openFor();
        EXPECT_TRUE(player.sees(price)) << day;
    }
    tell(Reply(kLookPlayerVIPInfoID).u8(0).u32(0).u32(100));
    openFor();
    player.tap(Target(text("Flower_send")).beside("9 Syiling Naga"));
    EXPECT_FALSE(player.sees(text("IDS_CONFIRM")));
    player.tap(Target(text("Flower_send")).beside("1000 Emas"));
    EXPECT_TRUE(player.sees(text("IDS_CONFIRM")));
}

TEST_F(Flowers, OfThePlayerLieInHisBag) {
    rolePackLayer::pushScene();
    player.tap(text("Figure_butFlower"));
    player.until("Bunga: 109");
    EXPECT_TRUE(player.sees("Lela memberi 9 kuntum bunga"));
    player.save("flowers-own");
    player.tap(text("Flower_viewBoard"));
    player.until(text("Flower_ranking"));
    EXPECT_FALSE(player.sees("Bunga: 109"));
}

TEST_F(Flowers, OfThePlayerAreAskedForAgainWhenTheConnectionIsBack) {
    player.server.answer(PID_FIND_FLOWER, [this](auto&) {
        player.server.answer(PID_FIND_FLOWER, localserver::preparedAnswers().at(PID_FIND_FLOWER));
        return localserver::Replies{};
    });
    FlowerDlg::clickFlower();
    player.wait(0.5);
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until("Bunga: 109");
}

TEST_F(Flowers, LeadToThoseWhoHaveMost) {
    openFor();
    player.tap(text("Flower_viewBoard"));
    player.until("385");
    player.save("flowers-ranking");
    player.tap(Target("Lela").beside("Jebat")); // who is the next above her
    player.tap(text("Common_sendPri"));
    player.until(text("Friend_NoFocus"));
    EXPECT_FALSE(player.sees(text("Flower_ranking")));
    EXPECT_FALSE(player.sees(text("Flower_send")));
}

} // namespace
