#include "localserver/answers/captives.h"

#include "base/common/limitIds.h"
#include "base/lib/format.h"
#include "base/staticData/commonData.h"
#include "client/contests/henchman/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, LONG = 10 * MINUTE, MOST_CELLS = 8;
enum Identity : int64_t { Free = 0, Captive = 1, Master = 2 };

int64_t now() { return engine::clock::deviceSeconds(); }

int64_t experienceOf(const Person& captive) { return (now() - captive.since) / MINUTE * captive.level / 4; }

// The answer to a request about somebody, who comes first in it; none when nobody has that id.
struct PreparedFor : Prepared {
    PreparedFor(int64_t packetId, Replies (*answer)(Person& person, BuffPacket& request))
        : Prepared(packetId, [answer](BuffPacket& request) {
            request.ReadUInt32(); // the half that all ids share
            Person* person = jail.find(request.ReadUInt32());
            return person ? answer(*person, request) : Replies{};
        }) {}
};

// --- The lists

Reply& writeMaster(Reply& reply, const Person& person) {
    if (person.master == 0)
        return reply.u64(0).text("").u16(0);
    if (person.master == OWN_PLAYER)
        return reply.u64(7, OWN_PLAYER).text(ownParty().name).u16(1501);
    const Person* master = jail.find(person.master);
    return reply.u64(7, master->id).text(master->name).u16(master->role);
}

template <typename Wanted>
Reply listOf(int64_t packetId, Wanted isWanted) {
    Reply reply(packetId);
    reply.u8(std::count_if(jail.people.begin(), jail.people.end(), isWanted));
    for (const Person& person : jail.people) {
        if (!isWanted(person))
            continue;
        reply.u64(7, person.id).text(person.name).u8(person.level).u16(person.role);
        if (packetId == PID_HENCHMAN_QUERY_DEFEATED_OPPONENT_DATA_ID)
            reply.u8(person.master != 0 ? Captive : Free);
        writeMaster(reply, person);
    }
    return reply;
}

const Prepared mine(PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID, [](BuffPacket&) {
    auto captives = jail.captives();
    Reply reply(PID_HENCHMAN_QUERY_MY_HENCHMAN_DATA_ID);
    reply.u8(captives.empty() ? Free : Master).u8(jail.cells).u8(static_cast<int64_t>(captives.size()));
    for (const Person* captive : captives)
        reply.u64(7, captive->id)
            .text(captive->name)
            .u16(captive->role)
            .u8(!captive->isPacified)
            .u8(!captive->isTormented)
            .u32(captive->since)
            .u32(experienceOf(*captive));
    return reply;
});

bool isOthersCaptive(const Person& person) { return person.master != 0 && person.master != OWN_PLAYER; }

const Prepared toRescue(PID_HENCHMAN_QUERY_RESCUE_HENCHMAN_DATA_ID, [](BuffPacket&) {
    return listOf(PID_HENCHMAN_QUERY_RESCUE_HENCHMAN_DATA_ID,
                  [](const Person& person) { return person.to == Person::Friend && isOthersCaptive(person); });
});
const Prepared toSeize(PID_HENCHMAN_QUERY_SEIZE_HENCHMAN_DATA_ID, [](BuffPacket&) {
    return listOf(PID_HENCHMAN_QUERY_SEIZE_HENCHMAN_DATA_ID,
                  [](const Person& person) { return person.to == Person::Stranger && isOthersCaptive(person); });
});
const Prepared formerMasters(PID_HENCHMAN_QUERY_FORMER_MASTER_DATA_ID, [](BuffPacket&) {
    return listOf(PID_HENCHMAN_QUERY_FORMER_MASTER_DATA_ID,
                  [](const Person& person) { return person.to == Person::FormerMaster; });
});
const Prepared beaten(PID_HENCHMAN_QUERY_DEFEATED_OPPONENT_DATA_ID, [](BuffPacket&) {
    return listOf(PID_HENCHMAN_QUERY_DEFEATED_OPPONENT_DATA_ID,
                  [](const Person& person) { return person.to == Person::Beaten; });
});

