// What publisher RUV's part of the phone tells of the game servers: their list, which takes the place of the game
// server's own, and the maintenance of all of them at once.
#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace ruvInterface {

void RUVShowServerConfig(std::function<void()> onAnswer); // asks the phone, which may have nothing to tell

bool getNetCallBackStatus(); // it has told once
void setNetCallBackStatus(bool delivered);
const std::string& getNewServerList(); // JSON
void setNewServerList(std::string list);

struct FullServiceConf {
    bool isMaintain = false;
    int64_t startTime = 0, endTime = 0; // on the clock of the game's zone
    std::string notice;
};
void setFullServiceConf(FullServiceConf conf);
std::string whyAllClosed(); // now; "" when they are not

} // namespace ruvInterface
