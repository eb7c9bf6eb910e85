// The columns that the tables of monsters have alike.
#pragma once

#include "base/staticData/Table.h"

// Builds a new vector on each call, pairing every shared column with a member of Record, so tables
// with different record types can use one list.
template <typename Record>
std::vector<tables::Column<Record>> fighterColumns() {
    // Record must have every member named below, in a type that Column accepts, or the
    // instantiation fails to compile; a renamed member must be renamed here too.
    return {{"mv2_ShiQi", &Record::anger},
            {"mv2_hp", &Record::hp},
            {"mv2_PuTongGongJi", &Record::atk},
            {"mv2_putongfangyu", &Record::def},
            {"mv2_BiShaGongJi", &Record::killAtk},
            {"mv2_BiShaFangYu", &Record::killDef},
            {"mv2_MoFaGongJi", &Record::magicAtk},
            {"mv2_MoFaFangYu", &Record::magicDef},
            {"mv2_ShanBi", &Record::miss},
            {"mv2_BaoJiLv", &Record::critProbability},
            {"mv2_BaoJiShangHai", &Record::critDamage},
            {"mv2_MingZhong", &Record::hit},
            {"mv2_GeDangJiLv", &Record::blockProbability},
            {"mv2_RenXing", &Record::resilience},
            {"mv2_PoJi", &Record::wreck},
            {"mv2_XianGongZhi", &Record::strikeValue},
            {"mv2_url", &Record::imageId},
            {"mv2_pos", &Record::atkPos},
            {"mv2_skill_id", &Record::skill}};
}
