#include "localserver/answers/horoscopes.h"

#include "base/common/limitIds.h"
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/itemTables.h"
#include "client/hero/birthChart/packetIds.h"
#include "localserver/answers/player.h"

#include <random>

namespace localserver {

using namespace NetPacketID;
using namespace horoscopeData;
using Records = std::vector<HoroscopeRecord>;

namespace {

constexpr int64_t BISHOP = 4, LAST_ENVOY = 5;

std::mt19937 luck{std::random_device{}()};

const commonData::Horoscope& kindOf(const HoroscopeRecord& horoscope) {
    return *commonData::getHoroscopeById(horoscope.templateId);
}

// --- What the client is told

Reply& write(Reply& reply, const Horoscopes& horoscopes) {
    reply.u8(static_cast<int64_t>(horoscopes.size()));
    for (auto& [pos, horoscope] : horoscopes)
        reply.u8(pos).u32(horoscope.id).u32(horoscope.templateId).u32(horoscope.exp);
    return reply;
}

Reply added(int64_t owner, const Horoscopes& horoscopes) {
    return write(Reply(kAppendOrUpdateHoro).u32(owner), horoscopes);
}

Reply gone(int64_t owner, const std::vector<int64_t>& ids) {
    Reply reply(kDropHoroscope);
    reply.u32(owner).u8(static_cast<int64_t>(ids.size()));
    for (int64_t id : ids)
        reply.u32(id);
    return reply;
}

Reply fieldState() {
    Reply reply(kUpdateNpc);
    reply.u8(sky.envoys).u8(static_cast<int64_t>(sky.field.size()));
    for (size_t i = 0; i < sky.field.size(); ++i)
        reply.u8(static_cast<int64_t>(i)).u32(sky.field[i].id).u32(sky.field[i].templateId);
    return reply;
}

std::vector<int64_t> readIds(BuffPacket& request) {
    std::vector<int64_t> ids;
    for (int64_t left = request.ReadUInt8(); left > 0; --left)
        ids.push_back(request.ReadUInt32());
    return ids;
}

// --- Hunting

constexpr int64_t RARE = 4;

std::string ownName() {
    for (auto& [id, hero] : household.heroes)
        if (hero.isMain)
            return hero.name;
    return "";
}

int64_t caught(const commonData::HoroscopeStage& envoy) {
    auto numbers = Split(envoy.mv2_item_probability, ",");
    std::vector<double> chances;
    for (size_t i = 1; i < numbers.size(); i += 2)
        chances.push_back(std::stod(numbers[i]));
    std::discrete_distribution<size_t> one(chances.begin(), chances.end());
    return std::stoll(numbers[2 * one(luck)]);
}

// Each but the first has gone once he was asked; the next one may have come.
void changeEnvoys(const commonData::HoroscopeStage& asked) {
    if (asked.mv2_id > 1)
        sky.envoys &= ~(1 << (asked.mv2_id - 1));
    bool comes = std::uniform_int_distribution<int64_t>(0, 99)(luck) < std::stoll(asked.mv2_next_probability);
    if (comes && asked.mv2_id < LAST_ENVOY)
        sky.envoys |= 1 << asked.mv2_id;
}

const Prepared looking(kUpdateNpc, [](BuffPacket&) { return fieldState(); });

// Who can't hunt hears how things stand.
const Prepared hunting(kHuntOnce, [](BuffPacket& request) {
    const auto* envoy = recordOf(commonData::getHoroNpc(), request.ReadUInt8() + 1);
    bool isThere = envoy && (sky.envoys & (1 << (envoy->mv2_id - 1))) != 0;
    if (!isThere || sky.field.size() >= BAG_CELLS || (sky.freeHunts == 0 && !pay(purse.gold, envoy->mv2_gold)))
        return Replies(fieldState());
    if (sky.freeHunts > 0)
        --sky.freeHunts;
    sky.field.push_back(sky.make(caught(*envoy)));
    changeEnvoys(*envoy);
    Replies all = skyToday();
    if (kindOf(sky.field.back()).mv2_quanlity >= RARE) // the whole server hears of it
        all.push_back(Reply(kAstrologyGoldID).u64(7, OWN_PLAYER).text(ownName()).u32(sky.field.back().templateId));
    all.add(household.tell(Reply(kHuntOnce).u8(sky.envoys).u32(sky.field.back().id).u32(sky.field.back().templateId)));
    return all;
});

const Prepared calling(kCallEnvoy, [](BuffPacket&) {
    constexpr int64_t PRICE = 200;
    if (sky.bishopCalls == 0 || !pay(purse.dragonCoins, PRICE))
        return Replies(fieldState());
    --sky.bishopCalls;
    sky.envoys |= 1 << (BISHOP - 1);
    Replies all = skyToday();
    all.add(household.tell(Reply(kCallEnvoy).u8(sky.envoys)));
    return all;
});

// --- Out of the field

// Those of the ids that the taker has taken.
template <typename Taker>
std::vector<int64_t> takeFromField(const std::vector<int64_t>& ids, Taker take) {
    std::vector<int64_t> taken;
    for (int64_t id : ids) {
        auto horoscope = std::find_if(sky.field.begin(), sky.field.end(), [id](auto& each) { return each.id == id; });
        if (horoscope == sky.field.end() || !take(*horoscope))
            continue;
        sky.field.erase(horoscope);
        taken.push_back(id);
    }
    return taken;
}

int64_t freePlace() { // in the bag; BAG_CELLS when it is full
    int64_t pos = 0;
    while (sky.owned[BAG].contains(pos))
        ++pos;
    return pos;
}

bool putInBag(HoroscopeRecord horoscope, Horoscopes& news) {
    horoscope.pos = freePlace();
    if (horoscope.pos >= BAG_CELLS)
        return false;
    sky.owned[BAG][horoscope.pos] = news[horoscope.pos] = horoscope;
    return true;
}

} // namespace

std::optional<Reply> giveHoroscope(int64_t templateId) {
    Horoscopes news;
    return putInBag(sky.make(templateId), news) ? std::optional(added(BAG, news)) : std::nullopt;
}

namespace {

Reply fragments() { return Reply(kAstrologyFragmentID).u32(sky.fragments); }

const Prepared picking(kPickHoroscope, [](BuffPacket& request) {
    Horoscopes news;
    auto taken = takeFromField(readIds(request), [&](const HoroscopeRecord& horoscope) {
        if (horoscope.templateId == SHARD)
            return ++sky.fragments, true;
        return horoscope.templateId != FADED && putInBag(horoscope, news);
    });
    return Replies{gone(FIELD, taken), added(BAG, news), fragments(), Reply(kPickHoroscope)};
});

const Prepared selling(kSellHoroscope, [](BuffPacket& request) {
    auto taken = takeFromField(readIds(request), [](const HoroscopeRecord& horoscope) {
        purse.gold += kindOf(horoscope).mv2_price;
        return true;
    });
    Replies all{gone(FIELD, taken)};
    all.add(household.tell(Reply(kSellHoroscope)));
    return all;
});

// --- In the bag and on the heroes

HoroscopeRecord* find(int64_t owner, int64_t id) {
    for (auto& [pos, horoscope] : sky.owned[owner])
        if (horoscope.id == id)
            return &horoscope;
    return nullptr;
}

bool isOpen(int64_t owner, int64_t pos) {
    if (owner == BAG)
        return pos < BAG_CELLS;
    auto hero = household.heroes.find(owner);
    return hero != household.heroes.end() && pos < HERO_SLOTS && hero->second.level >= levelOfSlot(pos);
}

int64_t strengthOf(int64_t owner) {
    int64_t sum = 0;
    for (auto& [pos, horoscope] : sky.owned[owner])
        sum += owner == BAG ? 0 : kindOf(horoscope).mv2_shuxing_value;
    return sum;
}

// Heroes are as strong as what their horoscopes add.
template <typename Change>
void change(int64_t one, int64_t other, Change changes) {
    auto strength = [&] { return strengthOf(one) + (one == other ? 0 : strengthOf(other)); };
    household.learnt -= strength();
    changes();
    household.learnt += strength();
}

const Prepared listing(kUpdatePacket, [](BuffPacket& request) {
    int64_t owner = request.ReadUInt32();
    return write(Reply(kUpdatePacket).u32(owner), sky.owned[owner]);
});

const Prepared listingWorn(kRoleHoroscope, [](BuffPacket&) {
    Reply reply(kRoleHoroscope);
    reply.u8(static_cast<int64_t>(household.heroes.size()));
    for (auto& [id, hero] : household.heroes)
        write(reply.u32(id), sky.owned[id]);
    return reply;
});

// What can't be moved is told to be where it was.
const Prepared moving(kMoveHoroscope, [](BuffPacket& request) {
    int64_t id = request.ReadUInt32(), from = request.ReadUInt32(), to = request.ReadUInt32();
    int64_t pos = request.ReadUInt8();
    const HoroscopeRecord* found = find(from, id);
    if (!found)
        return Replies(Reply(kMoveHoroscope));
    HoroscopeRecord moved = *found;
    if (!isOpen(to, pos) || sky.owned[to].contains(pos))
        return Replies{added(from, {{moved.pos, moved}}), Reply(kMoveHoroscope)};
    change(from, to, [&] {
        sky.owned[from].erase(moved.pos);
        moved.pos = pos;
        sky.owned[to][pos] = moved;
    });
    Replies all;
    if (from != to)
        all.push_back(gone(from, {id}));
    all.push_back(added(to, {{pos, moved}}));
    all.add(household.tell(Reply(kMoveHoroscope)));
    return all;
});

int64_t expWithin(const HoroscopeRecord& horoscope) {
    return horoscope.exp + (horoscope.templateId == NEBULA ? 0 : kindOf(horoscope).mv2_exp);
}

void teach(HoroscopeRecord& horoscope, int64_t exp) {
    horoscope.exp += exp;
    while (kindOf(horoscope).mv2_lvl_up_to_id != 0 && horoscope.exp >= kindOf(horoscope).mv2_lvl_up_exp)
        horoscope.templateId = kindOf(horoscope).mv2_lvl_up_to_id;
}

// The first one of them takes the others in.
Replies mergeNebulas() {
    HoroscopeRecord* first = nullptr;
    std::vector<int64_t> eaten;
    for (auto& [pos, horoscope] : sky.owned[BAG]) {
        if (horoscope.templateId != NEBULA)
            continue;
        if (!first) {
            first = &horoscope;
            continue;
        }
        first->exp += horoscope.exp;
        eaten.push_back(horoscope.id);
    }
    if (eaten.empty())
        return {};
    std::erase_if(sky.owned[BAG],
                  [&](auto& each) { return std::find(eaten.begin(), eaten.end(), each.second.id) != eaten.end(); });
    return {gone(BAG, eaten), added(BAG, {{first->pos, *first}})};
}

const Prepared merging(kEatHoroscope, [](BuffPacket& request) {
    constexpr int64_t ALL = 1; // of the modes
    int64_t owner = request.ReadUInt32(), targetId = request.ReadUInt32(), from = request.ReadUInt32();
    auto sources = readIds(request);
    request.ReadUInt32();
    request.ReadUInt8();
    bool mergesAll = request.ReadUInt8() == ALL;

    Replies all;
    if (HoroscopeRecord* target = find(owner, targetId)) {
        std::vector<int64_t> eaten;
        change(owner, from, [&] {
            for (int64_t id : sources) {
                HoroscopeRecord* source = find(from, id);
                if (!source || source == target)
                    continue;
                teach(*target, expWithin(*source));
                eaten.push_back(id);
                sky.owned[from].erase(source->pos);
            }
        });
        all = {gone(from, eaten), added(owner, {{target->pos, *target}})};
    }
    if (mergesAll)
        all.add(mergeNebulas());
    all.add(household.tell(Reply(kEatHoroscope)));
    return all;
});

// --- Bought ones

const Prepared buyingNebulas(kExchangeNebula, [](BuffPacket& request) {
    enum Result : int64_t { Done = 1, NoRoom = 2, TooPoor = 3 };
    constexpr int64_t PRICE = 500000;
    int64_t count = request.ReadUInt32();
    if (static_cast<int64_t>(sky.owned[BAG].size()) + count > BAG_CELLS)
        return Replies(Reply(kExchangeNebula).u8(NoRoom));
    if (!pay(purse.gold, count * PRICE))
        return Replies(Reply(kExchangeNebula).u8(TooPoor));
    Horoscopes news;
    while (count-- > 0)
        putInBag(sky.make(NEBULA), news);
    Replies all{added(BAG, news)};
    all.add(household.tell(Reply(kExchangeNebula).u8(Done)));
    return all;
});

const Prepared exchanging(kExchangeHoroscope, [](BuffPacket& request) {
    const auto* wanted = commonData::getHoroscopeById(request.ReadUInt32());
    Horoscopes news;
    if (!wanted || wanted->mv2_duihuan == 0 || sky.fragments < wanted->mv2_duihuan ||
        !putInBag(sky.make(wanted->mv2_id), news))
        return Replies(Reply(kExchangeHoroscope));
    sky.fragments -= wanted->mv2_duihuan;
    return Replies{added(BAG, news), fragments(), Reply(kExchangeHoroscope)};
});

} // namespace

HoroscopeRecord Sky::make(int64_t templateId) {
    HoroscopeRecord made{0, ++lastId, templateId, 0};
    if (templateId == NEBULA)
        made.exp = kindOf(made).mv2_exp;
    return made;
}

static Sky startingSky(int64_t role, int64_t playerLevel) {
    constexpr int64_t TIGER = 2, RHINO = 12, EAGLE = 22;
    Sky start;
    if (playerLevel < levelOfSlot(0)) {
        start.fragments = 0;
        return start;
    }
    auto put = [&](int64_t owner, int64_t pos, int64_t templateId, int64_t exp) {
        HoroscopeRecord horoscope = start.make(templateId);
        horoscope.exp = exp;
        horoscope.pos = pos;
        start.owned[owner][pos] = horoscope;
    };
    put(role, 0, TIGER + 1, 120);
    for (int64_t templateId : {RHINO, TIGER, EAGLE, TIGER})
        put(BAG, static_cast<int64_t>(start.owned[BAG].size()), templateId, 0);
    return start;
}

Replies skyToday() {
    constexpr int64_t FREE_HUNTS = 5, CALLS = 3;
    return {dailyLimit(GEnum::EFunctionConfig::FreeXingXiang, sky.freeHunts, FREE_HUNTS - sky.freeHunts),
            dailyLimit(GEnum::EFunctionConfig::CallBishop, sky.bishopCalls, CALLS - sky.bishopCalls)};
}

static const EachLogin afresh([](const PlayerData& player) { sky = startingSky(player.role, player.level); }, skyToday);

} // namespace localserver
