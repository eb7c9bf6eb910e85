// What scrolls make of other items, and how often heroes may eat potions. All of it is a preview: the server decides.
#pragma once

#include "client/items/model/packData_tips.h"

namespace packData {

struct Materials {
    std::vector<MaterialEntry> caiLiaoInfo; // the equipment first
    bool isFull = true;                     // all is there
};
// With equipmentPresent the piece that the scroll improves is a worn one, and counts as owned.
Materials getZhiZuoYuanLiao(int64_t scrollTempleId, bool equipmentPresent = false);

int64_t getQueShaoCaiLiaoPrice(int64_t scrollTempleId);  // of all that is missing, in dragon coins
int64_t getQueShaoCaiLiaoPrice2(int64_t scrollTempleId); // without the equipment

// The item that a scroll from the bag would improve; 0 for none.
int64_t getJuanZhouEquipmentInfo(int64_t scrollTempleId);

struct CompoundPreview : Materials {
    std::string name, image; // of the product
    int64_t count = 0;
    int64_t refiningLevel = 0; // that an improved piece keeps
    int64_t requiredLevel = 0; // of who wears it
    std::vector<Attribute> sx;
    std::string description; // of a pill
};
// wornItemId: a piece of the hero who is shown is to be improved. None for what is no scroll with a recipe.
std::optional<CompoundPreview> getHeChengInfo(int64_t scrollTempleId, int64_t wornItemId = 0);

struct UpgradeMaterials : Materials { // the scroll itself first
    bool isLevelEnough = true;        // of the hero who is shown, for the product
};
UpgradeMaterials getEquipNextLevelYuanLiao(int64_t scrollTempleId, bool ownsScroll);

// --- Potions, for the hero who is shown
struct PotionRowState {
    int64_t maxCount = 0;  // how often he may eat it
    int64_t useCount = 0;  // and has
    int64_t ownCount = 0;  // in the bag
    bool isOption = false; // he can eat one now, if need be for dragon coins
    std::string potionName;
};
PotionRowState isDisplayOption(int64_t potionTempleId, int64_t row); // of the potion panel, 1 to 6

std::string usePotionDisplay(int64_t potionTempleId, bool payWithCoins); // the question before he eats one

} // namespace packData
