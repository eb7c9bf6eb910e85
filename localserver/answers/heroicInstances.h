// Heroic instances: each may be passed once a day, until its city is refreshed.
#pragma once

#include "localserver/answers.h"

namespace localserver {

Replies startingHeroicDay(); // what a login tells of it
void passHeroically(int64_t instanceId);

} // namespace localserver
