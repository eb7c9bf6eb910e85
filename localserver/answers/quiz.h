// The daily quiz. Each login starts it afresh.
#pragma once

#include "localserver/answers/household.h"

namespace localserver {

struct Quiz {
    static constexpr int64_t QUESTIONS = 10, BETWEEN_RESTS = 5;
    int64_t answered = 0;
};
inline Quiz quiz;
Reply quizToday(int64_t rest = 0);

} // namespace localserver
