#include "base/net/RetryQuestion.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/kit/later.h"
#include "engine/app.h"
#include "native/ClientManager.h"

using native::ClientManager;

void RetryQuestion::ask(const std::string& text) {
    if (pending_)
        return;
    pending_ = true;
    later(1, [this, text, number = ++asked_] {
        if (pending_ && number == asked_)
            show(text);
    });
}

void RetryQuestion::show(const std::string& text) {
    auto goneWithItsScene = [this, text] {
        pending_ = false;
        if (auto* client = ClientManager::shared().getClient(); client && !client->IsConnected())
            ask(text);
    };
    showMessage(text, {.confirm = [this] { retry(); }, .cancel = engine::quit, .unanswered = goneWithItsScene});
}

void RetryQuestion::retry() {
    pending_ = false;
    showProgressAnimation();
    later(0.1, [] {
        if (auto* client = ClientManager::shared().getClient())
            client->ReconnectServer();
    });
}
