// The server's rankings, by their ids: the weekly ones and those of the events.
#include "localserver/answers/rankings.h"

#include "base/net/NetPacketID.h"
#include "client/ranking/rankingData.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr std::pair<int64_t, const char*> BEST[] = {{202, "Tok Guru"}, {201, "Seri Ayu"}, {205, "Dewi"},
                                                    {203, "Lela"},     {204, "Awang"},    {302, "Puspa"}};

const Prepared places(PID_RANKING_QUERY_RANKING_INFO_ID, [](BuffPacket& request) {
    const int64_t ranking = request.ReadUInt16(), first = request.ReadUInt32(), count = request.ReadUInt32();
    const bool isStage = ranking == rankingData::Stage;
    const int64_t best = isStage ? 36 : 9800, step = isStage ? 3 : 1150; // instances, or what was gained
    const auto known = static_cast<int64_t>(std::size(BEST));
    const int64_t last = std::min(first + count - 1, known);
    Reply reply(PID_RANKING_QUERY_RANKING_INFO_ID);
    reply.u16(ranking).u32(first).u32(count).u32(best - step * known).u16(std::max<int64_t>(0, last - first + 1));
    for (int64_t rank = std::max<int64_t>(1, first); rank <= last; ++rank) {
        auto [id, name] = BEST[rank - 1];
        reply.u32(rank).u64(7, id).text(name).u16(0).u32(best - step * (rank - 1));
    }
    return reply;
});

} // namespace

Reply activeRankings() { return Reply(PID_RANKING_QUERY_ACTIVE_RANKINGS_ID).u16(1).u16(rankingData::Reputation); }

} // namespace localserver
