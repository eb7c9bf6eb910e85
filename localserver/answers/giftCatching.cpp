#include "localserver/answers/giftCatching.h"

#include "base/common/limitIds.h"
#include "client/luck/grabGame/packetIds.h"
#include "localserver/answers/player.h"

#include <algorithm>

namespace localserver {

using namespace NetPacketID;

namespace {

const Prepared beginning(kGrabGameBeginID, [](BuffPacket&) {
    enum Result : int64_t { NoneLeft = 0, Begin = 1 };
    if (giftCatching.runsLeft == 0)
        return Replies(Reply(kGrabGameBeginID).u8(NoneLeft));
    --giftCatching.runsLeft;
    ++giftCatching.runs;
    return Replies{dailyLimit(GEnum::EFunctionConfig::ChristmasGameTimes, giftCatching.runsLeft, giftCatching.runs),
                   Reply(kGrabGameBeginID).u8(Begin)};
});

const Prepared score(kGrabGameScoreID, [](BuffPacket& request) {
    const int64_t reached = request.ReadUInt32();
    giftCatching.best = std::max(giftCatching.best, reached);
    return Reply(kGrabGameScoreID).u32(reached).u8(0);
});

const EachLogin afresh([](const PlayerData&) { giftCatching = {}; },
                       []() -> Replies {
                           return dailyLimit(GEnum::EFunctionConfig::ChristmasGameTimes, giftCatching.runsLeft,
                                             giftCatching.runs);
                       });

} // namespace

} // namespace localserver
