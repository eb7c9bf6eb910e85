#include "client/city/mainui/backKeyMgr.h"

#include "base/globals.h"
#include "base/ui/UiMessageBoxEx.h"
#include "client/city/mainui/LocalNotificationMgr.h"
#include "engine/app.h"

#include <algorithm>

namespace backKeyMgr {

namespace {
std::vector<Callback> callbacks;
Weak<UiMessageBoxEx> query;
} // namespace

void closeApp() {
    if (!callbacks.empty())
        callbacks.front()();
    else if (query) // a second press takes the question back
        query->onCloseMessagebox();
    else if (engine::runningScene())
        query = UiMessageBoxEx::doQuery(*engine::runningScene(), "", text("IDS_CLOSED_APP"), text("IDS_CONFIRM"),
                                        text("IDS_CANCEL"), [](const MessageAnswer& answer) {
                                            if (answer.isOk())
                                                endToClose();
                                        });
}

void endToClose() {
    LocalNotificationMgr::regLocalNotifications();
    engine::quit();
}

void registerCallbackFunc(Callback function) { callbacks.push_back(function); }

void unRegisterCallbackFunc(Callback function) {
    auto found = std::find(callbacks.begin(), callbacks.end(), function);
    if (found != callbacks.end())
        callbacks.erase(found);
}

} // namespace backKeyMgr
