#include "client/hero/thaumaturgy/thaumaturgyLayer.h"

#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/entryChanged.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/sendAndWait.h"
#include "base/kit/tip.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/net/NetPacketID.h"
#include "client/channels/noInterface/appsFlyer.h"
#include "client/hero/thaumaturgy/TalentRequestHandler.h"
#include "client/hero/thaumaturgy/packetIds.h"
#include "client/hero/thaumaturgy/talentTip.h"
#include "client/items/backpack/windowHead.h"
#include "native/ZQDataList.h"

using GEnum::EFunctionId::DowerID_6;
using TalentRequestHandler::Raise;

namespace thaumaturgyLayer {

namespace {

constexpr Size LIST{930, 520}, CELL{465, 130}, FRAME{452, 122};
constexpr Vec2 LIST_AT{31, 34};
constexpr int64_t TALENTS_PER_PAGE = 8;

// --- One talent

class TalentCell : public native::ZQDataListItem {
  public:
    TalentCell(int64_t id, std::function<void()> onRaise);
    void show();
    void celebrate();
    Vec2 raiseAt() const { return raise_->toScreen().apply({raise_->width(), raise_->height() / 2}); }

  private:
    const thaumaturgyData::TalentRecord& talent() const { return thaumaturgyData::getUpdateTalentData().at(id_); }
    Ref<LButton> addButton(float y, Raise mode);

    int64_t id_;
    std::function<void()> onRaise_;
    Ref<Node> frame_;
    Ref<engine::Label> level_;
    Ref<LButton> raise_, raiseOneKey_;
    bool isRaising_ = false; // until the server has answered
};

TalentCell::TalentCell(int64_t id, std::function<void()> onRaise)
    : id_(id)
    , onRaise_(std::move(onRaise)) {
    constexpr float ICON_X = 62, WORDS_X = 116, WORDS = 164, NAME_Y = 80, LEVEL_Y = 42;
    setContentSize(CELL);
    auto frame =
        engine::MenuItem::create(engine::NineSlice::create("ui/thaumaturgy/frame.png", {20, 20, 260, 80}, FRAME));
    frame->onTap([this] {
        if (!isRaising_) // a quick tap on the grey button would lay what is old by then over it
            openTalentTip(talent(), *frame_);
    });
    frame_ = frame;
    put(frame, {CELL.width / 2, CELL.height / 2});
    frame->put(engine::Sprite::create("talentIco/" + std::to_string(id) + ".png"), {ICON_X, FRAME.height / 2});
    putLine(*frame, talent().talentName, {WORDS_X, NAME_Y}, WORDS, FONT_SM_SIZE, ccLYELLOW, {0, 0.5F});
    level_ = engine::Label::create("", FONT_NAME, FONT_SMM_SIZE);
    frame->put(level_, {WORDS_X, LEVEL_Y}, {.anchor = {{0, 0.5F}}});
    raise_ = addButton(FRAME.height / 2 + 2, Raise::Once);
    raiseOneKey_ = addButton(FRAME.height / 2 - 50, Raise::OneKey);
    show();
}

Ref<LButton> TalentCell::addButton(float y, Raise mode) {
    constexpr float RIGHT = 14;
    auto button = LButton::create("ui/common/tongyong1_upSkin.png", "ui/common/tongyong1_downSkin.png",
                                  "ui/common/tongyong1_disabledSkin.png", " ");
    button->setFontSize(FONT_NINE_SIZE);
    button->setTapHandler([this, mode] {
        closeTip();
        onRaise_();
        isRaising_ = true;
        sendAndWait(
            *this, NetPacketID::kAddTalentPacket, [&] { TalentRequestHandler::SendAddTalentPacket(id_, mode); },
            [this] {
                isRaising_ = false;
                updateTalents();
            });
        updateTalents();
    });
    frame_->put(button, {FRAME.width - button->width() - RIGHT, y});
    return button;
}

void TalentCell::show() {
    const bool isOpen = thaumaturgyData::isOpen(talent());
    const bool canRaise = thaumaturgyData::canRaise(talent()) && !isAwaited(NetPacketID::kAddTalentPacket);
    level_->setText(text("HeadInfo_labLevel") + std::to_string(talent().level));
    raise_->setString(text(isOpen ? "TalentWindow_Upgrade" : "Goals_Status_Notopen"));
    raiseOneKey_->setString(text(isOpen ? "TalentWindow_UpgradeOneKey" : "Goals_Status_Notopen"));
    raise_->setEnabled(canRaise);
    raiseOneKey_->setEnabled(canRaise);
}

void TalentCell::celebrate() {
    constexpr float SIZE = 1.3F;
    constexpr double SHOWN = 1;
    auto sparks = libAnimation::createEffect(39);
    sparks->setScale(SIZE);
    raise_->put(sparks, {raise_->width() / 2, raise_->height() / 2}, {.z = 1});
    sparks->delay(SHOWN, [sparks = sparks.get()] { sparks->removeFromParent(); });
}

// --- The screen

class TalentWindow : public LBaseDlg {
  public:
    TalentWindow();
    void update();
    void celebrate(int64_t talentId);
    void guide(); // a new player to the first talent

