#include "base/unbuilt.h"

#include "native/Loger.h"

#include <set>
#include <string>

void noteUnbuilt(std::string_view name) {
    static std::set<std::string, std::less<>> noted;
    if (noted.emplace(name).second)
        native::Loger::WriteLog("not built yet: " + std::string(name));
}
