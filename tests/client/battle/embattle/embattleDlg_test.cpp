// The formation dialog as the player uses it, with his finger.
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/net/NetPacketID.h"
#include "client/battle/embattle/embattleDlg.h"
#include "client/battle/embattle/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/battle.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {

using engine::Vec2;
constexpr int64_t LEAD = 1502;

class FormationDialog : public InCity {
  protected:
    using Lineup = std::vector<std::pair<int64_t, int64_t>>; // position and partner

    void open(int64_t level, const std::vector<int64_t>& partners, const Lineup& lineup, int64_t vip = 0) {
        playerInfo::setExpLevel(level);
        playerInfo::setVipInfo({.vipLevel = vip});
        playerInfo::Partners team{{LEAD, {.templeId = LEAD, .name = "Wira Malam", .isMain = true, .isInGroup = true}}};
        for (int64_t id : partners)
            team[id] = {.templeId = id, .name = "Rakan", .expLevel = 9, .hp = 4100, .isInGroup = true};
        playerInfo::setMainCharacter(team);
        std::vector<LineupEntry> entries;
        for (auto [pos, id] : lineup)
            entries.push_back({pos, id});
        playerInfo::setEmbattle(entries);
        player.server.forgetReceived();
        embattleScene::pushScene();
        player.wait(0.5);
    }
    void close() {
        player.tap(picture("btnClose_upSkin.png"));
        player.wait(0.2);
    }
    void drag(int64_t partner, const Target& to) {
        player.drag(head(partner), to);
        player.wait(0.2);
    }
    // What the last change told the server.
    Lineup told() const {
        auto sent = player.sent(kMatrixMethodID);
        Lineup lineup;
        if (sent.empty())
            return lineup;
        for (int64_t left = sent.back().ReadUInt8(); left > 0; --left) {
            int64_t pos = sent.back().ReadUInt8();
            lineup.emplace_back(pos, sent.back().ReadUInt16());
        }
        EXPECT_EQ(sent.back().left(), 0);
        return lineup;
    }
    Vec2 placeOf(int64_t partner) const {
        engine::Rect box = player.find(head(partner))->boxOnScreen();
        return {box.x, box.y};
    }
    static Target head(int64_t id) { return picture("headIco/" + std::to_string(id) + ".png"); }
};

TEST_F(FormationDialog, SendsEachMoveAndAddsUpTheInitiative) {
    open(60, {1511, 1512, 1513, 1514}, {{4, LEAD}, {5, 1512}, {6, 1513}});
    player.save("formation");
    EXPECT_EQ(player.sent(kLookRoleBattleInfoID).size(), 3U);

    drag(1511, head(1512)); // they change places
    EXPECT_THAT(told(), ElementsAre(Pair(6, 1513), Pair(4, LEAD), Pair(5, 1511)));
    drag(1514, head(1513));
    drag(LEAD, head(1511));
    EXPECT_THAT(told(), ElementsAre(Pair(6, 1514), Pair(4, 1511), Pair(5, LEAD)));
    EXPECT_EQ(player.sent(kLookRoleBattleInfoID).size(), 12U);
    EXPECT_EQ(playerInfo::getEmbattle().size(), 6U) << "all open cells, the empty ones too";

    player.tap(text("Formation_ShowOrder"));
    EXPECT_TRUE(player.sees(picture("formationOrder3_background.png")));
    EXPECT_FALSE(player.sees(picture("formationOrder4_background.png")));
    player.save("formation-order");
    const FightData battle = localserver::fought(localserver::ownParty(), {.fighters = {1503}, .level = 60});
    std::vector<int64_t> places;
    for (size_t i = 1; i < 4; ++i) // after the enemy
        places.push_back(battle.actions.at(i).pos - 1);
    EXPECT_THAT(places, ElementsAre(6, 4, 5)) << "as they are numbered";
    EXPECT_EQ(battle.fighters.front().level, 9) << "as his sheet says";
    player.tap(head(1511));
    player.until("4100"); // his life
    player.save("formation-partner");
    close();
    EXPECT_FALSE(player.sees(text("Formation_ShowOrder")));
}

TEST_F(FormationDialog, AddsUpTheInitiativeOfThoseWhoFightOverASlowLine) {
    player.server.answer(kLookRoleBattleInfoID, [](native::BuffPacket& request) {
        request.ReadUInt64();
        localserver::Reply reply(kLookRoleBattleInfoID);
        reply.u16(request.ReadUInt16()).text("").u16(1).u16(0);
        for (int value = 0; value < 7; ++value)
            reply.u32(0);
        for (int value = 0; value < 6; ++value)
            reply.u16(0);
        return reply.u32(700).u16(0);
    });
    open(60, {1511, 1512}, {{4, LEAD}, {5, 1512}});
    player.server.strictness.delay = 1;
    player.drag(head(1511), head(1512));
    player.drag(head(1512), head(1511)); // before the values are here that the first change has asked for
    player.wait(2);
    EXPECT_TRUE(player.sees("1400"));
    player.server.dropConnections();
    player.drag(head(1511), head(1512)); // before anybody has noticed
    player.tap(text("IDS_CONFIRM"));
    player.until("1400");
}

TEST_F(FormationDialog, TellsAgainWhatWasLostWithTheConnection) {
    constexpr int64_t DAIM = 1515;
    open(60, {DAIM}, {{4, LEAD}, {5, DAIM}}); // as the server has it
    player.server.dropConnections();
    player.drag(head(DAIM), head(LEAD)); // before anybody has noticed
    close();
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !told().empty(); });
    EXPECT_THAT(told(), ElementsAre(Pair(4, DAIM), Pair(5, LEAD)));
    player.wait(1);
    EXPECT_EQ(playerInfo::getEmbattle().front().id, DAIM);

    player.server.forgetReceived();
    engine::clock::setDeviceTime(engine::clock::deviceTime() + 3600); // asleep, while he plays on another phone
    player.server.dropConnections();
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return !player.sent(kPlayerDataID).empty(); });
    EXPECT_THAT(told(), IsEmpty());
}

TEST_F(FormationDialog, SaysWhyAMoveIsRefusedAndWhenCellsOpen) {
    open(10, {1511, 1512}, {{4, LEAD}});
    Vec2 home = placeOf(LEAD);
    drag(LEAD, head(1511));
    EXPECT_TRUE(player.sees(text("Formation_ZhuJueBuNengXiaZhen")));
    EXPECT_THAT(told(), IsEmpty());
    EXPECT_EQ(placeOf(LEAD), home);
    player.until([&] { return !player.sees(text("Formation_ZhuJueBuNengXiaZhen")); });

    player.tap(picture("formation_setBgLock_background.png"));
    player.until(format(text("Formation_LockTip"), 30, 4));
    player.tap(picture("ui/gem/lock.png"));
    player.until(text("Formation_TiBuTip"));
}

TEST_F(FormationDialog, TellsOfAPartnerHoweverHeIsTapped) {
    const std::string health = "4100";
    open(10, {1511}, {{4, LEAD}});
    player.doubleTap(head(1511));
    player.until(health);
    player.tap({5, 5});
    player.until([&] { return !player.sees(health); });
    player.hold(head(1511), 1.2);
    player.until(health);
}

} // namespace
