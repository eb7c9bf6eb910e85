// A hero's head and all that he brings to a battle, on a panel of about this size. A tap on a value explains it.
#pragma once

#include "base/lib/Common.h"

struct BattleValues;

constexpr Size HERO_SHEET{488, 580};
void fillHeroSheet(Node& panel, const BattleValues& hero,
                   int64_t skillId = 0); // by default with the skill he is born with
