// How a piece of equipment is called once it is enchanted: its level has a word of its own.
#pragma once

#include "base/common/GameString.h"
#include "base/staticData/itemTables.h"

#include <string>

inline std::string markedName(const commonData::GoodTemplate& good, int64_t enchantingLevel) {
    return enchantingLevel > 0 ? text("Enchant_No", enchantingLevel) + good.goodName : good.goodName;
}
