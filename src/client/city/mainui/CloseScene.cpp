#include "client/city/mainui/CloseScene.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GEnum.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/lib/LocalMsg.h"
#include "base/lib/javaInterface.h"
#include "client/channels/noInterface/uqInterface.h"
#include "native/phone.h"
#include "native/settings.h"

namespace CloseScene {

namespace {

constexpr int Z = 2147483647; // over whatever is open
constexpr double PAUSE = 0.1;
constexpr const char* MAIN_CLASS = "com/kestrune/Morvessa2/Morvessa2";

Weak<Node> dialog;
Weak<engine::Scene> opening; // where it is about to open; a scene that goes away or is covered takes the wish with it

void addButton(Node& panel, const char* key, float x, std::function<void()> onTap) {
    auto button =
        LButton::create("ui/common/bigBtn_upSkin.png", {.down = "ui/common/bigBtn_downSkin.png", .caption = text(key)});
    button->setTapHandler(std::move(onTap));
    panel.put(button, {x - button->width() / 2, 30}, {.z = 1});
}

void openGamesPage() { javaInterface::callBqmCustomerService(native::settings::text("gamesPageUrl").value_or("")); }

void build() {
    opening = nullptr;
    if (dialog)
        return;
    bool crossSell = parentStoreIs({"P-Vesk"});
    Size size = crossSell ? Size{FSX(345), FSY(250)} : Size{FSX(230), FSY(100)};
    auto window = engine::make<ModalWindow>(WindowLook{.frame = "ui/closeGame/close_background.png",
                                                       .centre = {60, 60, 58, 58},
                                                       .size = size,
                                                       .closeImage = "",
                                                       .scale = FS()});
    window->onExit(closeToScene); // what comes over the scene ends the question
    Node& panel = window->panel();
    panel.put(engine::Sprite::create("ui/closeGame/title.png"), {size.width / 2, size.height - 45});
    if (crossSell) {
        auto picture = LButton::create("ui/closeGame/crosssell.jpg");
        picture->setTapHandler([] { DelayExec(openGamesPage, PAUSE); });
        panel.put(picture, {(size.width - picture->width()) / 2, (size.height - picture->height()) / 2 + 15});
    }
    addButton(panel, "QuitGame_Submit", size.width * 0.28F, QuitTheGame);
    addButton(panel, "QuitGame_Cancel", size.width * 0.72F, closeToScene);
    window->show(Z);
    dialog = window;
}

// What follows, an advertisement or the end, is the shell's.
void handOver() {
    bool wex = parentStoreIs({"WEX"}) && isAndroid();
    if (wex)
        native::phone::callAndroid(storeIs({"WEX"}) ? "com/google/analytics/tracking/android/Openchartboost"
                                                    : MAIN_CLASS,
                                   "showInterstitial", {std::string(" ")}, "(Ljava/lang/String;)V");
    else if (storeIs({"UQ"}))
        uqInterface::statisticsExitGame();
    else
        native::phone::callAndroid(MAIN_CLASS, "exitGame", {}, "()V");
}

} // namespace

void createScene() {
    if (dialog || !engine::runningScene() || opening == engine::runningScene())
        return;
    opening = engine::runningScene();
    DelayExec(build, PAUSE);
}

void closeToScene() {
    if (dialog)
        dialog->removeFromParent();
}

void QuitTheGame() {
    if (engine::runningScene()->tag() != GEnum::EScene::eLogin)
        LocalMsg::startPushTip();
    DelayExec(handOver, PAUSE);
}

} // namespace CloseScene
