// The engine's log lines and the hook that every failing call-back ends in.
#pragma once

#include <fmt/format.h>
#include <functional>
#include <string>
#include <string_view>

namespace engine {

// Where log lines go; the standard error output until somebody sets it.
void setLogSink(std::function<void(const std::string& line)> sink);
void logLine(const std::string& line);

template <typename... Arguments>
void log(fmt::format_string<Arguments...> format, Arguments&&... arguments) {
    logLine(fmt::format(format, std::forward<Arguments>(arguments)...));
}

// What a failing call-back is reported to, with where it came from ("touch", "timer", "packet 304" ...).
void setErrorHook(std::function<void(const std::string& message)> hook);
void reportError(std::string_view where, std::string_view what);
void reportCurrentException(std::string_view where);

// Runs a call-back under the error hook; false when it failed. The client goes on either way.
template <typename Function>
bool guarded(std::string_view where, Function&& function) {
    try {
        function();
        return true;
    } catch (...) {
        reportCurrentException(where);
        return false;
    }
}

} // namespace engine
