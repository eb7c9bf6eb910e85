// The rankings that the server runs.
#pragma once

#include "localserver/answers.h"

namespace localserver {

Reply activeRankings(); // as a login tells

} // namespace localserver
