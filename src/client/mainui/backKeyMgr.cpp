#include "client/mainui/backKeyMgr.h"

#include "client/UiFrame/LShowMessage.h"
#include "client/globals.h"
#include "engine/app.h"

#include <algorithm>

namespace backKeyMgr {

namespace {
std::vector<Callback> callbacks;
bool asking = false;
} // namespace

void closeApp() {
    if (!callbacks.empty()) {
        callbacks.front()();
        return;
    }
    if (asking) { // a second press takes the question back
        asking = false;
        showMessageRemove();
        return;
    }
    asking = true;
    showMessage(text("IDS_CLOSED_APP"), {.confirm = engine::quit, .cancel = [] { asking = false; }});
}

void registerCallbackFunc(Callback function) { callbacks.push_back(function); }

void unRegisterCallbackFunc(Callback function) {
    auto found = std::find(callbacks.begin(), callbacks.end(), function);
    if (found != callbacks.end())
        callbacks.erase(found);
}

} // namespace backKeyMgr
