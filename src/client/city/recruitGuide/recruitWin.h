// The popup that proposes partners at prestige thresholds.
#pragma once

#include <cstdint>

namespace recruitWin {

void checkSWGrade(int64_t prestige);
void createScene(int64_t threshold);
bool getDelayShow();
void setDelayShow(bool delayed);
int64_t getCurGradeInfo();

} // namespace recruitWin
