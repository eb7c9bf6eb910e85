#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t Gem_LookBackpackID = 1220;
constexpr int64_t Gem_RefreshEquipItemID = 1221;
constexpr int64_t Gem_InlayID = 1222;
constexpr int64_t Gem_UnsnatchID = 1223;
constexpr int64_t Gem_UnlockID = 1224;
constexpr int64_t Gem_SynthesisID = 1225;
constexpr int64_t kSeniorGemNotice = 1226;

} // namespace NetPacketID
