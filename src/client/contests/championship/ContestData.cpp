#include "client/contests/championship/ContestData.h"

#include "base/UiFrame/LMail.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/readWhile.h"
#include "base/net/request.h"
#include "client/battle/fight/FightResultDlg.h"
#include "client/battle/fight/FightScene.h"
#include "client/contests/championship/Contest.h"

// --- What is known

bool ContestData::getOpenSystem() const { return known_.phase != Known::CLOSED; }
bool ContestData::getOnGame() const { return known_.phase > 0; }
bool ContestData::isNowRound(int64_t round) const { return round == contest_.controller.getPhase(); }

bool ContestData::getCanGamble(int64_t round) const {
    return !known_.bet && !getOnGame() && isNowRound(round) && round <= Bracket::FINAL;
}

std::vector<int64_t> ContestData::getGambleList() const {
    constexpr int64_t TOP_TIER = 10;
    constexpr size_t STAKES = 3;
    const int64_t round = contest_.controller.getPhase();
    const auto* bets = contest_.terms.stakes(std::min(playerInfo::getExpLevel() / 10, TOP_TIER));
    std::vector<int64_t> stakes;
    if (!bets || round < 1 || round > Bracket::FINAL)
        return stakes;
    for (const std::string& stake : Split((*bets)[round - 1], ","))
        if (stakes.size() < STAKES && !stake.empty())
            stakes.push_back(FormatValue(stake).whole());
    return stakes;
}

// --- Requests

namespace {
constexpr int64_t ANYTHING = 0; // what requests without a choice carry

RequestField playerField(const Contender& player) {
    return player.text.empty() ? u64(player.handle) : str(player.text);
}
} // namespace

void ContestData::sendSignPacket() const { sendRequest(contest_.terms.packets.sign, u8(ANYTHING)); }

void ContestData::sendCheckListPacket(int64_t group) const {
    sendTo(contest_.terms.client, contest_.terms.packets.list, u8(group));
}

void ContestData::sendCheckNodePacket(int64_t group, int64_t roundIndex, int64_t pairIndex) {
    const int64_t id = contest_.terms.packets.node;
    askServer(
        id, [&] { sendTo(contest_.terms.client, id, u8(group), u8(roundIndex), u8(pairIndex)); },
        [this](BuffPacket& packet) { receiveCheckNodePacket(packet); });
}

void ContestData::sendCheckInfoPacket(const Contender& player) const {
    sendTo(contest_.terms.client, contest_.terms.packets.playerInfo, playerField(player));
}

void ContestData::sendOpenGamblePacket(int64_t group, int64_t pairIndex) {
    const int64_t id = contest_.terms.packets.openGamble;
    askServer(
        id, [&] { sendTo(contest_.terms.client, id, u8(group), u8(pairIndex)); },
        [this](BuffPacket& packet) { receiveOpenGamblePacket(packet); });
}

void ContestData::sendGamblePacket(int64_t group, int64_t pairIndex, const Contender& player,
                                   int64_t stakeIndex) const {
    sendRequest(contest_.terms.packets.gamble, u8(group), u8(pairIndex), playerField(player), u8(stakeIndex));
}

void ContestData::sendCheckGamblePacket() const {
    sendTo(contest_.terms.client, contest_.terms.packets.gambleList, u8(ANYTHING));
}

void ContestData::sendMyRecordPacket() {
    known_.ownMatches.clear();
    sendTo(contest_.terms.client, contest_.terms.packets.myRecord, u8(ANYTHING));
}

void ContestData::sendCheckRankPacket() const {
    sendTo(contest_.terms.client, contest_.terms.packets.rank, u8(ANYTHING));
}

void ContestData::sendReportPacket(int64_t reportID) {
    constexpr int64_t DUEL_GROUND = 9998;
    sendTo(contest_.terms.client, contest_.terms.packets.report, u32(reportID));
    FightScene::pushScene({}, DUEL_GROUND);
    FightScene::setResultDlgCallBack(
        [this](FightResultDlg& dialog, const FightScene::Outcome&) { dialog.showMsg(known_.fightResult); });
}

// --- Packets that may come at any time

void ContestData::receiveOnGamePacket(BuffPacket& packet) {
    known_.phase = packet.ReadUInt8();
    known_.bet.reset();
    contest_.controller.setPhase();
    contest_.gambleWin.endBets();
    contest_.scene.askAgain();
}

