// Reads the tables that every feature asks at once, then opens the login.
#pragma once

#include <cstdint>
#include <optional>

namespace parseCSVFileData {

void readTables(); // those of this store; the others are read when somebody first asks for them
void initBaseData(std::optional<int64_t> startTime = {}); // seconds on the device's clock

} // namespace parseCSVFileData
