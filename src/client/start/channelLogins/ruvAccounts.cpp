#include "client/start/channelLogins/ruvAccounts.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/logincommon.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/dimBeneath.h"
#include "base/kit/later.h"
#include "base/kit/modalWindow.h"
#include "base/net/LoginRequestHandler.h"
#include "base/ui/UiHyperLable.h"
#include "client/start/channelLogins/askPhone.h"
#include "client/start/channelLogins/identity.h"
#include "client/start/login/areaSelectionLayer.h"
#include "client/start/login/commonLoginInterface.h"
#include "client/start/login/loginLayer.h"
#include "engine/timers.h"

#include <nlohmann/json.hpp>

namespace loginLayer {

namespace {

using nlohmann::json;

constexpr double ANSWER_DELAY = 0.5, BINDING_DELAY = 1; // the shell is still in front when it answers

// Answers are JSON; what is none reads as an answer without members.
void ask(const char* method, std::vector<native::phone::Argument> texts, std::function<void(const json&)> reply,
         double delay = ANSWER_DELAY) {
    auto answered = identity::toThisLogin(
        [reply = std::move(reply)](const std::string& answer) { reply(json::parse(answer, nullptr, false)); });
    askAndroid(
        "com/ruv/morvessa/ruv/GameAction", method, std::move(texts),
        [answered, delay](const std::string& answer) { later(delay, [answered, answer] { answered(answer); }); });
}

bool isAtLogin() { return engine::runningScene() && engine::runningScene() == getScene(); }

// --- Who plays

bool isComplete(const json& answer) { return !member(answer, "RUVId").empty() && !member(answer, "accesskey").empty(); }

void keep(const json& answer) {
    identity::applicant().password = member(answer, "accesskey");
    playerInfo::setAccountLoginType(FormatValue(member(answer, "loginType")).whole());
    playerInfo::setBindingStatus(FormatValue(member(answer, "isHasBind")).whole());
}

void goOn(const json& answer) {
    keep(answer);
    areaSelectionLayer::setTotalServerArr({}); // while his own are not there, Enter Game asks the phone again
    identity::accept(member(answer, "RUVId"), member(answer, "accesskey"));
}

void onRUVLoginCallback(const json& answer) {
    if (member(answer, "status") == "0") {
        logincommon::ClearProgress();
        auto again = [] {
            logincommon::ShowProgress();
            sourceRUVType();
        };
        const std::string why = member(answer, "msg");
        showMessage(why.empty() ? text("RUV_label5") : plain(why), {.confirm = again, .cancel = again});
    } else if (isComplete(answer)) {
        goOn(answer);
    } else {
        identity::refuse();
    }
}

// --- The list of accounts

using Chosen = std::function<void(size_t row)>;

void showPopupWindow(const std::string& title, const std::vector<std::string>& rows, const Chosen& chosen) {
    constexpr float WIDTH = 600, HEAD = 69, ROW = 67, TITLE_BAR = 54, CLOSE_SIZE = 1.5F;
    const float height = HEAD + ROW * static_cast<float>(std::max<size_t>(rows.size(), 1));
    auto popup = ModalWindow::open({.title = title,
                                    .frame = "ui/login/ruvlogin/background.png",
                                    .centre = {24, 24, 552, 352},
                                    .size = {WIDTH, height},
                                    .closeImage = "ui/login/ruvlogin/close.png"});
    dimBeneath(*popup);
    Node& panel = popup->panel();
    panel.put(engine::Sprite::create("ui/login/ruvlogin/background_title.png"), {WIDTH / 2, height - TITLE_BAR / 2});
    popup->title().setPosition(WIDTH / 2, height - TITLE_BAR / 2);
    popup->closeButton()->setScale(CLOSE_SIZE);
    if (rows.empty())
        panel.put(engine::Label::create(text("RUV_NoAccounts")), {WIDTH / 2, ROW / 2});
    float y = height - HEAD;
    for (size_t row = 0; row < rows.size(); ++row, y -= ROW) {
        auto button = LButton::create("ui/login/ruvlogin/button_upSkin.png",
                                      {.down = "ui/login/ruvlogin/button_downSkin.png", .caption = rows[row]});
        button->setTapHandler([popup = popup.get(), chosen, row] {
            popup->close();
            chosen(row);
        });
        panel.put(button, {(WIDTH - button->width()) / 2, y - button->height()});
    }
}

// The accounts of the device, for as long as the player waits for them.
void getGooglePlayUsers(std::function<void(const std::vector<std::string>&)> show) {
    logincommon::ShowProgress();
    ask("showGooglePlayUsers", {}, [show = std::move(show)](const json& answer) {
        if (!isAtLogin() || !logincommon::isProgressShown())
            return;
        logincommon::ClearProgress();
        std::vector<std::string> names;
        for (const json& name : answer)
            if (name.is_string())
                names.push_back(name);
        show(names);
    });
}

// --- Binding

void bindingCallBack(const json& answer) {
    if (isAtLogin())
        logincommon::ClearProgress();
    if (member(answer, "status") != "1") {
        const std::string why = member(answer, "msg");
        showMessage(why.empty() ? text("IDS_SERVER_ERROR") : plain(why));
        return;
    }
    playerInfo::setBindingStatus(1);
    getLoginLayer().phoneAnswered();
    showMessage(text("RUV_label3"));
}

void accoutBinding(const std::string& account) {
    logincommon::ShowProgress();
    ask("bindGooglePlayAccount", {account}, bindingCallBack, BINDING_DELAY);
}

// --- Switching

engine::TimerHandle switching = 0;

// The player may go on with the account that he has when the phone doesn't answer soon.
void waitForSwitch() {
    constexpr double PATIENCE = 5;
    logincommon::ShowProgress();
    engine::stopTimer(switching);
    switching = engine::startTimer(PATIENCE, [] {
        engine::stopTimer(switching);
        logincommon::ClearProgress();
    });
}

void switchCallBack(const json& answer) {
    engine::stopTimer(switching);
    if (!isAtLogin()) // he plays, and the phone will name the new account when he comes back
        return;
    const bool isGood = member(answer, "status") == "1" && isComplete(answer);
    const bool isSame = member(answer, "RUVId") == LoginRequestHandler::withoutStore(identity::applicant().uid);
    if (isGood && !isSame) {
        logincommon::ShowProgress(); // until the servers are there
        goOn(answer);
        return;
    }
    logincommon::ClearProgress();
    if (isGood) {
        keep(answer);
        getLoginLayer().phoneAnswered();
    } else if (!isSame) {
        showMessage(text("RUV_label6"));
    }
}

void accoutSwitch(const std::string& account) { // "": that of the device
    identity::forgetForm();
    waitForSwitch();
    if (account.empty())
        ask("showDeviceLogin", {}, switchCallBack);
    else
        ask("showPerformSpecificLogin", {account}, switchCallBack);
}

} // namespace

void sourceRUVType() {
    static engine::TimerHandle start = 0;
    engine::stopTimer(start);
    start = engine::startTimer(1, [] {
        engine::stopTimer(start);
        ask("showLogin", {}, onRUVLoginCallback);
    });
}

void clickAccoutBinding() {
    getGooglePlayUsers([](const std::vector<std::string>& names) {
        showPopupWindow(text("RUV_label1"), names, [names](size_t row) { accoutBinding(names[row]); });
    });
}

void clickAccoutSwitch() {
    getGooglePlayUsers([](std::vector<std::string> names) {
        names.insert(names.begin(), text("RUV_label4"));
        showPopupWindow(text("RUV_label2"), names, [names](size_t row) { accoutSwitch(row == 0 ? "" : names[row]); });
    });
}

void onlineSupport() {
    ask("showService", {}, [](const json&) {});
}

} // namespace loginLayer
