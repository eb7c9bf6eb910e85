// Heroic instances: each may be passed once a day, until its city is refreshed.
#pragma once

#include "localserver/answers.h"

namespace localserver {

void passHeroically(int64_t instanceId);

} // namespace localserver
