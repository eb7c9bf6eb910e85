#pragma once

#include <cstdint>

namespace NetPacketID {

constexpr int64_t Gem_LookBackpackID = 1220;     // chosen here
constexpr int64_t Gem_RefreshEquipItemID = 1221; // chosen here
constexpr int64_t Gem_InlayID = 1222;            // chosen here
constexpr int64_t Gem_UnsnatchID = 1223;         // chosen here
constexpr int64_t Gem_UnlockID = 1224;           // chosen here
constexpr int64_t Gem_SynthesisID = 1225;        // chosen here
constexpr int64_t kSeniorGemNotice = 1226;       // chosen here

} // namespace NetPacketID
