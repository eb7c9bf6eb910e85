// Table files of a test's own, in place of the shipped ones.
#pragma once

#include "engine/files.h"
#include "engine/log.h"

#include <filesystem>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

class TableFiles : public testing::Test {
  protected:
    TableFiles() {
        engine::files::setResourceFolders({folder});
        engine::setLogSink([this](const std::string& line) { logged.push_back(line); });
    }
    ~TableFiles() override {
        engine::setLogSink({});
        std::filesystem::remove_all(folder);
    }

    void write(const std::string& name, const std::string& content) {
        engine::files::write(folder + "csv/" + name + ".csv", content);
    }

    std::string folder = testing::TempDir() + "tables" + std::to_string(getpid()) + "/";
    std::vector<std::string> logged;
};
