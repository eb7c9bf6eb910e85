#include "client/channels/noInterface/ruvInterface.h"

#include "base/unbuilt.h"

namespace ruvInterface {

namespace {
bool isDelivered = false;
std::string servers;
} // namespace

bool getNetCallBackStatus() { return isDelivered; }
void setNetCallBackStatus(bool delivered) { isDelivered = delivered; }
const std::string& getNewServerList() { return servers; }
void setNewServerList(std::string list) { servers = std::move(list); }
void setFullServiceConf(const std::string&) { unbuilt("ruvInterface.setFullServiceConf"); }

} // namespace ruvInterface
