// The player model: what the server last said of the logged-in player, and the event bus on which screens learn of
// changes. It checks nothing and decides nothing.
#pragma once

#include "base/kit/eventBus.h"
#include "native/BuffPacket.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <vector>

using native::BuffPacket;

// A hero of the player: the main role or a recruited partner.
struct PartnerRecord {
    int64_t templeId = 0;
    std::string name;
    bool isMain = false;
    int64_t templeExp = 0;
    int64_t maxExp = 0;
    int64_t expLevel = 0;
    int64_t hp = 0;
    int64_t liLiang = 0; // strength
    int64_t jueJi = 0;   // skill
    int64_t zhiShi = 0;  // intellect
    bool isInGroup = false;
    int64_t receviePartner = 0; // who has received this hero's impart, 0 for nobody
    int64_t inheritPartner = 0; // whose impart this hero has received
    int64_t advancedLevel = 0;
    int64_t combatEffectiveness = 0;
};

struct LineupEntry {
    int64_t pos = 0; // 0 to 8: the field; 9: the substitute
    int64_t id = 0;  // a partner's template, 0 for an empty cell
};

struct GoodRecord { // a stack in the bag or the warehouse, or a piece of equipment that a hero wears
    int64_t wuPingTempleId = 0;
    int64_t goodCount = 0; // those worn have none, nor the next two
    int64_t pos = 0;
    int64_t changeCardStatus = 0; // of a transformation card: 1 once it is activated
    int64_t refiningLevel = 0;
    int64_t enchantingLevel = 0;

    struct CrystalProperty {
        int64_t propId = 0;
        int64_t val = 0;
    };
    std::vector<CrystalProperty> crystalPropTab;
    struct Socket {
        int64_t status = 0; // 0 locked, 1 empty, 2 with a gem
        int64_t gemTempletID = 0;
    };
    std::vector<Socket> gemGroveTab;
};

struct VipInfo {
    int64_t vipLevel = 0;
    int64_t vipExp = 0;
    int64_t vipTotal = 0;
};

struct ShapeshiftAttribute {
    int64_t type = 0;
    int64_t value = 0;
};
struct ShapeshiftInfo {
    int64_t id = 0; // of the card, 0 for none
    int64_t seconds = 0;
    std::vector<ShapeshiftAttribute> attributes;
};

struct AstrologyRecord {
    int64_t pos = 0;
    int64_t id = 0;
    int64_t templateId = 0;
    int64_t exp = 0;
};