const Prepared log(PID_HENCHMAN_QUERY_LOG_ID, [](BuffPacket&) {
    Reply reply(PID_HENCHMAN_QUERY_LOG_ID);
    reply.u8(static_cast<int64_t>(jail.log.size()));
    for (const std::string& event : jail.log)
        reply.text(event).u64(7, OWN_PLAYER).u64(0);
    return reply;
});

// --- Battles

// Who is far above the player brings a companion, and can't be beaten by him.
Party partyOf(const Person& enemy) {
    constexpr int64_t FAR_ABOVE = 20;
    const int64_t companion = enemy.level > playerLevel() + FAR_ABOVE ? 1511 : 0;
    return {.name = enemy.name, .fighters = {companion, enemy.role}, .level = enemy.level};
}

const Citizens people([] {
    std::vector<Citizen> all;
    for (const Person& person : jail.people)
        all.push_back({.id = person.id, .party = partyOf(person)});
    return all;
});

Replies fight(int64_t packetId, const Person& enemy, const std::function<void()>& onWin) {
    const FightData data = fought(ownParty(), partyOf(enemy));
    const bool isWon = data.fightResult == 0;
    if (isWon)
        onWin();
    Replies all = triesLeft();
    all.push_back(Reply(packetId).u8(isWon));
    all.push_back(battleRecord(data));
    return all;
}

const PreparedFor capture(PID_HENCHMAN_CAPTURE_ID, [](Person& rival, BuffPacket&) {
    --jail.captures;
    return fight(PID_HENCHMAN_CAPTURE_ID, rival, [&] {
        rival.master = OWN_PLAYER;
        rival.since = now();
        rival.isTormented = rival.isPacified = false;
        jail.note("AddSlave," + rival.name);
    });
});

const PreparedFor rescue(PID_HENCHMAN_RESCUE_ID, [](Person& captive, BuffPacket&) {
    const Person* master = jail.find(captive.master);
    if (!master)
        return Replies{};
    --jail.rescues;
    return fight(PID_HENCHMAN_RESCUE_ID, *master, [&] {
        captive.master = 0;
        jail.note("Rescure," + captive.name + "," + master->name);
    });
});

// --- What is done with captives

const PreparedFor interaction(PID_HENCHMAN_INTERACTIVE_ID, [](Person& captive, BuffPacket& request) {
    constexpr int64_t TORMENT = 1;
    const int64_t type = request.ReadUInt8(), kind = request.ReadUInt8();
    bool& isDone = type == TORMENT ? captive.isTormented : captive.isPacified;
    if (captive.master != OWN_PLAYER || isDone)
        return Replies(Reply(PID_HENCHMAN_INTERACTIVE_ID).u8(0));
    isDone = true;
    struct {
        int64_t& owned;
        int64_t amount;
    } const awards[] = {
        {purse.gold, captive.level * 100}, {purse.experience, captive.level * 20}, {purse.prestige, 30}};
    awards[kind].owned += awards[kind].amount;
    jail.note(format("Interact,%s,%d,%d,%d,%d", captive.name, type, kind, kind, awards[kind].amount));
    return household.tell(Reply(PID_HENCHMAN_INTERACTIVE_ID).u8(1).u8(kind).u32(awards[kind].amount));
});

const PreparedFor release(PID_HENCHMAN_FREE_ID, [](Person& captive, BuffPacket&) {
    if (captive.master != OWN_PLAYER)
        return Replies(Reply(PID_HENCHMAN_FREE_ID).u8(0));
    captive.master = 0;
    jail.note("Free," + captive.name);
    Replies all = household.teach(experienceOf(captive));
    all.push_back(Reply(PID_HENCHMAN_FREE_ID).u8(1));
    return all;
});

