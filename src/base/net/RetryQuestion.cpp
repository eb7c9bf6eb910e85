#include "base/net/RetryQuestion.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/kit/later.h"
#include "base/net/NetdataHandler.h"
#include "base/net/homeServer.h"
#include "engine/app.h"
#include "engine/scene.h"
#include "native/ClientManager.h"

using native::ClientManager;

RetryQuestion& RetryQuestion::shared() {
    static RetryQuestion one;
    return one;
}

void RetryQuestion::ask(const std::string& text) {
    if (!waiting_.expired() || shown_)
        return;
    auto waiting = std::make_shared<bool>(true);
    waiting_ = waiting;
    later(1, [this, text, waiting] {
        if (waiting_.lock() == waiting)
            show(text);
    });
}

void RetryQuestion::show(const std::string& text) {
    auto goneWithItsScene = [this, text] {
        if (!std::exchange(shown_, nullptr)) // closed, not left behind
            return;
        if (auto* client = ClientManager::shared().getClient(); client && !client->IsConnected())
            ask(text);
    };
    waiting_.reset();
    auto owner = engine::Node::create();
    engine::runningScene()->addChild(owner);
    shown_ = owner;
    showMessage(
        text,
        {.owner = owner.get(), .confirm = [this] { retry(); }, .cancel = engine::quit, .unanswered = goneWithItsScene});
}

void RetryQuestion::close() {
    waiting_.reset();
    if (auto shown = std::exchange(shown_, nullptr))
        shown->removeFromParent();
}

void RetryQuestion::connected() {
    isSentAway_ = false;
    close();
}

void RetryQuestion::sentAway() { isSentAway_ = true; }

void RetryQuestion::networkBack() {
    if (!isSentAway_)
        retry();
}

void RetryQuestion::retry() {
    close();
    NetdataHandler::stopWaiting(); // on another network the old connection may still stand
    showProgressAnimation();
    later(0.1, homeServer::reconnect);
}
