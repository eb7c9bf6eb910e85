// A picture that the build doesn't make shows as a mark in the game, so every one that the program names must be there.
#include "base/staticData/commonData.h"
#include "client/journeys/instance/instanceData.h"
#include "client/shipped.h"
#include "engine/files.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>
#include <set>

namespace fs = std::filesystem;

namespace {

// What the build ships, by the names that the game asks for.
std::set<std::string> shippedFiles() {
    std::set<std::string> files;
    for (const std::string& folder : shippedFolders())
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (!entry.is_directory())
                files.insert(entry.path().lexically_relative(folder));
    return files;
}

std::string read(const fs::path& file) {
    std::ifstream in(file);
    return {std::istreambuf_iterator<char>(in), {}};
}

// Files that start with this text, or with what comes before its first "%d" or "%s".
bool isBeginning(const std::set<std::string>& files, const std::string& text) {
    std::string start = text.substr(0, text.find('%'));
    auto next = files.lower_bound(start);
    return next != files.end() && next->starts_with(start);
}

} // namespace

TEST(Pictures, EveryOneThatTheProgramNamesIsMade) {
    const std::set<std::string> files = shippedFiles();
    std::set<std::string> folders;
    for (const std::string& file : files)
        folders.insert(file.substr(0, file.find('/') + 1));

    const std::regex text(R"re("(\w+/[^"\s]*)")re"), comment("//[^\n]*");
    int found = 0;
    for (const auto& source : fs::recursive_directory_iterator("src")) {
        std::string code = source.is_directory() ? "" : std::regex_replace(read(source.path()), comment, "");
        for (std::sregex_iterator at(code.begin(), code.end(), text), end; at != end; ++at) {
            std::string name = (*at)[1];
            if (!folders.contains(name.substr(0, name.find('/') + 1)))
                continue;
            ++found;
            bool isWhole = fs::path(name).has_extension() && name.find('%') == std::string::npos;
            EXPECT_TRUE(isWhole ? files.contains(name) : isBeginning(files, name)) << source.path() << ": " << name;
        }
    }
    EXPECT_GT(found, 200);
}

TEST(Pictures, EveryNumberInTheTablesHasIts) {
    using namespace commonData;
    engine::files::setResourceFolders(shippedFolders());
    const std::set<std::string> files = shippedFiles();
    // In each name "#" is the number.
    auto expect = [&](const auto& records, auto number, std::initializer_list<const char*> names) {
        EXPECT_FALSE(records.empty());
        for (const auto& [key, record] : records)
            for (std::string name : names) {
                name.replace(name.find('#'), 1, std::to_string(std::invoke(number, *record)));
                EXPECT_TRUE(files.contains(name)) << name;
            }
    };
    expect(getGoodDataArr(), &GoodTemplate::iconId, {"goodIco/#.png"});
    expect(getAllEquipmentData(), &GoodTemplate::iconId, {"goodIco/#.png"});
    expect(getAllEquipmentData(), &GoodTemplate::enchantImageId, {"goodIco/#.png"});
    expect(getAllRoleInfo(), &Role::headImageId, {"headIco/#.png"});
    expect(getAllRoleInfo(), &Role::imageId, {"headIco/#.png", "dialogIco/#.png", "avatar/#.sam", "role/#.sam"});
    expect(getAllmonsterDataArr(), &Monster::imageId, {"dialogIco/#.png", "avatar/#.sam"});
    expect(getPetCsvData(), &PetTemplate::icon, {"petIco/#.png", "petIco2/#.png"});
    expect(getPetCsvData(), &PetTemplate::image, {"avatar/#.sam"});
    expect(getPetCsvData(), &PetTemplate::skillIcon, {"ui/pet/#.png"});
    expect(getPetCsvData(), &PetTemplate::skillId, {"ui/pet/SkillIcon/#.png"});
    expect(getPetTalentCsvData(), &PetTalent::icon, {"talentIco/#.png"});
    expect(getTalentArr(), &Talent::talentId, {"talentIco/#.png"});
    expect(getSchoolSkillArr(), &SkillSchool::id, {"stuntb/#.png", "stunts/#.png"});
    expect(getSkillXML(), &Skill::ResourceID, {"skill/#.sam"});
    expect(getWingLevelCsvData(), &WingStage::WindID, {"wing/#.sam"});
    expect(getHoroInfo(), &Horoscope::mv2_tupian, {"astrologyIco/#.png"});
    expect(getOpenSystemWardData(), &Goal::image2, {"guideIco/#.png"});
    expect(getColosseumAllData(), &ColosseumStage::bossImage, {"instanceIco/#.png"});
    expect(instanceData::getInstanceArr(), &instanceData::InstanceRecord::bossImage, {"instanceIco/#.png"});
    expect(instanceData::getInstanceArr(), &instanceData::InstanceRecord::warSceneID, {"mapdata/#_f.jpg"});
    expect(getDragonLairData(), &DragonLair::warScene, {"mapdata/#_f.jpg"});
    expect(getgroupsCopyCsvData(), &TeamInstance::fubenchangjing, {"mapdata/#_f.jpg"});
    expect(getgroupsCopyCsvData(), &TeamInstance::title_id,
           {"ui/groupsCopy/city#_upSkin.png", "ui/groupsCopy/city#_downSkin.png", "ui/groupsCopy/title_#.png"});
    expect(mapData(), &City::cityID,
           {"mapdata/#_f.jpg", "mapdata/#_b.jpg", "mapdata/#_r.png", "ui/mapworld/city#_upSkin.png"});
}
