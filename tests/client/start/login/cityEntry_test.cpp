// The list of the player's heroes, which ends a login and opens the city.
#include "base/UiFrame/logincommon.h"
#include "base/common/GEnum.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/playerInfo.h"
#include "base/common/taskData.h"
#include "base/net/NetPacketID.h"
#include "client/channels/platform/Twopackage.h"
#include "client/items/backpack/packetIds.h"
#include "client/shipped.h"
#include "engine/files.h"
#include "engine/menu.h"
#include "engine/scene.h"
#include "localserver/answers/player.h"
#include "support/city.h"
#include "support/zip.h"

#include <algorithm>
#include <set>

using namespace NetPacketID;
using localserver::Reply;

namespace {

class CityEntry : public InCity {
  protected:
    // The main hero comes last.
    void sendHeroes(int64_t partners, int64_t level = 18) {
        Reply list(kPartnerListID);
        list.u8(partners + 1);
        for (int64_t i = 0; i <= partners; ++i) {
            bool isMain = i == partners;
            list.u16(isMain ? 1502 : 1511 + i).text("Seri").u8(isMain).u32(isMain ? 777 : 1).u32(5000);
            list.u16(isMain ? level : 90).u32(4100).u16(60).u16(45).u16(38).u8(1).u16(0).u16(0).u16(1).u32(8650);
        }
        player.server.forgetReceived();
        tell(list);
    }
    // A login tells of the player first, then of his heroes.
    void endLogin(int64_t partners, int64_t level) {
        tell(localserver::playerData({}));
        sendHeroes(partners, level);
    }
    bool entersTheCity() const { return !player.sent(kEnterSceneID).empty(); }
};

TEST_F(CityEntry, TellsWhoTheMainHeroIs) {
    endLogin(2, 25);
    EXPECT_EQ(playerInfo::getExpLevel(), 25);
    EXPECT_EQ(playerInfo::getMainExpVal(), 777);
    EXPECT_EQ(playerInfo::getMainCharacter().size(), 3);
    EXPECT_EQ(playerInfo::getMainCharacter().at(1502).name, "Wira Malam");
    EXPECT_EQ(playerInfo::getMainCharacter().at(1511).name, "Daim"); // as elsewhere, whatever the server calls him
    EXPECT_TRUE(entersTheCity());
    for (int64_t request : {kTrainingRequestData, kRoleHoroscope})
        EXPECT_EQ(player.sent(request).size(), 1) << request;
}

TEST_F(CityEntry, IsOnceInALogin) {
    endLogin(1, 25);
    ASSERT_TRUE(entersTheCity());
    sendHeroes(2, 25);
    EXPECT_FALSE(entersTheCity());
    EXPECT_EQ(playerInfo::getMainCharacter().size(), 3);
}

TEST_F(CityEntry, TwoQuestsAreDoneWithAnotherHero) {
    auto isDoneWith = [&](int64_t quest, int64_t partners) {
        playerInfo::setAccpetTaskID(quest);
        taskData::updateTaskStatu(quest, GEnum::ETaskStatus::eUnComplete);
        sendHeroes(partners);
        return recordOf(taskData::getTaskDataArr(), quest)->TaskStatus == GEnum::ETaskStatus::eComplete;
    };
    EXPECT_FALSE(isDoneWith(1011, 0));
    EXPECT_TRUE(isDoneWith(1011, 1));
    EXPECT_FALSE(isDoneWith(2009, 1));
    EXPECT_TRUE(isDoneWith(2009, 2));
}

// His last one was about another hero: it is handed in already.
TEST_F(CityEntry, TheStoryGoesOnFromWhereThePlayerLeftIt) {
    for (int64_t last : {1011, 2009}) {
        player.server.answer(kPlayerDataID, [last](auto&) { return localserver::loginData({.mainQuest = last}); });
        player.restart();
        enterCity(player);
        EXPECT_TRUE(taskData::checkTaskCanGet(*taskData::getNextMainTaskInfo(last))) << last;
    }
}

// Only the player himself has to come first. Here his heroes come next, and all else once the city is open.
TEST_F(CityEntry, LeansOnNoOtherOrder) {
    auto look = [&] {
        player.wait(5); // the news have gone by
        std::set<std::string> shown;
        for (const std::string& picture : player.pictures())
            if (picture.find_first_not_of("0123456789/") != picture.find(".png") && // else it moves
                !picture.starts_with("comatEffectivenessNum/"))                     // his crystals are new each time
                shown.insert(picture);
        return shown;
    };
    const auto usual = look();
    player.server.answer(kPlayerDataID, [](auto&) {
        auto all = localserver::loginData({});
        auto isHeroes = [](const Reply& reply) { return reply.packet().GetPacketID() == kPartnerListID; };
        std::ranges::reverse(all.begin() + 1, all.end());
        std::ranges::stable_partition(all.begin() + 1, all.end(), isHeroes);
        return all;
    });
    player.restart();
    enterCity(player);
    EXPECT_EQ(look(), usual);
    EXPECT_TRUE(player.sees("(" + text("Goals_Status_Finish") + ")"));
}

// The second pack of resources is not there: only files without it are found.
class WithoutSecondPack : public CityEntry {
  protected:
    WithoutSecondPack() {
        auto folders = shippedFolders();
        folders.erase(folders.begin());
        engine::files::setResourceFolders(folders);
        engine::files::forgetFound();
        Twopackage::isDownloaded = false;
    }
};

TEST_F(WithoutSecondPack, ABeginnerMayEnterWithoutIt) {
    endLogin(1, 19);
    EXPECT_FALSE(entersTheCity());
    player.tap(text("IDS_CANCEL"));
    player.until([&] { return entersTheCity(); });

    endLogin(1, 19); // is asked again, as long as he declines
    player.updates.serve("/pack2.zip", {.body = zipOf({{"mapdata/1006.wmd", "x"}})});
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return entersTheCity(); });
    player.until([] { return Twopackage::isDownloaded; });
}

