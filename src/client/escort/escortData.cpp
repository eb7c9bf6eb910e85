/*
 * Reports the call by name through unbuilt; the value is not stored.
 */
#include "client/escort/escortData.h"

#include "base/unbuilt.h"

namespace escortData {

void setGuWu(int64_t) { unbuilt("escortData.setGuWu"); }

} // namespace escortData