  private:
    void addHead();
    void addPages();
    void showArrows(int page);

    Ref<engine::Label> experience_;
    Ref<Node> close_;
    Ref<native::ZQDataList> list_ = native::ZQDataList::create(LIST, CELL, true);
    Ref<engine::Sprite> above_, below_; // there are more pages
    std::map<int64_t, Ref<TalentCell>> talents_;
    Weak<Node> guide_;
    bool isGuided_ = false; // it is his first time
};

Weak<TalentWindow> shown;

TalentWindow::TalentWindow()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    addPages();
    update();
}

void TalentWindow::addHead() {
    constexpr float Y = 622, ICON_X = 370, GAP = 12;
    auto plate = engine::Sprite::create("ui/common/title.png");
    putLine(*plate, text("talentwindowtitle"), {plate->width() / 2, plate->height() / 2}, plate->width() - 60,
            FONT_DEF_SIZE, FONT_TITLE_COLOR);
    bgSprite().put(plate, {25, 590}, {.anchor = {{0, 0}}});
    auto icon = engine::MenuItem::ofPictures("ui/thaumaturgy/telentIcon.png");
    icon->onTap([] { showInformationDlg(text("TalentWindow_HonorSource")); });
    bgSprite().put(icon, {ICON_X, Y});
    experience_ = engine::Label::create("", FONT_NAME, FONT_SM_SIZE);
    bgSprite().put(experience_, {ICON_X + icon->width() / 2 + GAP, Y}, {.anchor = {{0, 0.5F}}});
    close_ = addCloseButton(bgSprite(), btnClosed);
}

void TalentWindow::addPages() {
    const float middle = bgSprite().width() / 2;
    above_ = engine::Sprite::create("ui/drama/dramaItemArrow_background.png");
    above_->setFlippedY(true);
    below_ = engine::Sprite::create("ui/drama/dramaItemArrow_background.png");
    bgSprite().put(above_, {middle, LIST_AT.y + LIST.height + 12}, {.z = 1});
    bgSprite().put(below_, {middle, LIST_AT.y - 12}, {.z = 1});
    for (const auto& [id, talent] : thaumaturgyData::getUpdateTalentData()) {
        talents_[id] = engine::make<TalentCell>(id, [this] {
            if (guide_)
                guide_->removeFromParent();
        });
        list_->addDataItem(talents_[id]);
    }
    list_->addEventPageLoad([this](int page) { showArrows(page); });
    list_->reloadData();
    bgSprite().put(list_, LIST_AT, {.anchor = {{0, 0}}});
}

void TalentWindow::showArrows(int page) {
    const auto pages = (static_cast<int64_t>(talents_.size()) + TALENTS_PER_PAGE - 1) / TALENTS_PER_PAGE;
    above_->setVisible(page > 1);
    below_->setVisible(page < pages);
    if (guide_)
        guide_->setVisible(page == 1);
}

void TalentWindow::update() {
    experience_->setText(text("ClearOut_YueLi") + " " + std::to_string(playerInfo::getYueLi()));
    for (auto& [id, cell] : talents_)
        cell->show();
}

void TalentWindow::celebrate(int64_t talentId) {
    if (auto cell = talents_.find(talentId); cell != talents_.end())
        cell->second->celebrate();
    if (!std::exchange(isGuided_, false))
        return;
    auto arrow = libAnimation::createEffect(33);
    arrow->setScaleX(-1); // it is drawn pointing left
    close_->put(arrow, {-arrow->width() / 2, close_->height() / 2}, {.z = 1});
    appsFlyer("TalentEnd");
}

void TalentWindow::guide() {
    if (newFunction::judgePlayerFun(DowerID_6) || talents_.empty())
        return;
    newFunction::addPlayerFun(DowerID_6);
    isGuided_ = true;
    auto arrow = libAnimation::createEffect(33);
    bgSprite().put(arrow, bgSprite().fromScreen(talents_.begin()->second->raiseAt()) + Vec2{arrow->width() / 2, 0},
                   {.z = 2});
    guide_ = arrow;
}

} // namespace

void pushScene() {
    if (shown)
        return;
    auto window = engine::make<TalentWindow>();
    shown = window;
    ControlHelper::addPopFunc(*window, btnClosed);
    readWhile(*window, NetPacketID::kTalentListPacket, [](BuffPacket&) { updateTalents(); });
    readWhile(*window, NetPacketID::kUpdatePlayerExpID, [](BuffPacket&) {
        if (isAwaited(NetPacketID::kAddTalentPacket))
            return; // which shows all of it
        thaumaturgyData::updateStatus();
        updateTalents();
        entryChanged(DowerID_6);
    });
    engine::runningScene()->addChild(window, 65535);
    window->guide();
}

void btnClosed() {
    if (!shown)
        return;
    closeTip();
    shown->free();
}

void updateTalents() {
    if (shown)
        shown->update();
}

void celebrate(int64_t talentId) {
    if (shown)
        shown->celebrate(talentId);
}

} // namespace thaumaturgyLayer
