// The world's shrine; each login starts it afresh.
#pragma once

#include "localserver/answers.h"

#include <string>

namespace localserver {

struct WorldShrine {
    int64_t level = 2, exp = 81'400; // levels count from 0
    bool hasOffered = false;
    struct Offering {
        int64_t time = 0;
        std::string name;
        int64_t kind = 0;
    };
    std::vector<Offering> log; // the newest first
};
inline WorldShrine worldShrine;

} // namespace localserver
