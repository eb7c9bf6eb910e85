// The world's shrine; each login starts it afresh.
#pragma once

#include "localserver/answers/shrine.h"

namespace localserver {

inline Shrine worldShrine;

} // namespace localserver
