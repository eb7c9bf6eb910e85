#include "base/kit/purchaseWindow.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/ui/UiHyperLable.h"

namespace {
constexpr Size FRAME{560, 370};
constexpr float DESCRIPTION_Y = 265, COUNT_Y = 165, CONFIRM_Y = 90, FOOT_Y = 40, MARGIN = 40;
constexpr float TEXT_WIDTH = FRAME.width - 2 * MARGIN;
} // namespace

PurchaseWindow::PurchaseWindow(const Look& look)
    : ModalWindow({.title = text("MysteriousShopWindow_butBuy"),
                   .size = FRAME,
                   .closeImage = "ui/common/smallClose_downSkip.png"})
    , description_(HyperLable::create())
    , count_(QuantityPicker::create({.most = look.most,
                                     .value = look.value,
                                     .onChange =
                                         [this, captionOf = look.captionOf](int64_t count) {
                                             if (captionOf)
                                                 caption_->setText(captionOf(count));
                                         },
                                     .onFull = [said = look.isFull] { showMessage(said); }})) {
    panel().addChild(description_);
    setDescription(look.description);
    panel().put(count_, {(FRAME.width - count_->width()) / 2, COUNT_Y});
    auto confirm = LButton::create(
        "ui/common/smallBtn_upSkin.png",
        {.down = "ui/common/smallBtn_downSkin.png", .caption = text("Common_comfirm"), .fontSize = FONT_SMM_SIZE});
    confirm->setTapHandler([this, answer = look.answer, buy = look.buy] { sendOnce(answer, [&] { buy(count()); }); });
    panel().put(confirm, {(FRAME.width - confirm->width()) / 2, CONFIRM_Y});
    caption_ = engine::Label::create(look.captionOf ? look.captionOf(count()) : look.caption, FONT_NAME, FONT_SMM_SIZE);
    caption_->setColor(ccRYELLOW);
    panel().put(caption_, {MARGIN, FOOT_Y}, {.anchor = {{0, 0}}});
}

void PurchaseWindow::setDescription(const std::string& description) {
    description_->setText(wrapped(description, TEXT_WIDTH));
    description_->setPosition((FRAME.width - description_->width()) / 2, DESCRIPTION_Y - description_->height() / 2);
}

void PurchaseWindow::addLink(const std::string& caption, std::function<void()> follow) {
    auto label = engine::Label::create(caption, {.font = FONT_NAME, .size = 25, .underline = true});
    label->setColor(ccRED);
    auto link = engine::MenuItem::ofLabel(label);
    link->onTap(std::move(follow));
    panel().put(link, {FRAME.width - MARGIN, FOOT_Y}, {.anchor = {{1, 0}}});
}
