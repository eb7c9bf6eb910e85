#include "engine/http.h"

#include "engine/app.h"
#include "engine/log.h"

#include <atomic>
#include <chrono>
#include <cstdio>
#include <curl/curl.h>
#include <filesystem>
#include <future>
#include <list>
#include <map>
#include <optional>

namespace engine::http {

namespace {

constexpr long CONNECT_SECONDS = 15;
constexpr long ANSWER_SECONDS = 30;
constexpr long STALLED_SECONDS = 30; // a download may take long, but not stand still
constexpr size_t LONGEST_ANSWER = 16 << 20;
constexpr auto PROGRESS_PAUSE = std::chrono::milliseconds(50);

// The threads know their transfer by its number only: call-backs may hold nodes, which belong to the frames' thread.
using Id = int64_t;
Id lastId = 0;
std::map<Id, Done> waiting;
std::map<Id, std::function<void(const Progress&)>> downloading;
std::list<std::future<void>> threads;
std::atomic<bool> closing = false;

void runAside(std::function<void()> work) {
    static const bool ready = curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
    if (!ready)
        throw std::runtime_error("no HTTP on this device");
    threads.remove_if(
        [](auto& thread) { return thread.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    threads.push_back(std::async(std::launch::async, std::move(work)));
}

using Handle = std::unique_ptr<CURL, decltype(&curl_easy_cleanup)>;

Handle open(const std::string& url) {
    Handle curl(curl_easy_init(), curl_easy_cleanup);
    curl_easy_setopt(curl.get(), CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl.get(), CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl.get(), CURLOPT_REDIR_PROTOCOLS_STR, url.starts_with("https:") ? "https" : "http,https");
    curl_easy_setopt(curl.get(), CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(curl.get(), CURLOPT_CONNECTTIMEOUT, CONNECT_SECONDS);
    curl_easy_setopt(curl.get(), CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(
        curl.get(), CURLOPT_XFERINFOFUNCTION,
        +[](void*, curl_off_t, curl_off_t, curl_off_t, curl_off_t) { return closing ? 1 : 0; });
    return curl;
}

long statusOf(const Handle& curl) {
    long status = 0;
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
    return status;
}

std::string encode(const Form& fields) {
    std::string body;
    for (const auto& [name, value] : fields) {
        for (const std::string* part : {&name, &value}) {
            char* escaped = curl_easy_escape(nullptr, part->c_str(), static_cast<int>(part->size()));
            body += escaped;
            body += part == &name ? '=' : '&';
            curl_free(escaped);
        }
    }
    if (!body.empty())
        body.pop_back();
    return body;
}

Answer ask(const std::string& url, const std::optional<std::string>& form) {
    Answer answer;
    Handle curl = open(url);
    curl_easy_setopt(curl.get(), CURLOPT_TIMEOUT, ANSWER_SECONDS);
    if (form) {
        curl_easy_setopt(curl.get(), CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(form->size()));
        curl_easy_setopt(curl.get(), CURLOPT_COPYPOSTFIELDS, form->c_str());
    }
    curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, &answer.body);
    curl_easy_setopt(
        curl.get(), CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, void* body) {
            auto& all = *static_cast<std::string*>(body);
            if (all.size() + size * count > LONGEST_ANSWER)
                return size_t{0};
            all.append(data, size * count);
            return size * count;
        });
    CURLcode result = curl_easy_perform(curl.get());
    if (result != CURLE_OK)
        return {.error = curl_easy_strerror(result)};
    answer.status = static_cast<int>(statusOf(curl));
    return answer;
}

void request(const std::string& url, std::optional<std::string> form, Done done) {
    Id id = ++lastId;
    waiting[id] = std::move(done);
    runAside([id, url, form = std::move(form)] {
        engine::post([id, answer = ask(url, form)] {
            if (auto found = waiting.extract(id); found && found.mapped())
                found.mapped()(answer);
        });
    });
}

void tell(Id id, const Progress& progress) {
    engine::post([id, progress] {
        auto found = downloading.find(id);
        if (found == downloading.end())
            return;
        auto handler = found->second;
        if (progress.finished)
            downloading.erase(found);
        if (handler)
            handler(progress);
    });
}

// What comes in goes to the file; the frames hear of it now and then.
struct Incoming {
    Id id;
    CURL* curl;
    std::FILE* file;
    int64_t longest;
    Progress progress{};
    std::chrono::steady_clock::time_point told{};

    size_t take(const char* data, size_t size) {
        if (progress.loaded + static_cast<int64_t>(size) > longest || std::fwrite(data, 1, size, file) != size)
            return 0;
        progress.loaded += static_cast<int64_t>(size);
        if (auto now = std::chrono::steady_clock::now(); now - told >= PROGRESS_PAUSE) {
            told = now;
            curl_off_t total = 0;
            curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
            progress.total = std::max<int64_t>(total, 0);
            tell(id, progress);
        }
        return size;
    }
};

Progress fetch(Id id, const std::string& url, const std::string& aside, int64_t longest) {
    std::FILE* file = std::fopen(aside.c_str(), "wb");
    if (!file)
        return {.error = "cannot write " + aside, .code = CURLE_WRITE_ERROR};
    Handle curl = open(url);
    Incoming incoming{id, curl.get(), file, longest};
    curl_easy_setopt(curl.get(), CURLOPT_MAXFILESIZE_LARGE, static_cast<curl_off_t>(longest));
    curl_easy_setopt(curl.get(), CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_TIME, STALLED_SECONDS);
    curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, &incoming);
    curl_easy_setopt(
        curl.get(), CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, void* incoming) {
            return static_cast<Incoming*>(incoming)->take(data, size * count);
        });
    CURLcode result = curl_easy_perform(curl.get());
    if (std::fclose(file) != 0 && result == CURLE_OK)
        result = CURLE_WRITE_ERROR;
    Progress whole{.total = incoming.progress.loaded, .loaded = incoming.progress.loaded};
    if (result != CURLE_OK) {
        whole.error = curl_easy_strerror(result);
        whole.code = result == CURLE_HTTP_RETURNED_ERROR ? static_cast<int>(statusOf(curl)) : static_cast<int>(result);
    }
    return whole;
}

} // namespace

void get(const std::string& url, Done done) { request(url, std::nullopt, std::move(done)); }

void get(const std::string& url, const Form& query, Done done) {
    get(url + (url.find('?') == url.npos ? '?' : '&') + encode(query), std::move(done));
}

void post(const std::string& url, const Form& fields, Done done) { request(url, encode(fields), std::move(done)); }

void download(const std::string& url, const std::string& path, std::function<void(const Progress&)> progress,
              Inspect inspect, int64_t longest) {
    Id id = ++lastId;
    downloading[id] = std::move(progress);
    runAside([id, url, path, longest, inspect = std::move(inspect)] {
        namespace fs = std::filesystem;
        std::error_code error;
        fs::create_directories(fs::path(path).parent_path(), error);
        std::string aside = fmt::format("{}.{}.part", path, id);
        Progress result = fetch(id, url, aside, longest);
        if (result.error.empty() && inspect) {
            tell(id, result); // whole, but not in place yet
            try {
                result.error = inspect(aside);
            } catch (const std::exception& failure) {
                result.error = failure.what();
            }
        }
        if (result.error.empty()) {
            fs::rename(aside, path, error);
            if (error)
                result.error = error.message();
        }
        if (!result.error.empty()) {
            fs::remove(aside, error);
            if (result.code == 0)
                result.code = CURLE_WRITE_ERROR;
        }
        result.finished = true;
        tell(id, result);
    });
}

void close() {
    closing = true;
    threads.clear(); // waits for each
    closing = false;
    waiting.clear();
    downloading.clear();
}

} // namespace engine::http
