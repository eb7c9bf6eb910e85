#include "engine/files.h"

#include "engine/log.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <map>
#include <memory>
#include <unistd.h>
#include <unordered_map>

namespace engine::files {

namespace fs = std::filesystem;

namespace {
std::vector<std::string> folders;
std::string root = "./";
std::unordered_map<std::string, std::string> found;

std::string platformFolder() {
    std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath(nullptr, "client"), SDL_free);
    return folder ? folder.get() : "./";
}

// Until the bytes are on the disk, a new name could stand for an empty file after a sudden end.
void keepThroughPowerLoss(const std::string& path) {
    if (int file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC); file >= 0) {
        ::fsync(file);
        ::close(file);
    }
}

std::vector<std::string> searchedFolders() {
    std::vector<std::string> all = {updatedResources()};
    all.insert(all.end(), folders.begin(), folders.end());
    return all;
}
} // namespace

void setResourceFolders(std::vector<std::string> wanted) {
    folders = std::move(wanted);
    found.clear();
}

void setWritableRoot(std::string folder) {
    if (folder.empty())
        folder = platformFolder();
    if (folder.back() != '/')
        folder += '/';
    std::error_code ignored;
    fs::create_directories(folder, ignored);
    root = std::move(folder);
    found.clear();
}

const std::string& writableRoot() { return root; }

std::string updatedResources() { return root + "res/"; }

std::string find(const std::string& name) {
    if (name.empty() || name.front() == '/')
        return name;
    if (auto known = found.find(name); known != found.end())
        return known->second;
    for (const std::string& folder : searchedFolders()) {
        std::string path = (fs::path(folder) / name).string();
        if (exists(path))
            return found[name] = path;
    }
    return name;
}

std::vector<std::string> findAll(const std::string& name) {
    std::vector<std::string> paths;
    for (const std::string& folder : searchedFolders())
        if (std::string path = (fs::path(folder) / name).string(); exists(path))
            paths.insert(paths.begin(), path);
    return paths;
}

void forgetFound() { found.clear(); }

std::vector<std::string> list(const std::string& folder) {
    std::map<std::string, std::string> files;
    for (const std::string& place : searchedFolders()) {
        std::error_code missing;
        for (const auto& entry : fs::directory_iterator(fs::path(place) / folder, missing))
            if (entry.is_regular_file())
                files.try_emplace(entry.path().filename().string(), entry.path().string());
    }
    std::vector<std::string> paths;
    paths.reserve(files.size());
    for (const auto& [name, path] : files)
        paths.push_back(path);
    return paths;
}

bool exists(const std::string& path) {
    std::error_code ignored;
    return fs::is_regular_file(path, ignored);
}

std::optional<std::string> read(const std::string& path) {
    if (!exists(path))
        return std::nullopt;
    std::ifstream file(path, std::ios::binary | std::ios::ate);
    if (!file)
        return std::nullopt;
    std::string content(static_cast<size_t>(file.tellg()), '\0');
    file.seekg(0).read(content.data(), static_cast<std::streamsize>(content.size()));
    content.resize(static_cast<size_t>(file.gcount()));
    return content;
}

bool write(const std::string& path, const std::string& content, Readers readers) {
    std::error_code error;
    if (fs::path folder = fs::path(path).parent_path(); !folder.empty())
        fs::create_directories(folder, error);
    std::string aside = path + ".new";
    {
        std::ofstream file(aside, std::ios::binary | std::ios::trunc);
        if (readers == Readers::Owner)
            fs::permissions(aside, fs::perms::owner_read | fs::perms::owner_write, error);
        file.write(content.data(), static_cast<std::streamsize>(content.size()));
        if (!file.flush()) {
            log("cannot write {}", path);
            return false;
        }
    }
    keepThroughPowerLoss(aside);
    fs::rename(aside, path, error);
    return !error;
}

} // namespace engine::files
