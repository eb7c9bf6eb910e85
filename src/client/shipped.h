// The folders with what the build ships.
#pragma once

#include <string>
#include <vector>

// The data, then the pictures and tunes that the build has made: for engine::files::setResourceFolders().
std::vector<std::string> shippedFolders();
