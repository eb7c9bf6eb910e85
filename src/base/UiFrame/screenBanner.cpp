#include "base/UiFrame/screenBanner.h"

#include "base/core/Stage.h"
#include "base/ui/UiHyperLable.h"

namespace {

constexpr int TOP = 2147483647;
bool isHidden = false;

Ref<Node> bannerOf(const std::string& text) {
    auto made = engine::Sprite::create("ui/common/msg.png");
    made->setScale(FS());
    made->setAnchor(0.5F, 1);
    made->setPosition(winSize.width / 2, winSize.height - 5);
    Ref<Node> content;
    if (isMarkedUp(text)) {
        content = HyperLable::create(text, 25);
        content->setAnchor(0.5F, 0.5F);
    } else {
        content = engine::Label::create(text, {.size = FSX(30), .outline = Color3{92, 48, 10}, .bold = true});
        content->setColor({255, 240, 210});
    }
    content->setScale(std::min(1.0F, made->width() / content->width()));
    content->setPosition(made->width() / 2, made->height() / 2);
    made->addChild(content);
    made->setCascadesOpacity(true);
    return made;
}

void giveWayToWindows(Node& shown) {
    constexpr double LOOK = 0.05;
    shown.runAction(act::repeatForever(act::sequence(act::delay(LOOK), act::call([&shown] {
                                                         if (Stage::popUpWindowCount() != 0)
                                                             shown.removeFromParent();
                                                     }))));
}

void announce(const std::string& text, int z) {
    if (isHidden || !engine::runningScene() || (z == Stage::BENEATH_WINDOWS && Stage::popUpWindowCount() != 0))
        return;
    auto shown = bannerOf(text);
    shown->runAction(act::sequence(act::delay(1), act::fadeOut(1), act::remove()));
    if (z == Stage::BENEATH_WINDOWS)
        giveWayToWindows(*shown);
    engine::runningScene()->addChild(shown, z);
}

} // namespace

void hideScreenNotices(bool hidden) { isHidden = hidden; }
void screenNotice(const std::string& text) { announce(text, TOP); }
void screenBanner(const std::string& text) { announce(text, Stage::BENEATH_WINDOWS); }
