// The pictures that give a publisher's own editions their look before the city.
#pragma once

#include <string>

namespace wexSpecial {

bool isExitsTab(); // one of the three editions with pictures of their own
std::string getBackgroundUrl();
std::string getCreateRoleBg();
std::string getLoadingLogo();
bool skipPlayCg(); // these editions have no opening cut-scene

} // namespace wexSpecial
