#include "base/UiFrame/LMail.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/kit/forgetPlayer.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int PRIORITY = -500; // before every other control
constexpr size_t MOST = 12;    // that find room side by side; the oldest goes first
constexpr const char* ENVELOPE = "ui/common/mail.png";

struct Pending {
    int64_t id;
    MailNotice notice;
};
std::vector<Pending> pending; // as they came
int64_t lastId = 0;
std::vector<Weak<Node>> icons;
int busy = 0; // dialogues and battles that are on the screen

const ForgetsPlayer forgets([] {
    pending.clear();
    pushMail();
});

void open(int64_t id) {
    auto at = std::find_if(pending.begin(), pending.end(), [&](const Pending& p) { return p.id == id; });
    if (at == pending.end())
        return;
    MailNotice notice = std::move(at->notice);
    pending.erase(at);
    if (notice.call)
        notice.call();
    else
        showMessage(notice.str, {.confirm = notice.func});
}

} // namespace

int64_t showMail(MailNotice notice) {
    pending.push_back({++lastId, std::move(notice)});
    if (pending.size() > MOST)
        pending.erase(pending.begin());
    pushMail();
    return lastId;
}

void withdrawMail(int64_t shown) {
    if (std::erase_if(pending, [&](const Pending& p) { return p.id == shown; }) > 0)
        pushMail();
}

void pushMail() {
    for (auto& icon : std::exchange(icons, {}))
        if (icon)
            icon->removeFromParent();
    if (!engine::runningScene() || busy > 0)
        return;
    float width = FS(Picture(ENVELOPE).size().width);
    float x = (winSize.width - width * (static_cast<float>(pending.size()) - 1)) / 2;
    for (const Pending& one : pending) {
        auto icon = LButton::create(ENVELOPE);
        icon->setScale(FS());
        icon->setTouchPriority(PRIORITY);
        icon->setPosition(x, FS(120));
        icon->setTapHandler([id = one.id](LButton& button) {
            button.removeFromParent();
            open(id);
        });
        engine::runningScene()->addChild(icon, TOP);
        icons.emplace_back(icon);
        x += width;
    }
}

void mailWaitsFor(Node& node) {
    const auto change = [](int by) {
        busy += by;
        pushMail();
    };
    node.onEnter([change] { change(1); });
    node.onExit([change] { change(-1); });
}
