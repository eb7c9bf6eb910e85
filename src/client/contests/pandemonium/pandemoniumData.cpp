#include "client/contests/pandemonium/pandemoniumData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newFunction.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/kit/resultText.h"
#include "base/staticData/challengeTables.h"
#include "base/staticData/itemTables.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/pandemonium/PandemoniumHandler.h"
#include "client/contests/pandemonium/packetIds.h"
#include "client/contests/pandemonium/pandemoniumScene.h"
#include "client/items/rewards/reward.h"

using namespace NetPacketID;
using GEnum::EFunctionConfig::PandemoniumBuyCount, GEnum::EFunctionConfig::PandemoniumCount;

namespace pandemoniumData {

namespace {

struct State {
    Run run;
    BuffOffers buffs;
    Opponents opponents;
    StarReward reward;
    Ranking ranking;
    int64_t starsWon = 0;
} state;
const ForgetsPlayer forgets([] { state = {}; });

int64_t priceOf(int64_t row) {
    const auto* price = commonData::getSystemPriceInfo(row);
    return price ? price->value : 0;
}

// The tower books what comes of it, also when the answer is late.
void ask(int64_t answerId, const std::function<void()>& send, std::function<void(BuffPacket&)> read) {
    if (engine::Node* tower = pandemoniumScene::open())
        askServer(*tower, answerId, send, std::move(read));
}

// What a screen shows may come after the answer that names the screen.
void showAgain(std::initializer_list<int64_t> screens) {
    if (std::ranges::count(screens, state.run.iType) > 0)
        pandemoniumScene::updateContent(state.run.iType);
}

// Most answers are a code, 0 for success, after which the server is asked for the next screen.
void act(int64_t packetId, const std::function<void()>& send) {
    ask(packetId, send, [](BuffPacket& packet) { packet.ReadUInt8() == 0 ? askInterface() : sayRefused(); });
}

const std::string& refusal(int64_t result) { // of a fight
    switch (result) {
    case 1:
        return text("GM_AddPlayerGmOpLogFail");
    case 2:
        return text("PackDataProxy_tipPackFull");
    case 3:
        return text("Wanmodian_label36");
    default:
        return text("Fight_Refused");
    }
}

} // namespace

const Run& getpmData() { return state.run; }
const BuffOffers& getpmBuffData() { return state.buffs; }
const Opponents& getpmBattleData() { return state.opponents; }
const StarReward& getpmRewardData() { return state.reward; }
const Ranking& getpmRankData() { return state.ranking; }
int64_t getFightWinStarNum() { return state.starsWon; }
void forgetFight() { state.starsWon = 0; }

// --- Rules

bool isOpen() { return newFunction::judgePlayerFunction(GEnum::EFunctionId::Pandemonium); }

int64_t getRemainNum(int64_t floor) {
    constexpr int64_t STEP = 5;
    return (STEP - floor % STEP) % STEP;
}

int64_t getRemainCount() { return FunctionConfig::getRemainCount(PandemoniumCount); }
int64_t getUsedCount() { return FunctionConfig::getHandUsedCount(PandemoniumCount); }
bool isBuy() {
    const int64_t extra = commonData::getVipTimesInfo(playerInfo::getVipInfo().vipLevel, PandemoniumBuyCount);
    return getRemainCount() + getUsedCount() < 1 + extra;
}

int64_t getChallengePrice() { return priceOf(GEnum::ESystemPrice::PandemoniumBuyChallenge); }
int64_t getStarPrice() { return priceOf(GEnum::ESystemPrice::PandemoniumBuyStar); }
int64_t getFuHuoLongBiPrice() {
    return FunctionConfig::getFunctionCost(GEnum::ESystemPrice::PandemoniumResurgence,
                                           GEnum::EFunctionConfig::PandemoniumResurgence);
}

std::vector<Reward> getPassReward(int64_t floor) {
    std::vector<Reward> goods;
    const auto& rewards = commonData::getAllWanmodianReward();
    const auto row =
        std::find_if(rewards.begin(), rewards.end(), [&](auto& one) { return one.second->cengShu == floor; });
    if (row == rewards.end())
        return goods;
    for (const std::string& entry : Split(row->second->baoXiangJiangLi, ",")) {
        const auto parts = Split(entry, "|");
        const int64_t id = std::atoll(parts[0].c_str());
        if (packData::getGoodTemple(id) && parts.size() > 1)
            goods.push_back(itemReward(id, std::atoll(parts[1].c_str())));
    }
    return goods;
}

// --- Asking

void askInterface() { askServer(kPandemoniumInfoID, PandemoniumHandler::SendInterfacePacket, receiveInterfaceInfo); }

void enter() {
    ask(kPandemoniumEnterBattleID, PandemoniumHandler::SendEnterBattlePacket, [](BuffPacket& packet) {
        packet.ReadUInt8() != 0 ? askInterface() : sayRefused(); // here 0 is the refusal
    });
}

void giveUp() { act(kPandemoniumBackID, PandemoniumHandler::SendBackPacket); }
void buyChallenge() { act(kPandemoniumBuyChallengeCountID, PandemoniumHandler::SendBuyChallengePacket); }

void revive() {
    ask(kPandemoniumResurgenceID, PandemoniumHandler::SendResurgencePacket, [](BuffPacket& packet) {
        if (packet.ReadUInt8() != 0)
            return sayRefused();
        state.run.resurgence = 0;
        showMessage(text("Wanmodian_label35"));
    });
}

void addBuff(int64_t buffId) {
    ask(
        kPandemoniumAddBuffID, [buffId] { PandemoniumHandler::SendAddBuffPacket(buffId); },
        [](BuffPacket& packet) {
            packet.ReadUInt8() == 0 ? askInterface() : showMessage(text("Signin_Acquire_Fail"));
        });
}

void addStars() {
    enum : int64_t { Added = 0, HasEnough = 1, TooPoor = 2 };
    ask(kPandemoniumAddStarID, PandemoniumHandler::SendAddStarPacket, [](BuffPacket& packet) {
        const int64_t result = packet.ReadUInt8();
        if (result == HasEnough)
            return showMessage(text("Wanmodian_label39"));
        if (result == TooPoor)
            return DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
        if (result != Added)
            return sayRefused();
        state.run.surplusStarNum = FULL_STARS;
        pandemoniumScene::updateContent(state.run.iType);
        showMessage(text("BUY_SUCCESS_MSG"));
    });
}

void askRanking() {
    ask(kPandemoniumLookRankID, PandemoniumHandler::SendLookRankPacket, [](BuffPacket& packet) {
        Ranking ranking;
        ranking.infoTab = readList(packet, [](BuffPacket& entry) {
            std::string name = entry.ReadString();
            return Climber{name, entry.ReadUInt16()};
        });
        ranking.ranking = packet.ReadUInt32();
        ranking.passNum = packet.ReadUInt16();
        state.ranking = std::move(ranking);
        pandemoniumScene::rankInterface();
    });
}

// --- Readers

void receiveBuffInfo(BuffPacket& packet) {
    BuffOffers buffs;
    buffs.totalCount = packet.ReadUInt16();
    buffs.infoTab = dataSort(readList(packet,
                                      [](BuffPacket& entry) {
                                          const int64_t id = entry.ReadUInt8();
                                          return BuffOffer{id, entry.ReadUInt16()};
                                      }),
                             &BuffOffer::val);
    state.buffs = std::move(buffs);
    showAgain({StartBuff, StarBuff});
}

void receiveBattleInfo(BuffPacket& packet) {
    Opponents opponents;
    opponents.infoTab = readList(packet, [](BuffPacket& entry) {
        const int64_t stars = entry.ReadUInt8();
        return Opponent{stars, entry.ReadUInt32()};
    });
    opponents.boxId = packet.ReadUInt32();
    opponents.boxPos = packet.ReadUInt8();
    state.opponents = std::move(opponents);
    showAgain({Battle, BattleAgain});
}

void receiveRewardInfo(BuffPacket& packet) {
    const int64_t stars = packet.ReadUInt32(), gold = packet.ReadUInt32();
    state.reward = {stars, gold, packet.ReadUInt16()};
    showAgain({FloorReward});
}

void receiveInterfaceInfo(BuffPacket& packet) {
    Run run;
    run.iType = packet.ReadUInt8();
    run.currCount = packet.ReadUInt16();
    run.maxLayerCount = packet.ReadUInt16();
    run.maxStarCount = packet.ReadUInt32();
    run.totalStarNum = packet.ReadUInt32();
    run.surplusStarNum = packet.ReadUInt32();
    for (int64_t* bonus : {&run.physicalAttack, &run.physicalDefense, &run.magicAttack, &run.magicDefense, &run.hp})
        *bonus = packet.ReadUInt16();
    run.resurgence = packet.ReadUInt8();
    state.run = run;
    pandemoniumScene::updateContent(run.iType);
}

void receiveFightResult(BuffPacket& packet) {
    const int64_t result = packet.ReadUInt8();
    state.starsWon = packet.ReadUInt8();
    if (result == 0)
        return; // the battle follows
    FightScene::execErrorBack(refusal(result));
    PandemoniumHandler::SendInterfacePacket(); // the end of another fight may have got lost
}

} // namespace pandemoniumData