void ContestData::receiveSignPacket(BuffPacket& packet) {
    known_.isSigned = packet.ReadUInt8() == 1;
    contest_.controller.tellMenu(); // also when a new month's sign-up takes back the last one's
    contest_.signWin.updateView();
}

void ContestData::receiveStartPacket(BuffPacket&) {
    showMail(
        {.str = contest_.terms.isBetweenServers ? text("CrossServerCS_Start") : text("Championship_EliminationStart")});
}

void ContestData::receiveGamblePacket(BuffPacket& packet) {
    ContestBet bet{.gameType = packet.ReadUInt8(), .pair = packet.ReadUInt8(), .playerID = readContender(packet)};
    if (contest_.terms.isBetweenServers) {
        bet.moneyNum = packet.ReadUInt32();
        bet.playerName = readName(packet, bet.playerID);
    } else {
        bet.playerName = readName(packet, bet.playerID);
        bet.moneyNum = packet.ReadUInt32();
    }
    keepBet(bet);
}

void ContestData::keepBet(const ContestBet& bet) {
    known_.bet = bet;
    contest_.gambleWin.updateGambleSuccess();
    contest_.scene.createShedulePanel();
}

void ContestData::receiveMyRecordPacket(BuffPacket& packet) {
    OwnStanding standing;
    if (!contest_.terms.isBetweenServers)
        standing.gameType = packet.ReadUInt8();
    standing.round = packet.ReadUInt8();
    standing.remainNum = packet.ReadUInt16();
    std::vector<OwnMatch> matches;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        OwnMatch match{.reportID = packet.ReadUInt32(), .gameType = packet.ReadUInt8(), .round = packet.ReadUInt8()};
        match.opponent = readContestant(packet);
        match.isWon = packet.ReadUInt8() != 0;
        matches.push_back(match);
    }
    std::erase_if(matches, [this](const OwnMatch& match) { // the window may have been opened twice meanwhile
        return std::ranges::find(known_.ownMatches, match.reportID, &OwnMatch::reportID) != known_.ownMatches.end();
    });
    known_.ownMatches.insert(known_.ownMatches.end(), matches.begin(), matches.end());
    contest_.myRecordWin.updateView(standing, known_.ownMatches);
}

void ContestData::receiveUpgradePacket(BuffPacket& packet) {
    const bool isPromoted = packet.ReadUInt8() != 0;
    const bool isSilver = packet.ReadUInt8() != 0;
    const int64_t round = packet.ReadUInt8();
    const bool isBetweenServers = contest_.terms.isBetweenServers;
    const int64_t last = isBetweenServers ? 4 : Bracket::FINAL; // there it comes as an index
    showMail({.str = !isPromoted        ? text("Championship_NoPromotion")
                     : round != last    ? text("Championship_Promotion")
                     : isBetweenServers ? text("CrossServerCS_HavePromotionFisrt")
                     : isSilver         ? text("Championship_SilverPromotion")
                                        : text("Championship_GoldPromotion")});
}

void ContestData::receivePickRewardPacket(BuffPacket& packet) {
    const int64_t first = packet.ReadUInt32(), second = packet.ReadUInt32();
    showMessage(format(text("Championship_ChamptionGoldReward"), first, second));
}

// --- Those of the bracket

namespace {
constexpr int64_t PRICE_UNIT = 10000; // that prizes are told in
}

void ContestData::registerPacket(engine::Node& scene) {
    auto read = [&](int64_t packetId, void (ContestData::*reader)(BuffPacket&)) {
        readWhile(scene, packetId, [this, reader](BuffPacket& packet) { (this->*reader)(packet); });
    };
    const auto& packets = contest_.terms.packets;
    read(packets.list, &ContestData::receiveCheckListPacket);
    read(packets.gambleList, &ContestData::receiveCheckGamblePacket);
    read(packets.rank, &ContestData::receiveCheckRankPacket);
    read(packets.playerInfo, &ContestData::receiveCheckInfoPacket);
}

