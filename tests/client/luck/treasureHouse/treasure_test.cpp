// The treasure house, played from the city's menu against the local server.
#include "client/items/rewards/reward.h"
#include "client/luck/treasureHouse/packetIds.h"
#include "client/luck/treasureHouse/treasureData.h"
#include "localserver/answers/player.h"
#include "localserver/answers/treasure.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::household, localserver::Reply, localserver::treasureHouse;
using testing::ElementsAre;

namespace {

const Target WARE_CLOSE = picture("smallClose_downSkip.png"), WINDOW_CLOSE = picture("btnClose_upSkin.png");

class Treasure : public InCity {
  protected:
    void open() {
        player.tap(picture("Treasure_upSkin.png"));
        player.until("Penemuan pemain");
        player.wait(0.3);
    }
    void openWare() {
        open();
        player.tap("Simpanan");
        player.until("Ambil semua");
        player.wait(0.3);
    }
    void confirm() {
        player.tap("Sahkan");
        player.wait(0.3);
    }
    std::vector<int64_t> lastBytes(int64_t packet) {
        const std::string fields = player.sent(packet).back().fields();
        std::vector<int64_t> bytes;
        for (unsigned char byte : fields)
            bytes.push_back(byte);
        return bytes;
    }
};

TEST_F(Treasure, TakesAKeyOrDragonCoinsAndStoresWhatWasDrawn) {
    open();
    player.save("treasure");
    const int64_t keys = household.count(treasureData::KEY);
    player.tap("Cabut sekali");
    player.until("Guna satu Kunci");
    confirm();
    EXPECT_EQ(household.count(treasureData::KEY), keys - 1);
    EXPECT_TRUE(player.sees("Kunci Rumah Harta: " + std::to_string(keys - 1)));
    EXPECT_EQ(treasureData::getRecords().size(), 3);

    player.wait(3);
    EXPECT_TRUE(player.sees("Bonus emas!"));
    player.tap("Cabut 50 kali");
    player.until("Belanjakan 900");
    confirm();
    EXPECT_FALSE(player.sees("Bonus emas!"));
    player.save("treasure-drawn");

    player.wait(3);
    player.tap("Cabut 10 kali");
    player.until("Belanjakan 190");
    confirm();
    EXPECT_TRUE(player.sees("Syiling Naga anda tidak mencukupi"));
}

TEST_F(Treasure, OpensWithItsKeyInPlaceOfTheBag) {
    player.tap(Target(68, 690)); // the own head
    player.tap(picture("goodIco/6151.png"));
    player.tap("Guna");
    player.until("Penemuan pemain");
    player.tap(WINDOW_CLOSE);
    player.wait(0.3);
    EXPECT_FALSE(player.sees(WINDOW_CLOSE)) << "the bag is closed";
}

TEST_F(Treasure, LetsTheDrawnItemsBeTakenMovedAndSorted) {
    treasureHouse.ware = {{0, {4100, 10}}, {1, {2000, 1}}, {5, {6336, 2}}}; // the first two are no prizes above
    openWare();
    player.save("treasure-warehouse");
    EXPECT_TRUE(player.sees("Petak: 3/200"));
    const int64_t medals = household.count(2000);
    const Target pills = picture("goodIco/4100.png"), medal = picture("goodIco/2000.png");

    player.lift(pills);
    player.drop(medal); // they change places
    player.wait(0.3);
    EXPECT_THAT(lastBytes(Treasure_ExchangeID), ElementsAre(0, 0x04, 0x10, 0, 0, 1, 0xD0, 0x07, 0, 0));
    EXPECT_EQ(treasureData::getWareData().at(1).itemID, 2000);
    EXPECT_EQ(treasureData::getWareData().at(2).itemID, 4100);

    player.lift(pills);
    player.drop({512, 40}); // beside every cell
    player.wait(0.3);
    EXPECT_EQ(player.sent(Treasure_ExchangeID).size(), 1);

    player.swipe(medal, {-200, 0}); // turns the page and does nothing else
    player.wait(1);
    EXPECT_FALSE(player.sees(medal));
    player.swipe({512, 384}, {200, 0});
    player.wait(1);
    player.tap(medal);
    player.until("Ambil");
    player.tap(Target("Ambil").beside(medal));
    player.until("Petak: 2/200");
    EXPECT_EQ(household.count(2000), medals + 1);

    player.wait(3);
    treasureHouse.ware[7] = {4261, 260}; // more than a slot can tell
    player.tap("Susun");
    player.until("Simpanan telah disusun");
    EXPECT_EQ(treasureData::getWareData().at(1).itemID, 4100);
    EXPECT_EQ(treasureData::getWareData().at(2).num, 255);
    player.wait(3);
    player.tap("Ambil semua");
    player.until("Petak: 0/200");
    EXPECT_FALSE(player.sees(pills));
}

TEST_F(Treasure, AsksForAllOfItAgainOnlyWhereAnAnswerIsMissing) {
    auto kind = [&] { return lastBytes(Treasure_OpenID); };
    open();
    EXPECT_THAT(kind(), ElementsAre(1));
    player.tap(WINDOW_CLOSE);
    open();
    EXPECT_THAT(kind(), ElementsAre(2));

    player.server.answer(Treasure_ExploreID, [](auto&) { return localserver::Replies{}; });
    player.tap("Cabut sekali");
    confirm();
    player.wait(34); // until the wheel lets go, and the message has passed
    player.tap("Simpanan");
    player.tap("Susun"); // this answer doesn't bring what the other one has not
    player.until("Simpanan telah disusun");
    player.wait(3);
    player.tap(WARE_CLOSE);
    player.tap(WINDOW_CLOSE);
    open();
    EXPECT_THAT(kind(), ElementsAre(1));
}

// Whatever of it the server tells again, and wherever that begins.
TEST_F(Treasure, ShowsADrawWhoseAnswerWasLostWithTheLine) {
    treasureHouse.draws.assign(20, {{6057, 1}}); // as many as are told
    open();
    player.server.answer(Treasure_ExploreID, [](auto&) {
        treasureHouse.draws.push_back({{2000, 7}});
        return localserver::Replies{};
    });
    player.tap("Cabut sekali");
    confirm();
    player.server.dropConnections();
    player.tap("Sahkan");
    player.until(itemReward(2000, 7).words());
}

} // namespace
