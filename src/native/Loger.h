// The log file.
#pragma once

#include <string>

namespace native::Loger {

void open(const std::string& path); // lines go nowhere before
void WriteLog(const std::string& line);

} // namespace native::Loger
