#include "base/lib/LocalMsg.h"

#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/lib/Common.h"
#include "engine/app.h"
#include "engine/clock.h"
#include "native/phone.h"

namespace LocalMsg {

namespace {

constexpr const char* SCHEDULED = "LocalMsg_Scheduled"; // lines of "<moment> <content>"
constexpr int64_t SAME_MOMENT = 60;

// The phone can neither list nor cancel its reminders, so what it was given is written down, also for the next start.
bool isScheduled(int64_t moment, const std::string& content) {
    std::string coming;
    bool found = false;
    for (const std::string& line : Split(Record::getString(SCHEDULED), "\n")) {
        int64_t at = FormatValue(line).whole();
        if (at <= engine::clock::deviceSeconds())
            continue;
        coming += line + "\n";
        found |= std::abs(at - moment) <= SAME_MOMENT && line.substr(line.find(' ') + 1) == content;
    }
    if (!found)
        coming += std::to_string(moment) + " " + content + "\n";
    Record::setString(SCHEDULED, coming);
    Record::flush();
    return found;
}

void notify(int64_t delay, const std::string& content) {
    std::string seconds = std::to_string(delay);
    if (isIos()) {
        native::phone::callIos("LocalNotiInterface", "notify", {{"content", content}, {"delay", seconds}});
    } else if (isAndroid()) {
        bool isVesk = parentStoreIs({"P-Vesk"});
        native::phone::callAndroid(isVesk ? "com/kestrune/Morvessa2/push/LocalPushInterface"
                                          : "com/kestrune/Morvessa2/notify/LocalNotiInterface",
                                   "notify", {content, seconds, int64_t{0}},
                                   "(Ljava/lang/String;Ljava/lang/String;I)V");
    }
}

} // namespace

void addMsg(int64_t delaySeconds, const std::string& content) {
    std::string line = content;
    std::replace(line.begin(), line.end(), '\n', ' ');
    if (!isScheduled(engine::clock::deviceSeconds() + delaySeconds, line))
        notify(delaySeconds, content);
}

void reg() {
    CCLog("reg LocalMsg");
    static bool isRegistered = false;
    if (std::exchange(isRegistered, true))
        return;
    engine::onAppEvent([](engine::AppEvent event) {
        if (event == engine::AppEvent::EnterBackground)
            startPushTip();
    });
}

} // namespace LocalMsg
