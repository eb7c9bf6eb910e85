// Table files of a test's own, in place of the shipped ones.
#pragma once

#include "engine/files.h"
#include "engine/log.h"
#include "support/ownFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

class TableFiles : public testing::Test {
  protected:
    TableFiles() {
        engine::files::setResourceFolders({folder.path});
        engine::setLogSink([this](const std::string& line) { logged.push_back(line); });
    }
    ~TableFiles() override { engine::setLogSink({}); }

    void write(const std::string& name, const std::string& content) {
        engine::files::write(folder.path + "csv/" + name + ".csv", content);
    }

    const OwnFolder folder;
    std::vector<std::string> logged;
};
