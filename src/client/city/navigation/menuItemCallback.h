// Opens a feature by its function id: from the menu, and from tips that offer one.
#pragma once

#include <cstdint>

void menuItemCallback(int64_t functionId);
