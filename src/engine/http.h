// Requests and downloads over HTTP. Each runs on a thread of its own; every answer arrives on a frame.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <utility>
#include <vector>

namespace engine::http {

struct Answer {
    int status = 0; // of HTTP; 0 when there was no answer at all
    std::string body;
    std::string error; // why there was none
    bool ok() const { return status >= 200 && status < 300; }
};

using Done = std::function<void(const Answer&)>;
using Form = std::vector<std::pair<std::string, std::string>>;

void get(const std::string& url, Done done);
void get(const std::string& url, const Form& query, Done done);
void post(const std::string& url, const Form& fields, Done done);

struct Progress {
    int64_t total = 0; // 0 while it is not known
    int64_t loaded = 0;
    bool finished = false; // the last call: the file is whole, or there is an error
    std::string error;
    int code = 0; // what an error is told apart by: the status of HTTP, or below 100 the connection's own number
};

constexpr int64_t LONGEST_DOWNLOAD = 1 << 30;

// Looks at a whole file, on the download's thread, before it gets its name; the answer is what is wrong with it.
using Inspect = std::function<std::string(const std::string& file)>;

// Into a file that stands under its name only once it is whole and sound. Ends with an error once it is longer.
void download(const std::string& url, const std::string& path, std::function<void(const Progress&)> progress,
              Inspect inspect = {}, int64_t longest = LONGEST_DOWNLOAD);

void close(); // ends what still runs; its answers are dropped

} // namespace engine::http
