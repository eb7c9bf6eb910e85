// How a piece of equipment is called once it is enchanted: each level has a word of its own.
#pragma once

#include "base/common/GameString.h"
#include "base/staticData/itemTables.h"

#include <string>

inline std::string markedName(const commonData::GoodTemplate& good, int64_t enchantingLevel) {
    return enchantingLevel > 0 ? text("Enchant_No", enchantingLevel) + good.goodName : good.goodName;
}

// In lists the word comes last. It ends with the space that parts it from a name.
inline std::string nameWithMark(const std::string& name, int64_t enchantingLevel) {
    if (enchantingLevel <= 0)
        return name;
    std::string mark = " " + text("Enchant_No", enchantingLevel);
    mark.erase(mark.find_last_not_of(' ') + 1);
    return name + mark;
}
