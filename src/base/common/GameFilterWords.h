// The words that no chat line and no name may hold. They are a data file, one word a line.
#pragma once

#include <string>
#include <vector>

namespace GameFilterWords {

const std::vector<std::string>& words();

} // namespace GameFilterWords