namespace playerInfo {

// --- Who logs in, and where. This stays when another player logs in.
const std::string& getLoginUID(); // the channel's user id, "0" until one is known; may begin with "<store code>@@"
void setLoginUID(std::string value);
const std::string& getAccount(); // "" when the identity came from the phone shell
void setAccount(std::string value);
const std::string& getAccountPassword(); // or the shell's session token; never logged
void setAccountPassword(std::string value);
int64_t getAccountLoginType();
void setAccountLoginType(int64_t value);
int64_t getBindingStatus(); // 0: a guest account that is not bound
void setBindingStatus(int64_t value);
const std::string& getSessionID(); // the password of the login once a server is chosen
void setSessionID(std::string value);
int64_t getOriginalServerID(); // of the server chosen from the list
void setOriginalServerID(int64_t value);
int64_t getLastLoginServer(); // 0: none
void setLastLoginServer(int64_t value);
const std::string& getServiceProvidersID(); // the account's id on the channel's side
void setServiceProvidersID(std::string value);
int64_t getMergeServerState(); // of the chosen server
void setMergeServerState(int64_t value);
std::optional<int64_t> getWexLoginType(); // 0 account form, 1 and 2 social logins; none before such a login
void setWexLoginType(int64_t value);
int64_t getKlLoginType();
void setKlLoginType(int64_t value);
const std::string& getPvAccount();
void setPvAccount(std::string value);
const std::string& getHvaToken();
void setHvaToken(std::string value);
const std::string& getGcmtoken(); // for push messages
void setGcmtoken(std::string value);
int64_t getoneKeyregisterUserID(); // of a guest login, 0 otherwise
void setoneKeyregisterUserID(int64_t value);
int64_t getOnlineNum(); // how many players the map shows, the own one included
void setOnlineNum(int64_t value);
std::string getBqmServerCode(); // the channel's name of the chosen server

// --- The role. All of it is forgotten when another player logs in.
int64_t getPinTaiID();
void setPinTaiID(int64_t value);
int64_t getServerID();
void setServerID(int64_t value);
const std::string& getServerName();
void setServerName(std::string value);
int64_t getNumberOfDays(); // days with a login
void setNumberOfDays(int64_t value);
int64_t getDaysFirstLoginStatus();
void setDaysFirstLoginStatus(int64_t value);
int64_t getFbShareCount();
void setFbShareCount(int64_t value);
int64_t getPlayerID(); // a handle; 0: nobody
void setPlayerID(int64_t value);
const std::string& getNick();
void setNick(std::string value);
int64_t getPlayerTempID(); // template of the main role
void setPlayTempID(int64_t value);
int64_t getHp();
void setHp(int64_t value);
int64_t getYueLi(); // experience points, spent on talents
void setYueLi(int64_t value);
int64_t getEnterPoint(); // advancement points
void setEnterPoint(int64_t value);
int64_t getEnterExp();
void setEnterExp(int64_t value);
int64_t getEnterExpLevel();
void setEnterExpLevel(int64_t value);
int64_t getCrystalShard();
void setCrystalShard(int64_t value);
int64_t getpFragmentNum(); // horoscope fragments
void setFragmentNum(int64_t value);
int64_t getPIWuHun(); // martial soul points
void setPIWuHun(int64_t value);
int64_t getPlayerPowerID(); // title: 1 and 2 show one
void setPlayerPowerID(int64_t value);
int64_t getgodWingID();
void setgodWingID(int64_t value);
int64_t getPetID(); // the pet that follows
void setPetID(int64_t value);
int64_t getMainTargetComplete(); // the last completed main quest
void setMainTargetComplete(int64_t value);
int64_t getAccpetTaskID(); // the main quest that is tracked
void setAccpetTaskID(int64_t value);
float getx(); // on the map layer
void setx(float value);
float gety();
void sety(float value);
int64_t getNormalInstance();
void setNormalInstance(int64_t value);
int64_t getAbattoir(); // colosseum progress
void setAbattoir(int64_t value);
int64_t getHighestRecord(); // of the dragon lair
void setHighestRecord(int64_t value);
int64_t getTodayRecord();
void setTodayRecord(int64_t value);
constexpr int64_t UNRANKED = 100000000;
int64_t getArenaRanking(); // counts from 1; UNRANKED without a place
void setArenaRanking(int64_t value);
int64_t getLifeTreeLv();
void setLifeTreeLv(int64_t value);
int64_t getLifeTreeSummonNum();
void setLifeTreeSummonNum(int64_t value);
int64_t getPlayerTagID(); // the player id, as tags of figures
int64_t getSceneID();     // the city; 0 before the login
void setSceneID(int64_t id);
int64_t getEliteInstance(); // 1999 while there is no progress
void setEliteInstance(int64_t progress);
int64_t getAntiAddictionFlag(); // always 2
void setAntiAddictionFlag(int64_t flag);
const VipInfo& getVipInfo();
void setVipInfo(const VipInfo& info);
const ShapeshiftInfo& getShapeshiftInfo();
void setShapeshiftInfo(const ShapeshiftInfo& info);
int64_t getShapeshiftId(); // 0 for none

// --- Values whose change is an event. Gold, dragon coins and prestige tell before they store: a listener takes the
// event's value.
int64_t getExpLevel();
void setExpLevel(int64_t level); // Event_ExpLevel
int64_t getMainExpVal();
void setMainExpVal(int64_t value); // Event_ExpVal
int64_t getActonPoint();
void setActionPoint(int64_t stamina); // Event_TILi
int64_t getActonPointMax();
int64_t getExtActionPoint();
void setExtActionPoint(int64_t extra); // shows in the head-up display
int64_t getCopperCoin();
void setCopperCoin(int64_t gold); // Event_JinBi
int64_t getLongBi();
void setLongBi(int64_t dragonCoins); // Event_LongBi
int64_t getSheengWang();
void setSheengWang(int64_t prestige); // Event_ShengWang, with PrestigeChange
int64_t getHeroCrystalNum();
void setHeroCrystalNum(int64_t count); // Event_HeroCrystal
int64_t getEffectivenessVal();
void setEffectivenessVal(int64_t combatPower);
const std::string& getClanName();
void setClanName(std::string name); // Event_ClanName

struct PrestigeChange {
    int64_t before = 0;
    int64_t now = 0;
};
struct Ranked {       // carried by Event_Leaderboard
    int64_t kind = 0; // 1 gold, 2 prestige, 3 combat power, 4 level
    int64_t value = 0;
};
struct Connected { // carried by Event_Process_Connect_Server
    std::string uid;
    std::string password;
};

// --- Heroes
using Partners = std::map<int64_t, PartnerRecord>; // by template id
Partners& getMainCharacter();
void setMainCharacter(Partners partners);
PartnerRecord* getMainRoleInfo();              // none before the first list
std::vector<int64_t> characterInGroupUnSort(); // the main role first
std::vector<int64_t> characterSort();          // main role, lineup, the others; each by level
const std::vector<LineupEntry>& getEmbattle();
void setEmbattle(std::vector<LineupEntry> lineup);
int64_t getEmbattleCount();                                                    // heroes in it
bool isTbExistEmbattle();                                                      // a substitute stands by
extern std::map<int64_t, std::map<int64_t, AstrologyRecord>> AstrologyPackets; // by role, then by template

// --- Goods and awards
std::map<int64_t, GoodRecord>& getRoleGoodList(); // the bag, by item
void setRoleGoodList(std::map<int64_t, GoodRecord> goods);
int64_t getRoleGoodCapacity(); // slots of the bag, 0 before the first list
void setRoleGoodCapacity(int64_t slots);
std::map<int64_t, GoodRecord>& getRoleStorageGoodList(); // the warehouse
void setRoleStorageGoodList(std::map<int64_t, GoodRecord> goods);
int64_t getRoleStorageCapacity();
void setRoleStorageCapacity(int64_t slots);
using WornEquipment = std::map<int64_t, std::map<int64_t, GoodRecord>>; // by hero, then by item
const std::optional<WornEquipment>& getRoleEquipmentList();             // none before the first list
void setRoleEquipmentList(WornEquipment worn);
const GoodRecord* getRoleGoodInfoByGoodId(int64_t templateId);
std::map<int64_t, GoodRecord> getRoleGoodsInfosByGoodId(int64_t templateId);
int64_t getRoleGoodsNumByGoodId(int64_t templateId);
const std::vector<bool>& getAwardList(); // by award kind
void setAwardList(std::vector<bool> waiting);

// --- The event bus
EventBus& events();
template <typename... Arguments>
EventBus::Token addEventListener(Arguments&&... arguments) {
    return events().addEventListener(std::forward<Arguments>(arguments)...);
}
void removeEventListener(EventBus::Token token);
void dispatchEvent(const std::string& name, const EventData& data = {});

void receivedExtActionPoint(BuffPacket& packet);

} // namespace playerInfo
