// The player model: values with a rule of their own, and what its readers take from the wire.
#include "base/common/Event.h"
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/buffs.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "client/items/rewards/recordData.h"
#include "client/start/login/loginLayer.h"
#include "localserver/Reply.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using localserver::Reply;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

void read(void (*reader)(BuffPacket&), const Reply& reply) {
    BuffPacket packet(reply.packet().GetPacketID(), reply.packet().fields());
    reader(packet);
}

TEST(PlayerInfoTest, TellsOfChanges) {
    struct {
        const char* event;
        void (*set)(int64_t);
        int64_t (*get)();
        int64_t during; // what the model says while the event runs
    } cases[] = {{Event::Event_ExpLevel, playerInfo::setExpLevel, playerInfo::getExpLevel, 5},
                 {Event::Event_ExpVal, playerInfo::setMainExpVal, playerInfo::getMainExpVal, 5},
                 {Event::Event_TILi, playerInfo::setActionPoint, playerInfo::getActonPoint, 5},
                 {Event::Event_HeroCrystal, playerInfo::setHeroCrystalNum, playerInfo::getHeroCrystalNum, 5},
                 {Event::Event_JinBi, playerInfo::setCopperCoin, playerInfo::getCopperCoin, 3},
                 {Event::Event_LongBi, playerInfo::setLongBi, playerInfo::getLongBi, 3}};
    for (const auto& [event, set, get, during] : cases) {
        set(3);
        std::vector<int64_t> heard;
        playerInfo::addEventListener(event, [&, get = get](const EventData& data) { heard = {data.number(), get()}; });
        set(5);
        EXPECT_THAT(heard, ElementsAre(5, during)) << event;
        EXPECT_EQ(get(), 5) << event;
    }

    playerInfo::setSheengWang(10);
    playerInfo::PrestigeChange change;
    playerInfo::addEventListener(Event::Event_ShengWang,
                                 [&](const EventData& data) { change = data.as<playerInfo::PrestigeChange>(); });
    playerInfo::setSheengWang(30);
    EXPECT_EQ(change.before, 10);
    EXPECT_EQ(change.now, 30);
}

TEST(PlayerInfoTest, HasRulesForSomeValues) {
    EXPECT_EQ(playerInfo::getEliteInstance(), 1999);
    for (auto [stored, read] : {std::pair{0, 1999}, {12, 12}}) {
        playerInfo::setEliteInstance(stored);
        EXPECT_EQ(playerInfo::getEliteInstance(), read);
    }
    for (auto [stored, read] : {std::pair{1001, 1003}, {1002, 1003}, {1004, 1004}}) {
        playerInfo::setSceneID(stored);
        EXPECT_EQ(playerInfo::getSceneID(), read);
    }
    playerInfo::setAntiAddictionFlag(1);
    EXPECT_EQ(playerInfo::getAntiAddictionFlag(), 2);
    playerInfo::setActionPoint(250);
    EXPECT_EQ(playerInfo::getActonPointMax(), 200);
    playerInfo::setOriginalServerID(12);
    EXPECT_EQ(playerInfo::getBqmServerCode(), "bqm_mv2_s12");
}

TEST(PlayerInfoTest, SortsTheTeam) {
    auto partner = [](int64_t id, int64_t level, bool inGroup = true) {
        return std::pair{id, PartnerRecord{.templeId = id, .isMain = id == 1, .expLevel = level, .isInGroup = inGroup}};
    };
    EXPECT_THAT(playerInfo::characterSort(), IsEmpty());
    playerInfo::setMainCharacter(
        {partner(1, 1), partner(2, 40), partner(5, 30), partner(7, 30), partner(9, 50, false)});
    EXPECT_THAT(playerInfo::characterSort(), ElementsAre(1)); // no lineup yet
    read(loginLayer::receiveEmbattle, Reply(500).u8(0).u8(3).u8(4).u16(5).u8(9).u16(2).u8(0).u16(1));
    EXPECT_THAT(playerInfo::characterSort(), ElementsAre(1, 2, 5, 7));
    EXPECT_EQ(playerInfo::characterInGroupUnSort().front(), 1);
    EXPECT_EQ(playerInfo::getEmbattleCount(), 3);
    EXPECT_TRUE(playerInfo::isTbExistEmbattle());
    EXPECT_EQ(playerInfo::getMainRoleInfo(), nullptr);
    playerInfo::setPlayTempID(5);
    EXPECT_EQ(playerInfo::getMainRoleInfo()->expLevel, 30);
    for (bool isBack : {false, true}) { // who has left fights no more, nor does he when he is back
        playerInfo::setMainCharacter({partner(1, 1), partner(2, 40), partner(5, 30, isBack)});
        EXPECT_EQ(playerInfo::getEmbattleCount(), 2);
    }
}

