// The version that one publisher's login screen shows.
#pragma once

#include <string>

namespace gameVersion {

inline std::string getGameVersion(const std::string& storeCode) {
    return storeCode == "RUV" ? "1.6.1" : "not found store id";
}

} // namespace gameVersion
