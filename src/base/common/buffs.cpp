#include "base/common/buffs.h"

#include "base/kit/forgetPlayer.h"
#include "client/mainui/PlayerInfoView.h"

std::array<std::string, 6> arrayBuffIcons;
std::array<int64_t, 6> arrayBuffRate;

namespace {
const ForgetsPlayer forgets([] {
    arrayBuffIcons = {};
    arrayBuffRate = {};
});
} // namespace

void setBuff(BuffSlot slot, const std::string& text) {
    arrayBuffIcons[slot] = text;
    PlayerInfoView::updateShow();
}
