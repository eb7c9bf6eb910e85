// The popup on another player's name, and what the server has told of the player looked at last.
#pragma once

#include "base/common/playerInfo.h"
#include "base/lib/Common.h"

struct OtherPlayer {
    struct Horoscope {
        int64_t templateId = 0;
        int64_t exp = 0;
    };
    struct Role {
        int64_t roleId = 0;
        std::string name;
        int64_t currExp = 0, maxExp = 0, currLv = 0, currHp = 0;
        int64_t currPower = 0, currUniqueSkill = 0, currKnowledge = 0, uniqueSkill2 = 0;
        bool isMain = false;
        int64_t combatEffectiveness = 0;
        std::vector<GoodRecord> equipments;
        std::vector<Horoscope> horos;
    };

    int64_t playerId = 0;
    int64_t reputation = 0;
    int64_t arenaRank = 0;
    std::string guildName;
    std::vector<Role> roles;

    int64_t mainRoleId() const; // 0 when none is marked
};

namespace PlayerPopupMenu {

// Beside a name in a list; nothing for the player's own.
void showPlayerPopupMenu(int64_t playerId, const std::string& name, Node& parent, Vec2 point, bool centred = false);
void lookInfo(int64_t playerId); // opens the window of that player once the server has answered
void giveFlower(int64_t playerId, const std::string& name);

const OtherPlayer* getOtherPlayerData(); // the one looked at last

} // namespace PlayerPopupMenu
