#include "client/items/model/battleValues.h"

BattleValues readBattleValues(native::BuffPacket& packet) {
    BattleValues hero;
    hero.roleId = packet.ReadUInt16();
    hero.roleName = packet.ReadString();
    for (auto value : {&BattleValues::expLevel, &BattleValues::biSha})
        hero.*value = packet.ReadUInt16();
    for (auto value :
         {&BattleValues::normalAttack, &BattleValues::normalDefense, &BattleValues::stuntAttack,
          &BattleValues::stuntDefense, &BattleValues::spellAttack, &BattleValues::spellDefense, &BattleValues::hp})
        hero.*value = packet.ReadUInt32();
    for (auto value : {&BattleValues::shanBi, &BattleValues::geDang, &BattleValues::baoJi, &BattleValues::mingZhong,
                       &BattleValues::renXing, &BattleValues::bengJi})
        hero.*value = packet.ReadUInt16();
    hero.xianGongZhi = packet.ReadUInt32();
    hero.shiQi = packet.ReadUInt16();
    return hero;
}
