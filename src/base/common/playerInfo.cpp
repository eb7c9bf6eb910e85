#include "base/common/playerInfo.h"

#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/buffs.h"
#include "base/kit/forgetPlayer.h"

#include <algorithm>
#include <numeric>

namespace playerInfo {

namespace {

struct Identity {
    std::string loginUID = "0";
    std::string account;
    std::string accountPassword;
    int64_t accountLoginType = 0;
    int64_t bindingStatus = 0;
    std::string sessionID;
    int64_t originalServerID = 0;
    int64_t lastLoginServer = 0;
    std::string serviceProvidersID;
    int64_t mergeServerState = 0;
    std::optional<int64_t> wexLoginType;
    int64_t klLoginType = 0;
    std::string pvAccount;
    std::string hvaToken;
    std::string gcmtoken;
    int64_t oneKeyregisterUserID = 0;
    int64_t onlineNum = 0;
} identity;

constexpr int64_t FULL_STAMINA = 200;

struct Role {
    int64_t pinTaiID = 0;
    int64_t serverID = 0;
    std::string serverName;
    int64_t numberOfDays = 0;
    int64_t daysFirstLoginStatus = 0;
    int64_t fbShareCount = 0;
    int64_t playerID = 0;
    std::string nick;
    int64_t playTempID = 0;
    int64_t hp = 0;
    int64_t yueLi = 0;
    int64_t enterPoint = 0;
    int64_t enterExp = 0;
    int64_t enterExpLevel = 0;
    int64_t crystalShard = 0;
    int64_t fragmentNum = 0;
    int64_t wuHun = 0;
    int64_t playerPowerID = 0;
    int64_t godWingID = 0;
    int64_t petID = 0;
    int64_t mainTargetComplete = 0;
    int64_t accpetTaskID = 0;
    float x = 200;
    float y = 480;
    int64_t normalInstance = 0;
    int64_t abattoir = 0;
    int64_t highestRecord = 0;
    int64_t todayRecord = 0;
    int64_t arenaRanking = 0;
    int64_t lifeTreeLv = 0;
    int64_t lifeTreeSummonNum = 0;
    int64_t sceneID = 0;
    int64_t eliteInstance = 0;
    VipInfo vip;
    ShapeshiftInfo shapeshift;
    int64_t expLevel = 0;
    int64_t mainExpVal = 0;
    int64_t actionPoint = FULL_STAMINA;
    int64_t extActionPoint = 0;
    int64_t copperCoin = 0;
    int64_t longBi = 0;
    int64_t sheengWang = 0;
    int64_t heroCrystalNum = 0;
    int64_t effectivenessVal = 0;
    std::string clanName;
    Partners partners;
    std::vector<LineupEntry> embattle;
    std::map<int64_t, GoodRecord> goods, stored;
    int64_t capacity = 0, storedCapacity = 0;
    std::optional<WornEquipment> worn;
    std::vector<bool> awards;
} role;

const ForgetsPlayer forgets([] {
    role = {};
    AstrologyPackets.clear();
});

enum Leaderboard : int64_t { GOLD = 1, PRESTIGE = 2, COMBAT_POWER = 3, LEVEL = 4 };

void pushRank(Leaderboard kind, int64_t value) { dispatchEvent(Event::Event_Leaderboard, Ranked{kind, value}); }

} // namespace

std::map<int64_t, std::map<int64_t, AstrologyRecord>> AstrologyPackets;

const std::string& getLoginUID() { return identity.loginUID; }
void setLoginUID(std::string value) { identity.loginUID = std::move(value); }
const std::string& getAccount() { return identity.account; }
void setAccount(std::string value) { identity.account = std::move(value); }
const std::string& getAccountPassword() { return identity.accountPassword; }
void setAccountPassword(std::string value) { identity.accountPassword = std::move(value); }
int64_t getAccountLoginType() { return identity.accountLoginType; }
void setAccountLoginType(int64_t value) { identity.accountLoginType = value; }
int64_t getBindingStatus() { return identity.bindingStatus; }
void setBindingStatus(int64_t value) { identity.bindingStatus = value; }
const std::string& getSessionID() { return identity.sessionID; }
void setSessionID(std::string value) { identity.sessionID = std::move(value); }
int64_t getOriginalServerID() { return identity.originalServerID; }
void setOriginalServerID(int64_t value) { identity.originalServerID = value; }
int64_t getLastLoginServer() { return identity.lastLoginServer; }
void setLastLoginServer(int64_t value) { identity.lastLoginServer = value; }
const std::string& getServiceProvidersID() { return identity.serviceProvidersID; }
void setServiceProvidersID(std::string value) { identity.serviceProvidersID = std::move(value); }
int64_t getMergeServerState() { return identity.mergeServerState; }
void setMergeServerState(int64_t value) { identity.mergeServerState = value; }
std::optional<int64_t> getWexLoginType() { return identity.wexLoginType; }
void setWexLoginType(int64_t value) { identity.wexLoginType = value; }
int64_t getKlLoginType() { return identity.klLoginType; }
void setKlLoginType(int64_t value) { identity.klLoginType = value; }
const std::string& getPvAccount() { return identity.pvAccount; }
void setPvAccount(std::string value) { identity.pvAccount = std::move(value); }
const std::string& getHvaToken() { return identity.hvaToken; }
void setHvaToken(std::string value) { identity.hvaToken = std::move(value); }
const std::string& getGcmtoken() { return identity.gcmtoken; }
void setGcmtoken(std::string value) { identity.gcmtoken = std::move(value); }
int64_t getoneKeyregisterUserID() { return identity.oneKeyregisterUserID; }
void setoneKeyregisterUserID(int64_t value) { identity.oneKeyregisterUserID = value; }
int64_t getOnlineNum() { return identity.onlineNum; }
void setOnlineNum(int64_t value) { identity.onlineNum = value; }
std::string getBqmServerCode() { return "bqm_mv2_s" + std::to_string(getOriginalServerID()); }

int64_t getPinTaiID() { return role.pinTaiID; }
void setPinTaiID(int64_t value) { role.pinTaiID = value; }
int64_t getServerID() { return role.serverID; }
void setServerID(int64_t value) { role.serverID = value; }
const std::string& getServerName() { return role.serverName; }
void setServerName(std::string value) { role.serverName = std::move(value); }
int64_t getNumberOfDays() { return role.numberOfDays; }
void setNumberOfDays(int64_t value) { role.numberOfDays = value; }
int64_t getDaysFirstLoginStatus() { return role.daysFirstLoginStatus; }
void setDaysFirstLoginStatus(int64_t value) { role.daysFirstLoginStatus = value; }
int64_t getFbShareCount() { return role.fbShareCount; }
void setFbShareCount(int64_t value) { role.fbShareCount = value; }
int64_t getPlayerID() { return role.playerID; }
void setPlayerID(int64_t value) { role.playerID = value; }
const std::string& getNick() { return role.nick; }
void setNick(std::string value) { role.nick = std::move(value); }
int64_t getPlayerTempID() { return role.playTempID; }
void setPlayTempID(int64_t value) { role.playTempID = value; }
int64_t getHp() { return role.hp; }
void setHp(int64_t value) { role.hp = value; }
int64_t getYueLi() { return role.yueLi; }
void setYueLi(int64_t value) { role.yueLi = value; }
int64_t getEnterPoint() { return role.enterPoint; }
void setEnterPoint(int64_t value) { role.enterPoint = value; }
int64_t getEnterExp() { return role.enterExp; }
void setEnterExp(int64_t value) { role.enterExp = value; }
int64_t getEnterExpLevel() { return role.enterExpLevel; }
void setEnterExpLevel(int64_t value) { role.enterExpLevel = value; }
int64_t getCrystalShard() { return role.crystalShard; }
void setCrystalShard(int64_t value) {
    role.crystalShard = value;
    dispatchEvent(Event::Event_CrystalShard, value);
}
int64_t getpFragmentNum() { return role.fragmentNum; }
void setFragmentNum(int64_t value) { role.fragmentNum = value; }
int64_t getPIWuHun() { return role.wuHun; }
void setPIWuHun(int64_t value) { role.wuHun = value; }
int64_t getPlayerPowerID() { return role.playerPowerID; }
void setPlayerPowerID(int64_t value) { role.playerPowerID = value; }
int64_t getgodWingID() { return role.godWingID; }
void setgodWingID(int64_t value) { role.godWingID = value; }
int64_t getPetID() { return role.petID; }
void setPetID(int64_t value) { role.petID = value; }
int64_t getMainTargetComplete() { return role.mainTargetComplete; }
void setMainTargetComplete(int64_t value) { role.mainTargetComplete = value; }
int64_t getAccpetTaskID() { return role.accpetTaskID; }
void setAccpetTaskID(int64_t value) { role.accpetTaskID = value; }
float getx() { return role.x; }
void setx(float value) { role.x = value; }
float gety() { return role.y; }
void sety(float value) { role.y = value; }
int64_t getNormalInstance() { return role.normalInstance; }
void setNormalInstance(int64_t value) { role.normalInstance = value; }
int64_t getAbattoir() { return role.abattoir; }
void setAbattoir(int64_t value) { role.abattoir = value; }
int64_t getHighestRecord() { return role.highestRecord; }
void setHighestRecord(int64_t value) { role.highestRecord = value; }
int64_t getTodayRecord() { return role.todayRecord; }
void setTodayRecord(int64_t value) { role.todayRecord = value; }
int64_t getArenaRanking() { return role.arenaRanking; }
void setArenaRanking(int64_t value) { role.arenaRanking = value; }
int64_t getLifeTreeLv() { return role.lifeTreeLv; }
void setLifeTreeLv(int64_t value) { role.lifeTreeLv = value; }
int64_t getLifeTreeSummonNum() { return role.lifeTreeSummonNum; }
void setLifeTreeSummonNum(int64_t value) { role.lifeTreeSummonNum = value; }
int64_t getPlayerTagID() { return getPlayerID(); }

int64_t getSceneID() { return role.sceneID; }
void setSceneID(int64_t id) { role.sceneID = id == 1001 || id == 1002 ? 1003 : id; }
int64_t getEliteInstance() { return role.eliteInstance > 0 ? role.eliteInstance : 1999; }
void setEliteInstance(int64_t progress) { role.eliteInstance = progress; }
int64_t getAntiAddictionFlag() { return 2; }
void setAntiAddictionFlag(int64_t) {}
const VipInfo& getVipInfo() { return role.vip; }
void setVipInfo(const VipInfo& info) { role.vip = info; }
const ShapeshiftInfo& getShapeshiftInfo() { return role.shapeshift; }
void setShapeshiftInfo(const ShapeshiftInfo& info) { role.shapeshift = info; }
int64_t getShapeshiftId() { return role.shapeshift.id; }

int64_t getExpLevel() { return role.expLevel; }
void setExpLevel(int64_t level) {
    role.expLevel = level;
    dispatchEvent(Event::Event_ExpLevel, level);
    pushRank(LEVEL, level);
}
int64_t getMainExpVal() { return role.mainExpVal; }
void setMainExpVal(int64_t value) {
    role.mainExpVal = value;
    dispatchEvent(Event::Event_ExpVal, value);
}
int64_t getActonPoint() { return role.actionPoint; }
void setActionPoint(int64_t stamina) {
    role.actionPoint = stamina;
    dispatchEvent(Event::Event_TILi, stamina);
}
int64_t getActonPointMax() { return FULL_STAMINA; }
int64_t getExtActionPoint() { return role.extActionPoint; }
void setExtActionPoint(int64_t extra) {
    setBuff(EXTRA_STAMINA, extra > 0 ? format(text("BuffTipe_ExtraXingDongLi"), extra) : "");
    role.extActionPoint = extra;
}
int64_t getCopperCoin() { return role.copperCoin; }
void setCopperCoin(int64_t gold) {
    dispatchEvent(Event::Event_JinBi, gold);
    role.copperCoin = gold;
    pushRank(GOLD, gold);
}
int64_t getLongBi() { return role.longBi; }
void setLongBi(int64_t dragonCoins) {
    dispatchEvent(Event::Event_LongBi, dragonCoins);
    role.longBi = dragonCoins;
}
int64_t getSheengWang() { return role.sheengWang; }
void setSheengWang(int64_t prestige) {
    dispatchEvent(Event::Event_ShengWang, PrestigeChange{role.sheengWang, prestige});
    role.sheengWang = prestige;
    pushRank(PRESTIGE, prestige);
}
int64_t getHeroCrystalNum() { return role.heroCrystalNum; }
void setHeroCrystalNum(int64_t count) {
    role.heroCrystalNum = count;
    dispatchEvent(Event::Event_HeroCrystal, count);
}
int64_t getEffectivenessVal() { return role.effectivenessVal; }
void setEffectivenessVal(int64_t combatPower) {
    role.effectivenessVal = combatPower;
    pushRank(COMBAT_POWER, combatPower);
}
const std::string& getClanName() { return role.clanName; }
void setClanName(std::string name) {
    role.clanName = std::move(name);
    dispatchEvent(Event::Event_ClanName, role.clanName);
}

Partners& getMainCharacter() { return role.partners; }
void setMainCharacter(Partners partners) {
    role.partners = std::move(partners);
    for (LineupEntry& entry : role.embattle) { // who has left the team fights no more, nor as soon as he is back
        const auto hero = role.partners.find(entry.id);
        if (hero != role.partners.end() && !hero->second.isInGroup)
            entry.id = 0;
    }
}

PartnerRecord* getMainRoleInfo() {
    auto entry = role.partners.find(getPlayerTempID());
    return entry == role.partners.end() ? nullptr : &entry->second;
}

std::vector<int64_t> characterInGroupUnSort() {
    std::vector<int64_t> ids;
    for (auto& [id, partner] : role.partners)
        if (partner.isInGroup)
            ids.insert(partner.isMain ? ids.begin() : ids.end(), id);
    return ids;
}

std::vector<int64_t> characterSort() {
    std::vector<const PartnerRecord*> others;
    std::vector<int64_t> order;
    for (auto& [id, partner] : role.partners)
        if (partner.isInGroup && partner.isMain)
            order.push_back(id);
        else if (partner.isInGroup)
            others.push_back(&partner);
    std::sort(others.begin(), others.end(), [](auto* a, auto* b) {
        return std::pair(a->expLevel, a->templeId) > std::pair(b->expLevel, b->templeId);
    });
    auto timesInLineup = [](int64_t id) {
        return std::count_if(role.embattle.begin(), role.embattle.end(),
                             [id](const LineupEntry& entry) { return entry.id == id; });
    };
    for (auto* partner : others)
        order.insert(order.end(), static_cast<size_t>(timesInLineup(partner->templeId)), partner->templeId);
    for (auto* partner : others)
        if (!role.embattle.empty() && timesInLineup(partner->templeId) == 0)
            order.push_back(partner->templeId);
    return order;
}

const std::vector<LineupEntry>& getEmbattle() { return role.embattle; }
void setEmbattle(std::vector<LineupEntry> lineup) { role.embattle = std::move(lineup); }
int64_t getEmbattleCount() {
    return std::ranges::count_if(role.embattle, [](const LineupEntry& entry) { return entry.id != 0; });
}

bool isTbExistEmbattle() {
    constexpr int64_t SUBSTITUTE = 9;
    return std::any_of(role.embattle.begin(), role.embattle.end(),
                       [](const LineupEntry& entry) { return entry.pos == SUBSTITUTE && entry.id != 0; });
}

std::map<int64_t, GoodRecord>& getRoleGoodList() { return role.goods; }
void setRoleGoodList(std::map<int64_t, GoodRecord> goods) { role.goods = std::move(goods); }
int64_t getRoleGoodCapacity() { return role.capacity; }
void setRoleGoodCapacity(int64_t slots) { role.capacity = slots; }
std::map<int64_t, GoodRecord>& getRoleStorageGoodList() { return role.stored; }
void setRoleStorageGoodList(std::map<int64_t, GoodRecord> goods) { role.stored = std::move(goods); }
int64_t getRoleStorageCapacity() { return role.storedCapacity; }
void setRoleStorageCapacity(int64_t slots) { role.storedCapacity = slots; }
const std::optional<WornEquipment>& getRoleEquipmentList() { return role.worn; }
void setRoleEquipmentList(WornEquipment worn) { role.worn = std::move(worn); }

const GoodRecord* getRoleGoodInfoByGoodId(int64_t templateId) {
    for (auto& [id, good] : role.goods)
        if (good.wuPingTempleId == templateId)
            return &good;
    return nullptr;
}

std::map<int64_t, GoodRecord> getRoleGoodsInfosByGoodId(int64_t templateId) {
    std::map<int64_t, GoodRecord> found;
    std::copy_if(role.goods.begin(), role.goods.end(), std::inserter(found, found.end()),
                 [&](auto& entry) { return entry.second.wuPingTempleId == templateId; });
    return found;
}

int64_t getRoleGoodsNumByGoodId(int64_t templateId) {
    auto stacks = getRoleGoodsInfosByGoodId(templateId);
    return std::accumulate(stacks.begin(), stacks.end(), int64_t{0},
                           [](int64_t sum, auto& entry) { return sum + entry.second.goodCount; });
}

const std::vector<bool>& getAwardList() { return role.awards; }
void setAwardList(std::vector<bool> waiting) { role.awards = std::move(waiting); }

EventBus& events() {
    static EventBus bus;
    return bus;
}
void removeEventListener(EventBus::Token token) { events().removeEventListener(token); }
void dispatchEvent(const std::string& name, const EventData& data) { events().dispatchEvent(name, data); }

void receivedExtActionPoint(BuffPacket& packet) { setExtActionPoint(packet.ReadUInt16()); }

} // namespace playerInfo