TEST(PlayerInfoTest, CountsTheGoodsOfATemplate) {
    playerInfo::setRoleGoodList({{1, {3001, 5}}, {2, {3001, 10}}, {3, {3002, 7}}, {4, {3001, 1}}});
    EXPECT_EQ(playerInfo::getRoleGoodsNumByGoodId(3001), 16);
    EXPECT_EQ(playerInfo::getRoleGoodsNumByGoodId(9), 0);
    EXPECT_EQ(playerInfo::getRoleGoodInfoByGoodId(3002)->goodCount, 7);
    EXPECT_EQ(playerInfo::getRoleGoodInfoByGoodId(9), nullptr);
}

TEST(PlayerInfoTest, ShowsExtraStaminaAsABuff) {
    GameString::read("BuffTipe_ExtraXingDongLi = +%d");
    read(playerInfo::receivedExtActionPoint, Reply(224).u16(15));
    EXPECT_EQ(playerInfo::getExtActionPoint(), 15);
    EXPECT_EQ(arrayBuffIcons[EXTRA_STAMINA], "+15");
    read(playerInfo::receivedExtActionPoint, Reply(224).u16(0));
    EXPECT_EQ(playerInfo::getExtActionPoint(), 0);
    EXPECT_EQ(arrayBuffIcons[EXTRA_STAMINA], "");
}

TEST(NewFunctionTest, OpensWhatTheServerSays) {
    using newFunction::judgePlayerFunction;
    for (auto [id, open] : {std::pair{5, false}, {116, false}, {10001, true}, {10031, true}, {10032, false}})
        EXPECT_EQ(judgePlayerFunction(id), open) << id;
    read(newFunction::receivePlayerFun, Reply(231).u8(2).u8(3).u8(1).u8(7).u8(0));
    EXPECT_TRUE(judgePlayerFunction(3) && judgePlayerFunction(7) && newFunction::judgePlayerFun(7));
    EXPECT_FALSE(judgePlayerFunction(4));

    int64_t told = 0;
    playerInfo::addEventListener(Event::Event_GuideConfig, [&](const EventData& data) { told = data.number(); });
    read(newFunction::receiveNewFun, Reply(232).u8(9));
    EXPECT_EQ(told, 9);
    EXPECT_EQ(newFunction::getNewGuildConfigID(), 9);
    EXPECT_FALSE(judgePlayerFunction(9)); // until the menu has shown it
    newFunction::insertGuideFunList(9);
    EXPECT_TRUE(judgePlayerFunction(9));

    std::vector<int64_t> listed;
    for (const auto& function : newFunction::updatePodiumStatu())
        listed.push_back(function.funId);
    EXPECT_THAT(listed, ElementsAre(3, 7, 9));
    read(newFunction::receivePlayerFun, Reply(231).u8(1).u8(7).u8(0));
    EXPECT_TRUE(judgePlayerFunction(3)); // nothing closes again
}

TEST(NewFunctionTest, TellsOfTheVipLevel) {
    int64_t told = 0;
    playerInfo::addEventListener(Event::Event_Vip, [&](const EventData& data) { told = data.number(); });
    read(newFunction::receivePlayerVIP, Reply(236).u8(5).u32(250).u32(800));
    EXPECT_EQ(told, 5);
    EXPECT_EQ(playerInfo::getVipInfo().vipTotal, 800);
}

TEST(RecordDataTest, SaysWhatAClaimBrought) {
    using namespace GEnum::EAwardList;
    playerInfo::setMainCharacter({{1501, {.templeId = 1501, .isMain = true, .expLevel = 10}}});
    playerInfo::setPlayTempID(1501);
    GameString::read("AWARD_DAILY_SALARY_TIP = %d: %d");
    EXPECT_EQ(recordData::receiveRewardPromptInfo(DailySalary), "10: 22000");
    EXPECT_EQ(recordData::receiveRewardPromptInfo(ArenaRanking), "");
}

} // namespace
