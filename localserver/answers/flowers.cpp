#include "localserver/answers/flowers.h"

#include "base/common/ServerTime.h"
#include "base/common/limitIds.h"
#include "base/net/NetPacketID.h"
#include "client/people/flower/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/chat.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

#include <algorithm>
#include <span>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr int64_t BOUQUETS = 5, HOUR = 3600;

struct Person {
    std::string name;
    int64_t role = 0;
};
std::optional<Person> findPerson(int64_t id) {
    if (id == OWN_PLAYER) {
        for (const auto& [role, hero] : household.heroes)
            if (hero.isMain)
                return Person{hero.name, role};
        return {};
    }
    const auto one = findCitizen(id);
    return one ? std::optional(Person{one->party.name, mainRoleOf(*one)}) : std::nullopt;
}

int64_t flowersOf(int64_t id) {
    int64_t total = id == OWN_PLAYER ? 0 : id * 37 % 400; // from before the player came
    for (const Garden::Gift& gift : garden.gifts[id])
        total += gift.flowers;
    return total;
}

void give(int64_t giver, int64_t receiver, int64_t flowers) {
    auto& gifts = garden.gifts[receiver];
    gifts.insert(gifts.begin(), {giver, flowers, engine::clock::deviceSeconds()});
}

Reply notice(int64_t giver, int64_t receiver, int64_t offer) {
    const auto from = findPerson(giver), to = findPerson(receiver);
    return Reply(PID_FLOWER_NOTICE)
        .u64(7, giver)
        .text(from ? from->name : "")
        .u64(7, receiver)
        .text(to ? to->name : "")
        .u8(offer);
}

// Who gets flowers gives one back, once in a while.
void thank(int64_t receiver) {
    chatRoom.soon.push_back([receiver] {
        give(receiver, OWN_PLAYER, 1);
        return Replies(notice(receiver, OWN_PLAYER, 0));
    });
    if (std::ranges::find(friends, receiver) != friends.end())
        whisper(receiver, "Terima kasih atas bunga yang cantik itu!");
}

const Prepared giving(PID_GIVE_FLOWER, [](BuffPacket& request) {
    const int weekday = ServerTime::zoneDate().tm_wday;
    const bool isWeekend = weekday == 0 || weekday == 6;
    const struct {
        int64_t flowers;
        int64_t& purse;
        int64_t price, prestige;
    } OFFERS[] = {
        {1, purse.gold, 1000, 10}, {9, purse.dragonCoins, 9, 20}, {99, purse.dragonCoins, isWeekend ? 69 : 99, 520}};
    request.ReadUInt32();
    const int64_t receiver = request.ReadUInt32(), id = request.ReadUInt8();
    if (id >= std::ssize(OFFERS) || garden.bouquets == 0 || !findCitizen(receiver) ||
        !pay(OFFERS[id].purse, OFFERS[id].price))
        return Replies{};
    --garden.bouquets;
    purse.prestige += OFFERS[id].prestige;
    give(OWN_PLAYER, receiver, OFFERS[id].flowers);
    thank(receiver);
    Replies all = household.tell(bouquetsToday());
    all.push_back(notice(OWN_PLAYER, receiver, id));
    return all;
});

const Prepared finding(PID_FIND_FLOWER, [](BuffPacket& request) {
    constexpr ptrdiff_t SHOWN = 20;
    request.ReadUInt32();
    const int64_t id = request.ReadUInt32();
    const auto person = findPerson(id);
    if (!person)
        return Replies{};
    const auto& gifts = garden.gifts[id];
    const ptrdiff_t count = std::min(SHOWN, std::ssize(gifts));
    Reply reply(PID_FIND_FLOWER);
    reply.u64(7, id).text(person->name).i16(person->role).u32(flowersOf(id)).i16(count);
    for (const Garden::Gift& gift : std::span(gifts).first(static_cast<size_t>(count))) {
        const Person giver = findPerson(gift.giver).value_or(Person{});
        reply.u64(7, gift.giver).text(giver.name).i16(giver.role).u8(gift.flowers).u32(gift.time);
    }
    return Replies(reply);
});

const Prepared ranking(PID_FLOWER_RANKING, [](BuffPacket&) {
    constexpr int64_t FIRST = 201, LAST = 320;
    constexpr size_t PLACES = 20;
    struct Place {
        int64_t id;
        std::string name;
        int64_t flowers;
    };
    std::vector<Place> places;
    const auto add = [&](int64_t id) {
        if (const auto person = findPerson(id))
            places.push_back({id, person->name, flowersOf(id)});
    };
    add(OWN_PLAYER);
    for (int64_t id = FIRST; id <= LAST; ++id)
        add(id);
    std::ranges::stable_sort(places, std::ranges::greater(), &Place::flowers);
    places.resize(std::min(places.size(), PLACES));
    Reply reply(PID_FLOWER_RANKING);
    reply.u8(std::ssize(places));
    for (const Place& place : places)
        reply.u64(7, place.id).text(place.name).u32(place.flowers);
    return reply;
});

} // namespace

static Garden startingGarden(int64_t playerLevel) {
    const int64_t now = engine::clock::deviceSeconds();
    Garden fresh{.bouquets = BOUQUETS};
    if (playerLevel > 1)
        fresh.gifts[OWN_PLAYER] = {{203, 9, now - HOUR / 2}, {201, 1, now - 5 * HOUR}, {202, 99, now - 50 * HOUR}};
    fresh.gifts[203] = {{205, 9, now - 2 * HOUR}, {204, 1, now - 30 * HOUR}};
    return fresh;
}

Reply bouquetsToday() {
    return dailyLimit(GEnum::EFunctionConfig::GiveFlower, garden.bouquets, BOUQUETS - garden.bouquets);
}

static const EachLogin afresh([](const PlayerData& player) { garden = startingGarden(player.level); }, bouquetsToday);

} // namespace localserver
