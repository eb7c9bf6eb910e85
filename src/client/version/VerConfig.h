// The settings of the build: what the self-update goes by, and the key of what stays on the device.
#pragma once

#include <string>

namespace VerConfig {

extern bool Auto_Update;          // off: no download, and the log function writes
extern std::string Update_URL;    // ends with "/"
extern std::string Platform_Name; // parts of it choose splash images, backgrounds and update folders

extern std::string savedLoginKey; // saved passwords are enciphered with it; "": none is saved

} // namespace VerConfig
