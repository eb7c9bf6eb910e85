#include "client/contests/ranking/RankingRequestHandler.h"

#include "base/net/NetPacketID.h"
#include "base/net/request.h"

namespace RankingRequestHandler {

void SendQueryRankingPacket(int64_t rankingId, int64_t first, int64_t count) {
    sendRequest(NetPacketID::PID_RANKING_QUERY_RANKING_INFO_ID, u16(rankingId), u32(first), u32(count));
}

} // namespace RankingRequestHandler
