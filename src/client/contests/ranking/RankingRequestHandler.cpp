#include "client/contests/ranking/RankingRequestHandler.h"

#include "base/net/request.h"
#include "client/contests/ranking/packetIds.h"

namespace RankingRequestHandler {

void SendQueryRankingPacket(int64_t rankingId, int64_t first, int64_t count) {
    sendRequest(NetPacketID::PID_RANKING_QUERY_RANKING_INFO_ID, u16(rankingId), u32(first), u32(count));
}

} // namespace RankingRequestHandler
