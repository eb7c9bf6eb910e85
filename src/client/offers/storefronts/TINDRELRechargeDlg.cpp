// The storefront of publisher TINDREL, who is paid through the phone's store or through the MOL service.
#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/lib/ControlHelper.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "client/offers/storefronts/boughtCoins.h"
#include "client/offers/storefronts/receiptStorefront.h"

namespace {

constexpr const char* SHELL = "com/kestrune/Morvessa2/Morvessa2";

// --- For who counts what installations bring, in one store

bool isCounted() { return isAndroid() && storeIs({"tindrel"}); }

void clickPay() {
    if (isCounted())
        native::phone::callAndroid(SHELL, "showViewedContent", {});
}

void appsflyerPay(const std::string& name, const std::string& price) {
    if (isCounted())
        native::phone::callAndroid(SHELL, "appsFlyerPay", {name + price, price});
}

// --- The two ways to pay

void showMolPay(const Tier& tier, const native::phone::Reply&) { // gives no receipt
    native::phone::callAndroid(SHELL, "showMolPay",
                               {playerInfo::getLoginUID(), tier.prize, std::to_string(tier.amount),
                                playerInfo::getServerName(), [price = tier.prize](const std::string& result) {
                                    if (FormatValue(result).whole() == 1)
                                        appsflyerPay("MOLUSD", price);
                                    else
                                        boughtCoins::forget();
                                }});
}

std::string pictureOf(const std::string& name) { return "ui/vip/wex/" + name + ".png"; }

ReceiptStorefront storefrontWith(std::vector<Tier> tiers) {
    return {.tiers = std::move(tiers),
            .appProducts = iosbfProducts(),
            .keepsUnpriced = true,
            .opened = clickPay,
            .buyerId = getUid};
}

const ReceiptStorefront BY_STORE = [] {
    auto front = storefrontWith(
        {{.amount = 30, .prize = "1", .productId = "30longbi", .picture = pictureOf("30longbi")},
         {.amount = 165, .prize = "5", .productId = "165longbi", .picture = pictureOf("165longbi")},
         {.amount = 350, .prize = "10", .productId = "365longbi", .picture = pictureOf("365longbi")},
         {.amount = 720, .prize = "20", .productId = "800longbi", .picture = pictureOf("800longbi")},
         {.amount = 1950, .prize = "50", .productId = "2200longbi", .picture = pictureOf("2200longbi")},
         {.amount = 4500, .prize = "100", .productId = "4850longbi", .picture = pictureOf("4850longbi")}});
    front.paid = [](const Tier& tier, const Buyer&, const auto&) { appsflyerPay("GGUSD", tier.prize); };
    return front;
}();

const ReceiptStorefront BY_MOL = [] {
    auto front = storefrontWith({{.amount = 350, .prize = "10", .picture = pictureOf("30longbi")},
                                 {.amount = 720, .prize = "20", .picture = pictureOf("165longbi")},
                                 {.amount = 1130, .prize = "30", .picture = pictureOf("365longbi")},
                                 {.amount = 1950, .prize = "50", .picture = pictureOf("800longbi")},
                                 {.amount = 2950, .prize = "70", .picture = pictureOf("2200longbi")},
                                 {.amount = 4500, .prize = "100", .picture = pictureOf("4850longbi")}});
    front.pay = showMolPay;
    return front;
}();

void creatRechargewindow() {
    constexpr float TITLE_Y = 160, BUTTONS_Y = 76;
    auto window = ModalWindow::open(
        {.frame = "ui/vip/mol/alert_background.png", .size = {}, .closeImage = "ui/vip/mol/close.png"});
    ControlHelper::addPopFunc(*window, [&window = *window] { window.close(); });
    const float middle = window->panel().width() / 2;
    window->panel().put(engine::Sprite::create("ui/vip/mol/biaoti.png"), {middle, TITLE_Y});
    putLine(window->panel(), text("mol_play3"), {middle, TITLE_Y}, 260, FONT_SM_SIZE, ccBLACK);
    auto addWay = [&](int number, float x, const ReceiptStorefront& front) {
        auto button = LButton::create("ui/vip/mol/play" + std::to_string(number) + ".png");
        button->setTapHandler([&window = *window, &front] {
            window.close();
            openStorefront(front);
        });
        window->panel().put(button, {x, BUTTONS_Y}, {.anchor = {{0.5F, 0.5F}}});
    };
    addWay(1, middle - 150, BY_STORE);
    addWay(2, middle + 150, BY_MOL);
}

const StorefrontEntry entry({"tindrel"}, creatRechargewindow, StorefrontEntry::BySetting);

} // namespace
