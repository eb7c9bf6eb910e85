#include "client/channels/platform/PlatformInfo.h"

#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"
#include "native/Utils.h"

namespace PlatformInfo {

bool updatePlatformInfo() {
    if (!VerConfig::Auto_Update)
        return true;
    native::XmlElement root = native::Utils::crateXML(native::Utils::GetRootPath() + FILE_NAME);
    if (!root)
        return false;
    for (auto item = root.FirstChildElement(); item; item = item.NextSiblingElement()) {
        auto name = item.Attribute("name"), value = item.Attribute("value");
        if (name && value)
            GLOBAL_CONFIG.set(*name, *value);
    }
    if (GLOBAL_CONFIG.has("store"))
        STORE = GLOBAL_CONFIG.text("store");
    STOREID = GLOBAL_CONFIG.whole("storeid", STOREID);
    return true;
}

native::HttpLoader::Expected expectedOf(const std::string& file) {
    return {GLOBAL_CONFIG.whole(file + ".size"), GLOBAL_CONFIG.text(file + ".sha256")};
}

} // namespace PlatformInfo
