// Tunes and bitmap fonts.
#pragma once

#include "list.h"

namespace art {

void makeTune(const Row& row, const std::string& file); // the description names the pack's tune
void makeFont(const Row& row, const std::string& folder);

} // namespace art
