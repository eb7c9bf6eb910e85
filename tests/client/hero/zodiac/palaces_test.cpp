// The zodiac palaces, played from the city's menu against the local server.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/hero/zodiac/packetIds.h"
#include "client/hero/zodiac/zodiacData.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/player.h"
#include "localserver/answers/zodiac.h"
#include "support/city.h"

using namespace NetPacketID;
using localserver::Replies;
using localserver::Reply;

namespace {

const Target START = picture("zodiac/start_upSkin.png"), EXCHANGE = "Tukar";
const Target LEAVE = picture("butBattleRes_upSkin.png"), REPLAY = picture("button_Return_upSkin.png");
const Target SKIP = picture("skipFight.png"), DOT = picture("zodiac/dot.png");

Target sign(int64_t number) { return picture("zodiac/" + std::to_string(number) + ".png"); }

class Palaces : public InCity {
  protected:
    void open() {
        player.tap(picture("menuZodiac_upSkin.png"));
        player.until(START);
    }
    size_t fights() const { return player.sent(kZodiacPlayID).size(); }
};

TEST_F(Palaces, AWonFightLeadsBackToTheNextCheckpoint) {
    open();
    EXPECT_TRUE(player.sees("Istana Kembar"));
    EXPECT_TRUE(player.sees(sign(3)) && player.sees(sign(7)) && player.sees(sign(11)));
    player.tap(START);
    player.tap(SKIP);
    player.until("Jiwa Tempur +650 Barang: Pati Bintang");
    player.tap({50, 700}); // this result is left by its button alone
    player.tap(REPLAY);
    player.tap(SKIP);
    player.tap(LEAVE);
    player.until(START);
    EXPECT_EQ(player.sent(kZodiacPlayID).at(0).ReadUInt8(), 13);
    EXPECT_EQ(zodiacData::getUsedFubenID(), 13);

    player.wait(1.2); // in which the signs have flown away
    EXPECT_FALSE(player.sees(sign(3)));
    player.tap(START); // dead meanwhile
    player.wait(1.5);
    EXPECT_TRUE(player.sees(sign(3)) && player.sees(sign(9)));
    EXPECT_FALSE(player.sees(sign(7)) || player.sees(sign(11)));
    EXPECT_EQ(fights(), 1);
    player.tap(START);
    player.until(SKIP);
    EXPECT_EQ(fights(), 2);
}

TEST_F(Palaces, ALostFightCanBeTriedAgainAtOnce) {
    player.server.answer(kZodiacPlayID, [](auto&) {
        return Replies(
            localserver::battleRecord(localserver::fought({.fighters = {3001}, .level = 1}, localserver::ownParty())));
    });
    open();
    for (size_t times = 1; times <= 2; ++times) {
        player.tap(START);
        player.tap(SKIP);
        player.tap(LEAVE);
        player.until(START);
        player.wait(1.5);
        EXPECT_TRUE(player.sees(sign(7)));
        EXPECT_EQ(fights(), times);
    }
}

TEST_F(Palaces, ARefusedFightClosesAndHoldsNoLaterOneUp) {
    player.server.answer(kZodiacPlayID, [](auto&) { return Reply(kZodiacPlayID).u8(1); });
    open();
    player.tap(START);
    player.until(text("Fight_Refused"));
    player.wait(2.5);
    player.server.answer(kZodiacPlayID, localserver::preparedAnswers().at(kZodiacPlayID));
    player.tap(START);
    player.until(SKIP);
}

TEST_F(Palaces, WhoIsTooWeakOrHasNoRoomForTheRewardStays) {
    open();
    tell(localserver::bag(1));
    player.tap(START);
    player.until(text("PackDataProxy_tipPackFull"));
    player.wait(2.5);
    playerInfo::setExpLevel(19);
    player.tap(START);
    player.until(format(text("Zodiac_LevelNeeded"), 20));
    EXPECT_EQ(fights(), 0);
}

// A server may tell no progress before there is some.
TEST(PalacesOfANewcomer, CanBeEntered) {
    Player player;
    player.server.answer(kPlayerDataID, [](auto& request) {
        Replies all = localserver::preparedAnswers().at(kPlayerDataID)(request);
        localserver::zodiac.passed = 0;
        std::erase_if(all, [](const Reply& reply) { return reply.packet().GetPacketID() == kZodiacToCheckpointID; });
        return all;
    });
    enterCity(player);
    player.tap(picture("menuZodiac_upSkin.png"));
    player.tap(START);
    player.until(SKIP);
    EXPECT_EQ(player.sent(kZodiacPlayID).at(0).ReadUInt8(), 1);
}

TEST_F(Palaces, ShowWhereThePlayerIs) {
    open();
    const struct {
        int64_t passed;
        const char* palace;
        bool sellsEssence, goesOn;
    } cases[] = {{0, "Istana Kibas", false, true},
                 {4, "Istana Kibas", false, true},
                 {5, "Istana Lembu", true, true},
                 {59, "Istana Ikan", true, true},
                 {60, "Semua istana", true, false}};
    float last = 0;
    for (const auto& now : cases) {
        tell(Reply(kZodiacToCheckpointID).u32(now.passed));
        player.wait(3);
        player.save("palaces-" + std::to_string(now.passed));
        EXPECT_TRUE(player.sees(now.palace));
        EXPECT_EQ(player.sees(EXCHANGE), now.sellsEssence) << now.passed;
        EXPECT_EQ(player.sees(START), now.goesOn) << now.passed;
        EXPECT_EQ(player.sees(DOT), now.goesOn) << now.passed;
        if (now.passed == 4)
            last = player.find(DOT)->position().x;
        if (now.passed == 5) {
            EXPECT_LT(player.find(DOT)->position().x, last) << "each palace begins at its left";
        }
    }
    player.tap(EXCHANGE);
    player.until("Serbuk Bintang");
}

} // namespace
