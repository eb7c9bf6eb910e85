#include "base/kit/spend.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/birthChart/skyStage.h"

namespace {

const Target AUTOMATIC = "Buru automatik", PICK_ALL = "Kutip semua", SELL_ALL = "Jual pudar";

class Hunting : public UnderTheStars {
  protected:
    // What the next hunts bring, whoever is asked: the envoys who are there then, and the template.
    struct Catch {
        int64_t envoys, templateId;
    };
    void prepare(std::vector<Catch> catches) {
        player.server.answer(kHuntOnce, [catches, next = size_t{0}](auto&) mutable {
            if (next == catches.size())
                return localserver::Replies{};
            auto [envoys, templateId] = catches[next++];
            return localserver::Replies{Reply(kHuntOnce).u8(envoys).u32(sky.make(templateId).id).u32(templateId)};
        });
    }
    std::vector<int64_t> asked() const {
        std::vector<int64_t> envoys;
        for (auto packet : player.sent(kHuntOnce))
            envoys.push_back(packet.ReadUInt8() + 1);
        return envoys;
    }
};

TEST_F(Hunting, BringsAHoroscopeThatGoesIntoTheBag) {
    openHunt({});
    prepare({{1, EAGLE}});
    player.tap(picture("npc1_up.png"));
    player.until("Anda mendapat Helang");
    int64_t before = static_cast<int64_t>(sky.owned[0].size());
    sky.field = {{0, sky.lastId, EAGLE, 0}};
    player.tap(picture("horo_up.png"));
    player.wait(1);
    EXPECT_FALSE(player.sees(picture("horo_up.png")));
    EXPECT_EQ(horoscopeData::of(horoscopeData::BAG).size(), before + 1);
}

TEST_F(Hunting, IsPaidOnceForADoubleTapButGoesOnWhenAServerIsSilent) {
    openHunt({});
    prepare({});
    player.tapQuickly(picture("npc1_up.png"));
    player.wait(2.5);
    EXPECT_EQ(asked().size(), 1);
    player.tap(picture("npc1_up.png"));
    EXPECT_EQ(asked().size(), 2);
}

TEST_F(Hunting, IsPaidOnceAlsoWhenTheAnswerComesBetweenTwoTaps) {
    openHunt({});
    player.doubleTap(picture("npc1_up.png"));
    EXPECT_EQ(asked().size(), 1);
}

TEST_F(Hunting, ByItselfAsksTheHighestEnvoyAndEndsWhenTheLastOneComes) {
    playerInfo::setExpLevel(50);
    openHunt({});
    prepare({{1, TIGER}, {2, 0}, {4, TIGER}, {8, 0}, {16, TIGER}});
    player.tap(AUTOMATIC);
    player.frames(1);
    player.tap("Beg bintang");
    player.until(text("StartAstrologyVieW_tip"));
    player.until([&] { return asked().size() == 5; });
    player.wait(3);
    EXPECT_THAT(asked(), ElementsAre(1, 1, 2, 3, 4));
    EXPECT_EQ(sentIds(kSellHoroscope).size(), 2) << "what is worthless is sold";
    player.tap(AUTOMATIC); // it can begin again, with the last one
    player.wait(0.3);
    EXPECT_EQ(asked().back(), 5);
}

TEST_F(Hunting, ByItselfGetsNoFasterWhenTheEnvoysAreAskedMeanwhile) {
    playerInfo::setExpLevel(50);
    openHunt({});
    prepare(std::vector<Catch>(200, {1, 0}));
    constexpr int WHILE = 60;
    player.tap(AUTOMATIC);
    player.frames(WHILE); // it never waits for nothing
    const size_t before = asked().size();
    player.tapQuickly(picture("npc1_up.png"), 3);
    player.frames(WHILE);
    EXPECT_LE(asked().size(), 2 * before + 4);
}

TEST_F(Hunting, ByItselfGoesOnAlsoAfterAnEnvoyWhoHasNeverAnswered) {
    playerInfo::setExpLevel(50);
    openHunt({});
    prepare({});
    player.tap(picture("npc1_up.png"));
    player.wait(2.5);
    prepare({{1, TIGER}, {1, TIGER}, {1, TIGER}});
    player.tap(AUTOMATIC);
    player.wait(2);
    EXPECT_EQ(asked().size(), 1 + 3 + 1);

    const auto answer = [&] { tell(Reply(kHuntOnce).u8(0b11).u32(sky.make(TIGER).id).u32(TIGER)); };
    answer();                           // late
    player.tap(picture("npc2_up.png")); // who is asked already, and answers once
    const size_t before = asked().size();
    answer();
    EXPECT_EQ(asked().size(), before + 1);
}

TEST_F(Hunting, EndsAtAFullFieldUnlessItIsPickedUp) {
    playerInfo::setExpLevel(50);
    fillBag({});
    openHunt(std::vector<int64_t>(20, DRAGON));
    for (bool isFree : {true, false}) {
        if (!isFree)
            endFreeHunts();
        player.server.forgetReceived();
        player.tap(picture("npc1_up.png"));
        player.until(text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
        untilNoticesPass();
    }
    player.tap(picture("checkbox_upSkin.png"));
    untilNoticesPass();
    player.tap(picture("npc1_up.png"));
    player.wait(1);
    EXPECT_THAT(asked(), IsEmpty());
    EXPECT_EQ(horoscopeData::of(horoscopeData::BAG).size(), 20);

    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.5);
    fillBag({});
    openHunt(std::vector<int64_t>(20, horoscopeData::FADED)); // which nobody picks up
    player.tap(picture("npc1_up.png"));
    player.until(text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
}

TEST_F(Hunting, NeedsGoldOnceTheFreeOnesAreOver) {
    openHunt({}, 0b111);
    playerInfo::setCopperCoin(100);
    endFreeHunts();
    player.tap(picture("npc3_up.png"));
    player.until(text("AstrologyWindow_noMoney"));
    untilNoticesPass();
    player.tap(picture("npc3_up.png")); // he waits for the server to say who is there
    player.wait(0.3);
    EXPECT_FALSE(player.sees(text("AstrologyWindow_noMoney")));
    player.tap(picture("npc1_up.png"));
    player.until(text("AstrologyWindow_noMoney"));
    EXPECT_THAT(asked(), IsEmpty());
}

TEST_F(Hunting, PicksUpTheBestAsLongAsTheBagHasRoom) {
    fillBag(std::vector<int64_t>(17, RHINO));
    openHunt({TIGER, horoscopeData::SHARD, EAGLE, DRAGON, TIGER, ELEPHANT, horoscopeData::FADED});
    auto field = sky.field;
    player.tap(PICK_ALL);
    player.wait(1);
    EXPECT_THAT(sentIds(kPickHoroscope),
                ElementsAre(ElementsAre(field[1].id), ElementsAre(field[5].id, field[3].id, field[2].id)));
    EXPECT_EQ(player.count(picture("horo_up.png")), 3);
    EXPECT_EQ(playerInfo::getpFragmentNum(), sky.fragments);

    player.tap("Harimau");
    player.until(text("StartAstrologyViewMediator_AstrologyPackFull"));
    untilNoticesPass();
    player.tap(SELL_ALL);
    player.until("+5400");
    EXPECT_THAT(sentIds(kSellHoroscope), ElementsAre(ElementsAre(field[6].id)));
}

TEST_F(Hunting, MergesWeakOnesInTheBagByItself) {
    playerInfo::setExpLevel(50);
    constexpr int64_t FULL_EAGLE = EAGLE + 9;
    fillBag({RHINO, DRAGON, EAGLE, horoscopeData::NEBULA, FULL_EAGLE});
    openHunt({TIGER});
    auto bag = sky.owned[0];
    player.tap(picture("checkbox_upSkin.png"));
    untilNoticesPass();
    player.tap("Harimau");
    player.wait(1);
    auto merges = player.sent(kEatHoroscope);
    ASSERT_EQ(merges.size(), 1);
    merges[0].ReadUInt32();
    EXPECT_EQ(merges[0].ReadUInt32(), bag[2].id) << "the best of those below the chosen quality";
    EXPECT_EQ(horoscopeData::of(0).at(2).exp, 100) << "two others with 50 each";
    EXPECT_EQ(horoscopeData::of(0).size(), 4);
}

TEST_F(Hunting, MergesNothingByItselfThatIsBought) {
    auto isThere = [](int64_t id) {
        return std::ranges::any_of(horoscopeData::of(horoscopeData::BAG),
                                   [=](auto& each) { return each.second.id == id; });
    };
    playerInfo::setExpLevel(50);
    sky.fragments = 85;
    fillBag({RHINO});
    openHunt({TIGER, TIGER});
    player.tap(picture("checkbox_upSkin.png"));
    untilNoticesPass();
    localserver::Replies news;
    player.server.answer(kExchangeHoroscope, [&](auto& request) {
        news = localserver::preparedAnswers().at(kExchangeHoroscope)(request);
        return localserver::Replies{};
    });
    std::vector<int64_t> bought;
    for (bool isLineLost : {false, true}) {
        news.clear();
        player.tap("Tukar");
        player.tap(Target("Tukar").beside("[Helang]"));
        player.tap("Sahkan");
        player.until([&] { return !news.empty(); });
        bought.push_back(sky.lastId);
        player.tap(picture("btnClose_upSkin.png")); // before it comes
        if (isLineLost) {
            player.server.dropConnections();
            player.until(text("IDS_SERVER_EXCEPTION"));
            player.tap(text("IDS_CONFIRM"));
            player.until([&] { return isThere(bought.back()); });
        } else {
            player.tap("Tukar");
            player.wait(0.3);
            player.tap(picture("btnClose_upSkin.png"));
            for (const Reply& each : news)
                tell(each);
        }
        untilNoticesPass();
    }
    for (int visit = 1; visit <= 2; ++visit) {
        player.tap("Harimau"); // the others are merged
        player.wait(1);
        EXPECT_EQ(horoscopeData::of(horoscopeData::BAG).size(), 3);
        EXPECT_TRUE(std::ranges::all_of(bought, isThere));
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(0.5);
        openHunt();
    }
}

TEST_F(Hunting, CallsTheBishopForPlayersOfAVipLevel) {
    playerInfo::setVipInfo({.vipLevel = 5});
    openHunt(std::vector<int64_t>(19, DRAGON), 0b1001);
    player.tap(picture("npc4_up.png"));
    player.wait(0.5);
    EXPECT_THAT(asked(), IsEmpty()) << "the field has no room for what he brings";
    sky.envoys = 1;
    player.tap(PICK_ALL);
    player.tap(picture("npc1_up.png"));
    player.wait(2);

    player.tap("Panggil paderi");
    player.tap("Sahkan");
    player.wait(0.5);
    EXPECT_EQ(playerInfo::getLongBi(), 760);
    player.tap(picture("npc4_up.png"));
    player.wait(0.5);
    EXPECT_THAT(asked(), ElementsAre(1, 4));
    sky.envoys = 1;
    player.tap(picture("npc1_up.png"));
    player.wait(0.5);
    player.server.answer(kCallEnvoy, [](auto&) { return localserver::Reply(kCallEnvoy).u8(1); }); // he stays away
    player.tap("Panggil paderi");
    player.tap("Sahkan"); // he is asked each time
    player.until(text("GM_AddPlayerGmOpLogFail"));
    EXPECT_EQ(player.sent(kCallEnvoy).size(), 2);
}

// While the hunt goes on by itself, he may have been asked and have left between the two halves.
TEST_F(Hunting, PaysTheBishopOnceForADoubleTap) {
    playerInfo::setExpLevel(50);
    playerInfo::setVipInfo({.vipLevel = 5});
    setAsksFirst("AstrologyCallBishop", false);
    openHunt({});
    prepare(std::vector<Catch>(200, {1, 0}));
    player.tap(AUTOMATIC);
    player.frames(10);
    player.doubleTap("Panggil paderi");
    EXPECT_EQ(player.sent(kCallEnvoy).size(), 1);
}

} // namespace
