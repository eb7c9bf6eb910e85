// A storefront whose purchases are proven by a receipt: up to six tiers of dragon coins, a question, the phone's store,
// and the receipt's way to the server. What one channel does in its own way is a member here.
//
//     const ReceiptStorefront FRONT{.tiers = …, .appProducts = …, .pay = …};
//     const StorefrontEntry entry({"WEX"}, [] { openStorefront(FRONT); });
#pragma once

#include "client/offers/storefronts/rechargeOrderVerify.h"
#include "native/phone.h"

struct Tier {
    int64_t amount = 0;  // of dragon coins
    double discount = 0; // per cent
    std::string moneyType = "$";
    std::string prize;     // the price
    std::string productId; // by which the phone's store sells it
    std::string picture;   // "": a chest of coins, fuller with each tier
};

struct AppProduct { // of the App Store, which names its price
    std::string id;
    int64_t amount = 0;
};

// Who began to pay. By the time the phone answers, another one may play.
struct Buyer {
    int64_t player = 0;
    std::string account; // of the login, without the store
    std::string uid;     // as the publisher's receipts name him
    int64_t server = 0;
    std::string role;
};

void showGameCoin(const Tier& tier, const native::phone::Reply& answered); // how most channels pay on Android

struct ReceiptStorefront {
    std::vector<Tier> tiers;                         // as Android's store sells them
    std::vector<AppProduct> appProducts;             // one for each tier
    bool keepsUnpriced = false;                      // also those tiers that the App Store doesn't price
    const char* coins = "WEX_RechargeLongBi_Suffix"; // the text behind an amount
    bool asks = true;                                // before it pays

    std::function<void()> opened;
    std::string (*buyerId)() = nullptr;
    std::function<void(const Tier&)> confirmed; // just before the phone is asked
    std::function<void(const Tier&, const native::phone::Reply& answered)> pay = showGameCoin;
    std::function<void(const nlohmann::ordered_json& answer)> refused;          // Android's pay screen says so
    std::function<void(nlohmann::ordered_json& answer, const Buyer&)> complete; // what it answers to a payment
    struct {
        std::string android, ios;
        std::string google; // of those whose answer names Google's store, whatever the configuration says
    } payOrigin;            // the tag of its receipts, unless the configuration names one
    std::function<void(const Tier&, const Buyer&, const rechargeOrderVerify::Receipt&)> paid; // it is on its way
};

void openStorefront(const ReceiptStorefront& front); // it must last

std::vector<AppProduct> iosbfProducts(); // what two publishers sell in the App Store

// --- What publishers call the player
std::string storeAndServiceId(); // "<store>@@<the account's id on the channel's side>"
std::string getUid();            // that id after a login by form, otherwise the login's own
