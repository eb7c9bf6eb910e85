// A banner as of screenNotice() for what only concerns the scene itself: it gives way to any window.
#pragma once

#include <string>

void screenBanner(const std::string& text);
