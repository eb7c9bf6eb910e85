// What the requests of team instances say to the server.
#include "base/common/playerInfo.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using namespace std::string_literals;

namespace {

class TeamRequests : public InCity {};

TEST_F(TeamRequests, NameTheTeamAndThePlaces) {
    const int64_t own = playerInfo::getPlayerID();
    struct Case {
        std::function<void()> send;
        int64_t id;
        std::string fields; // numbers begin with their low byte
    };
    using namespace groupsCopyHandler;
    for (const Case& c : {Case{[] { SendJoinTeam(3, 0x201); }, KJoinTeamID, "\0\3\0\1\2"s},
                          Case{[] { SendJoinAnyTeam(3); }, KJoinTeamID, "\1\3\0\0\0"s},
                          Case{[] { SendCreateTeam(3, true); }, KCreateTeamID, "\3\0\1"s},
                          Case{[=] {
                                   SendEmbattle({{own, 8}, {0, 4}});
                               },
                               KEmbattleID, "\2\0"s + "\7\0\0\0\x4d\0\0\0\x08"s + "\0\0\0\0\0\0\0\0\x04"s}}) {
        player.server.forgetReceived();
        c.send();
        player.wait(0.2);
        ASSERT_EQ(player.sent(c.id).size(), 1U) << c.id;
        EXPECT_EQ(player.sent(c.id)[0].fields(), c.fields) << c.id;
    }
}

} // namespace
