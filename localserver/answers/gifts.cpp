#include "localserver/answers/gifts.h"

#include "base/net/NetPacketID.h"
#include "client/offers/downloadGift/packetIds.h"
#include "localserver/answers/player.h"

#include "localserver/answers/household.h"
#include "localserver/answers/mail.h"

#include <utility>

namespace localserver {

using namespace NetPacketID;

namespace {

constexpr const char* CODE = "NAGA2026";
constexpr const char* OLD_CODE = "NAGA2025";

const Prepared redeeming(kUseNewhandCardID, [](BuffPacket& request) {
    enum Result : int64_t { Done = 0, Unknown = 1, NotNow = 23, Used = 27 };
    const std::string code = request.ReadString();
    auto answer = [&](Result result) { return Reply(kUseNewhandCardID).text(code).u8(result); };
    if (code != CODE)
        return Replies(answer(code == OLD_CODE ? NotNow : Unknown));
    if (std::exchange(gifts.hasGift, true))
        return Replies(answer(Used));
    purse.gold += 8000;
    purse.dragonCoins += 88;
    return household.tell(answer(Done));
});

const Prepared loading(kPackDownloadCompleteID, [](BuffPacket&) {
    gifts.hasPack = true;
    return Replies{};
});

const Prepared claiming(kReceiveDownloadID, [](BuffPacket&) {
    constexpr int64_t REWARD = 50;
    if (!gifts.hasPack || std::exchange(gifts.hasPackReward, true))
        return Replies(Reply(kReceiveDownloadID).u8(0));
    purse.dragonCoins += REWARD;
    Replies all = household.teach(REWARD);
    all.add(household.tell(Reply(kReceiveDownloadID).u8(1)));
    return all;
});

const Happening promotion([]() -> Replies {
    if (!std::exchange(gifts.promotionWaits, false))
        return {};
    return deliver({.title = "Hadiah promosi anda",
                    .content = "Terima kasih kerana memperkenalkan kami kepada rakan anda.",
                    .infoTab = {attachedMoney(2, 88), attachedItem(6281, 1)}});
});

} // namespace

static Reply packStatus() {
    return Reply(kDownloadListID).u8((gifts.hasPack ? 1 : 0) | (gifts.hasPackReward ? 16 : 0));
}

Page promoCode(const HttpRequest& request) {
    enum Result { Unknown = 0, Done = 1, Used = 201 };
    auto code = request.fields.find("promo_code");
    Result result = Unknown;
    if (code != request.fields.end() && code->second == CODE)
        result = std::exchange(gifts.hasPromotion, true) ? Used : Done;
    gifts.promotionWaits |= result == Done;
    return {.body = "{\"response_code\": " + std::to_string(result) + "}"};
}

static Gifts startingGifts(int64_t playerLevel) {
    constexpr int64_t FAR = 70;
    const bool isFar = playerLevel >= FAR;
    return {.hasPack = isFar, .hasPackReward = isFar};
}

static const EachLogin afresh([](const PlayerData& player) { gifts = startingGifts(player.level); }, packStatus);

} // namespace localserver
