#include "base/UiFrame/LBaseDlg.h"

#include "base/core/Stage.h"
#include "base/kit/dimBeneath.h"
#include "base/kit/fillScreen.h"
#include "engine/scene.h"

namespace {
constexpr float WIDE = 1048; // pictures from this width on are fitted by their height alone
} // namespace

LBaseDlg::LBaseDlg(const Picture& background)
    : bgSprite_(background.sprite()) {
    Size size = bgSprite_->contentSize();
    if (size.width < WIDE)
        FSW(*bgSprite_);
    else
        bgSprite_->setScale(winSize.height / DEFAULT_Map_H);
    float scale = bgSprite_->scale();
    bgSprite_->setAnchor(0, 0);
    bgSprite_->setPosition((winSize.width - size.width * scale) / 2, (winSize.height - size.height * scale) / 2);
    setContentSize(size);
    setModal(true);
    if (size.width >= WIDE && (ground_ = largerGround(*bgSprite_)))
        addChild(ground_);
    addChild(bgSprite_);
    if (!ground_ && (size.width * scale < winSize.width || size.height * scale < winSize.height))
        dimBeneath(*this);
    onEnter(Stage::windowAdd);
    onExit(Stage::windowRemoved);
}

void LBaseDlg::setBackground(const std::string& picture) { (ground_ ? ground_ : bgSprite_)->setTexture(picture); }

// A layer made to carry the dialog becomes the modal one in its place, and so hears what no control took. One with
// anything else beneath the dialog, as a city, does not carry it.
void LBaseDlg::entered() {
    bool isScene = dynamic_cast<engine::Scene*>(parent()) != nullptr;
    if (!parent() || isScene || parent()->children().front().get() != this)
        return;
    setModal(false);
    if (parent()->isModal())
        return;
    carrier_ = parent();
    carrier_->setModal(true);
}

void LBaseDlg::exited() {
    setModal(true);
    if (carrier_)
        carrier_->setModal(false);
    carrier_ = nullptr;
}
