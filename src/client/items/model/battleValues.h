// What a hero brings to a battle, as the server tells it on request (kLookRoleBattleInfoID).
#pragma once

#include "native/BuffPacket.h"

#include <string>

struct BattleValues {
    int64_t roleId = 0;
    std::string roleName;
    int64_t expLevel = 0;
    int64_t biSha = 0; // killing blow
    int64_t normalAttack = 0, normalDefense = 0;
    int64_t stuntAttack = 0, stuntDefense = 0;
    int64_t spellAttack = 0, spellDefense = 0;
    int64_t hp = 0;
    int64_t shanBi = 0, geDang = 0, baoJi = 0, mingZhong = 0, renXing = 0, bengJi = 0; // dodge, block, critical,
                                                                                       // accuracy, toughness, crushing
    int64_t xianGongZhi = 0; // who begins; also the combat power
    int64_t shiQi = 0;       // morale
};
BattleValues readBattleValues(native::BuffPacket& packet);
