// The server list that one channel brings itself.
#pragma once

#include <string>

namespace ruvInterface {

bool getNetCallBackStatus();
std::string getNewServerList(); // JSON
void setFullServiceConf(const std::string& updateObject);

} // namespace ruvInterface
