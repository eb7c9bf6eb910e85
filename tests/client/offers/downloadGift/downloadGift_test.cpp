// The reward for loading the second pack of resources, from the city's menu.
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/channels/platform/Twopackage.h"
#include "client/offers/downloadGift/DownloadGiftData.h"
#include "client/offers/downloadGift/packetIds.h"
#include "support/city.h"
#include "support/zip.h"

using namespace NetPacketID;
using localserver::Reply;

namespace {

const Target ENTRY = picture("menuAddDownload_upSkin.png");

class DownloadGift : public InCity {
  protected:
    DownloadGift() {
        GLOBAL_CONFIG.set("netStatus", "1");
        Twopackage::isDownloaded = false;
    }
    void open() {
        player.tap(ENTRY);
        player.until(picture("downloadGift/title.png"));
    }
    bool isLoaded() { return DownloadGiftData::getShowGiftStatus().downloaded; }

    const std::string pack = zipOf({{"pack2.txt", std::string(4000, 'x')}});
};

TEST_F(DownloadGift, IsClaimedOnceThePackHasBeenLoaded) {
    open();
    player.save("download-gift");
    player.tap("Tuntut");
    EXPECT_TRUE(player.sent(kReceiveDownloadID).empty());

    player.updates.serve("/pack2.zip", {.status = 404});
    player.tap("Muat turun");
    player.until(text("DownLoadFile_Failed"));
    player.wait(2.5);

    player.updates.serve("/pack2.zip", {.body = pack, .bytesEachPoll = 2});
    player.tap("Muat turun");
    player.until(text("DownloadGift_Tip1"));
    EXPECT_FALSE(player.sees(picture("invite_upSkin.png")));
    player.save("download-gift-loading");
    player.tap(picture("btnClose_upSkin.png"));
    player.until([&] { return isLoaded(); }, 30);
    player.until([&] { return player.sent(kPackDownloadCompleteID).size() == 1; });

    open();
    const int64_t coins = playerInfo::getLongBi();
    player.tap("Tuntut");
    player.until(text("DownloadGift_Receive_Success"));
    EXPECT_EQ(playerInfo::getLongBi(), coins + 50);
    player.save("download-gift-claimed");
    player.wait(2.5);
    player.tap(text("Goals_Already_Receive_Prize"));
    EXPECT_EQ(player.sent(kReceiveDownloadID).size(), 1);
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.3);
    EXPECT_FALSE(player.sees(ENTRY));
}

TEST_F(DownloadGift, IsThereAtOnceForWhoHasThePack) {
    Twopackage::isDownloaded = true;
    open();
    player.tap("Tuntut");
    player.until(text("DownloadGift_Receive_Success"));
    EXPECT_TRUE(player.updates.received("/pack2.zip").empty());
}

TEST_F(DownloadGift, LoadsNothingTwiceWhenTheReportWasLost) {
    open();
    Twopackage::isDownloaded = true; // while the connection was lost
    tell(Reply(kDownloadListID).u8(0));
    player.tap("Muat turun");
    player.until(text("DownloadGift_Tip3"));
    EXPECT_EQ(player.sent(kPackDownloadCompleteID).size(), 1);
    EXPECT_TRUE(player.updates.received("/pack2.zip").empty());
}

TEST_F(DownloadGift, WaitsWhenTheServerRefuses) {
    tell(Reply(kDownloadListID).u8(1));
    open();
    player.tap("Tuntut");
    player.until(text("GM_AddPlayerGmOpLogFail"));
    EXPECT_FALSE(DownloadGiftData::getShowGiftStatus().received);
    player.wait(2.5);
    player.tap("Tuntut");
    player.wait(0.2);
    EXPECT_EQ(player.sent(kReceiveDownloadID).size(), 2);
    tell(Reply(kDownloadListID).u8(17)); // as after a lost connection
    EXPECT_TRUE(player.sees(text("Goals_Already_Receive_Prize")));
}

TEST_F(DownloadGift, IsTakenAlsoWhenTheAnswerFindsTheDialogClosed) {
    tell(Reply(kDownloadListID).u8(1));
    player.server.answer(kReceiveDownloadID, [](auto&) { return localserver::Replies{}; });
    open();
    player.tap("Tuntut");
    player.until(text("IDS_NO_ANSWER"), 40);
    player.wait(3);
    player.tap(picture("btnClose_upSkin.png"));
    player.until(ENTRY);
    tell(Reply(kReceiveDownloadID).u8(1));
    EXPECT_FALSE(player.sees(ENTRY));
}

TEST_F(DownloadGift, JoinsADownloadThatIsUnderWay) {
    GLOBAL_CONFIG.set("netStatus", "0");
    player.until([] { return GLOBAL_CONFIG.whole("netStatus") != 0; }); // the client looks once a second
    player.updates.serve("/pack2.zip", {.body = pack, .bytesEachPoll = 2});
    Twopackage::downloadPakcage();
    open();
    EXPECT_FALSE(player.sees(picture("invite_upSkin.png")));
    player.until([&] { return isLoaded(); }, 30);
    EXPECT_EQ(player.updates.received("/pack2.zip").size(), 1);
}

TEST_F(DownloadGift, FollowsTheServersList) {
    const struct {
        int64_t list;
        bool downloaded, received;
    } cases[] = {{0, false, false},  {1, true, false}, {3, true, false},
                 {16, false, false}, {17, true, true}, {19, true, true}};
    for (auto [list, downloaded, received] : cases) {
        SCOPED_TRACE(list);
        tell(Reply(kDownloadListID).u8(list));
        auto state = DownloadGiftData::getShowGiftStatus();
        EXPECT_EQ(state.downloaded, downloaded);
        EXPECT_EQ(state.received, received);
        EXPECT_EQ(player.sees(ENTRY), !received);
    }
}

} // namespace
