#include "client/city/mainui/serverTimestamp.h"

#include "base/common/ServerTime.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "client/city/gameNotice/noticeScene.h"
#include "engine/timers.h"

namespace serverTimestamp {

namespace {

constexpr size_t ID_PREFIX = 4; // of a notice; what follows names it

Weak<engine::Label> label;
engine::TimerHandle timer = 0;
std::map<std::string, RollingNotice> notices;
const ForgetsPlayer forgets([] { notices.clear(); }); // the next server has its own

std::string prefix() {
    const std::string& zone = text("ServerTimeZone");
    return zone.empty() || storeIs({"RUV"}) ? "" : zone + " ";
}

std::string keyOf(const std::string& id) { return id.substr(std::min(id.size(), ID_PREFIX)); }

bool isDue(const RollingNotice& notice, int64_t now) {
    return notice.interval > 0 && notice.startingTime <= now && now <= notice.endTime &&
           (now - notice.startingTime) % notice.interval == 0;
}

} // namespace

Ref<Node> create() {
    auto widget = engine::Sprite::create("ui/common/servertime_background.png");
    widget->setAnchor(0, 0);
    auto time = engine::Label::create("", FONT_NAME, FSX(10));
    time->setPosition(widget->width() / 2, widget->height() / 2);
    widget->addChild(time);
    // It is the clock's from the moment it is seen, also once another that lay over it has gone.
    widget->onEnter([time = time.get()] {
        label = time;
        start();
    });
    widget->onClean([time = time.get()] {
        if (!label || label == time)
            stopTime();
    });
    return widget;
}

void start() {
    stopTime();
    updateTimeShow();
    timer = engine::startTimer(1, updateTimeShow);
}

void stopTime() { engine::stopTimer(timer); }

void updateTimeShow() {
    if (label)
        label->setText(prefix() + ServerTime::dateFormat("%H:%M"));
    int64_t now = ServerTime::getServerTime();
    for (auto& [key, notice] : notices)
        if (isDue(notice, now))
            noticeScene::getRollNotice(notice.content);
}

void setRolliNoticeStatus(const RollingNotice& notice) {
    if (!notice.nid.empty())
        notices[keyOf(notice.nid)] = notice;
}

void setRolliNoticeStatus(const std::string& id) { notices.erase(keyOf(id)); }

} // namespace serverTimestamp
