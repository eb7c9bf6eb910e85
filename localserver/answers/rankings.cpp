// The server's rankings, by their ids: the weekly ones and those of the events.
#include "localserver/answers/rankings.h"

#include "client/contests/ranking/packetIds.h"
#include "client/contests/ranking/rankingData.h"
#include "localserver/answers/battle.h"
#include "localserver/answers/giftCatching.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr std::pair<int64_t, const char*> BEST[] = {{202, "Tok Guru"}, {201, "Seri Ayu"}, {205, "Dewi"},
                                                    {203, "Lela"},     {204, "Awang"},    {302, "Puspa"}};

struct Place {
    int64_t player; // the second half of his id
    std::string name;
    int64_t value;
};

std::vector<Place> placesOf(int64_t ranking) {
    const bool isStage = ranking == rankingData::Stage, isGifts = ranking == rankingData::GiftCatching;
    int64_t value = isStage ? 36 : isGifts ? 1420 : 9800; // instances, points, or what was gained
    const int64_t step = isStage ? 3 : isGifts ? 170 : 1150;
    std::vector<Place> places;
    for (auto [id, name] : BEST) {
        places.push_back({id, name, value});
        value -= step;
    }
    if (isGifts && giftCatching.best > 0)
        places.push_back({OWN_PLAYER, ownParty().name, giftCatching.best});
    std::ranges::stable_sort(places, std::greater(), &Place::value);
    return places;
}

const Prepared places(PID_RANKING_QUERY_RANKING_INFO_ID, [](BuffPacket& request) {
    const int64_t ranking = request.ReadUInt16(), first = request.ReadUInt32(), count = request.ReadUInt32();
    const std::vector<Place> all = placesOf(ranking);
    const auto known = static_cast<int64_t>(all.size());
    const int64_t last = std::min(first + count - 1, known);
    const int64_t own = ranking == rankingData::GiftCatching ? giftCatching.best : all.back().value / 2;
    Reply reply(PID_RANKING_QUERY_RANKING_INFO_ID);
    reply.u16(ranking).u32(first).u32(count).u32(own).u16(std::max<int64_t>(0, last - first + 1));
    for (int64_t rank = std::max<int64_t>(1, first); rank <= last; ++rank) {
        const Place& place = all[static_cast<size_t>(rank - 1)];
        reply.u32(rank).u64(7, place.player).text(place.name).u16(0).u32(place.value);
    }
    return reply;
});

} // namespace

Reply activeRankings() { return Reply(PID_RANKING_QUERY_ACTIVE_RANKINGS_ID).u16(1).u16(rankingData::Reputation); }

} // namespace localserver
