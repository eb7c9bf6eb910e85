#include "client/navigation/menuItemCallback.h"

#include "client/unbuilt.h"

void menuItemCallback(int64_t) { unbuilt("menuItemCallback"); }
