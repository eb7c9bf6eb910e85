// Which features the player has opened. The server decides; every entry point asks judgePlayerFunction() first.
#pragma once

#include "native/BuffPacket.h"

#include <cstdint>
#include <optional>
#include <set>
#include <vector>

using native::BuffPacket;

namespace newFunction {

struct OpenedFunction {
    int64_t funId = 0;
    bool getRecard = false; // its reward has been taken
};

bool judgePlayerFunction(int64_t functionId); // the unlock test of every feature
bool judgePlayerFun(int64_t functionId);      // the server's list names it
bool judgeGuideFun(int64_t functionId);       // it was opened in this run, and the menu has made its entry

const std::vector<OpenedFunction>& getPlayerFunList();
void addPlayerFun(int64_t functionId);    // its guide has run: until the next list, that one names it
const std::set<int64_t>& getNewFunList(); // reported as newly opened in this run
void insertGuideFunList(int64_t functionId, bool open = true);
std::optional<int64_t> getNewFunId();         // the newest of them
std::optional<int64_t> getNewGuildConfigID(); // whose guide step has not run yet
void setNewGuildConfigID(std::optional<int64_t> functionId);

// What the goals screen lists: the functions of the server's list, then those opened later. The screen marks a taken
// reward in place.
std::vector<OpenedFunction>& updatePodiumStatu(std::optional<int64_t> openedNow = {});

void receivePlayerFun(BuffPacket& packet);
void receiveNewFun(BuffPacket& packet);
void receivePlayerVIP(BuffPacket& packet);

} // namespace newFunction
