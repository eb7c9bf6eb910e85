// What the gem tabs of the forge and the tips of items know of gems: those that the player has, and how gems and the
// grooves of equipment look. The frame of a gem's quality is addQualityFrame() (base/kit/itemCell.h).
#pragma once

#include "base/common/playerInfo.h"
#include "base/kit/itemCell.h"

#include <array>

namespace gemData {

// --- The gem bag, as the server has listed it last
struct GemBagEntry { // a stack of equal gems
    int64_t gemID = 0;
    int64_t overlapNum = 0;
    int64_t templateID = 0;
};
const std::vector<GemBagEntry>& getBackpackData();
void setBackpackData(std::vector<GemBagEntry> gems); // Event_Gems

// --- Pieces of equipment and their grooves
constexpr size_t GROOVES = 3;
namespace EGroove {
enum : int64_t { Locked, Open, Filled };
}
const GoodRecord* getPiece(int64_t itemId); // worn by a hero or in the bag; none when it is neither
std::string pictureOf(const GoodRecord& piece);
ItemLook grooveLook(const GoodRecord::Socket& groove); // its gem, a lock or the empty groove

const std::array<Color3, 6>& getQualityColorData(); // of a gem's name, by the item's border

} // namespace gemData
