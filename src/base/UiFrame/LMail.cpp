#include "base/UiFrame/LMail.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/kit/forgetPlayer.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int PRIORITY = -129; // before every other control, but for a tip that lies over them
constexpr size_t MOST = 12;    // that find room side by side; the oldest goes first
constexpr const char* ENVELOPE = "ui/common/mail.png";

struct Pending {
    int64_t id;
    MailNotice notice;
};
std::vector<Pending> pending; // as they came
int64_t lastId = 0;
Weak<Node> map; // the scene that they lie on
Weak<Node> row;

void open(int64_t id) {
    const auto one = std::ranges::find(pending, id, &Pending::id);
    const MailNotice notice = std::move(one->notice);
    pending.erase(one);
    if (notice.call)
        notice.call();
    else
        showMessage(notice.str, {.confirm = notice.func});
}

void draw() {
    constexpr double LOOK = 0.05;
    if (row)
        row->removeFromParent();
    if (!map || pending.empty())
        return;
    auto envelopes = Node::create();
    const float width = FS(Picture(ENVELOPE).size().width);
    float x = (winSize.width - width * (static_cast<float>(pending.size()) - 1)) / 2;
    for (const Pending& one : pending) {
        auto icon = LButton::create(ENVELOPE);
        icon->setScale(FS());
        icon->setTouchPriority(PRIORITY);
        icon->setPosition(x, FS(120));
        icon->setTapHandler([id = one.id](LButton& button) {
            button.removeFromParent(); // the others stay where they are
            open(id);
        });
        envelopes->addChild(icon);
        x += width;
    }
    const auto giveWay = [envelopes = envelopes.get()] { envelopes->setVisible(!engine::topWindow()); };
    giveWay();
    envelopes->runAction(act::repeatForever(act::sequence(act::delay(LOOK), act::call(giveWay))));
    map->addChild(envelopes, TOP);
    row = envelopes;
}

const ForgetsPlayer forgets([] {
    pending.clear();
    draw();
});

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
