// The two championships, played against the local server on different days of the month.
#include "base/common/GlobalConfig.h"
#include "base/globals.h"
#include "base/net/NetPacketID.h"
#include "client/championship/championship.h"
#include "client/crossServerCS/CrossServerNet.h"
#include "client/crossServerCS/crossServerCS.h"
#include "engine/clock.h"
#include "localserver/answers/player.h"
#include "support/city.h"
#include "support/connected.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply;
using testing::ElementsAre;

namespace {

void setDate(int day, int hour, int minute = 0, int second = 0) {
    std::tm date{.tm_sec = second, .tm_min = minute, .tm_hour = hour, .tm_mday = day, .tm_mon = 4, .tm_year = 126};
    engine::clock::setDeviceTime(static_cast<double>(timegm(&date)));
}

void tellPhase(Contest& contest, int64_t phase) {
    BuffPacket packet = Reply(0).u8(phase).packet();
    contest.data.receiveOnGamePacket(packet);
}

TEST(ChampionshipPhase, FollowsTheClockAndTheRounds) {
    using enum ContestController::Phase;
    Player player{connected};
    struct Case {
        int day, hour, minute, second;
        int64_t whileFought, otherwise;
    };
    for (auto [day, hour, minute, second, whileFought, otherwise] : {Case{1, 0, 0, 0, NONE, NONE},
                                                                     {15, 9, 59, 58, NONE, NONE},
                                                                     {15, 10, 0, 0, SIGN, SIGN},
                                                                     {16, 13, 59, 58, SIGN, SIGN},
                                                                     {16, 14, 0, 0, Elimin, TOP16},
                                                                     {17, 16, 59, 58, Elimin, TOP16},
                                                                     {17, 17, 0, 0, TOP16, TOP8},
                                                                     {18, 17, 0, 0, TOP8, TOP4},
                                                                     {19, 17, 0, 0, TOP4, TOP2},
                                                                     {20, 17, 0, 0, TOP2, TOP1},
                                                                     {21, 17, 0, 0, TOP1, NONE},
                                                                     {31, 23, 0, 0, TOP1, NONE}}) {
        setDate(day, hour, minute, second);
        tellPhase(championship, 1);
        EXPECT_EQ(csController.getPhase(), whileFought) << day << ", " << hour;
        tellPhase(championship, 0);
        EXPECT_EQ(csController.getPhase(), otherwise) << day << ", " << hour;
    }
}

TEST(ChampionshipPhase, TurnsToTheSignUpByItself) {
    Player player{connected};
    setDate(15, 9, 59);
    tellPhase(championship, 0);
    player.wait(30);
    EXPECT_EQ(csController.getPhase(), ContestController::NONE);
    player.wait(100);
    EXPECT_EQ(csController.getPhase(), ContestController::SIGN);
}

} // namespace
