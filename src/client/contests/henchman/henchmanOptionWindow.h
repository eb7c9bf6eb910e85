// A choice of one among several, the first one to begin with. They count from 0.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace henchmanOptionWindow {

void showRadioWindow(const std::string& title, const std::vector<std::string>& options,
                     std::function<void(int64_t chosen)> onConfirm);

} // namespace henchmanOptionWindow
