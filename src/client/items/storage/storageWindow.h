// The warehouse beside the pack.
#pragma once

#include <cstdint>

namespace storageWindow {

void pushScene();
void popScene();

// Each goes to the first free slot there; a full one is told instead. Whether the server was asked.
bool clickCunRu(int64_t packItemId);
bool clickQuChu(int64_t storedItemId);

} // namespace storageWindow
