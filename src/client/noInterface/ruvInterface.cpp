#include "client/noInterface/ruvInterface.h"

#include "client/unbuilt.h"

namespace ruvInterface {

bool getNetCallBackStatus() { return unbuilt<bool>("ruvInterface.getNetCallBackStatus"); }
std::string getNewServerList() { return unbuilt<std::string>("ruvInterface.getNewServerList"); }
void setFullServiceConf(const std::string&) { unbuilt("ruvInterface.setFullServiceConf"); }

} // namespace ruvInterface
