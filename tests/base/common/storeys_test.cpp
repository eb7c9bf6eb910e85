#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

namespace {

using Lines = std::vector<std::string>;

// What the includes in this folder of src/ name that lies in one of the places above it: "who whom".
Lines upward(const std::string& place, const Lines& above) {
    Lines found;
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src/" + place)) {
        std::ifstream file(entry.path());
        for (std::string line; entry.is_regular_file() && std::getline(file, line);)
            for (const std::string& other : above)
                if (line.starts_with("#include \"" + other + "/"))
                    found.push_back(entry.path().string().substr(4) + " " + line.substr(10, line.size() - 11));
    }
    return found;
}

Lines upwardAmong(const Lines& places) { // from below
    Lines found;
    for (size_t i = 0; i < places.size(); ++i)
        std::ranges::move(upward(places[i], {places.begin() + static_cast<int>(i) + 1, places.end()}),
                          std::back_inserter(found));
    return found;
}

// Each storey knows only those below it.
TEST(StoreysTest, NoneIncludesWhatLiesAboveIt) {
    EXPECT_EQ(upwardAmong({"engine", "native", "base", "client"}), Lines{});
}

// So does each district of the client. What must lead upwards stands here, and nothing that no longer does.
TEST(StoreysTest, DistrictsIncludeWhatLiesAboveThemOnlyHere) {
    Lines allowed{
        "client/battle/fight/defeatAdvice.cpp client/hero/birthChart/huntScene.h",
        "client/battle/fight/defeatAdvice.cpp client/hero/stunt/stuntLayer.h",
        "client/battle/fight/defeatAdvice.cpp client/hero/thaumaturgy/thaumaturgyLayer.h",
        "client/hero/fighting/fightingLayer.cpp client/people/playerView/playerLink.h",
        "client/hero/pet/petView_training.cpp client/offers/vip/VipRechargeDlg.h",
        "client/luck/smashEgg/smashEggScene.cpp client/offers/vip/VipRechargeDlg.h",
        "client/people/chat/playerInputDisplay_links.cpp client/guilds/guild/guildApplications.h",
        "client/people/chat/playerInputDisplay_links.cpp client/guilds/guild/playerGuildInfo.h",
    };
    auto found = upwardAmong({"client/channels", "client/items", "client/battle", "client/hero", "client/journeys",
                              "client/world", "client/people", "client/guilds", "client/contests", "client/luck",
                              "client/offers", "client/city", "client/start"});
    std::ranges::sort(found);
    std::ranges::sort(allowed);
    Lines added, gone;
    std::ranges::set_difference(found, allowed, std::back_inserter(added));
    std::ranges::set_difference(allowed, found, std::back_inserter(gone));
    EXPECT_EQ(added, Lines{}) << "a lower district tells a higher one by an event";
    EXPECT_EQ(gone, Lines{}) << "take these out of the list";
}

} // namespace
