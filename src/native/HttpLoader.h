// Downloads by the rules of the update service.
#pragma once

#include "engine/files.h"

#include <cstdint>
#include <functional>
#include <string>

namespace native::HttpLoader {

constexpr int LOADING = 2;
constexpr int DONE = 3;   // whole and, for a ".zip", unpacked and in use
constexpr int FAILED = 4; // with a loaded size of 0 and an error

struct Download {
    int64_t total = 0;
    int64_t loaded = 0; // equal to a total above 0 in the last call only, and while an archive is unpacked
    int64_t percent = 0;
    int status = LOADING;
    int error = 0;

    bool hasFailed() const { return status > DONE || (status == DONE && loaded <= 0); }
};

struct Expected { // what the service says about the file, where it does
    int64_t size = 0;
    std::string sha256;
};

// Into the writable root under a local name. An archive is unpacked aside and moved into the folder only when all of it
// is sound: no absolute or climbing paths, no links.
void DownLoadFile(const std::string& url, const std::string& localName,
                  const std::function<void(const Download&)>& callback, const Expected& expected = {},
                  const std::string& folder = engine::files::updatedResources());

void removeBrokenOff(); // what downloads left that the end of the client cut short; none may be running

} // namespace native::HttpLoader
