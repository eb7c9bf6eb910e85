// The reader of the download reward.
#pragma once

#include "native/BuffPacket.h"

using native::BuffPacket;

namespace DownloadGiftPackData {

void downloadGiftListPack(BuffPacket& packet);

} // namespace DownloadGiftPackData
