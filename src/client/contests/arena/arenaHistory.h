// The player's latest challenges, his own and those that others made, in words.
#pragma once

#include "native/ZQDataList.h"

namespace arenaHistory {

engine::Ref<native::ZQDataList> createList(engine::Size view);
void show(native::ZQDataList& list); // as the server has told them, the latest on top

} // namespace arenaHistory
