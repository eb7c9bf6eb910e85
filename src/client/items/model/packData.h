// The item model: what the player's items are, where they lie and what follows from it. It reads the player's lists
// whenever it is asked, so nothing has to be refreshed first. What an item's tip says is in packData_tips.h, what can
// be made of it in packData_recipes.h.
//
// When items change, the open inventory screen is redrawn (openInventory.h); others listen to Event_Items.
#pragma once

#include "base/common/colors.h"
#include "base/common/playerInfo.h"
#include "base/staticData/itemTables.h"

namespace packData {

using commonData::GoodTemplate;

// --- What an item is, be it a piece of equipment, a potion or any other
const GoodTemplate* getGoodTemple(int64_t templateId); // none for an unknown one

// Kinds of item. A category is of its superior's kind, or of its own.
namespace EGoodType {
enum : int64_t {
    Potion = 1,
    Equipment = 2,
    Scroll = 3,
    Material = 4,
    Token = 5,
    GiftPack = 6,
    Horoscope = 12,
    Crystal = 13,
    Contestant = 14, // of a championship
    ChangeCard = 24,
    PetEgg = 25,
    PetFragment = 26,
    Gem = 28,
    Prop = 29,
    Chest = 30,
    Collection = 31,
    Key = 33,
    TrainingScroll = 37,
    Amount = 10000, // of a currency or of points
    Hero = 10001,
};
}
// Categories that more than their kind depends on. Those of equipment are also the worn slots of a hero.
namespace ECategory {
enum : int64_t {
    StrengthPill = 7,
    SkillPill = 8,
    IntellectPill = 9,
    Weapon = 12,
    Head = 13,
    Clothes = 14,
    Feet = 15,
    Necklace = 16,
    Ring = 17,
    EquipmentScroll = 18,
    PillRecipe = 19,
};
}
int64_t getGoodType(int64_t categoryId);
int64_t goodTypeOf(int64_t templateId); // 0 for an unknown one
bool displayNum(int64_t categoryId);    // whether a cell shows how many there are

// --- What lies where
constexpr int64_t PACK_CELLS = 100, STORAGE_CELLS = 80; // with those that are locked

struct SlotEntry { // an item as a cell shows it
    int64_t wuPingId = 0;
    int64_t goodTempleId = 0;
    int64_t goodType = 0;   // its kind
    int64_t childrenId = 0; // its category
    std::string image;      // an enchanted piece has another one
    int64_t count = 0;      // 0 where none is shown
    int64_t changeCardStatus = 0;
    bool isUp = false; // worn, and an owned scroll makes something of it that the hero may wear
};
using Slots = std::map<int64_t, SlotEntry>; // by position, from 0
Slots getPackWuPingToPos();
Slots getStorageWuPingToPos();
Slots getEquipmentToPos(int64_t heroId);                                             // what he wears, by its category
SlotEntry entryOf(int64_t itemId, const GoodRecord& item, const GoodTemplate& good); // anybody's

const GoodRecord* getPackItem(int64_t itemId); // none when it lies elsewhere
const GoodRecord* getStorageItem(int64_t itemId);
const GoodRecord* getWornItem(int64_t heroId, int64_t itemId);
const GoodRecord* isExistSelectedGoodId(int64_t itemId); // worn by the hero who is shown

std::map<int64_t, int64_t> getPackTempleToCount(); // by template
std::map<int64_t, int64_t> getAllTempleToCount();  // with the warehouse
int64_t getHammer();                               // how many egg hammers are in the bag
bool isFull();                                     // the bag takes nothing more

// --- Heroes
struct RoleSheet {
    int64_t roleId = 0;
    std::string name;
    int64_t imageRoleID = 0;
    int64_t quality = 0; // of GEnum::QualityColor
    int64_t grade = 0;   // level
    int64_t jingYan = 0, jingYanShangXian = 0;
    struct Row { // class, strength, HP, intellect, combat power, skill, special skill
        std::string sxname, value;
        int64_t skillId = 0; // the last one's
    };
    std::vector<Row> sx;
};
std::optional<RoleSheet> getRole(int64_t heroId); // none who isn't the player's
RoleSheet sheetOf(const PartnerRecord& hero,
                  int64_t skillId = 0); // anybody's, by default with the skill he is born with
std::vector<int64_t> getRolePosToId();  // the heroes of the team in the order of their pages
void setSoulSchool(int64_t school);     // the last of the martial soul that is complete
int64_t soulSkill(int64_t school);      // which it gives the main role, by his class; 0 for none

// Why the hero who is shown may not wear a piece from the bag; "" when he may.
std::string dressCheck(int64_t itemId);

// --- Scrolls that make a better piece of equipment
struct UpgradeScrollEntry {
    int64_t juanZhouTempleId = 0;           // the first that was found, the bag's before the warehouse's
    std::vector<int64_t> juanZhouWuPingTab; // all owned ones, by item
};
std::map<int64_t, UpgradeScrollEntry> getCanUpEquipment();  // by the equipment's template, only where a scroll is owned
const std::map<int64_t, int64_t>& getJuanZhouEquipIdMap();  // equipment to scroll, owned or not
const GoodTemplate* getCrafting(int64_t equipmentTempleId); // what an owned scroll makes of it; none without one

// --- Attributes of equipment
struct Attribute {
    std::string name;
    int64_t val = 0;
};
// Those that the piece has, always in the same order.
std::vector<Attribute> getEquimentNormalSx(const GoodTemplate& equipment, int64_t refiningLevel,
                                           int64_t enchantingLevel = 0);

// --- Potions that heroes have eaten
int64_t getPotionRecord(int64_t heroId, int64_t potionId);          // how often
using PotionRecord = std::map<int64_t, std::map<int64_t, int64_t>>; // by hero, then by potion
const PotionRecord& getPotionRecord();
void setPotionRecord(PotionRecord record);

// --- What the screens of the bag, the forge and the partners tell each other
int64_t getCurrentRoleId(); // the hero who is shown
void setCurrentRoleId(int64_t heroId);
int64_t getRoleCurrPage(); // his page, from 1; 1 before the bag opens shows the main role, 0 the current hero
void setRoleCurrPage(int64_t page);
bool getSendState(); // a request to dress or undress waits for its answer
void setSendState(bool waits);
bool getCheckCapability(); // the next battle values open a sheet
void setCheckCapability(bool opens);

} // namespace packData
