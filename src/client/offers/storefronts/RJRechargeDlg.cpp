// The storefront of channel RJ, whose players hold coins of the channel's own and exchange them for dragon coins.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/kit/restAfterTap.h"
#include "base/staticData/economyTables.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/StorefrontWindow.h"

namespace {

int64_t remainingSum = 0; // of the channel's coins, as the phone has told it last

class RjWindow : public StorefrontWindow {
  public:
    RjWindow();
    void showRemainingSum();

  private:
    void addOfferOf(const commonData::Recharge& offer, size_t place);

    engine::Label& balance_;
};
Weak<RjWindow> window;

void setRemainingSum(int64_t money) {
    remainingSum = money;
    if (window)
        window->showRemainingSum();
}

void enterRecharge(int64_t price) {
    pubInterface::RJEnterRecharge(price, playerInfo::getServerID(), format(text("RJRecharge_Title"), price));
}

void onRJBuyItem(const commonData::Recharge& offer) {
    const auto price = static_cast<int64_t>(offer.prize);
    if (remainingSum < price) {
        pubInterface::selectRemainingSum(setRemainingSum); // the phone doesn't tell when he has topped it up
        auto confirm = [price, &offer] { remainingSum < price ? enterRecharge(price) : onRJBuyItem(offer); };
        return showMessage(text("RJRecharge_RechargeExchange"), {.owner = window.get(), .confirm = confirm});
    }
    showMessage(format(text("RJRecharge_CostExchange"), price, offer.amount),
                {.owner = window.get(), .confirm = [price] {
                     pubInterface::RJChangeItems(price, playerInfo::getServerID(),
                                                 [price] { setRemainingSum(remainingSum - price); });
                 }});
}

// --- The window

constexpr float BOTTOM_Y = 48, ROOM = 330;

RjWindow::RjWindow()
    : StorefrontWindow("ui/common/sweepDialogTitle_background.png")
    , balance_(putLine(panel(), "", {40, BOTTOM_Y}, ROOM, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F})) {
    constexpr float COINS_X = 400, TOP_UP_X = 880;
    constexpr int64_t SMALLEST_TOP_UP = 10;
    if (const auto* offers = commonData::getRJRechargeInfo()) {
        size_t place = 0;
        for (const auto& [id, offer] : *offers)
            addOfferOf(*offer, place++);
    }
    showRemainingSum();
    addCoins({COINS_X, BOTTOM_Y}, ROOM);
    auto topUp = LButton::create("ui/vip/recharge_upSkin.png", {.down = "ui/vip/recharge_downSkin.png"});
    topUp->setTapHandler([&topUp = *topUp] {
        restAfterTap(topUp);
        enterRecharge(SMALLEST_TOP_UP);
    });
    panel().put(topUp, {TOP_UP_X, BOTTOM_Y}, {.anchor = {{0.5F, 0.5F}}});
    pubInterface::selectRemainingSum(setRemainingSum);
}

void RjWindow::showRemainingSum() {
    setLine(balance_, format("%s %d", text("RJRecharge_SurplusRJCoin"), remainingSum), ROOM);
}

// Its pictures say what it gives and what it costs.
void RjWindow::addOfferOf(const commonData::Recharge& offer, size_t place) {
    constexpr size_t IN_A_ROW = 3;
    constexpr Vec2 FIRST{22, 470}, STEP{318, -84}, COIN{56, 38}, AMOUNT{158, 38}, PRICE{254, 38};
    constexpr float COIN_SCALE = 0.7F, WORDS_SCALE = 0.85F;
    auto button = LButton::create("ui/vip/rj/buttom_upSkin.png", {.down = "ui/vip/rj/buttom_downSkin.png"});
    auto add = [&](const char* folder, Vec2 at, float scale) {
        button->put(engine::Sprite::create(format("ui/vip/rj/%s/%d.png", folder, offer.id)), at, {.z = 2})
            .setScale(scale);
    };
    add("coin", COIN, COIN_SCALE);
    add("longbi", AMOUNT, WORDS_SCALE);
    add("RJbi", PRICE, WORDS_SCALE);
    button->setTapHandler([&offer] { onRJBuyItem(offer); });
    panel().put(button, FIRST + Vec2{STEP.x * static_cast<float>(place % IN_A_ROW),
                                     STEP.y * static_cast<float>(place / IN_A_ROW)});
}

const StorefrontEntry entry(
    {"RJ"}, [] { window = openWindow<RjWindow>(); }, StorefrontEntry::BySetting);

} // namespace
