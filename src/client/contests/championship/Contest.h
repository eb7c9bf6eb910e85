// A championship: a month's sign-up, an elimination, and five rounds of a bracket with bets on its pairs. There are
// two, of one server (championship.h) and between servers (crossServerCS/crossServerCS.h). They go the same way, so
// each module is written once; what differs is told by the terms.
#pragma once

#include "base/kit/readWhile.h"
#include "base/staticData/challengeTables.h"
#include "client/contests/championship/ContestController.h"
#include "client/contests/championship/ContestData.h"
#include "client/contests/championship/ContestScene.h"
#include "client/contests/championship/GambleWin.h"
#include "client/contests/championship/MyGambleWin.h"
#include "client/contests/championship/MyRecordWin.h"
#include "client/contests/championship/RankWin.h"
#include "client/contests/championship/RepotWin.h"
#include "client/contests/championship/RuleWin.h"
#include "client/contests/championship/SignWin.h"
#include "client/contests/championship/packetIds.h"

struct ContestTerms {
    bool isBetweenServers = false;
    // The seconds before the sign-up, the elimination and each round begin, and the last one ends: day of the month,
    // hour, minute and second as one number.
    ContestDates dates{};
    int64_t entryLevel = 0; // that shows the menu's entry
    int64_t signLevel = 0;
    const commonData::Bets* (*stakes)(int64_t tier) = nullptr;
    int client = 0; // the connection for all but signing up and betting, which the game server takes itself
    struct Packets {
        int64_t sign, myRecord, list, node, openGamble, gamble, gambleList, rank, playerInfo, report;
    } packets{};

    Server server() const { return isBetweenServers ? Server::Cross : Server::Game; }
};

struct Contest {
    const ContestTerms terms;

    ContestController controller{*this};
    ContestData data{*this};
    ContestScene scene{*this};
    SignWin signWin{*this};
    GambleWin gambleWin{*this};
    MyGambleWin myGambleWin{*this};
    MyRecordWin myRecordWin{*this};
    RepotWin repotWin{*this};
    RankWin rankWin{*this};
    RuleWin ruleWin{*this};
};

// A packet's reader is a plain function:  {kCSSignID, readBy<championship, &ContestData::receiveSignPacket>}
template <Contest& contest, void (ContestData::*read)(BuffPacket&)>
void readBy(BuffPacket& packet) {
    (contest.data.*read)(packet);
}
