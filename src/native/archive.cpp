#include "native/archive.h"

#include <algorithm>
#include <filesystem>
#include <fmt/format.h>
#include <fstream>
#include <memory>
#include <stdexcept>
#include <sys/stat.h>
#include <unistd.h>
#include <vector>
#include <zip.h>

namespace native::archive {

namespace fs = std::filesystem;

namespace {

// Tables and texts pack well, but no resource packs a hundredfold.
constexpr uint64_t ALWAYS_ALLOWED = 64 << 20;
constexpr uint64_t GROWTH_ALLOWED = 100;
constexpr uint64_t NEVER_ALLOWED = 2ULL << 30;

using Zip = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using ZipFile = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

[[noreturn]] void refuse(const std::string& reason) { throw std::runtime_error("unsound archive: " + reason); }

// Unix archivers mark links, devices and the like in the upper half of the attributes.
bool isSpecial(zip_t* zip, zip_uint64_t index) {
    zip_uint8_t system = 0;
    zip_uint32_t attributes = 0;
    if (zip_file_get_external_attributes(zip, index, 0, &system, &attributes) != 0 || system != ZIP_OPSYS_UNIX)
        return false;
    mode_t kind = (attributes >> 16) & S_IFMT;
    return kind != 0 && kind != S_IFREG && kind != S_IFDIR;
}

// Writes one file and answers how many bytes it took.
uint64_t extract(zip_t* zip, zip_uint64_t index, const fs::path& path, uint64_t allowed) {
    ZipFile packed(zip_fopen_index(zip, index, 0), zip_fclose);
    if (!packed)
        refuse(zip_strerror(zip));
    fs::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary | std::ios::trunc);
    std::vector<char> part(1 << 16);
    uint64_t written = 0;
    zip_int64_t size = 0;
    while ((size = zip_fread(packed.get(), part.data(), part.size())) > 0) {
        written += static_cast<uint64_t>(size);
        if (written > allowed)
            refuse("far larger than it looks");
        file.write(part.data(), size);
    }
    if (size < 0) // also when the content does not fit its check sum
        refuse(path.filename().string() + " is damaged");
    if (!file.flush())
        throw std::runtime_error("no room for the update");
    return written;
}

void unpackAside(const std::string& archive, const fs::path& aside) {
    int error = 0;
    Zip zip(zip_open(archive.c_str(), ZIP_RDONLY | ZIP_CHECKCONS, &error), zip_discard);
    if (!zip)
        refuse("no zip file");
    uint64_t allowed = std::min(NEVER_ALLOWED, ALWAYS_ALLOWED + GROWTH_ALLOWED * fs::file_size(archive));
    for (zip_int64_t i = 0; i < zip_get_num_entries(zip.get(), 0); ++i) {
        auto index = static_cast<zip_uint64_t>(i);
        const char* found = zip_get_name(zip.get(), index, 0);
        std::string name = found ? found : "";
        if (!isInside(name) || isSpecial(zip.get(), index))
            refuse(fmt::format("\"{}\" is no plain file of it", name));
        if (name.ends_with('/'))
            fs::create_directories(aside / name);
        else
            allowed -= extract(zip.get(), index, aside / name, allowed);
    }
}

void moveIn(const fs::path& aside, const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(aside)) {
        fs::path name = fs::relative(entry.path(), aside);
        if (entry.is_directory())
            fs::create_directories(folder / name);
        else if (fs::is_directory(folder / name))
            refuse(name.string() + " is a folder here");
        else
            files.push_back(name);
    }
    for (const fs::path& name : files)
        fs::rename(aside / name, folder / name);
}

} // namespace

bool isInside(const std::string& path) {
    if (path.empty() || path.find_first_of(std::string_view("\\:\0", 3)) != path.npos)
        return false;
    fs::path parts(path);
    return parts.is_relative() && std::ranges::find(parts, "..") == parts.end();
}

std::string unpackInto(const std::string& folder, const std::string& archive) {
    fs::path aside = archive + ".unpacked";
    std::error_code ignored;
    fs::remove_all(aside, ignored);
    std::string error;
    try {
        fs::create_directories(aside);
        fs::create_directories(folder);
        unpackAside(archive, aside);
        ::sync(); // all at once: after a sudden end a new name could stand for an empty file
        std::error_code isInUse;
        fs::rename(aside, folder, isInUse); // a new folder comes whole, or not at all where the client is killed
        if (isInUse)
            moveIn(aside, folder);
    } catch (const std::exception& failure) {
        error = failure.what();
    }
    fs::remove_all(aside, ignored);
    return error;
}

} // namespace native::archive
