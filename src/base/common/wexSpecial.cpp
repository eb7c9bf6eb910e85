#include "base/common/wexSpecial.h"

#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"

namespace wexSpecial {

bool isExitsTab() {
    const std::string& name = VerConfig::Platform_Name;
    return name == "wexlor" || name == "wexdun" || name == "wexmip";
}

std::string getBackgroundUrl() {
    if (!isExitsTab())
        return "ui/loading/loading_bg.jpg";
    return "ui/loading/" + (VerConfig::Platform_Name == "wexlor" ? "lor" : VerConfig::Platform_Name) + "_bg.jpg";
}

std::string getCreateRoleBg() {
    std::string parent = GLOBAL_CONFIG.text("PARENTSTORE");
    if (parent == "MBQM" || parent == "APPLEBQM")
        return "ui/bqm/createRole_background.png";
    return isExitsTab() ? "ui/juese/createRole_background_" + VerConfig::Platform_Name + ".png"
                        : "ui/juese/createRole_background.png";
}

std::string getLoadingLogo() {
    if (GLOBAL_CONFIG.text("PARENTSTORE").find("BQM") != std::string::npos)
        return "ui/bqm/bqm_logo.png";
    return isExitsTab() ? "ui/common/logo_" + VerConfig::Platform_Name + ".png" : "ui/common/logo.png";
}

bool skipPlayCg() { return isExitsTab(); }

} // namespace wexSpecial