void ContestData::receiveCheckListPacket(BuffPacket& packet) {
    Bracket bracket;
    const int64_t rounds = packet.ReadUInt8();
    for (int64_t round = 1; round <= rounds; ++round) {
        std::vector<Contestant> slots(packet.ReadUInt8());
        for (Contestant& slot : slots)
            slot = readContestant(packet);
        if (round > Bracket::FINAL) {
            if (round == Bracket::FINAL + 1 && !slots.empty())
                bracket.champion = slots.front();
            continue;
        }
        auto& pairs = bracket.rounds.emplace_back();
        for (size_t i = 0; i + 1 < slots.size(); i += 2)
            if (slots[i].isPresent() || slots[i + 1].isPresent())
                pairs.push_back({slots[i], slots[i + 1], round, static_cast<int64_t>(i / 2 + 1)});
    }
    for (Contestant* finalist : {&bracket.finalistA, &bracket.finalistB}) {
        *finalist = readContestant(packet);
        finalist->templateID = packet.ReadUInt16();
        finalist->lv = packet.ReadUInt8();
        finalist->shengwang = packet.ReadUInt32();
    }
    contest_.scene.updateShedulePanle(std::move(bracket));
}

void ContestData::receiveCheckNodePacket(BuffPacket& packet) {
    Match match;
    for (Contestant* side : {&match.playerA, &match.playerB}) {
        *side = readContestant(packet);
        side->templateID = packet.ReadUInt16();
    }
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        const int64_t report = packet.ReadUInt32();
        match.fights.push_back({report, readContender(packet) == match.playerA.playerID});
    }
    contest_.repotWin.createWindow(match);
}

void ContestData::receiveOpenGamblePacket(BuffPacket& packet) {
    Contestant sides[2];
    for (Contestant& side : sides) {
        side = readContestant(packet);
        side.templateID = packet.ReadUInt16();
        side.lv = contest_.terms.isBetweenServers ? packet.ReadUInt8() : packet.ReadUInt16();
        side.shengwang = packet.ReadUInt32();
    }
    contest_.gambleWin.updateView(sides[0], sides[1]);
}

void ContestData::receiveCheckGamblePacket(BuffPacket& packet) {
    std::vector<PastBet> bets;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        PastBet bet;
        bet.gameType = packet.ReadUInt8();
        bet.round = packet.ReadUInt8();
        bet.playerID = readContender(packet);
        bet.playerName = readName(packet, bet.playerID);
        bet.moneyNum = packet.ReadUInt32();
        bet.resultID = packet.ReadUInt8();
        bets.push_back(bet);
    }
    const auto open = std::ranges::find_if(
        bets, [this](const PastBet& bet) { return bet.resultID == PastBet::Undecided && getCanGamble(bet.round + 1); });
    if (open != bets.end()) // placed before this login, or its answer was lost
        keepBet(*open);
    contest_.myGambleWin.updateView(bets);
}

void ContestData::receiveCheckRankPacket(BuffPacket& packet) {
    std::vector<RankedPlayer> players;
    for (int64_t left = packet.ReadUInt8(); left > 0; --left) {
        const Contestant player = readContestant(packet);
        players.push_back({player.playerID, player.playerName, packet.ReadUInt32() * PRICE_UNIT});
    }
    contest_.rankWin.updateView(players);
}

void ContestData::receiveCheckInfoPacket(BuffPacket& packet) {
    const Contender player = readContender(packet);
    packData::GoodTipData tip{.goodType = packData::EGoodType::Contestant};
    tip.price = packet.ReadUInt32() * PRICE_UNIT;
    tip.zhanli = packet.ReadUInt32();
    for (int64_t left = packet.ReadUInt8(); left > 0; --left)
        tip.partner.push_back(packet.ReadUInt16());
    contest_.scene.showPlayerInfo(player, tip);
}

// --- Players on the wire

Contender ContestData::readContender(BuffPacket& packet) const {
    if (contest_.terms.isBetweenServers)
        return {.text = packet.ReadString()};
    return {.handle = packet.ReadUInt64()};
}

// Between servers a name says where its player is from: "Awang,S7".
std::string ContestData::readName(BuffPacket& packet, const Contender& player) const {
    std::string name = packet.ReadString();
    const size_t comma = player.text.find(',');
    return name.empty() || comma == std::string::npos ? name : name + ",S" + player.text.substr(comma + 1);
}

Contestant ContestData::readContestant(BuffPacket& packet) const {
    Contestant player{.playerID = readContender(packet)};
    player.playerName = readName(packet, player.playerID);
    return player;
}
