// Asks for a part of a ranking. Several windows do, each with a reader of its own.
#pragma once

#include <cstdint>

namespace RankingRequestHandler {

void SendQueryRankingPacket(int64_t rankingId, int64_t first, int64_t count); // places count from 1

} // namespace RankingRequestHandler
