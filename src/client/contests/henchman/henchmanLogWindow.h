// What has happened between masters and captives, the player among them.
#pragma once

#include <cstdint>
#include <string>

namespace henchmanLogWindow {

void showHenchmanLogWindow();

// A record holds what has happened, with whom, and when: "AddSlave,Awang,1719500000". The line for it is marked up.
std::string genLog(const std::string& record); // "" for one that nobody knows
std::string genActionTime(int64_t moment);     // "(5 minit lalu)"

} // namespace henchmanLogWindow
