#include "client/guilds/guild/guildApplications.h"

#include "base/common/playerInfo.h"
#include "base/kit/askServer.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/later.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "client/guilds/guild/GuildDataRequestHandler.h"

#include <algorithm>
#include <deque>
#include <set>

namespace guildScene {

namespace {

// The answers don't say which application they are about, but come in the order of these.
struct Asked {
    int64_t guild;
    int64_t number;
    bool isWithdrawn = false;
};
std::deque<Asked> asked;
std::set<int64_t> taken;

void changed() { applicationEvents().dispatchEvent(Event_Applications); }

const ForgetsPlayer forgets([] {
    asked.clear();
    taken.clear();
});
const Hears lostConnection(playerInfo::events(), NetdataHandler::Event_Connection_Lost, [] {
    asked.clear();
    changed();
});

} // namespace

EventBus& applicationEvents() {
    static EventBus bus;
    return bus;
}

void applyTo(int64_t guildId) {
    constexpr double PATIENCE = 30; // after that its answer is lost, and the next one is another's
    static int64_t number = 0;
    asked.push_back({guildId, ++number});
    later(PATIENCE, [lost = number] {
        if (std::erase_if(asked, [=](const Asked& one) { return one.number == lost; }) > 0)
            changed();
    });
    GuildDataRequestHandler::requestJoinGuild(guildId, true);
    changed();
}

void withdrawFrom(int64_t guildId) {
    taken.erase(guildId);
    for (Asked& one : asked)
        one.isWithdrawn |= one.guild == guildId;
    GuildDataRequestHandler::requestJoinGuild(guildId, false);
    changed();
}

bool isRequested(int64_t guildId) {
    return taken.contains(guildId) ||
           std::ranges::any_of(asked, [&](const Asked& one) { return one.guild == guildId && !one.isWithdrawn; });
}

int64_t getRequestedJoinCount() { return std::ssize(taken) + std::ranges::count(asked, false, &Asked::isWithdrawn); }

void updateApplications(const std::function<void()>& then) {
    if (taken.empty())
        return then();
    const auto ask = [] { GuildDataRequestHandler::requestGuildList(1); };
    askServer(NetPacketID::PID_GUILD_2200, ask, [then](BuffPacket&) { then(); });
}

void setRequestedGuilds(const std::vector<int64_t>& guilds) {
    taken = {guilds.begin(), guilds.end()};
    changed();
}

bool applicationAnswered(bool isTaken) {
    if (asked.empty())
        return true;
    const Asked first = asked.front();
    asked.pop_front();
    if (isTaken && !first.isWithdrawn)
        taken.insert(first.guild);
    changed();
    return !first.isWithdrawn;
}

} // namespace guildScene
