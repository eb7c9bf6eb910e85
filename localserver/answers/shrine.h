// A shrine, the guild's or the world's: each offering brings it nearer to its next level.
#pragma once

#include "localserver/answers.h"

#include <array>
#include <string>

namespace localserver {

struct Shrine {
    int64_t level = 0, exp = 0; // levels count from 0
    bool hasOffered = false;    // the player, today
    struct Offering {
        int64_t time = 0;
        std::string name;
        int64_t kind = 0; // 0 to 2, the dearest last
    };
    std::vector<Offering> log = {}; // the newest first

    Reply told(int64_t packetId) const;
    // The player pays for it, and is rewarded. False when he can't. The gains are those of each kind; where no level
    // follows, none is needed for it.
    bool take(const Offering& offering, const std::array<int64_t, 3>& gains, std::optional<int64_t> needed);
};

} // namespace localserver
