// The server's rankings, by their ids: the week's prestige and the caught gifts.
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

// Each login starts him afresh: all his prestige is this week's.
int64_t ownValue(int64_t ranking) { return ranking == rankingData::GiftCatching ? giftCatching.best : purse.prestige; }

std::vector<Place> placesOf(int64_t ranking) {
    const bool isGifts = ranking == rankingData::GiftCatching;
    int64_t value = isGifts ? 1420 : 9800; // points, or prestige
    const int64_t step = isGifts ? 170 : 1150;
    std::vector<Place> places;
    for (auto [id, name] : BEST) {
        places.push_back({id, name, value});
        value -= step;
    }
    if (ownValue(ranking) > 0)
        places.push_back({OWN_PLAYER, ownParty().name, ownValue(ranking)});
    std::ranges::stable_sort(places, std::greater(), &Place::value);
    return places;
}

const Prepared places(PID_RANKING_QUERY_RANKING_INFO_ID, [](BuffPacket& request) {
    const int64_t ranking = request.ReadUInt16(), first = request.ReadUInt32(), count = request.ReadUInt32();
    const std::vector<Place> all = placesOf(ranking);
    const auto known = static_cast<int64_t>(all.size());
    const int64_t last = std::min(first + count - 1, known);
    Reply reply(PID_RANKING_QUERY_RANKING_INFO_ID);
    reply.u16(ranking).u32(first).u32(count).u32(ownValue(ranking)).u16(std::max<int64_t>(0, last - first + 1));
    for (int64_t rank = std::max<int64_t>(1, first); rank <= last; ++rank) {
        const Place& place = all[static_cast<size_t>(rank - 1)];
        reply.u32(rank).u64(7, place.player).text(place.name).u16(0).u32(place.value);
    }
    return reply;
});

} // namespace

Reply activeRankings() { return Reply(PID_RANKING_QUERY_ACTIVE_RANKINGS_ID).u16(1).u16(rankingData::Reputation); }

} // namespace localserver
