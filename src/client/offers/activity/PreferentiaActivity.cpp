#include "client/offers/activity/PreferentiaActivity.h"

#include "base/UiFrame/LButton.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/countdown.h"
#include "base/kit/entryChanged.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/resultText.h"
#include "base/kit/spend.h"
#include "base/net/request.h"
#include "base/staticData/economyTables.h"
#include "client/items/rewards/GiftPackageRead.h"
#include "client/offers/activity/packetIds.h"

using namespace NetPacketID;
using commonData::DiscountOffer;

namespace PreferentiaActivity {

namespace {

struct Announced {
    int64_t offerId = 0; // 0: none
    int64_t endTime = 0; // on the server's clock
    bool isNew = false;
};
Announced announced;
const ForgetsPlayer forgets([] { announced = {}; });

const DiscountOffer* offer() { return commonData::getPreferentiaById(announced.offerId); }
bool endsByTime(const DiscountOffer& offer) { return offer.closeCondition == 1; }

// --- The window

constexpr Size WINDOW{720, 540};
constexpr float MIDDLE = WINDOW.width / 2, ROOM = WINDOW.width - 60;

class OfferWindow : public ModalWindow {
  public:
    explicit OfferWindow(const DiscountOffer& offer);

  private:
    void addTerms(const DiscountOffer& offer);
    void addReward(const DiscountOffer& offer);
    void addPrice(const DiscountOffer& offer);
};
Weak<OfferWindow> window;

// It is over for this player.
void end(int64_t offerId, const std::string& why) {
    if (offerId == announced.offerId) { // otherwise the next one has come meanwhile
        announced = {};
        entryChanged(GEnum::EFunctionId::PreferentiaID);
        if (window)
            window->close();
    }
    showMessage(why);
}

void receiveJoinPacket(BuffPacket& packet, int64_t offerId) {
    enum Result : int64_t { Joined = 0, Closed = 2, NoCoins = 3 };
    const int64_t result = packet.ReadUInt8();
    if (result == Joined)
        end(offerId, text("Activity_JoinSuccess"));
    else if (result == Closed)
        end(offerId, text("Activity_Close"));
    else if (result == NoCoins)
        DG_NotEnoughWindow(text("Common_tipLongBiNoEnough"));
    else
        sayNotReceived();
}

void sendJoinPacket() {
    askServer(
        *engine::runningScene(), Preferentia_JoinID, [] { sendRequest(Preferentia_JoinID, u8(announced.offerId)); },
        [offerId = announced.offerId](BuffPacket& packet) { receiveJoinPacket(packet, offerId); });
}

OfferWindow::OfferWindow(const DiscountOffer& offer)
    : ModalWindow({.title = text("Activity_Discount"), .size = WINDOW}) {
    addTerms(offer);
    addReward(offer);
    addPrice(offer);
}

void OfferWindow::addTerms(const DiscountOffer& offer) {
    constexpr float LEVEL_Y = 432, TIME_Y = 400;
    putLine(panel(), format(text("Activity_ReachLv"), offer.openLV), {MIDDLE, LEVEL_Y}, ROOM, FONT_SMM_SIZE);
    if (endsByTime(offer))
        panel().put(Countdown::create(announced.endTime, [] { end(announced.offerId, text("Activity_Close")); },
                                      text("Activity_TimeDown"), {.size = FONT_SMM_SIZE}),
                    {MIDDLE, TIME_Y}, {.anchor = {{0.5F, 0.5F}}});
    else
        putLine(panel(), format(text("Activity_NextLv"), offer.closeValue), {MIDDLE, TIME_Y}, ROOM, FONT_SMM_SIZE);
}

void OfferWindow::addReward(const DiscountOffer& offer) {
    enum Kind : int64_t { VipLevel = 0, Package = 1 };
    constexpr float NAME_Y = 344, CELLS_Y = 224, GAP = 14;
    if (offer.rewardType == VipLevel) {
        putLine(panel(), format(text("Activity_UpToVip"), offer.rewardNum), {MIDDLE, (NAME_Y + CELLS_Y) / 2}, ROOM,
                FONT_DEF_SIZE, ccLYELLOW);
        return;
    }
    const Reward bought = itemReward(offer.rewardNum);
    const auto shown =
        offer.rewardType == Package ? GiftPackageRead::getGiftPackageWuPing(offer.rewardNum) : std::vector{bought};
    putLine(panel(), bought.name(), {MIDDLE, NAME_Y}, ROOM, FONT_SM_SIZE, ccLYELLOW);
    auto cells = Node::create();
    for (const Reward& reward : shown) {
        const float x = cells->width() > 0 ? cells->width() + GAP : 0;
        const Node& cell = cells->put(rewardCell(reward), {x, 0});
        cells->setContentSize(x + cell.width(), cell.height());
    }
    cells->setScale(std::min(1.0F, ROOM / std::max(1.0F, cells->width())));
    panel().put(cells, {MIDDLE, CELLS_Y}, {.anchor = {{0.5F, 0}}});
}

void OfferWindow::addPrice(const DiscountOffer& offer) {
    constexpr float PRICES_Y = 150, BUTTON_Y = 70, WIDTH = 280, GAP = 20;
    strikeOut(putLine(panel(), format(text("Activity_OriginPrice"), offer.costOringin), {MIDDLE - GAP, PRICES_Y}, WIDTH,
                      FONT_SMM_SIZE, ccGRAY, {1, 0.5F}));
    putLine(panel(), format(text("Activity_NowPrice"), offer.cost), {MIDDLE + GAP, PRICES_Y}, WIDTH, FONT_SMM_SIZE,
            ccGREEN, {0, 0.5F});
    auto button = LButton::create(
        "ui/common/invite_upSkin.png",
        {.down = "ui/common/invite_downSkin.png", .caption = text("Activity_JoinNow"), .fontSize = FONT_SMM_SIZE});
    button->setTapHandler([this, price = offer.cost] {
        spend({.owner = this,
               .question = format(text("Activity_SpendJoin"), price),
               .price = price,
               .answer = Preferentia_JoinID,
               .send = sendJoinPacket});
    });
    panel().put(button, {MIDDLE, BUTTON_Y}, {.anchor = {{0.5F, 0.5F}}});
}

} // namespace

void receiveInfoPacket(BuffPacket& packet) {
    const int64_t offerId = packet.ReadUInt8();
    if (window && offerId != announced.offerId)
        window->close(); // it would sell the new one at the old one's price
    announced = {.offerId = offerId, .endTime = packet.ReadUInt32(), .isNew = true};
    entryChanged(GEnum::EFunctionId::PreferentiaID);
}

bool getShowOrHide() { return offer() && !(endsByTime(*offer()) && announced.endTime <= ServerTime::getServerTime()); }
bool getFlash() { return announced.isNew; }

void createWindow() {
    if (!getShowOrHide()) // since the menu was drawn
        return end(announced.offerId, text("Activity_Close"));
    announced.isNew = false;
    entryChanged(GEnum::EFunctionId::PreferentiaID);
    window = openWindow<OfferWindow>(*offer());
}

} // namespace PreferentiaActivity
