/*
 * Reports the call by name through unbuilt; neither number is stored.
 */
#include "client/faction/factionData.h"

#include "base/unbuilt.h"

namespace factionData {

void setInspireValue(int64_t, int64_t) { unbuilt("factionData.setInspireValue"); }

} // namespace factionData
