/*
 * Gives the build's settings their starting values as globals that can be changed.
 */
#include "client/version/VerConfig.h"

namespace VerConfig {

bool Auto_Update = true;
std::string Update_URL;
std::string Platform_Name = "pvesk1";

} // namespace VerConfig
