#include "base/net/RetryQuestion.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GEnum.h"
#include "base/common/GlobalConfig.h"
#include "base/kit/later.h"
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
    close();
    retries_ = 0;
}

void RetryQuestion::retry() {
    close();
    showProgressAnimation();
    // A chosen server that stays out of reach: back to the one that lists them all.
    const bool toList = ++retries_ > 1 && engine::runningScene()->tag() == GEnum::EScene::eLogin;
    later(0.1, [toList] {
        auto* client = ClientManager::shared().getClient();
        if (client && toList)
            client->ConnectServer(GLOBAL_CONFIG.text("serverIP"), static_cast<int>(GLOBAL_CONFIG.whole("serverPort")));
        else if (client)
            client->ReconnectServer();
    });
}
