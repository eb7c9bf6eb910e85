// Archives as an update service, or somebody who means harm, would make them.
#pragma once

#include "engine/files.h"

#include <gtest/gtest.h>
#include <string>
#include <sys/stat.h>
#include <unistd.h>
#include <vector>
#include <zip.h>

struct Packed {
    std::string name;
    std::string content;
    mode_t mode = S_IFREG | 0644;
};

inline std::string zipOf(const std::vector<Packed>& packed) {
    std::string path = testing::TempDir() + "packed" + std::to_string(getpid());
    zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const Packed& file : packed) {
        auto* source = zip_source_buffer(zip, file.content.data(), file.content.size(), 0);
        auto index = static_cast<zip_uint64_t>(zip_file_add(zip, file.name.c_str(), source, ZIP_FL_OVERWRITE));
        zip_file_set_external_attributes(zip, index, 0, ZIP_OPSYS_UNIX, file.mode << 16);
    }
    zip_close(zip);
    std::string made = engine::files::read(path).value();
    unlink(path.c_str());
    return made;
}
