#include "client/start/version/LoadingScreen.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/Record.h"
#include "base/common/VerConfig.h"
#include "base/common/wexSpecial.h"
#include "base/kit/later.h"
#include "base/lib/Common.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/RetryQuestion.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/contests/crossServerCS/CrossServerNet.h"
#include "client/start/version/Version.h"
#include "client/start/version/backdrop.h"
#include "client/start/version/parseCSVFileData.h"
#include "engine/app.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/timers.h"
#include "native/ClientManager.h"
#include "native/phone.h"

#include <cmath>

namespace LoadingScreen {

namespace {

using native::phone::Network;

engine::TimerHandle progress = 0;

// --- The network watch
struct Watch {
    engine::TimerHandle timer = 0;
    Network seen = Network::None;
    bool hasChanged = false; // since the update last began
    int64_t lastWithNetwork = 0;
} watch;

Network readNetwork() {
    Network now = native::phone::shell().network();
    GLOBAL_CONFIG.set("netStatus", static_cast<int64_t>(now));
    return now;
}

void onNetworkChange(Network now) {
    clearProgressAnimation();
    watch.hasChanged = true;
    if (now == Network::Mobile)
        RetryQuestion::shared().ask(text("Loading_WifiSwitch3G_Label"));
    else if (now == Network::Wifi)
        later(1.5, [] { RetryQuestion::shared().networkBack(); });
    else if (engine::clock::deviceSeconds() - watch.lastWithNetwork > 5) {
        RetryQuestion::shared().ask(text("IDS_SERVER_EXCEPTION"));
        watch.lastWithNetwork = engine::clock::deviceSeconds();
    }
}

void watchNetwork() {
    Network now = readNetwork(), before = std::exchange(watch.seen, now);
    if (before != Network::None)
        watch.lastWithNetwork = engine::clock::deviceSeconds();
    if (now != before || before == Network::None)
        onNetworkChange(now);
}

void startWatch() {
    engine::stopTimer(watch.timer);
    watch = {};
    if (!isAndroid() && !isIos())
        return;
    watch.seen = readNetwork();
    watch.lastWithNetwork = engine::clock::deviceSeconds();
    watch.timer = engine::startTimer(1, watchNetwork);
}

// --- The update's progress
std::string progressText() {
    int64_t total = Version::GetMaxLoadSize(), loaded = Version::GetHadLoadedSize();
    if (!Version::GetIsVersionFaild().empty())
        return text("VERSION_ERROR") + Version::GetIsVersionFaild();
    if (total == 0)
        return text("VERSION_COMPARISON");
    if (loaded == total)
        return text("VERSION_UNZIP");
    double megabytes = static_cast<double>(total - loaded) / 1048576;
    return std::to_string(loaded * 100 / total) + "%" +
           format(text("VERSION_REMAINDOWNLOAD"), std::round(megabytes * 1000) / 1000);
}

void enterGame() {
    clearLoadedModules();
    dealClientNet();
    parseCSVFileData::initBaseData(engine::clock::deviceSeconds());
}

void showProgress() {
    const bool hasFailed = !Version::GetIsVersionFaild().empty();
    if (hasFailed && watch.seen != Network::None && std::exchange(watch.hasChanged, false))
        Version::DownLoadConfigFile(); // it was the network's fault
    if (!Version::GetIsUpdateComplete()) {
        showProgressAnimation({.text = progressText()});
        return;
    }
    engine::stopTimer(progress);
    if (isAndroid() && GLOBAL_CONFIG.whole("netStatus") == 0)
        showMessage(text("IDS_NETERROR_CONTENT"), {.confirm = engine::quit, .onlyOk = true});
    else
        enterGame();
}

// --- The scene
void findParentStore() {
    if (storeIs({"WEX", "AMAZON_WEX"}))
        GLOBAL_CONFIG.set("PARENTSTORE", "WEX");
    else if (STORE.find("tindrel") != std::string::npos)
        GLOBAL_CONFIG.set("PARENTSTORE", "tindrel");
}

Ref<engine::Sprite> background() {
    bool isBqm = VerConfig::Platform_Name.find("bqm") != std::string::npos;
    return backdrop(isBqm ? "ui/bqm/bqm_bg.jpg" : wexSpecial::getBackgroundUrl());
}

void openRecord() {
    Record::Init();
    if (!Record::getString("ForTheFirstTimeLogin").empty())
        return;
    Record::setString("ForTheFirstTimeLogin", "1");
    Record::flush();
    if (parentStoreIs({"WEX"}))
        wexInterface::newInstallStatistics();
}

} // namespace

Ref<engine::Scene> createScene() {
    findParentStore();
    startWatch();
    auto scene = engine::Scene::create();
    scene->addChild(background());
    scene->onEnter([] { // before any question, whose taps a later wheel would take away
        if (!Version::GetIsUpdateComplete())
            showProgress();
    });
    openRecord();
    engine::stopTimer(progress);
    progress = engine::startTimer(0.2, showProgress);
    Version::DownLoadConfigFile();
    return scene;
}

void clearLoadedModules() {
    engine::files::forgetFound();
    VerConfig::load();
    engine::textures::removeUnused();
    GameString::load(GameString::language());
}

void dealClientNet() {
    std::string address = GLOBAL_CONFIG.text("serverIP");
    int64_t port = GLOBAL_CONFIG.whole("serverPort");
    auto& client = native::ClientManager::shared().create();
    client.registerScriptHandler(NetdataHandler::processNetCallback);
    client.registerReconnectionHandler(NetdataHandler::processReconnect);
    client.registerDisconnectionHandler(NetdataHandler::processNetDisconnect);
    client.setHeartbeatId(NetPacketID::kHeartbeatID);
    client.ConnectServer(address, static_cast<int>(port));
    CrossServerNet::dealClientNet();
    CCLog("game server %s:%d", address, port);
}

} // namespace LoadingScreen
