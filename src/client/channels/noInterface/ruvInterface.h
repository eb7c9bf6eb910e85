// The server list that one channel brings itself.
#pragma once

#include <string>

namespace ruvInterface {

bool getNetCallBackStatus(); // the shell has delivered it
void setNetCallBackStatus(bool delivered);
const std::string& getNewServerList(); // JSON
void setNewServerList(std::string list);
void setFullServiceConf(const std::string& updateObject);

} // namespace ruvInterface
