#include "base/common/VerConfig.h"

#include "native/settings.h"

namespace VerConfig {

bool Auto_Update = true;
std::string Update_URL;
std::string Platform_Name = "pvesk1";
std::string Platform_Id;
std::string wexRegister_URL;
std::string wexOneKeyRegister_URL;

void load() {
    namespace settings = native::settings;
    settings::load();
    Auto_Update = settings::flag("autoUpdate").value_or(true);
    Update_URL = settings::text("updateUrl").value_or("");
    Platform_Name = settings::text("platformName").value_or("pvesk1");
    Platform_Id = settings::text("platformId").value_or("");
    wexRegister_URL = settings::text("wexRegisterUrl").value_or("");
    wexOneKeyRegister_URL = settings::text("wexOneKeyRegisterUrl").value_or("");
}

} // namespace VerConfig
