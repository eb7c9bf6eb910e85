#include "client/start/login/commonLoginInterface.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/globals.h"
#include "client/start/login/loginResult.h"

#include <map>

namespace {
std::map<std::string, AdapterEntry::Make>& makers() {
    static std::map<std::string, AdapterEntry::Make> all;
    return all;
}
} // namespace

AdapterEntry::AdapterEntry(const std::string& name, Make make) { makers()[name] = std::move(make); }

std::unique_ptr<LoginAdapter> makeAdapter(const std::string& name) {
    auto maker = makers().find(name);
    return maker == makers().end() ? nullptr : maker->second();
}

void LoginAdapter::showProgressBar(std::function<void()> onReturn) {
    clearProgressBar();
    auto bar =
        LProgressBar::create({.withCover = true, .onReturn = std::move(onReturn), .onSilence = [this] { restore(); }});
    bar->addTo(*engine::runningScene());
    progressBar_ = bar;
}

void LoginAdapter::clearProgressBar() {
    if (progressBar_)
        progressBar_->removeFromParent();
}

void LoginAdapter::phoneRefused() {
    phoneAnswered();
    clearProgressAnimation();
    restore();
    showMessage(text("IDS_SERVER_ERROR"));
}

void LoginAdapter::dealLoginResult(int64_t result) {
    if (result == loginResult::HAS_ROLE || result == loginResult::NO_ROLE)
        return;
    clearProgressAnimation();
    restore();
    showMessage(text(result == loginResult::WRONG_PASSWORD  ? "IDS_PASSWORD_ERROR"
                     : result == loginResult::SERVER_CLOSED ? "IDS_SERVER_NOT_OPEN"
                                                            : "IDS_SERVER_ERROR"));
}
