// A player under the stars: what the server has of his horoscopes is localserver::sky.
#pragma once

#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "localserver/answers/horoscopes.h"
#include "localserver/answers/player.h"
#include "support/city.h"

#include <gmock/gmock.h>

using namespace NetPacketID;
using localserver::Reply, localserver::sky;
using testing::ElementsAre, testing::IsEmpty;

// Templates of the first level, by quality.
constexpr int64_t TIGER = 2, RHINO = 12, EAGLE = 22, TURTLE = 32, DRAGON = 42, ELEPHANT = 52;

class UnderTheStars : public InCity {
  protected:
    static constexpr int64_t MAIN = 1502;

    void openHunt() {
        if (!player.sees(picture("Icon_Astrology_upSkin.png")))
            player.tap(picture("zhujiemian_1016.png")); // the lower menu
        player.wait(0.5);
        player.tap(picture("Icon_Astrology_upSkin.png"));
        player.until("Buru automatik");
        player.wait(0.3);
        player.server.forgetReceived();
    }
    void openHunt(const std::vector<int64_t>& field, int64_t envoys = 1) {
        sky.field.clear();
        for (int64_t templateId : field)
            sky.field.push_back(sky.make(templateId));
        sky.envoys = envoys;
        openHunt();
    }
    static void fillBag(const std::vector<int64_t>& templates) {
        auto& bag = sky.owned[horoscopeData::BAG];
        bag.clear();
        for (int64_t templateId : templates) {
            auto horoscope = sky.make(templateId);
            horoscope.pos = static_cast<int64_t>(bag.size());
            bag[horoscope.pos] = horoscope;
        }
    }
    void endFreeHunts() {
        sky.freeHunts = 0;
        tell(localserver::dailyLimit(GEnum::EFunctionConfig::FreeXingXiang, 0, 5));
    }
    void untilNoticesPass() { player.wait(2.5); } // before that a tap only closes them

    // The templates that were sent with each request of a kind that lists horoscopes.
    std::vector<std::vector<int64_t>> sentIds(int64_t packetId) const {
        std::vector<std::vector<int64_t>> all;
        for (auto packet : player.sent(packetId)) {
            all.emplace_back();
            for (int64_t left = packet.ReadUInt8(); left > 0; --left)
                all.back().push_back(packet.ReadUInt32());
        }
        return all;
    }
};
