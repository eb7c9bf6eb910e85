#include "localserver/answers/timedEvents.h"

#include "client/offers/eventNew/packetIds.h"
#include "client/offers/openServer/packetIds.h"
#include "localserver/answers/player.h"

#include "base/lib/Common.h"
#include "base/staticData/economyTables.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/purchases.h"
#include "localserver/answers/rewards.h"

namespace localserver {

using namespace NetPacketID;

namespace {

enum State : int64_t { Locked = 0, Ready = 1, Taken = 2 };
enum Result : int64_t { Refused = 0, Picked = 1 };
constexpr int64_t DAY = 86400;

int64_t recharged() { return timedEvents.recharged + boughtCoins; }

int64_t fieldOf(const std::string& condition, size_t field) {
    const auto fields = Split(condition, "|");
    return field < fields.size() ? FormatValue(fields[field]).whole() : 0;
}

State stateOf(int64_t event, int64_t reward, bool isReached) {
    return timedEvents.taken.contains({event, reward}) ? Taken : isReached ? Ready : Locked;
}

template <typename Row>
Replies pick(int64_t packetId, const Row& row, State state, int64_t& money, int64_t price, const std::string& rewards) {
    Reply reply(packetId);
    auto answer = [&](Result result) { return reply.u8(result).u32(row.eventID).u32(row.rewardID); };
    if (state != Ready || money < price || !giveRewards(rewards))
        return answer(Refused);
    money -= price;
    timedEvents.taken.insert({row.eventID, row.rewardID});
    return household.tell(answer(Picked));
}

// --- The new events

namespace NewEvent {
enum : int64_t { Recharges = 41, Wins = 42, Sale = 52, Refund = 54 };
}

int64_t progressOf(const commonData::EventNewReward& row) {
    return row.eventID == NewEvent::Recharges || row.eventID == NewEvent::Refund ? recharged()
           : row.eventID == NewEvent::Wins                                       ? timedEvents.wins
                                                                                 : 0;
}

State stateOf(const commonData::EventNewReward& row) {
    return stateOf(row.eventID, row.rewardID,
                   row.eventID == NewEvent::Sale || progressOf(row) >= fieldOf(row.condition, 0));
}

std::string rewardOf(const commonData::EventNewReward& row) { // a tenth of what was recharged comes back
    return row.eventID == NewEvent::Refund ? format("2|%d", recharged() / 10) : row.reward;
}

const Prepared newEvents(kEventNewListID, [](BuffPacket&) {
    const auto& events = commonData::eventNewList();
    Reply reply(kEventNewListID);
    reply.u32(static_cast<int64_t>(events.size()));
    for (const auto& [id, event] : events) {
        reply.u32(id).u8(static_cast<int64_t>(event.rewardList.size()));
        for (int64_t rowId : event.rewardList) {
            const auto& row = *commonData::eventNewRewardList().at(rowId);
            reply.u32(row.rewardID).u8(stateOf(row)).u32(progressOf(row));
        }
    }
    return reply;
});

const Prepared newPicks(kEventNewPickID, [](BuffPacket& request) {
    constexpr int64_t FOR_GOLD = 6;
    const int64_t event = request.ReadUInt32(), reward = request.ReadUInt32();
    for (const auto& [id, row] : commonData::eventNewRewardList())
        if (row->eventID == event && row->rewardID == reward)
            return pick(kEventNewPickID, *row, stateOf(*row), row->type == FOR_GOLD ? purse.gold : purse.dragonCoins,
                        row->buttype == 1 ? fieldOf(row->condition, 0) : 0, rewardOf(*row));
    return Replies(Reply(kEventNewPickID).u8(Refused).u32(event).u32(reward));
});

// --- Those of a new server

namespace OpeningEvent {
enum : int64_t { Levels = 9, Power = 21, Salary = 22, Guilds = 23 };
}

State stateOf(const commonData::ActivityRow& row) {
    const Guild* guild = guildWorld.ownGuild();
    const std::map<int64_t, int64_t> reached{{OpeningEvent::Levels, playerLevel()},
                                             {OpeningEvent::Power, household.combatPower()},
                                             {OpeningEvent::Salary, timedEvents.serverAge / DAY + 1},
                                             {OpeningEvent::Guilds, guild ? guild->level : 0}};
    auto value = reached.find(row.eventID);
    return stateOf(row.eventID, row.rewardID, value != reached.end() && value->second >= fieldOf(row.condition, 0));
}

bool isOver(int64_t event) {
    constexpr int64_t BY_DATES = 2, NEW = 30;
    const int64_t days = timedEvents.serverAge / DAY;
    return days >= (commonData::getActivityByID(event)->endTimeType == BY_DATES
                        ? NEW // no server is new for longer
                        : fieldOf(commonData::getEventInfo(event)->dateTo, 0));
}

const Prepared age(kOpenServerTimeID, [](BuffPacket&) {
    return Reply(kOpenServerTimeID).u32(timedEvents.serverAge).u32(timedEvents.serverAge);
});
const Prepared recharges(kOpenServerValueID, [](BuffPacket&) { return Reply(kOpenServerValueID).u32(recharged()); });

const Prepared openingEvents(kOpenServerListID, [](BuffPacket&) {
    enum Going : int64_t { Runs = 1, Over = 2 };
    const auto& events = commonData::rewardList();
    Reply reply(kOpenServerListID);
    reply.u32(static_cast<int64_t>(events.size()));
    for (const auto& [id, rows] : events) {
        const bool over = isOver(id);
        reply.u32(id).u8(over ? Over : Runs).u8(static_cast<int64_t>(rows.size()));
        for (const auto* row : rows) {
            const State state = stateOf(*row);
            reply.u32(row->rewardID).u8(over && state == Ready ? Locked : state);
        }
    }
    return reply;
});

const Prepared openingPicks(kOpenServerPickID, [](BuffPacket& request) {
    const int64_t event = request.ReadUInt32(), reward = request.ReadUInt32();
    if (const auto* rows = commonData::getRewardListByID(event); rows && !isOver(event))
        for (const auto* row : *rows)
            if (row->rewardID == reward)
                return pick(kOpenServerPickID, *row, stateOf(*row), purse.dragonCoins,
                            row->buttype == 1 ? fieldOf(row->condition, 1) : 0, row->reward);
    return Replies(Reply(kOpenServerPickID).u8(Refused).u32(event).u32(reward));
});

} // namespace

static TimedEvents startingTimedEvents(int64_t playerLevel) {
    constexpr int64_t FAR = 70;
    TimedEvents start{.serverAge = playerLevel < FAR ? 3 * DAY + 2 * 3600 : 60 * DAY};
    if (playerLevel == 1)
        start.recharged = start.wins = 0;
    return start;
}

static const EachLogin afresh([](const PlayerData& player) { timedEvents = startingTimedEvents(player.level); });

} // namespace localserver
