#include "native/Loger.h"

#include "engine/log.h"
#include "native/Utils.h"

#include <filesystem>
#include <fstream>

namespace native::Loger {

namespace {
std::ofstream file;
}

void open(const std::string& path) {
    std::error_code ignored;
    file.close();
    std::filesystem::rename(path, path + ".old", ignored);
    file.clear();
    file.open(path, std::ios::trunc);
    engine::setLogSink([](const std::string& line) {
        WriteLog(line);
        Utils::Debug(line);
    });
}

void WriteLog(const std::string& line) {
    if (file.is_open())
        file << line << std::endl; // at once: the last line before a crash is the one that counts
}

} // namespace native::Loger
