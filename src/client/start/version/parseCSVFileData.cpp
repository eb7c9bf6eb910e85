/*
 * Loads the tables that play needs at once and then switches to the login scene. initBaseData
 * measures the time of readTables, stores it as "cpuspeed", sets the limit of players on the map
 * before the login scene is built, and initialises FunctionConfig last. readTables takes a common
 * list first and then the price tables that belong to STORE.
 */
#include "client/start/version/parseCSVFileData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/lib/Common.h"
#include "base/staticData/Table.h"
#include "base/staticData/fixcg.h"
#include "client/start/login/loginLayer.h"
#include "engine/clock.h"
#include "engine/texture.h"

#include <array>

namespace parseCSVFileData {

namespace {

constexpr int64_t PLAYERS_ON_MAP = 20; // the own one included

// What features ask in the middle of play, where no file should be read.
constexpr std::string_view READ_AT_START =
    "guideconfig openserver eventnew functionconfig exptemplate vipextratimes ditu uniqueskilllevel "
    "uniqueskillschool uniqueskill itemcategory playerproperty guildlvlexp guildhelp music "
    "arenareward playerpoint paymentbonus recharge xianjiworld signInReward lifetreeexp kuafuxiazhu "
    "enchantingmaterial lianxudenglu tequanhuodong tehuihuodong righttip warlose xianshitehui "
    "chongzhipaihang zaichonglibao facebookreward";

// Stores that sell by prices of their own.
struct StorePrices {
    std::string_view table;
    std::vector<std::string_view> stores;
};
// "NO" stands in both lists, so that store reads both price tables.
const std::array STORE_PRICES{StorePrices{"zhrecharge", {"QN", "LUP", "NO", "VELT"}},
                              StorePrices{"rjrecharge", {"RJ", "NO"}}};

} // namespace

void readTables() {
    auto read = [](std::string_view name) { tables::AnyTable::load(format("csv/%s.csv", name)); };
    // The list is cut at single spaces, so each piece of the literal but the last must end with
    // one; otherwise two neighbouring names would run together.
    for (const std::string& name : Split(READ_AT_START, " "))
        read(name);
    // The loop goes on after a match, because a store may have more than one table.
    for (const StorePrices& prices : STORE_PRICES)
        if (std::find(prices.stores.begin(), prices.stores.end(), STORE) != prices.stores.end())
            read(prices.table);
}

void initBaseData(std::optional<int64_t> startTime) {
    if (!storeIs({"DOV"}) && engine::textures::find("ui/cg/1_1367x768.png"))
        fixcg::release();

    // A given startTime also counts what was done before this call: 100 given and 107 at the end
    // stores 7. Without it, only readTables is measured.
    int64_t start = startTime.value_or(engine::clock::deviceSeconds());
    CCLog("csv解析 开始时间:%d", start);
    readTables();
    int64_t end = engine::clock::deviceSeconds();
    CCLog("csv解析 结束时间:%d", end);
    GLOBAL_CONFIG.set("cpuspeed", end - start);
    CCLog("csv解析用时:%d", end - start);

    CCLog("同屏在线人数限制为：%d", PLAYERS_ON_MAP);
    playerInfo::setOnlineNum(PLAYERS_ON_MAP);
    commReplaceScene(loginLayer::createScene());
    FunctionConfig::init();
}

} // namespace parseCSVFileData
