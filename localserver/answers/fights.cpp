// Every request that leads to a battle has one here, until its feature answers it more closely in a file of its own.
#include "client/contests/championship/packetIds.h"
#include "client/contests/crossServerCS/packetIds.h"
#include "client/guilds/crossServerGVG/packetIds.h"
#include "client/journeys/instance/packetIds.h"
#include "localserver/answers/battle.h"

namespace localserver {

using namespace NetPacketID;

namespace {

const Party RIVAL{.name = "Tok Guru", .fighters = {1511, 1512, 0, 1505, 0, 1513}, .substitute = 1515, .pet = 22};
const Party BEASTS{.name = "Raja Serigala", .fighters = {3002, 3003, 0, 3005, 0, 0, 3002, 3004}};

// A feature's own answer holds, whichever comes first.
[[maybe_unused]] const bool isAnswered = [] {
    const std::pair<int64_t, const Party&> fights[] = {
        {kCSCheckReportID, RIVAL},
        {kCrossCSCheckReportID, RIVAL},
        {kGVGCheckReportID, RIVAL},
    };
    for (const auto& [request, enemy] : fights)
        preparedAnswers().emplace(request, [&enemy = enemy](BuffPacket&) { return battle(enemy); });
    return true;
}();

} // namespace

static const Prepared firstBattle(kCreateRoleFightReport, [](BuffPacket&) {
    Replies all(Reply(kCreateRoleFightReport).u8(0));
    all.add(battle(BEASTS));
    return all;
});

} // namespace localserver
