#include "client/navigation/MenuAntiAddiction.h"

#include "client/unbuilt.h"

namespace MenuAntiAddiction {

void setAntiAddictionData(const PlayTime&) { unbuilt("MenuAntiAddiction.setAntiAddictionData"); }
std::string getStr() { return unbuilt<std::string>("MenuAntiAddiction.getStr"); }

} // namespace MenuAntiAddiction
