// A banner as of screenNotice() that keeps beneath windows, for what only concerns the scene itself.
#pragma once

#include <string>

void screenBanner(const std::string& text);
