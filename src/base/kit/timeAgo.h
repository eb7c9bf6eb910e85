// How long ago something was, in the largest unit that fits: "5 minit lalu", "29 hari lalu".
//     timeAgo(ServerTime::getServerTime() - entry.time, text("Arena_RightNow"))
#pragma once

#include <cstdint>
#include <string>

std::string timeAgo(int64_t seconds, const std::string& justNow); // less than a minute, or still to come
