#include "engine/log.h"

#include <cstdio>
#include <exception>

namespace engine {

namespace {
std::function<void(const std::string&)> logSink, errorHook;
}

void setLogSink(std::function<void(const std::string&)> sink) { logSink = std::move(sink); }

void logLine(const std::string& line) {
    if (logSink)
        logSink(line);
    else
        std::fprintf(stderr, "%s\n", line.c_str());
}

void setErrorHook(std::function<void(const std::string&)> hook) { errorHook = std::move(hook); }

void reportError(std::string_view where, std::string_view what) {
    std::string message = fmt::format("{}: {}", where, what);
    if (errorHook)
        errorHook(message);
    else
        logLine(message);
}

void reportCurrentException(std::string_view where) {
    try {
        throw;
    } catch (const std::exception& error) {
        reportError(where, error.what());
    } catch (...) {
        reportError(where, "unknown error");
    }
}

} // namespace engine
