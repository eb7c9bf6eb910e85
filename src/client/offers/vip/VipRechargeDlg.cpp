#include "client/offers/vip/VipRechargeDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/GameString.h"
#include "base/common/playerInfo.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/valueBar.h"
#include "base/lib/ControlHelper.h"
#include "base/ui/UiHyperLable.h"
#include "client/channels/noInterface/pubInterface.h"
#include "native/ZQList.h"

namespace VipRechargeDlg {

namespace {

constexpr int64_t HIGHEST = 12;
constexpr Size PAGE{460, 396}, LIST{410, 260};
constexpr float LIST_X = 25, LIST_Y = 72, TITLE_Y = PAGE.height - 34;

Node& putPage(Node& parent, float x) {
    return parent.put(engine::NineSlice::create("ui/common/sudoku14.png", {20, 20, 160, 160}, PAGE), {x, 36},
                      {.anchor = {{0, 0}}});
}

Ref<native::ZQList> putList(Node& page) {
    auto list = native::ZQList::create(LIST);
    page.put(list, {LIST_X, LIST_Y}, {.anchor = {{0, 0}}});
    return list;
}

void showPrivileges(native::ZQList& list, int64_t level) {
    list.getContainer().removeAllChildren();
    const std::string& all = level > 0 ? text("VipInfoWindow_vipInfo", level) : text("VipInfoWindow_labTip3");
    for (const std::string& privilege : Split(all, "|"))
        list.addChild(engine::Label::create(privilege, {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {LIST.width, 0},
                                            engine::Align::Left));
    list.showTop();
}

class VipWindow : public ModalWindow {
  public:
    VipWindow();

  private:
    void showVip();
    void addProgress(const VipInfo& vip);
    void addOwnPage(int64_t level);
    void addRecharge();
    void addBrowser();
    void browse(int64_t level);

    Ref<Node> own_; // what he has reached
    int64_t browsed_ = 1;
    Ref<HyperLable> browsedTitle_ = HyperLable::create();
    Ref<native::ZQList> browsedList_;
    Ref<engine::Label> pageNumber_ = engine::Label::create("", {.size = FONT_SMM_SIZE});
};

VipWindow::VipWindow()
    : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
    ControlHelper::addPopFunc(*this, [this] { close(); });
    const Vec2 title{panel().width() / 2, panel().height() - 44};
    panel().put(engine::Sprite::create("ui/common/title.png"), title);
    panel().put(engine::Sprite::create("ui/vip/Recharge.png"), title);
    showVip();
    addRecharge();
    addBrowser();
    const int64_t level = playerInfo::getVipInfo().vipLevel;
    browse(level < HIGHEST ? level + 1 : 1);
    // Who has just paid, or taken an award with experience, isn't to read that it is still missing.
    playerInfo::addEventListener(*this, Event::Event_Vip, [this] { showVip(); });
}

void VipWindow::showVip() {
    if (own_)
        own_->removeFromParent();
    own_ = Node::create();
    panel().put(own_, {0, 0});
    const VipInfo& vip = playerInfo::getVipInfo();
    addProgress(vip);
    addOwnPage(vip.vipLevel);
}

void VipWindow::addProgress(const VipInfo& vip) {
    constexpr Vec2 HEAD{100, 506}, BAR{362, 532}, NEXT{182, 482};
    own_->put(engine::Sprite::create("ui/vip/head.png"), HEAD);
    auto bar = ValueBar::create("ui/backpack/jindutiao_background.png", "ui/backpack/jindutiao.png");
    const int64_t whole = vip.vipTotal > 0 ? vip.vipTotal : vip.vipExp; // nothing more to reach: full
    bar->show(vip.vipExp, whole, format("%d/%d", vip.vipExp, vip.vipTotal));
    own_->put(bar, BAR);
    if (vip.vipLevel < HIGHEST)
        own_->put(HyperLable::create(format(text("VipInfoWindow_labNextVipDis"),
                                            std::max<int64_t>(0, vip.vipTotal - vip.vipExp),
                                            text("VipInfoWindow_Text") + std::to_string(vip.vipLevel + 1))),
                  NEXT, {.anchor = {{0, 0.5F}}});
}

void VipWindow::addRecharge() {
    constexpr Vec2 RECHARGE{860, 506};
    auto recharge = LButton::create("ui/vip/recharge_upSkin.png", {.down = "ui/vip/recharge_downSkin.png"});
    recharge->setTapHandler([this] {
        close();
        pubInterface::rechargeBtn();
    });
    panel().put(recharge, RECHARGE, {.anchor = {{0.5F, 0.5F}}});
}

void VipWindow::addOwnPage(int64_t level) {
    Node& page = putPage(*own_, 30);
    putLine(page, text("VipInfoWindow_labVipContentTitle"), {LIST_X, TITLE_Y}, LIST.width * 0.6F, FONT_SMM_SIZE,
            ccLYELLOW, {0, 0.5F});
    page.put(HyperLable::create(format(text("VipInfoWindow_labCurrLevel"), level)), {LIST_X + LIST.width, TITLE_Y},
             {.anchor = {{1, 0.5F}}});
    showPrivileges(*putList(page), level);
}

void VipWindow::addBrowser() {
    constexpr float MIDDLE = PAGE.width / 2, PAGER_Y = 38, ARROW = 100;
    Node& page = putPage(panel(), 502);
    page.put(browsedTitle_, {LIST_X, TITLE_Y}, {.anchor = {{0, 0.5F}}});
    browsedList_ = putList(page);
    page.put(engine::Sprite::create("ui/vip/bottom_background.png"), {MIDDLE, PAGER_Y});
    page.put(pageNumber_, {MIDDLE, PAGER_Y});
    auto addArrow = [&](const std::string& side, float x, int64_t step) {
        auto arrow = LButton::create("ui/vip/" + side + "_upSkip.png", {.down = "ui/vip/" + side + "_downSkip.png"});
        arrow->setTapHandler([this, step] { browse(std::clamp<int64_t>(browsed_ + step, 1, HIGHEST)); });
        page.put(arrow, {x, PAGER_Y}, {.anchor = {{0.5F, 0.5F}}});
    };
    addArrow("left", MIDDLE - ARROW, -1);
    addArrow("right", MIDDLE + ARROW, 1);
}

void VipWindow::browse(int64_t level) {
    browsed_ = level;
    browsedTitle_->setText(format(text("VipInfoWindow_labVipContentTitleRight"), level));
    pageNumber_->setText(format("%d/%d", level, HIGHEST));
    showPrivileges(*browsedList_, level);
}

Weak<VipWindow> window;

} // namespace

void VipRecharge() {
    BtnClose();
    window = openWindow<VipWindow>();
}

void BtnClose() {
    if (window)
        window->close();
}

} // namespace VipRechargeDlg
