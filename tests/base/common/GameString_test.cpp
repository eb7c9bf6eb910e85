#include "base/common/GameString.h"
#include "engine/files.h"

#include <filesystem>
#include <fstream>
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

// One text that the code asks for: text("KEY"), text("PREFIX", n), textList("KEY", i) or textNumber("KEY", n).
struct Use {
    enum { Whole, Family, List } kind;
    std::string key;
};

void findUses(std::string_view line, std::vector<Use>& uses) {
    line = line.substr(0, line.find("//"));
    for (size_t at = 0; (at = line.find("text", at)) != line.npos;) {
        std::string_view before = line.substr(0, at);
        bool isOther = before.ends_with("settings::") || before.ends_with('.') ||
                       (!before.empty() && (std::isalnum(before.back()) || before.back() == '_'));
        at += 4;
        std::string_view rest = line.substr(at);
        auto take = [&](std::string_view word) {
            bool found = rest.starts_with(word);
            rest.remove_prefix(found ? word.size() : 0);
            return found;
        };
        bool isList = take("List");
        bool isNumber = !isList && take("Number");
        if (isOther || !take("(\"") || rest.find('"') == rest.npos)
            continue;
        std::string key(rest.substr(0, rest.find('"')));
        rest.remove_prefix(key.size() + 1);
        uses.push_back({isList ? Use::List : !isNumber && rest.starts_with(",") ? Use::Family : Use::Whole, key});
    }
}

std::vector<Use> usesInCode() {
    std::vector<Use> uses;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        std::ifstream file(entry.path());
        for (std::string line; entry.is_regular_file() && std::getline(file, line);)
            findUses(line, uses);
    }
    return uses;
}

std::vector<std::string> places(const std::string& text) {
    static const std::regex place("%[-0-9.]*[sdf]");
    return {std::sregex_token_iterator(text.begin(), text.end(), place), {}};
}

TEST(GameString, HasEveryKeyThatTheCodeUses) {
    std::set<std::string> keys = keysOf("ms");
    auto has = [&](const std::string& beginning, bool isList) {
        return std::any_of(keys.lower_bound(beginning), keys.end(), [&](const std::string& key) {
            return key.starts_with(beginning) && (key.substr(beginning.size()).starts_with("[")) == isList;
        });
    };
    auto uses = usesInCode();
    EXPECT_GT(uses.size(), 20U);
    for (const auto& [kind, key] : uses)
        EXPECT_TRUE(kind == Use::Whole ? keys.contains(key) : has(key, kind == Use::List)) << key;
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

TEST(GameString, SaysEachThingInOneFile) { // or the last one would win
    for (const char* language : {"resources/texts/ms", "resources/texts/ru"}) {
        std::set<std::string> said;
        for (const auto& entry : std::filesystem::directory_iterator(language)) {
            std::ifstream file(entry.path());
            for (std::string line; std::getline(file, line);)
                if (!line.starts_with('#') && line.find(" =") != line.npos) {
                    EXPECT_TRUE(said.insert(line.substr(0, line.find(" ="))).second) << entry.path() << ": " << line;
                }
        }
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
