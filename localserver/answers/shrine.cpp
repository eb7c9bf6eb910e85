#include "localserver/answers/shrine.h"

#include "localserver/answers/guild.h"
#include "localserver/answers/people.h"
#include "localserver/answers/player.h"

namespace localserver {

Reply Shrine::told(int64_t packetId) const {
    Reply reply(packetId);
    reply.u8(hasOffered).u8(level).u32(exp).u8(std::ssize(log));
    for (const auto& [time, name, kind] : log) {
        const auto giver = findCitizen(name);
        reply.u32(time).u64(7, giver ? giver->id : OWN_PLAYER).text(name).u8(kind);
    }
    return reply;
}

bool Shrine::take(const Offering& offering, const std::array<int64_t, 3>& gains, std::optional<int64_t> needed) {
    struct Kind {
        int64_t Purse::*money;
        int64_t price, prestige;
    };
    constexpr Kind KINDS[] = {
        {&Purse::experience, 5, 10}, {&Purse::dragonCoins, 50, 100}, {&Purse::dragonCoins, 500, 1000}};
    if (offering.kind >= std::ssize(KINDS) || hasOffered)
        return false;
    const Kind& kind = KINDS[offering.kind];
    if (!pay(purse.*kind.money, kind.price))
        return false;
    hasOffered = true;
    exp += gains.at(static_cast<size_t>(offering.kind));
    if (needed && exp >= *needed) {
        exp -= *needed;
        ++level;
    }
    log.insert(log.begin(), offering);
    purse.prestige += kind.prestige;
    contribute(kind.price);
    return true;
}

} // namespace localserver
