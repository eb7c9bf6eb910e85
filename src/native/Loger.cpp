#include "native/Loger.h"

#include "engine/log.h"
#include "native/Utils.h"

#include <filesystem>
#include <fstream>
#include <utility>

namespace native::Loger {

namespace {
constexpr std::streamoff LARGEST = 1 << 20; // then the former part goes, and this one becomes the former

std::ofstream file;
std::string filePath, lastLine;
int64_t repeated = 0;

void startFile() {
    std::error_code ignored;
    file.close();
    std::filesystem::rename(filePath, filePath + ".old", ignored);
    file.clear();
    file.open(filePath, std::ios::trunc);
}
} // namespace

void open(const std::string& path) {
    filePath = path;
    lastLine.clear();
    repeated = 0;
    startFile();
    engine::setLogSink([](const std::string& line) {
        WriteLog(line);
        Utils::Debug(line);
    });
}

void WriteLog(const std::string& line) {
    if (!file.is_open())
        return;
    if (line == lastLine) {
        ++repeated;
        return;
    }
    if (file.tellp() > LARGEST)
        startFile();
    if (repeated > 0)
        file << "(" << std::exchange(repeated, 0) << " times more)\n";
    lastLine = line;
    file << line << std::endl; // at once: the last line before a crash is the one that counts
}

} // namespace native::Loger