// Now and then a rival takes one away who has been there for long.
const Happening robbery([] {
    auto captives = jail.captives();
    std::erase_if(captives, [](const Person* captive) { return now() < captive->since + LONG; });
    const auto rival = std::find_if(jail.people.begin(), jail.people.end(), [](const Person& person) {
        return person.master == 0 && person.to == Person::Stranger;
    });
    if (now() < jail.nextRobbery || captives.empty() || rival == jail.people.end()) // a newcomer knows no stranger
        return Replies{};
    jail.nextRobbery = now() + LONG;
    Person& robbed = *captives.front();
    robbed.master = rival->id;
    jail.note("BeRob," + rival->name + "," + robbed.name);
    return Replies{};
});

// --- What dragon coins buy

bool payFor(int64_t priceId) { return pay(purse.dragonCoins, commonData::getSystemPriceInfo(priceId)->value); }

const Prepared opening(PID_HENCHMAN_OPEN_JAIL_ID, [](BuffPacket&) {
    if (jail.cells < MOST_CELLS && payFor(GEnum::ESystemPrice::HenchmanOpenJail))
        ++jail.cells;
    return household.tell(Reply(PID_HENCHMAN_OPEN_JAIL_ID).u8(jail.cells));
});

const Prepared buying(PID_HENCHMAN_BUY_ID, [](BuffPacket& request) {
    const bool isRescue = request.ReadUInt8() == 1;
    if (payFor(isRescue ? GEnum::ESystemPrice::HenchmanBuyRescue : GEnum::ESystemPrice::HenchmanBuyCapture))
        ++(isRescue ? jail.rescues : jail.captures);
    Replies all = household.tell();
    all.push_back(isRescue ? triesLeft().back() : triesLeft().front());
    return all;
});

} // namespace

Person* Jail::find(int64_t id) {
    auto found = std::find_if(people.begin(), people.end(), [id](const Person& person) { return person.id == id; });
    return found == people.end() ? nullptr : &*found;
}

std::vector<Person*> Jail::captives() {
    std::vector<Person*> all;
    for (Person& person : people)
        if (person.master == OWN_PLAYER)
            all.push_back(&person);
    return all;
}

void Jail::note(const std::string& event, int64_t ago) {
    log.insert(log.begin(), event + "," + std::to_string(now() - ago));
}

Replies triesLeft() {
    constexpr int64_t CAPTURES = 5, RESCUES = 3; // of a day
    return {dailyLimit(GEnum::EFunctionConfig::HenchmanCaptureTimes, jail.captures, CAPTURES - jail.captures),
            dailyLimit(GEnum::EFunctionConfig::HenchmanRescueTimes, jail.rescues, RESCUES - jail.rescues)};
}

static Jail startingJail(int64_t playerLevel) {
    const int64_t level = playerLevel;
    if (level == 1) // nobody knows the newcomer yet
        return {};
    Jail known{.nextRobbery = now() + LONG,
               .people = {{301, "Jebat", level + 30, 1501},
                          {302, "Puspa", level + 2, 1502},
                          {303, "Kesuma", level, 1504, Person::Beaten},
                          {304, "Awang", level - 2, 1501, Person::Beaten, 302},
                          {305, "Teruna", level + 30, 1505, Person::Beaten},
                          {306, "Lela", level + 1, 1506, Person::Friend, 302},
                          {307, "Mat Kilau", level + 3, 1503, Person::Friend, 301},
                          {308, "Dewi", level, 1504, Person::Stranger, 302},
                          {309, "Tok Guru", level + 30, 1505, Person::Stranger, 301},
                          {310, "Seri Ayu", level - 1, 1506, Person::Stranger, 301},
                          {311, "Hang Kasturi", level + 2, 1503, Person::FormerMaster},
                          {312, "Tun Fatimah", level + 30, 1502, Person::FormerMaster},
                          {313, "Wak Long", level - 3, 1505, Person::Stranger, OWN_PLAYER, now() - 3 * HOUR}}};
    known.note("BeAddSlave,Hang Kasturi", 75 * HOUR);
    known.note("BeInteract,Hang Kasturi,1,2", 73 * HOUR);
    known.note("BeFree,Hang Kasturi", 52 * HOUR);
    known.note("AddSlave,Wak Long", 3 * HOUR);
    return known;
}

static const EachLogin afresh([](const PlayerData& player) { jail = startingJail(player.level); }, triesLeft);

} // namespace localserver
