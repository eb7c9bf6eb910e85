#include "base/UiFrame/LShowMessage.h"
#include "base/common/GEnum.h"
#include "base/common/GlobalConfig.h"
#include "base/common/functionIds.h"
#include "base/kit/period.h"
#include "base/net/NetPacketID.h"
#include "client/city/mainui/MainScene.h"
#include "client/city/navigation/menu.h"
#include "client/city/navigation/menuEntries.h"
#include "client/city/navigation/menuItemCallback.h"
#include "engine/clock.h"
#include "engine/files.h"

#include <filesystem>

using namespace GEnum::EFunctionId;

namespace {

// What a tap on an entry has led to: another scene, a window, a message, a request, or something on the phone.
struct Trail {
    engine::Scene* scene;
    std::vector<engine::Ref<engine::Node>> windows;
    size_t requests, calls;

    bool leadsOnFrom(const Trail& before) const {
        const auto isNew = [&](const auto& window) { return std::ranges::count(before.windows, window) == 0; };
        return scene != before.scene || requests != before.requests || calls != before.calls ||
               std::ranges::any_of(windows, isNew);
    }
};

class MenuEntriesTest : public MenuTest {
  protected:
    Trail trail() {
        auto isRequest = [](const native::BuffPacket& packet) {
            return packet.GetPacketID() != NetPacketID::kHeartbeatID &&
                   packet.GetPacketID() != NetPacketID::kCrossHeartbeatID;
        };
        const auto& sent = player.server.received();
        return {engine::runningScene(), engine::runningScene()->children(),
                static_cast<size_t>(std::count_if(sent.begin(), sent.end(), isRequest)), phone->calls.size()};
    }

    // To a fresh city, so that nothing lies over it any more, and until nothing comes up there by itself.
    void comeBack() {
        while (engine::runningScene()->tag() != GEnum::EScene::eMainScene)
            engine::popScene();
        MainScene::replaceScene();
        player.wait(3);
    }
};

TEST_F(MenuEntriesTest, EveryEntryLeadsSomewhere) {
    enterCity(player);
    GLOBAL_CONFIG.set("customerServerUrl", "https://help.example/");
    std::set<int64_t> tapped;
    const std::set<int64_t> deadWhileHidden{FirstBag, AgainGiftBag, IOSRankID};
    for (const MenuEntry& entry : menuEntries()) {
        bool leads = entry.id != ReceiveReward && (!deadWhileHidden.contains(entry.id) || entry.more.isShown());
        if (!leads || !tapped.insert(entry.id).second)
            continue;
        comeBack();
        const Trail before = trail();
        if (!MenuBottom::getMenuItemByID(entry.id)) {
            menuItemCallback(entry.id); // as a tip does
        } else {
            if (entry.group != MenuEntry::Top)
                openBar();
            player.tap(this->entry(entry.id));
        }
        player.wait(0.2);
        EXPECT_TRUE(trail().leadsOnFrom(before)) << entry.icon;
    }
}

TEST_F(MenuEntriesTest, SomeEntriesAreThoseOfOneStore) {
    struct {
        const char *store, *parent;
        int64_t platform;
        std::vector<int64_t> entries;
    } cases[] = {{"NO", "", 5, {}},
                 {"RUV", "", 5, {RuvSubmitQuestion}},
                 {"RJ", "", 5, {RJUserCenter}},
                 {"DOV", "", 5, {VkLoginID}},
                 {"WEX", "", 5, {IOSRankID}},
                 {"NO", "WEX", 3, {EarnFreeID}},
                 {"NO", "xBQM", 5, {BqmCustomerService}}};
    enterCity(player);
    for (const auto& [store, parent, platform, entries] : cases) {
        STORE = store;
        PLATFORM = platform;
        GLOBAL_CONFIG.set("PARENTSTORE", parent);
        MenuBottom::runGuideConfig();
        MenuBottom::rebuildMenuLayerTopPage();
        player.frames(1);
        std::vector<int64_t> found;
        for (int64_t id : {RuvSubmitQuestion, RJUserCenter, VkLoginID, IOSRankID, EarnFreeID, BqmCustomerService})
            if (MenuBottom::getMenuItemByID(id))
                found.push_back(id);
        EXPECT_EQ(found, entries) << store << " " << parent;
    }
}

// Wall clocks of the server's zone, while the phone is elsewhere.
TEST(MenuEvents, RunByTheirDatesAlsoOverTheTurnOfTheYear) {
    std::string folder = testing::TempDir() + "events" + std::to_string(getpid()) + "/";
    engine::files::setResourceFolders({folder});
    engine::files::write(folder + "csv/event.csv", "ID,Name,DateFrom,DateTo,Period,NPCID\n"
                                                   "1,Musim bunga,03150000,03200000,,\n"
                                                   "2,Tahun baharu,12200000,01050000,,\n");
    struct {
        int64_t event;
        std::tm now;
        bool open;
    } cases[] = {{1, {.tm_min = 59, .tm_hour = 23, .tm_mday = 14, .tm_mon = 2}, false},
                 {1, {.tm_mday = 15, .tm_mon = 2}, true},
                 {1, {.tm_min = 59, .tm_hour = 23, .tm_mday = 19, .tm_mon = 2}, true},
                 {1, {.tm_mday = 20, .tm_mon = 2}, false},
                 {2, {.tm_min = 59, .tm_hour = 23, .tm_mday = 19, .tm_mon = 11}, false},
                 {2, {.tm_mday = 25, .tm_mon = 11}, true},
                 {2, {.tm_mday = 4, .tm_mon = 0}, true},
                 {2, {.tm_mday = 5, .tm_mon = 0}, false},
                 {2, {.tm_mday = 1, .tm_mon = 6}, false},
                 {3, {.tm_mday = 1, .tm_mon = 6}, false}};
    GLOBAL_CONFIG.set("TimeZone", 8);
    engine::clock::setZoneOffset(-5 * 3600);
    for (auto [event, now, open] : cases) {
        now.tm_year = 130;
        engine::clock::setDeviceTime(static_cast<double>(timegm(&now) - 8 * 3600));
        EXPECT_EQ(isOpenActivity(event), open) << event << " on " << now.tm_mday << "." << now.tm_mon + 1;
    }
    std::filesystem::remove_all(folder);
}

} // namespace
