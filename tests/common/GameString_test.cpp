#include "client/common/GameString.h"
#include "engine/files.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <regex>
#include <set>

namespace {

std::set<std::string> keysOf(const std::string& language) {
    engine::files::setResourceFolders({"resources"});
    GameString::load(language);
    auto keys = GameString::keys();
    return {keys.begin(), keys.end()};
}

// All the code of the client, without remarks.
std::string code() {
    std::string all;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src/client"))
        if (entry.is_regular_file())
            all += engine::files::read(entry.path().string()).value_or("") + "\n";
    return std::regex_replace(all, std::regex("//[^\n]*|settings::text"), "");
}

std::vector<std::string> places(const std::string& text) {
    static const std::regex place("%[-0-9.]*[sdf]");
    return {std::sregex_token_iterator(text.begin(), text.end(), place), {}};
}

TEST(GameString, HasEveryKeyThatTheCodeUses) {
    std::set<std::string> keys = keysOf("ms");
    auto has = [&](const std::string& beginning) {
        auto next = keys.lower_bound(beginning);
        return next != keys.end() && next->starts_with(beginning);
    };
    std::string all = code();
    std::regex use(R"re((^|[^\w.>])text(List|Number)?\(\s*"([^"]+)"\s*([,)]))re");
    int uses = 0;
    for (std::sregex_iterator it(all.begin(), all.end(), use), end; it != end; ++it, ++uses) {
        std::string kind = (*it)[2], key = (*it)[3];
        bool isFamily = kind.empty() && (*it)[4] == ",";
        EXPECT_TRUE(kind == "List" ? has(key + "[") : isFamily ? has(key) : keys.contains(key)) << key;
    }
    EXPECT_GT(uses, 20);
}

TEST(GameString, SaysTheSameInBothLanguages) {
    std::set<std::string> malay = keysOf("ms");
    std::map<std::string, std::vector<std::string>> asked;
    for (const std::string& key : malay)
        asked[key] = places(text(key));
    std::set<std::string> russian = keysOf("ru");
    for (const std::string& key : malay)
        EXPECT_TRUE(russian.contains(key)) << "not in Russian: " << key;
    for (const std::string& key : russian) {
        EXPECT_TRUE(malay.contains(key)) << "not in Malay: " << key;
        EXPECT_EQ(places(text(key)).size(), asked[key].size()) << key;
    }
}

TEST(GameString, ReadsLinesAsTranslatorsWriteThem) {
    GameString::read("# remark\n"
                     "STORY = One\\nTwo = 2\r\n"
                     "LABEL =  Lv:\\s \n"
                     "EMPTY =\n"
                     "LIST[3] = C:\\\\n\n"
                     "no text");
    EXPECT_EQ(text("STORY"), "One\nTwo = 2");
    EXPECT_EQ(text("LABEL"), "Lv: ");
    EXPECT_EQ(text("EMPTY"), "");
    EXPECT_EQ(textList("LIST", 3), "C:\\n");
    EXPECT_EQ(text("MISSING"), "");
    EXPECT_EQ(textNumber("MISSING", 24), 24);
}

} // namespace
