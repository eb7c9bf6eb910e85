#include "client/hero/godWing/godWingLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/playerInfo.h"
#include "base/kit/readWhile.h"
#include "base/lib/libAnimation.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/hero/godWing/explainView.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"
#include "client/hero/godWing/wingPanels.h"
#include "client/items/backpack/windowHead.h"
#include "engine/touch.h"

using namespace NetPacketID;

namespace godWingLayer {

namespace {

class WingWindow : public LBaseDlg {
  public:
    WingWindow();

    void showProgress() {
        if (progress_)
            progress_->removeFromParent();
        progress_ = engine::make<WingProgress>();
        right_.put(progress_, {5, 5});
        engine::touches::screenChanged(); // a button that takes dragon coins may lie under the finger
    }

    Ref<WingPages> pages_ = engine::make<WingPages>();
    Ref<WingStats> stats_ = engine::make<WingStats>();
    Ref<WingProgress> progress_;

  private:
    void addHeader();
    void readAnswers();

    Node& right_;
};

constexpr Size RIGHT{455, 536};
constexpr float LEFT_X = 28, RIGHT_X = 509, COLUMNS_Y = 22, HEADER_Y = 622;

Weak<WingWindow> shown;
bool isFlashing = true;

WingWindow::WingWindow()
    : LBaseDlg("ui/common/bg2.png")
    , right_(bgSprite().put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, RIGHT),
                            {RIGHT_X, COLUMNS_Y}, {.anchor = {{0, 0}}})) {
    addHeader();
    readAnswers();
    bgSprite().put(pages_, {LEFT_X, COLUMNS_Y});
    right_.put(stats_, {5, RIGHT.height - stats_->height() - 20});
    showProgress();
}

void WingWindow::addHeader() {
    constexpr float HELP_FROM_CLOSE = 70;
    auto title = engine::Sprite::create("ui/common/sweepDialogTitle_background.png");
    title->put(engine::Sprite::create("ui/godWing/godWingTitle.png"), {title->width() / 2, title->height() / 2});
    bgSprite().put(title, {bgSprite().width() / 2, HEADER_Y});
    auto close = addCloseButton(bgSprite(), [this] { free(); });
    auto help = LButton::create("ui/common/btnHelp_upSkin.png", "ui/common/btnHelp_downSkin.png");
    help->setTapHandler(explainView::openShuoMing);
    bgSprite().put(help, {close->position().x - HELP_FROM_CLOSE, HEADER_Y - help->height() / 2});
}

void WingWindow::readAnswers() {
    readWhile(*this, kGodWingBeginID, godWingData::wingBeginReceive);
    askAgainWhile(*this, godWingData::wingBeginRequest);
    readWhile(*this, kGodWingUpdateID, godWingData::wingUpdateReceive);
    playerInfo::addEventListener(*this, Event::Event_Items, reflushRightBelowView); // there may be more fragments
}

} // namespace

void pushScene() {
    if (shown) { // its state has been told again
        reflushRightTopView();
        return reCreateRightBelowView();
    }
    ScenePlayerManager::stopMoving();
    openDialog(shown);
}

void reflushRightTopView() {
    if (shown)
        shown->stats_->show();
}

void reflushRightBelowView() {
    if (shown)
        shown->progress_->show();
}

void reCreateRightBelowView() {
    if (shown)
        shown->showProgress();
}

void createPropertyAdd(int64_t from, int64_t to, bool levels) {
    if (shown)
        shown->stats_->showGains(godWingData::addProperty(from, to, levels));
}

void showStar(int64_t index) {
    if (shown)
        shown->progress_->lightStar(index);
}

void updateList() {
    if (shown)
        shown->pages_->turnToOwn();
}

Ref<engine::SectionAnimation> createGodWingAction(int64_t level) { return libAnimation::create("wing", level); }

bool getFlashingStatus() { return isFlashing; }
void setFlashingStatus(bool flashing) { isFlashing = flashing; }

} // namespace godWingLayer
