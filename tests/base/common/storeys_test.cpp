#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

// Each storey knows only those below it.
TEST(StoreysTest, NoneIncludesWhatLiesAboveIt) {
    const std::vector<std::string> storeys{"engine", "native", "base", "client"};
    std::string upward;
    for (size_t i = 0; i < storeys.size(); ++i)
        for (const auto& entry : std::filesystem::recursive_directory_iterator("src/" + storeys[i])) {
            std::ifstream file(entry.path());
            for (std::string line; entry.is_regular_file() && std::getline(file, line);)
                for (size_t above = i + 1; above < storeys.size(); ++above)
                    if (line.starts_with("#include \"" + storeys[above] + "/"))
                        upward += entry.path().string() + ": " + line + "\n";
        }
    EXPECT_EQ(upward, "");
}

} // namespace
