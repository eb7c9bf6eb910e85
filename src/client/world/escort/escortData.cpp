#include "client/world/escort/escortData.h"

#include "base/common/FunctionConfig.h"
#include "base/common/ServerTime.h"
#include "base/common/limitIds.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readList.h"
#include "base/lib/format.h"
#include "base/staticData/Table.h"

#include <algorithm>

using GEnum::EFunctionConfig::Escort, GEnum::EFunctionConfig::Intercept, GEnum::EFunctionConfig::PlayerRefeshEscort;

namespace escortData {

namespace {

Table<Grade> grades{"escorttemplate.csv",
                    {{"mv2_ID", &Grade::id},
                     {"mv2_money", &Grade::money},
                     {"mv2_shengwang", &Grade::shengwang},
                     {"mv2_shijian", &Grade::shijian},
                     {"mv2_shuaxin_gailv", &Grade::shuaxin_gailv}}};

struct State {
    int64_t grade = WORST_GRADE;
    int64_t inspiration = 0;
    Pool pool;
};
State state;
const ForgetsPlayer forgets([] { state = {}; });

// A robber takes the less the further he is above the owner. In thousandths.
struct Share {
    int64_t difference; // in levels, from here on
    int64_t gold, prestige;
};
constexpr Share SHARES[] = {{20, 0, 0}, {16, 100, 120}, {11, 125, 140}, {7, 150, 160}, {4, 175, 180}};
constexpr Share LARGEST_SHARE{0, 200, 200};

} // namespace

const Grade* getGrade(int64_t id) { return grades.find(id); }

bool isWeekend() {
    constexpr int SUNDAY = 0, SATURDAY = 6;
    const int day = ServerTime::zoneDate().tm_wday;
    return day == SUNDAY || day == SATURDAY;
}

Reward getReward(const Grade& grade, int64_t level) {
    const int64_t times = isWeekend() ? 2 : 1;
    return {grade.money * level * times, grade.shengwang * times};
}

Reward getLoot(int64_t grade, int64_t ownerLevel, int64_t robberLevel) {
    constexpr Reward FULL[] = {{2000, 50}, {4000, 100}, {8000, 200}, {16000, 300}, {32000, 800}}; // gold for each level
    if (grade < WORST_GRADE || grade > BEST_GRADE)
        return {};
    const Share* found =
        std::ranges::find_if(SHARES, [&](const Share& share) { return robberLevel - ownerLevel >= share.difference; });
    const Share& share = found == std::end(SHARES) ? LARGEST_SHARE : *found;
    const Reward& full = FULL[grade - 1];
    return {ownerLevel * full.gold * share.gold / 1000, full.prestige * share.prestige / 1000};
}

int64_t getQujingNum() { return FunctionConfig::getRemainCount(Escort); }
int64_t getLanjieNum() { return FunctionConfig::getRemainCount(Intercept); }
int64_t getHsCdValue() { return FunctionConfig::getRemainCD(Escort); }
int64_t getLjCdValue() { return FunctionConfig::getRemainCD(Intercept); }
int64_t getRefeshGold() {
    return FunctionConfig::getFunctionCost(GEnum::ESystemPrice::RefeshEscort, PlayerRefeshEscort);
}
int64_t getPellamGold() { return isWeekend() ? 100 : 200; }

int64_t getCurrentGrade() { return state.grade; }
void setCurrentGrade(int64_t grade) {
    state.grade = grade;
    events().dispatchEvent(NewGrade);
}
void receiveEscortRefresh(BuffPacket& packet) {
    if (const int64_t grade = packet.ReadUInt8(); getGrade(grade))
        setCurrentGrade(grade);
}

int64_t getGuWu() { return state.inspiration; }
void setGuWu(int64_t value) {
    state.inspiration = value;
    events().dispatchEvent(NewInspiration);
}

int64_t Pool::secondsLeft() const { return std::max<int64_t>(0, queenTime - ServerTime::getServerTime()); }
const Pool& getPool() { return state.pool; }

void receiveCurentContribution(BuffPacket& packet) {
    Pool pool;
    pool.value = packet.ReadUInt32();
    pool.queenTime = packet.ReadUInt32();
    pool.contributors = readList(packet, [](BuffPacket& from) {
        Pool::Contributor one;
        one.nickname = from.ReadString();
        one.consumption = from.ReadUInt32();
        one.headIcon = from.ReadUInt32();
        return one;
    });
    if (state.pool == pool)
        return; // whoever is choosing his payment goes on
    state.pool = std::move(pool);
    events().dispatchEvent(NewPool);
}

std::string queenTimeLeft() {
    constexpr int64_t MOST = 3599;
    const int64_t left = std::min(MOST, state.pool.secondsLeft());
    return format("%02d:%02d", left / 60, left % 60);
}

EventBus& events() {
    static EventBus bus;
    return bus;
}

} // namespace escortData
