// The settings of the build that the self-update goes by.
#pragma once

#include <string>

namespace VerConfig {

extern bool Auto_Update;          // off: no download, and the log function writes
extern std::string Update_URL;    // ends with "/"
extern std::string Platform_Name; // parts of it choose splash images, backgrounds and update folders
extern std::string Platform_Id;   // the edition, of a publisher with several; it chooses products and leaderboards
extern std::string wexRegister_URL;
extern std::string wexOneKeyRegister_URL;

void load(); // from the build's settings, which an update may renew

} // namespace VerConfig
