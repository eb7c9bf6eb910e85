#include "base/common/buffs.h"

#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/kit/forgetPlayer.h"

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
    playerInfo::dispatchEvent(Event::Event_Buffs);
}
