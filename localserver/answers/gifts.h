// What the player gets for codes, and for loading the second pack of resources.
#pragma once

#include "localserver/UpdateServer.h"
#include "localserver/answers.h"

namespace localserver {

struct Gifts {
    bool hasGift = false, hasPromotion = false; // each for the code of the dialog's example
    bool promotionWaits = false;                // to be sent
    bool hasPack = false, hasPackReward = false;
};
inline Gifts gifts;

Page promoCode(const HttpRequest& request); // at the publisher's account service

} // namespace localserver
