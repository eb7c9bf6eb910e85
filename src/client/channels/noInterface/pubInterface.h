// What the publishing channels offer beside the game.
#pragma once

namespace pubInterface {

void rechargeBtn(bool keepVip = false); // the channel's storefront; otherwise the VIP window closes

// --- Pages of one channel's platform
void clickOrbCommunity();
void clickForum();
void clickPlayerFeedback();

} // namespace pubInterface
