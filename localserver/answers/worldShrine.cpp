#include "localserver/answers/worldShrine.h"

#include "base/common/limitIds.h"
#include "base/staticData/growthTables.h"
#include "client/guilds/worldSacrifice/packetIds.h"
#include "engine/clock.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

namespace localserver {

using namespace NetPacketID;

namespace {

Reply offeringsToday() {
    return dailyLimit(GEnum::EFunctionConfig::WorldXianJi, !worldShrine.hasOffered, worldShrine.hasOffered);
}

const Prepared shrine(PID_SACRIFICE_2232, [](BuffPacket&) { return worldShrine.told(PID_SACRIFICE_2232); });

const Prepared offering(PID_SACRIFICE_2233, [](BuffPacket& request) {
    const int64_t kind = request.ReadUInt8();
    const auto* level = commonData::getWorldSacrificeInfo(worldShrine.level);
    if (!worldShrine.take({engine::clock::deviceSeconds(), ownParty().name, kind}, {120, 240, 720},
                          level ? std::optional(level->exp) : std::nullopt))
        return Replies{Reply(PID_SACRIFICE_2233).u8(0)};
    Replies all = household.tell(offeringsToday());
    all.push_back(Reply(PID_SACRIFICE_2233).u8(1));
    return all;
});

} // namespace

static Shrine startingWorldShrine() {
    constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
    const int64_t now = engine::clock::deviceSeconds();
    return {.level = 2,
            .exp = 81'400,
            .log = {{now - 4 * MINUTE, "Lela", 0},
                    {now - 50 * MINUTE, "Tok Guru", 2},
                    {now - 3 * HOUR, "Awang", 1},
                    {now - 9 * HOUR, "Dewi", 0},
                    {now - 2 * DAY, "Seri Ayu", 1},
                    {now - 3 * DAY, "Kemala", 0},
                    {now - 34 * DAY, "Badang", 2}}};
}

static const EachLogin afresh([](const PlayerData&) { worldShrine = startingWorldShrine(); });

} // namespace localserver
