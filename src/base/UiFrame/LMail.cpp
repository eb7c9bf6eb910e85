#include "base/UiFrame/LMail.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/kit/forgetPlayer.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int PRIORITY = -500; // before every other control
constexpr size_t MOST = 12;    // nobody opens more; the oldest goes first
constexpr const char* ENVELOPE = "ui/common/mail.png";

struct Pending {
    int64_t id;
    MailNotice notice;
};
std::vector<Pending> pending; // as they came
int64_t lastId = 0;
Weak<Node> map; // the scene that they lie on
Weak<Node> envelope;

void open();

void draw() {
    constexpr double LOOK = 0.05;
    if (envelope)
        envelope->removeFromParent();
    if (!map || pending.empty())
        return;
    auto icon = LButton::create(ENVELOPE);
    icon->setScale(FS());
    icon->setTouchPriority(PRIORITY);
    icon->setPosition(winSize.width / 2, FS(120));
    icon->setTapHandler(open);
    const auto giveWay = [icon = icon.get()] { icon->setVisible(!engine::topWindow()); };
    giveWay();
    icon->runAction(act::repeatForever(act::sequence(act::delay(LOOK), act::call(giveWay))));
    map->addChild(icon, TOP);
    envelope = icon;
}

const ForgetsPlayer forgets([] {
    pending.clear();
    draw();
});

void open() {
    MailNotice notice = std::move(pending.front().notice);
    pending.erase(pending.begin());
    if (notice.call)
        notice.call();
    else
        showMessage(notice.str, {.confirm = notice.func});
    draw(); // the next one, beneath what has opened
}

} // namespace

int64_t showMail(MailNotice notice) {
    pending.push_back({++lastId, std::move(notice)});
    if (pending.size() > MOST)
        pending.erase(pending.begin());
    draw();
    return lastId;
}

void withdrawMail(int64_t shown) {
    if (std::erase_if(pending, [&](const Pending& p) { return p.id == shown; }) > 0)
        draw();
}

void pushMail() {
    map = engine::runningScene();
    draw();
}
