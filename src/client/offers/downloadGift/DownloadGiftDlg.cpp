#include "client/offers/downloadGift/DownloadGiftDlg.h"

#include "base/common/functionIds.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/claimButton.h"
#include "base/kit/entryChanged.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/net/request.h"
#include "client/channels/platform/Twopackage.h"
#include "client/items/rewards/reward.h"
#include "client/offers/downloadGift/DownloadGiftData.h"
#include "client/offers/downloadGift/packetIds.h"

using namespace NetPacketID;

namespace DownloadGiftDlg {

namespace {

using native::HttpLoader::Download;

constexpr Size DIALOG{760, 500};
constexpr float MARGIN = 36, RIGHT = DIALOG.width - 150; // the middle of what can be tapped

std::optional<Download> underWay;

class GiftDialog : public ModalWindow {
  public:
    GiftDialog();
    void update();

  private:
    void addPack();
    void addReward();
    void askToDownload();
    void receiveToRewardBtn();

    Ref<LButton> download_ = LButton::create("ui/common/invite_upSkin.png", {.down = "ui/common/invite_downSkin.png",
                                                                             .caption = text("DownloadGift_Download")});
    Ref<Node> progress_ = Node::create();
    Ref<ClaimButton> claim_ = ClaimButton::create({.locked = text("DownloadGift_Receive"),
                                                   .ready = text("DownloadGift_Receive"),
                                                   .claimed = text("Goals_Already_Receive_Prize")},
                                                  ClaimButton::State::Locked, [this] { receiveToRewardBtn(); });
};

Weak<GiftDialog> shown;

// --- The download

std::string progressText(const Download& state) {
    if (state.total > 0 && state.loaded >= state.total)
        return text("DownloadGift_Tip2"); // it is being unpacked
    return text(state.loaded > 0 ? "DownloadGift_Tip1" : "DownloadGift_Tip0");
}

void reportLoaded() {
    sendRequest(kPackDownloadCompleteID, u8(0));
    DownloadGiftData::updateDownloadGiftStatus();
}

void downLoadCallback(const Download& state) {
    underWay = state;
    if (state.status >= native::HttpLoader::DONE) {
        underWay.reset();
        state.hasFailed() ? showMessage(text("DownLoadFile_Failed")) : reportLoaded();
    }
    if (shown)
        shown->update();
}

void exchangeStatu() {
    underWay = Download{};
    Twopackage::download(downLoadCallback);
    if (shown)
        shown->update();
}

// --- The dialog

GiftDialog::GiftDialog()
    : ModalWindow({.size = DIALOG}) {
    panel().put(engine::Sprite::create("ui/downloadGift/title.png"), {DIALOG.width / 2, DIALOG.height - 40});
    panel().put(engine::Label::create(text("DownloadGift_FollowUp"), {.size = FONT_SMM_SIZE},
                                      {DIALOG.width - 2 * MARGIN, 0}, engine::Align::Center),
                {DIALOG.width / 2, 398});
    addPack();
    addReward();
    putLine(panel(), text("DownloadGift_Friendship_Prompt"), {DIALOG.width / 2, 40}, DIALOG.width - 2 * MARGIN,
            FONT_SMMM_SIZE, ccGRAY);
    update();
    readWhile(*this, kDownloadListID, [this](native::BuffPacket&) { update(); });
}

void GiftDialog::addPack() {
    constexpr Size BOX{DIALOG.width - 2 * MARGIN, 130};
    constexpr float Y = 220, MIDDLE = Y + BOX.height / 2, WORDS = 180, WIDTH = 260;
    panel().put(engine::NineSlice::create("ui/common/sudoku15.png", {20, 20, 160, 160}, BOX), {MARGIN, Y},
                {.anchor = {{0, 0}}});
    panel().put(engine::Sprite::create("ui/downloadGift/gift.png"), {MARGIN + 76, MIDDLE});
    putLine(panel(), text("DownloadGift_GameUpdatePack1"), {WORDS, MIDDLE + 18}, WIDTH, FONT_SM_SIZE, ccLYELLOW,
            {0, 0.5F});
    putLine(panel(), text("DownloadGift_FileSize"), {WORDS, MIDDLE - 18}, WIDTH, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    download_->setTapHandler([this] { askToDownload(); });
    panel().put(download_, {RIGHT, MIDDLE}, {.anchor = {{0.5F, 0.5F}}});
    panel().put(progress_, {RIGHT, MIDDLE});
}

void GiftDialog::addReward() {
    constexpr float WIDTH = 380, LINE = 32;
    float y = 184;
    putLine(panel(), text("DownloadGift_Reward"), {MARGIN, y}, WIDTH, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    for (const Reward& reward : {Reward{Reward::DragonCoins, 0, 50}, Reward{Reward::Experience, 0, 50}})
        putLine(panel(), reward.words(), {MARGIN, y -= LINE}, WIDTH, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    panel().put(claim_, {RIGHT, 148}, {.anchor = {{0.5F, 0.5F}}});
}

void GiftDialog::update() {
    constexpr float WIDTH = 190;
    const auto [downloaded, received] = DownloadGiftData::getShowGiftStatus();
    claim_->setState(received     ? ClaimButton::State::Claimed
                     : downloaded ? ClaimButton::State::Ready
                                  : ClaimButton::State::Locked);
    download_->setVisible(!downloaded && !underWay);
    progress_->removeAllChildren();
    if (downloaded) {
        putLine(*progress_, text("DownloadGift_Tip3"), {0, 0}, WIDTH, FONT_SMM_SIZE);
    } else if (underWay) {
        putLine(*progress_, progressText(*underWay), {0, 16}, WIDTH, FONT_SMM_SIZE);
        if (underWay->loaded < underWay->total)
            putLine(*progress_, std::to_string(underWay->percent) + "%", {0, -16}, WIDTH, FONT_SMM_SIZE, ccLYELLOW);
    }
}

void GiftDialog::askToDownload() {
    constexpr int64_t WIFI = 1;
    if (Twopackage::isDownloaded) { // the report was lost with the connection
        reportLoaded();
        return update();
    }
    if (GLOBAL_CONFIG.whole("netStatus") == WIFI)
        exchangeStatu();
    else
        showMessage(text("DownloadGift_ContinueHandle"), {.owner = this, .confirm = exchangeStatu});
}

void GiftDialog::receiveToRewardBtn() {
    askServer(
        *engine::runningScene(), kReceiveDownloadID, [] { sendRequest(kReceiveDownloadID, u8(0)); },
        [](native::BuffPacket& packet) {
            const bool isGranted = packet.ReadUInt8() != 0;
            showMessage(text(isGranted ? "DownloadGift_Receive_Success" : "GM_AddPlayerGmOpLogFail"));
            if (!isGranted)
                return;
            DownloadGiftData::updateDownloadGiftStatus(1, true);
            entryChanged(GEnum::EFunctionId::downloadGift);
            if (shown)
                shown->update();
        });
    update(); // whatever the answer, the button can be tapped again as long as the reward waits
}

} // namespace

void openDWGiftDlg() {
    if (Twopackage::isDownloaded && !DownloadGiftData::getShowGiftStatus().downloaded)
        reportLoaded(); // it came when the game needed it, or before the player did
    if (Twopackage::isDownloading && !underWay)
        exchangeStatu();
    shown = openWindow<GiftDialog>();
}

} // namespace DownloadGiftDlg
