// What the publishing channels offer beside the game: buying dragon coins, and pages of their own.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace pubInterface {

// What every recharge button does: opens the storefront of this build's store, or the channel's own pay screen. The
// caller closes its window first.
void rechargeBtn();

std::string GUID(); // a new order's id, for channels that want one from the game

// --- Hands one purchase to the channel's own pay screen. The channel settles it with the server. Android only.
void GWChangeItems(int64_t price);
void NQExchangeItem(int64_t price);
void OXChangeItems(int64_t price);
void UQChangeItems(int64_t price);
void YBChangeItems(int64_t price);
void QNChangeItems(const std::string& amount);
void LUPChangeItems(const std::string& amount);
void FEChangeItems();
void VELTChangeItems(const std::string& first, const std::string& second);
void JTEnterRecharge();
void PZChangeItems(int64_t amount);

// --- Channel RJ, whose players pay from a balance of the channel's own coins. iOS only.
void selectRemainingSum(std::function<void(int64_t money)> told);
void RJChangeItems(int64_t price, int64_t zone, std::function<void()> exchanged); // a failure says so itself
void RJEnterRecharge(int64_t price, int64_t zone, const std::string& title);      // the channel's screen to top it up

// --- Pages of channel VX's platform
void clickOrbCommunity();
void clickForum();
void clickPlayerFeedback();

} // namespace pubInterface
