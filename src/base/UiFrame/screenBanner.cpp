#include "base/UiFrame/screenBanner.h"

#include "base/core/Stage.h"
#include "base/kit/forgetPlayer.h"
#include "base/ui/UiHyperLable.h"
#include "engine/app.h"

#include <deque>

namespace {

constexpr int TOP = 2147483647;
constexpr size_t MOST_WAITING = 5; // the oldest is no news by then

struct Banner {
    std::string text;
    int z;
};
std::deque<Banner> waiting;
Weak<Node> banner;
bool isHidden = false;

const ForgetsPlayer forgets([] { waiting.clear(); });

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

void showNextBanner() {
    if (isHidden)
        waiting.clear();
    if (waiting.empty() || !engine::runningScene() || (banner && banner->isRunning()))
        return;
    const Banner next = waiting.front();
    waiting.pop_front();
    if (next.z == Stage::BENEATH_WINDOWS && Stage::popUpWindowCount() != 0)
        return showNextBanner();
    auto shown = bannerOf(next.text);
    shown->runAction(act::sequence(act::delay(1), act::fadeOut(1), act::remove()));
    if (next.z == Stage::BENEATH_WINDOWS)
        giveWayToWindows(*shown);
    shown->onExit([weak = Weak<Node>(shown)] { // also with its scene
        engine::post([weak] {
            if (weak)
                weak->removeFromParent();
            showNextBanner();
        });
    });
    engine::runningScene()->addChild(shown, next.z);
    banner = shown;
}

void announce(const std::string& text, int z) {
    waiting.push_back({text, z});
    if (waiting.size() > MOST_WAITING)
        waiting.pop_front();
    showNextBanner();
}

} // namespace

void hideScreenNotices(bool hidden) { isHidden = hidden; }
void screenNotice(const std::string& text) { announce(text, TOP); }
void screenBanner(const std::string& text) { announce(text, Stage::BENEATH_WINDOWS); }
