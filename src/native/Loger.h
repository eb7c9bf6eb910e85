// The log file.
#pragma once

#include <string>

namespace native::Loger {

// Lines go nowhere before; those of the last session stay in "<path>.old". What the engine logs stands here, too.
void open(const std::string& path);
void WriteLog(const std::string& line);

} // namespace native::Loger