TEST_F(WithoutSecondPack, TheQuestionHasAllTheTimeInTheWorld) {
    logincommon::ShowProgress(); // since he has chosen a server
    endLogin(1, 19);
    player.wait(31);
    EXPECT_FALSE(player.sees(text("IDS_NO_ANSWER")));
    player.tap(text("IDS_CANCEL"));
    player.until([&] { return entersTheCity(); });
}

// It takes long on a phone, whose line may break more than once meanwhile.
TEST_F(WithoutSecondPack, TheServerKnowsHimAgainAfterEachBreakOfTheLine) {
    auto login = engine::Scene::create();
    login->setTag(GEnum::EScene::eLogin);
    engine::replaceScene(login);
    endLogin(1, 20);
    for (int time = 1; time <= 3; ++time) {
        player.server.forgetReceived();
        player.server.dropConnections();
        player.until(text("IDS_SERVER_EXCEPTION"));
        player.tap(text("IDS_CONFIRM"));
        player.until([&] { return player.sent(kResetConnectionID).size() == 1; });
    }
    player.server.answer(kResetConnectionID, [](auto&) { return Reply(kResetConnectionID).u8(0); });
    player.server.dropConnections();
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.until(text("Reconnected_Failure_Tip")); // or he would enter a dead city
}

// The wheel that covers the login has gone with the line, and the download stands still.
TEST_F(WithoutSecondPack, NoOtherLoginBeginsMeanwhile) {
    auto login = engine::Scene::create();
    login->setTag(GEnum::EScene::eLogin);
    auto button = engine::MenuItem::area({1024, 768});
    bool isTapped = false;
    button->onTap([&] { isTapped = true; });
    login->addChild(button);
    engine::replaceScene(login);
    player.updates.serve("/pack2.zip", {.body = "x", .bytesEachPoll = 0});
    endLogin(1, 20);
    player.tap(text("IDS_CONFIRM"));
    player.server.dropConnections();
    player.until(text("IDS_SERVER_EXCEPTION"));
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return player.sent(kResetConnectionID).size() == 1; });
    player.wait(3); // a notice has gone by
    player.tap({512, 384});
    EXPECT_FALSE(isTapped);
}

TEST_F(WithoutSecondPack, OthersEnterOnceItIsLoaded) {
    endLogin(1, 20);
    std::string pack = zipOf({{"mapdata/1006.wmd", "x"}});
    player.updates.serve("/pack2.zip", {.body = pack});
    GLOBAL_CONFIG.set("pack2.zip.size", pack.size() + 1); // not the one that the service tells of
    player.tap(text("IDS_CONFIRM"));
    player.until(text("DownloadGift_Prompting")); // once more
    EXPECT_FALSE(player.sees(text("IDS_CANCEL")));
    EXPECT_FALSE(entersTheCity());
    GLOBAL_CONFIG.remove("pack2.zip.size");
    player.tap(text("IDS_CONFIRM"));
    player.until([&] { return entersTheCity(); });
    EXPECT_TRUE(Twopackage::isDownloaded);
}

} // namespace
