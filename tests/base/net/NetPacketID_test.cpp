#include "engine/files.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <map>
#include <regex>

namespace {

TEST(NetPacketID, GivesEachMessageANumberOfItsOwn) {
    std::string source = engine::files::read("src/base/net/NetPacketID.h").value_or("");
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src/client"))
        if (entry.path().filename() == "packetIds.h")
            source += engine::files::read(entry.path().string()).value_or("");
    std::regex line(R"(int64_t (\w+) = (\d+);)");
    std::map<std::string, std::string> names;
    for (std::sregex_iterator it(source.begin(), source.end(), line), end; it != end; ++it) {
        auto [other, isNew] = names.try_emplace((*it)[2], (*it)[1]);
        EXPECT_TRUE(isNew) << other->second << " and " << (*it)[1] << " are both " << (*it)[2];
    }
    EXPECT_GT(names.size(), 500U);
}

} // namespace
