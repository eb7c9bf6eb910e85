// The player's martial soul: five schools of nine points each, taken in their order.
#pragma once

#include "base/staticData/characterTables.h"

#include <optional>

namespace stuntData {

constexpr int64_t LAST_SCHOOL = 5, POINTS = 9;

int64_t getSchoolID();   // the current one
int64_t getWuHunLevel(); // its points that are taken
void setState(int64_t school, int64_t level);
bool isComplete(int64_t school);

int64_t getRoleStuntID();                         // the skill of the last complete school, 0 for none
const commonData::Skill* skillOf(int64_t school); // the main role's, by his class
const commonData::SchoolLevel* pointOf(int64_t school, int64_t point);

std::optional<int64_t> getUpdateWuHun(); // the soul that was last told by itself
void setUpdateWuHun(int64_t soul);

} // namespace stuntData
