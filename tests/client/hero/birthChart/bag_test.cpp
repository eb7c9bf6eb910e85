// The bag of horoscopes, beside the heroes who wear them.
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/hero/birthChart/packetScene.h"
#include "client/hero/birthChart/skyStage.h"
#include "client/hero/birthChart/swallowing.h"
#include "client/shipped.h"
#include "engine/files.h"

using namespace horoscopeData;

namespace {

class HoroscopeBagTest : public UnderTheStars {
  protected:
    void openBag(const std::vector<int64_t>& templates, int64_t heroLevel = 35) {
        fillBag(templates);
        localserver::household.heroes.at(MAIN).level = heroLevel;
        playerInfo::getMainCharacter().at(MAIN).expLevel = heroLevel;
        packetScene::pushScene();
        player.wait(0.5);
        player.server.forgetReceived();
    }
    // Places on the screen, by their numbers.
    static Vec2 cell(int64_t pos) {
        return onScreen({554 + 92 * static_cast<float>(pos % 5), 504 - 110 * static_cast<float>(pos / 5)});
    }
    static Vec2 slot(int64_t pos) {
        return onScreen(std::vector<Vec2>{{88, 297}, {137, 416}, {256, 465}}.at(static_cast<size_t>(pos)));
    }
    static Vec2 onScreen(Vec2 place) { return place * (1024.0F / 992) + Vec2{-3, 37}; }
    void twoTaps(Vec2 place) {
        player.tap(place);
        player.tap(place);
        player.wait(0.5);
    }
    static std::vector<int64_t> worn() {
        std::vector<int64_t> templates;
        for (auto& [pos, horoscope] : of(MAIN))
            templates.push_back(horoscope.templateId);
        return templates;
    }
};

// What the merges say that have been sent: owner, target, source's owner, sources, owner, place and mode.
std::vector<std::vector<int64_t>> merges(const Player& player) {
    std::vector<std::vector<int64_t>> all;
    for (auto packet : player.sent(kEatHoroscope)) {
        std::vector<int64_t> fields{packet.ReadUInt32(), packet.ReadUInt32(), packet.ReadUInt32()};
        for (int64_t left = packet.ReadUInt8(); left > 0; --left)
            fields.push_back(packet.ReadUInt32());
        fields.push_back(packet.ReadUInt32());
        fields.push_back(packet.ReadUInt8());
        fields.push_back(packet.ReadUInt8());
        all.push_back(fields);
    }
    return all;
}

TEST_F(HoroscopeBagTest, PutsThemOnAndTakesThemOff) {
    openBag({EAGLE, TIGER, RHINO});
    EXPECT_THAT(worn(), ElementsAre(TIGER + 1));
    twoTaps(cell(0));
    EXPECT_THAT(worn(), ElementsAre(TIGER + 1, EAGLE));
    player.drag(slot(0), cell(12));
    player.wait(0.5);
    EXPECT_THAT(worn(), ElementsAre(EAGLE));
    EXPECT_EQ(of(BAG).at(12).templateId, TIGER + 1);
    player.drag(slot(1), slot(0)); // to a place of the same kind
    player.wait(0.5);
    EXPECT_EQ(of(MAIN).at(0).templateId, EAGLE);
    twoTaps(slot(0));
    EXPECT_THAT(worn(), IsEmpty());
    EXPECT_EQ(player.count("Helang"), 1);

    twoTaps(cell(0));
    player.swipe(slot(1), {-200, 0});
    player.frames(3);
    EXPECT_FALSE(player.sees("Helang")) << "it turns with his page";
}

TEST_F(HoroscopeBagTest, TellsWhyOneCannotBeWorn) {
    openBag({TIGER, EAGLE, RHINO});
    player.drag(cell(0), slot(1));
    player.until(text("AstrologyWindowMediator_sameAttAstroloty"));
    untilNoticesPass();
    player.tap(slot(2));
    player.until(format(text("AstrologyWindowMediator_lockTip"), 40));
    untilNoticesPass();
    player.drag(cell(1), slot(2));
    player.wait(0.5);
    EXPECT_EQ(player.sent(kMoveHoroscope).size(), 0);
    twoTaps(cell(1));
    twoTaps(cell(2));
    player.until(text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
    EXPECT_EQ(player.sent(kMoveHoroscope).size(), 1);
}

// Whatever has become of one move, the next one is possible, and nothing stays where it isn't.
TEST_F(HoroscopeBagTest, GetsOverMovesThatTheServerRefusesOrForgets) {
    openBag({TIGER, EAGLE});
    player.server.answer(kMoveHoroscope, [](auto&) { return localserver::Replies{}; });
    player.drag(cell(1), cell(7));
    player.drag(cell(0), cell(8));
    EXPECT_EQ(player.sent(kMoveHoroscope).size(), 1) << "one at a time";
    player.wait(6);
    player.server.answer(kMoveHoroscope, localserver::preparedAnswers().at(kMoveHoroscope));
    player.drag(cell(1), cell(8));
    player.wait(0.5);
    EXPECT_EQ(of(BAG).at(8).templateId, EAGLE);
}

TEST_F(HoroscopeBagTest, LetsTheBetterOneTakeInTheOther) {
    openBag({RHINO, EAGLE, RHINO});
    int64_t rhino = sky.owned[0][0].id, eagle = sky.owned[0][1].id, other = sky.owned[0][2].id;
    const std::string question = format(text("AstrologyWindowMediator_checkSwallowAstrology"), "Helang", "Badak", 50);
    player.drag(cell(0), cell(1));
    player.until(question);
    player.tap("Batal");
    player.drag(cell(1), cell(0));
    player.until(question);
    player.tap("Sahkan");
    player.wait(0.5);
    EXPECT_EQ(of(BAG).at(1).exp, 50) << "on its own place";
    sky.owned[0][1].exp = 150;
    tell(Reply(kAppendOrUpdateHoro).u32(BAG).u8(1).u8(1).u32(eagle).u32(EAGLE).u32(150));
    player.drag(cell(2), cell(1));
    player.until(format(text("AstrologyWindowMediator_checkSwallowAstrologyAddLev"), "Helang", "Badak", 50, 2));
    player.tap("Sahkan");
    player.wait(0.5);
    EXPECT_EQ(of(BAG).size(), 1);
    EXPECT_TRUE(player.sees("Lv.2"));
    EXPECT_THAT(merges(player),
                ElementsAre(ElementsAre(0, eagle, 0, rhino, 0, 1, 3), ElementsAre(0, eagle, 0, other, 0, 1, 3)));
}

TEST(Swallowing, GoesByQualityThenLevelAndKeepsNebulasForTheStrong) {
    engine::files::setResourceFolders(shippedFolders());
    GameString::load();

    constexpr int64_t TIGER_5 = 6, TIGER_6 = 7, TIGER_10 = 11;
    const std::string &full = text("AstrologyWindowMediator_FullLevelNoSwallow"),
                      &weak = text("StartAstrologyView_Nebula7");
    struct Case {
        int64_t lying, dropped;
        std::string refusal;
        bool droppedEats;
    };
    for (const Case& each : {Case{TIGER, RHINO, "", false},
                             {TIGER, TIGER_5, "", true},
                             {EAGLE, TIGER_5, "", false},
                             {TIGER_10, DRAGON, full, true},
                             {TIGER, TIGER_10, full, true},
                             {TIGER_5, NEBULA, weak, false},
                             {NEBULA, TIGER_5, weak, true},
                             {TIGER_6, NEBULA, "", false},
                             {NEBULA, TIGER_6, "", true},
                             {NEBULA, NEBULA, "", true}}) {
        Swallowing result = swallowing({0, {0, 1, each.lying, 30}}, {0, {1, 2, each.dropped, 30}});
        EXPECT_EQ(result.refusal, each.refusal) << each.lying << " under " << each.dropped;
        EXPECT_EQ(result.eater.record.id, each.droppedEats ? 2 : 1) << each.lying << " under " << each.dropped;
    }
}

TEST_F(HoroscopeBagTest, MergesAllThatIsNotFullInOneRequest) {
    constexpr int64_t FULL = 11, NEWER_THAN_THE_TABLE = 9000;
    struct Case {
        std::vector<int64_t> bag;
        int64_t target; // its place; -1: none
        std::vector<int64_t> sources;
    };
    for (const Case& each : {Case{{TIGER, EAGLE + 1, FULL, EAGLE, NEBULA}, 1, {0, 3}},
                             {{FULL, RHINO}, 1, {}},
                             {{NEWER_THAN_THE_TABLE, TIGER, EAGLE}, 2, {1}},
                             {{NEBULA, NEBULA}, -1, {}}}) {
        openBag(each.bag);
        auto ids = sky.owned[0];
        player.tap("Gabung semua");
        player.tap("Sahkan");
        player.wait(0.3);
        std::vector<int64_t> expected{0, each.target < 0 ? 0 : ids[each.target].id, 0};
        for (int64_t source : each.sources)
            expected.push_back(ids[source].id);
        expected.insert(expected.end(), {0, std::max<int64_t>(0, each.target), 1});
        EXPECT_THAT(merges(player), ElementsAre(expected));
    }
    openBag({FULL});
    player.tap("Gabung semua");
    player.tap("Sahkan");
    player.wait(0.3);
    EXPECT_THAT(merges(player), IsEmpty());
}

TEST_F(HoroscopeBagTest, SellsNebulasForGoldAndRoom) {
    playerInfo::setExpLevel(60);
    openBag(std::vector<int64_t>(18, TIGER));
    player.tap("Nebula");
    auto buy = [&] { player.tap(Target("Tukar").beside(text("StartAstrologyView_Nebula4"))); };
    buy(); // none
    player.tap(picture("tongyongText.png"));
    player.type("3");
    buy();
    player.until(text("StartAstrologyView_Nebula6"));
    untilNoticesPass();
    player.tap("Isi beg");
    buy();
    player.until(text("PackDataProxy_tipLackOfMoney"));
    untilNoticesPass();
    EXPECT_EQ(player.sent(kExchangeNebula).size(), 0);
    localserver::purse.gold = 1000000;
    playerInfo::setCopperCoin(1000000);
    buy();
    player.until(text("IDS_SUCCESS"));
    EXPECT_TRUE(isBagFull());
}

// --- Out of one screen into another

TEST_F(HoroscopeBagTest, IsAPageBesideTheBagAndTheForge) {
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(0.5);
    player.tap(picture("Icon_Refine_upSkin.png"));
    for (const char* neighbour : {"refine", "character"}) {
        const std::string page = std::string("ui/common/") + neighbour;
        player.until(picture(page + "_upSkin.png"));
        player.tap(picture("astrology_downSkin.png"));
        player.until("Gabung semua");
        EXPECT_FALSE(player.sees(picture(page + "_upSkin.png")));
        player.tap(picture("character_downSkin.png"));
    }
    player.until(picture("character_upSkin.png"));
    EXPECT_FALSE(packetScene::isOpen());
}

TEST_F(HoroscopeBagTest, StaysTrueWhicheverScreensHaveOpenedAndClosed) {
    fillBag({});
    int64_t pos = 0;
    auto arrives = [&] {
        tell(Reply(kAppendOrUpdateHoro).u32(BAG).u8(1).u8(pos).u32(9000 + pos).u32(EAGLE).u32(0));
        ++pos;
        EXPECT_EQ(of(BAG).size(), pos);
    };
    const Target CLOSE = picture("btnClose_upSkin.png");
    openHunt();
    arrives();
    player.server.answer(kUpdatePacket, [](auto&) { return localserver::Replies{}; }); // nothing is read again
    player.tap("Beg bintang");
    player.wait(0.5);
    arrives();
    EXPECT_EQ(player.count("Helang"), pos);
    player.tap("Tukar");
    player.wait(0.5);
    arrives();
    player.tap(CLOSE);
    player.wait(0.5);
    arrives();
    player.tap("Beg bintang");
    player.wait(0.5);
    player.tap("Buru bintang"); // the hunt lies beneath
    player.wait(0.5);
    arrives();
    player.tap(CLOSE);
    player.wait(0.5);
    arrives(); // in the city
    tell(Reply(kDropHoroscope).u32(BAG).u8(1).u32(9000));
    EXPECT_EQ(of(BAG).size(), pos - 1);
}

TEST_F(HoroscopeBagTest, ExchangesFragmentsAndTellsOnceItHasCome) {
    sky.fragments = 45;
    openBag({});
    player.tap("Tukar");
    player.until("Serpihan bintang: 45");
    const std::string came = format(text("StartAstrologyViewMediator_npcItemFlowTip1"), "Helang");
    auto answer = localserver::preparedAnswers().at(kExchangeHoroscope);
    player.server.answer(kExchangeHoroscope, [](auto&) { return Reply(kExchangeHoroscope); });
    auto exchange = [&] {
        player.tap(Target("Tukar").beside("[Helang]"));
        player.tap("Sahkan");
        player.wait(0.5);
    };
    exchange();
    EXPECT_FALSE(player.sees(came));
    player.until(text("GM_AddPlayerGmOpLogFail"));
    untilNoticesPass();
    player.server.answer(kExchangeHoroscope, answer);
    exchange();
    player.until(came);
    untilNoticesPass();
    EXPECT_FALSE(player.sees(text("GM_AddPlayerGmOpLogFail")));
    EXPECT_TRUE(player.sees("Serpihan bintang: 5"));
    player.tap(Target("Tukar").beside("[Helang]"));
    player.wait(0.5);
    EXPECT_FALSE(player.sees("Sahkan")) << "too few are left";
    player.tap("Buru bintang");
    player.until("Buru automatik");
}

// The novice guide leads from the first hunt to the first horoscope that is worn, and back out.
TEST_F(HoroscopeBagTest, IsWhereTheGuideLeads) {
    using GEnum::EFunctionId::StarID_24;
    auto step = [] { return newhandGuide::getNewhandValue(StarID_24); };
    const Target CLOSE = picture("btnClose_upSkin.png");
    newFunction::setNewGuildConfigID(StarID_24);
    fillBag({EAGLE});
    sky.owned[MAIN].clear();
    openHunt();
    EXPECT_EQ(step(), 1);
    for (int64_t caught : {horoscopeData::SHARD, RHINO}) {
        player.server.answer(kHuntOnce, [caught](auto&) {
            sky.field.push_back(sky.make(caught));
            return Reply(kHuntOnce).u8(1).u32(sky.lastId).u32(caught);
        });
        player.tap(picture("npc1_up.png"));
        player.wait(0.5);
        EXPECT_EQ(step(), caught == RHINO ? 3 : 2) << "a shard can't be worn";
    }
    player.tap("Kutip semua");
    player.wait(1);
    EXPECT_EQ(step(), 4);
    player.tap("Beg bintang");
    player.until(text("AstrologyWindow_doubleclick"));
    player.wait(0.2); // the list says that he wears none
    twoTaps(cell(0));
    EXPECT_EQ(step(), 7);
    EXPECT_FALSE(player.sees(text("AstrologyWindow_doubleclick")));
    player.tap(CLOSE);
    player.wait(0.5);
    EXPECT_EQ(step(), 9);
    player.tap(CLOSE);
    player.wait(0.5);
    EXPECT_EQ(step(), std::nullopt);
}

TEST(HoroscopeData, ListsReplaceWhatWasThereAndGiveEachItsOwnPlace) {
    auto list = [](int64_t owner, std::vector<int64_t> places) {
        Reply reply(kUpdatePacket);
        reply.u32(owner).u8(static_cast<int64_t>(places.size()));
        for (size_t i = 0; i < places.size(); ++i)
            reply.u8(places[i]).u32(static_cast<int64_t>(i)).u32(TIGER).u32(0);
        BuffPacket packet = reply.packet();
        receiveList(packet);
        std::map<int64_t, int64_t> ids;
        for (auto& [pos, horoscope] : of(owner))
            ids[pos] = horoscope.id;
        return ids;
    };
    using Places = std::map<int64_t, int64_t>;
    EXPECT_EQ(list(BAG, {3, 3, 0, 200}), (Places{{0, 2}, {1, 1}, {2, 3}, {3, 0}}));
    EXPECT_EQ(list(BAG, {5}), (Places{{5, 0}}));
    EXPECT_EQ(list(1502, {2, 2, 9}), (Places{{2, 0}}));
    EXPECT_EQ(list(1502, {}), Places{});

    list(BAG, {0, 1});
    auto tell = [](int64_t owner, int64_t pos, int64_t id) {
        BuffPacket packet = Reply(kAppendOrUpdateHoro).u32(owner).u8(1).u8(pos).u32(id).u32(TIGER).u32(0).packet();
        receiveAdded(packet);
    };
    tell(1502, 0, 1);
    EXPECT_EQ(of(BAG).size(), 1) << "it has moved";
    tell(BAG, 0, 2);
    EXPECT_EQ(of(BAG).size(), 2) << "none pushes another one out";
}

} // namespace
