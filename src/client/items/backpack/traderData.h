// What merchants offer and have bought, the mysterious shop, and whom the tavern lists.
#pragma once

#include "base/staticData/characterTables.h"
#include "client/items/model/packData_tips.h"

namespace traderData {

// --- Merchants
int64_t npcTypeOf(int64_t npcId);                // of GEnum::ENpcType; it is written in the number
const std::string& moneyName(int64_t moneyType); // 0 dragon coins, 1 gold, 2000 to 2005 badges
std::string getHuiZhangTip(int64_t badge);       // that there are not enough of it
int64_t getGoodsPrice(const GoodRecord& item);   // what a merchant pays, and wants for giving it back

struct CommodityRecord {
    int64_t wuPingTempleId = 0;
    int64_t moneyType = 0;
    int64_t price = 0;
    int64_t goodCount = 0;
};
struct CommodityList {
    int64_t npcType = 0, npcId = 0;
    std::map<int64_t, CommodityRecord> goodInfoTab; // by the offer's id
};
const CommodityList& getCommodityListInfo();
void setCommodityListInfo(CommodityList list);

struct SoldItem {
    int64_t wuPingId = 0;
    GoodRecord good;
};
std::vector<SoldItem>& getBackBuyListInfo(); // what the player has sold, the last one last

// Why no merchant buys an item of the pack; "" when he does.
std::string refusesToBuy(int64_t itemId);

// --- Purchases are over once the expected item has come.
enum class Purchase { None, Buys, BuysBack, Mystical, ToWear };
struct Expected {
    Purchase kind = Purchase::None;
    int64_t templateId = 0;
    bool turnsPage = true; // to where the item has come
    int64_t number = 0;    // by setPurchase(): the same may be bought again
    bool operator==(const Expected&) const = default;
};
const Expected& getPurchase();
void setPurchase(const Expected& expected);
void itemsCame(const std::vector<int64_t>& templateIds); // the readers' part

// --- The mysterious shop: each offer is a whole stack, bought once
struct MysticalRecord {
    int64_t wuPingTempleId = 0;
    bool isBuyed = false;
};
struct MysticalList {
    int64_t npcId = 0;
    std::vector<MysticalRecord> goodInfoTab; // in the order of display; what has no place there is left out
};
const MysticalList* getMysticalBuyListInfo(); // none before the first has come
void setMysticalBuyListInfo(MysticalList list);
void leaveMysticalShop();                  // what becomes of what he has just paid for, the next visit asks
int64_t mysticalPrice(int64_t templateId); // in gold

struct MysticalBuyer {
    int64_t roleId = 0;
    std::string roleName;
    int64_t wuPingTempleId = 0;
};
const std::vector<MysticalBuyer>& getMysticalBuyRecord();
void setMysticalBuyRecord(std::vector<MysticalBuyer> buyers);
void pushMysticalLayer(int64_t npcId); // asks for the shop, and opens it when the server has answered

// --- The tavern: who can be invited or brought back
struct TavernRow {
    commonData::Role role; // with the values of one who was in the team before
    int64_t expLevel = 1;
    bool isInvite = false;      // now
    bool isInGrouped = false;   // was in the team before
    int64_t invitePrestige = 0; // what it takes: prestige, a VIP level, or how many of an item
};
std::vector<TavernRow> getJiuGuanHuoBanInfo();
std::vector<TavernRow> getVipHuoBan();
std::vector<TavernRow> getChongZhiHuoBan(); // who comes after the first recharge
void setRecharged(bool recharged);          // the server has told
std::vector<TavernRow> getFestivalInfo();
int64_t getInvitePrestige(int64_t prestige); // its step, 1 to 25

int64_t getHuoBanOwnNum();                  // heroes in the team
std::optional<int64_t> getCanHuoBanTotal(); // that may be; none before the first quest of the story
bool isHuoBanFull();

} // namespace traderData
