#include "localserver/answers/worldShrine.h"

#include "base/common/limitIds.h"
#include "base/staticData/growthTables.h"
#include "client/guilds/worldSacrifice/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;

namespace {

Reply offeringsToday() {
    return dailyLimit(GEnum::EFunctionConfig::WorldXianJi, !worldShrine.hasOffered, worldShrine.hasOffered);
}

const Prepared shrine(PID_SACRIFICE_2232, [](BuffPacket&) {
    Reply reply(PID_SACRIFICE_2232);
    reply.u8(worldShrine.hasOffered).u8(worldShrine.level).i32(worldShrine.exp).u8(std::ssize(worldShrine.log));
    for (const auto& [time, name, kind] : worldShrine.log) {
        const auto giver = findCitizen(name);
        reply.u32(time).u64(7, giver ? giver->id : OWN_PLAYER).text(name).u8(kind);
    }
    return reply;
});

const Prepared offering(PID_SACRIFICE_2233, [](BuffPacket& request) {
    struct Kind {
        int64_t Purse::*money;
        int64_t price, exp, prestige;
    };
    constexpr Kind KINDS[] = {
        {&Purse::experience, 5, 120, 10}, {&Purse::dragonCoins, 50, 240, 100}, {&Purse::dragonCoins, 500, 720, 1000}};
    const int64_t kind = request.ReadUInt8();
    if (kind >= std::ssize(KINDS) || worldShrine.hasOffered || !pay(purse.*KINDS[kind].money, KINDS[kind].price))
        return Replies{Reply(PID_SACRIFICE_2233).u8(0)};
    worldShrine.hasOffered = true;
    worldShrine.exp += KINDS[kind].exp;
    if (const auto* level = commonData::getWorldSacrificeInfo(worldShrine.level);
        level && worldShrine.exp >= level->exp) {
        worldShrine.exp -= level->exp;
        ++worldShrine.level;
    }
    worldShrine.log.insert(worldShrine.log.begin(), {engine::clock::deviceSeconds(), ownParty().name, kind});
    purse.prestige += KINDS[kind].prestige;
    contribute(KINDS[kind].price);
    Replies all = household.tell(offeringsToday());
    all.push_back(Reply(PID_SACRIFICE_2233).u8(1));
    return all;
});

} // namespace

static WorldShrine startingWorldShrine() {
    constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
    const int64_t now = engine::clock::deviceSeconds();
    return {.log = {{now - 4 * MINUTE, "Lela", 0},
                    {now - 50 * MINUTE, "Tok Guru", 2},
                    {now - 3 * HOUR, "Awang", 1},
                    {now - 9 * HOUR, "Dewi", 0},
                    {now - 2 * DAY, "Seri Ayu", 1},
                    {now - 3 * DAY, "Kemala", 0},
                    {now - 34 * DAY, "Badang", 2}}};
}

static const EachLogin afresh([](const PlayerData&) { worldShrine = startingWorldShrine(); });

} // namespace localserver
