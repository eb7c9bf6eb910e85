#include "native/HttpLoader.h"

#include "engine/files.h"
#include "engine/http.h"
#include "engine/log.h"
#include "native/archive.h"
#include "native/crypto.h"

#include <filesystem>

namespace native::HttpLoader {

namespace {

namespace files = engine::files;

std::string faultOf(const std::string& file, const Expected& expected) {
    std::error_code unread;
    auto size = static_cast<int64_t>(std::filesystem::file_size(file, unread));
    if (unread || size == 0)
        return "the file is empty";
    if (expected.size > 0 && size != expected.size)
        return "the file has another size than announced";
    if (!expected.sha256.empty() && crypto::sha256OfFile(file) != expected.sha256)
        return "the file has another digest than announced";
    return "";
}

Download stateOf(const engine::http::Progress& progress) {
    if (!progress.error.empty())
        return {.status = FAILED, .error = progress.code};
    return {.total = progress.total,
            .loaded = progress.loaded,
            .percent = progress.total > 0 ? progress.loaded * 100 / progress.total : 0,
            .status = progress.finished ? DONE : LOADING};
}

} // namespace

void removeBrokenOff() {
    std::error_code ignored;
    for (const auto& entry : std::filesystem::directory_iterator(files::writableRoot(), ignored))
        if (std::string name = entry.path().filename(); name.ends_with(".zip") || name.find(".part") != name.npos)
            std::filesystem::remove_all(entry.path(), ignored);
}

void DownLoadFile(const std::string& url, const std::string& localName,
                  const std::function<void(const Download&)>& callback, const Expected& expected,
                  const std::string& folder) {
    if (!archive::isInside(localName))
        throw std::runtime_error("no name for a download: " + localName);
    std::string path = files::writableRoot() + localName;
    bool packed = localName.ends_with(".zip");

    auto inspect = [=](const std::string& file) {
        std::string fault = faultOf(file, expected);
        return fault.empty() && packed ? archive::unpackInto(folder, file) : fault;
    };
    auto report = [=](const engine::http::Progress& progress) {
        bool isWhole = progress.total > 0 && progress.loaded >= progress.total;
        if (isWhole && !progress.finished && !packed)
            return; // not before it is in place
        if (!progress.error.empty())
            engine::log("download of {}: {}", localName, progress.error);
        if (progress.finished && packed) {
            std::error_code ignored;
            std::filesystem::remove(path, ignored); // what was in it is in use now
            files::forgetFound();
        }
        if (callback)
            callback(stateOf(progress));
    };
    engine::http::download(url, path, report, inspect,
                           expected.size > 0 ? expected.size : engine::http::LONGEST_DOWNLOAD);
}

} // namespace native::HttpLoader
