/*
 * getRoleStuntID returns the int64_t that unbuilt gives for its name.
 */
#include "client/stunt/stuntData.h"

#include "base/unbuilt.h"

namespace stuntData {

int64_t getRoleStuntID() { return unbuilt<int64_t>("stuntData.getRoleStuntID"); }

} // namespace stuntData
