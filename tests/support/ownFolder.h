// A folder for the files of one test: others run beside it.
#pragma once

#include <filesystem>
#include <gtest/gtest.h>
#include <string>
#include <unistd.h>

class OwnFolder {
  public:
    const std::string path = testing::TempDir() + "test" + std::to_string(getpid()) + "/";

    OwnFolder() { std::filesystem::create_directories(path); }
    ~OwnFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};
