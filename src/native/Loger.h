// The log file.
#pragma once

#include <string>

namespace native::Loger {

void open(const std::string& path); // lines go nowhere before; the last session's stay in "<path>.old"
void WriteLog(const std::string& line);

} // namespace native::Loger
