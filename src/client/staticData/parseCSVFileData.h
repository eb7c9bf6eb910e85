// Reads the tables that every feature asks at once, then opens the login.
#pragma once

#include <cstdint>

namespace parseCSVFileData {

void initBaseData(int64_t startTime); // in seconds, on the device

} // namespace parseCSVFileData
