#include "client/Main.h"

#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"
#include "base/lib/Common.h"
#include "client/channels/platform/Twopackage.h"
#include "client/shipped.h"
#include "client/start/version/BootScene.h"
#include "engine/app.h"
#include "engine/clock.h"
#include "engine/files.h"
#include "engine/log.h"
#include "engine/timers.h"
#include "native/ClientManager.h"
#include "native/HttpLoader.h"
#include "native/Loger.h"
#include "native/phone.h"
#include "native/settings.h"

#include <fstream>
#include <unistd.h>

#if __has_include(<execinfo.h>) && (!defined(__ANDROID_API__) || __ANDROID_API__ >= 33)
#include <execinfo.h>
#else // an older phone can't tell
static int backtrace(void**, int) { return 0; }
static char** backtrace_symbols(void**, int) { return nullptr; }
#endif

void G_TRACKBACK(const std::string& message) {
    if (message.starts_with("packet ")) // the server may send any number, and the place tells nothing
        return engine::logLine("ERROR: " + message);
    static const std::string rule(40, '-');
    void* calls[32];
    int count = backtrace(calls, 32);
    char** names = backtrace_symbols(calls, count);
    engine::logLine(rule);
    engine::logLine("ERROR: " + message);
    for (int i = 0; names && i < count; ++i)
        engine::logLine(names[i]);
    std::free(names);
    engine::logLine(rule);
}

namespace Main {

namespace {

constexpr double MEMORY_LOG_SECONDS = 20;

void applySettings() {
    namespace settings = native::settings;
    VerConfig::load();
    STORE = settings::text("store").value_or("NO");
    STOREID = settings::number("storeId").value_or(10);
    DEBUG = settings::flag("debug").value_or(true);

    GLOBAL_CONFIG = {};
    for (const char* name : {"serverIP", "CrossServerIP", "pack2Path", "contactUrl"})
        GLOBAL_CONFIG.set(name, settings::text(name).value_or(""));
    GLOBAL_CONFIG.set("PARENTSTORE", settings::text("parentStore").value_or(""));
    GLOBAL_CONFIG.set("serverPort", settings::number("serverPort").value_or(0));
    if (auto port = settings::number("CrossServerPort"))
        GLOBAL_CONFIG.set("CrossServerPort", *port);
    GLOBAL_CONFIG.set("gift", 1);
    GLOBAL_CONFIG.set("TimeZone", 0);
    GLOBAL_CONFIG.set("CrossServerTimeZone", 0);
    GLOBAL_CONFIG.set("netStatus", 0);
    GLOBAL_CONFIG.set("PinTaiName", "ks");
}

void readPlatform() {
    auto platform = native::phone::shell().platform();
    // The desktop stands for a tablet.
    PLATFORM =
        static_cast<int64_t>(platform == native::phone::Platform::Desktop ? native::phone::Platform::IPad : platform);
}

void logMemory() {
    int64_t pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    CCLog("memory: %.2f KB after %.2f s", static_cast<double>(resident * getpagesize()) / 1024,
          engine::clock::frameTime());
}

void showFirstScene() {
    BootScene::create({{"mbqm", {"ui/loading/bqmpz.png"}},
                       {"bqmpz", {"ui/loading/bqmpz.png"}},
                       {"bqmwm", {"ui/loading/bqmwm.png"}},
                       {"bqmrt", {"ui/loading/bqmpz.png"}},
                       {"bqmhva", {"ui/loading/bqmhva.png"}}, // before the shorter name that it contains
                       {"bqmhv", {"ui/loading/bqmpz.png"}},
                       {"bqmkc", {"ui/loading/bqmpz.png"}},
                       {"bqmfa", {"ui/loading/bqmpz.png"}},
                       {"bqmsav", {"ui/loading/bqmpz.png"}},
                       {"bqmlup", {"ui/loading/bqmpz.png"}},
                       {"bqmgw", {"ui/loading/bqmpz.png", "ui/loading/gwenti.png"}},
                       {"bqmmi", {"ui/loading/bqmpz.png"}},
                       {"bqmel", {"ui/loading/bqmpz.png"}},
                       {"bqmne", {"ui/loading/bqmpz.png"}},
                       {"bqmpu", {"ui/loading/bqmpz.png"}},
                       {"pvesk", {"ui/loading/Verticalwhite.png"}}});
}

} // namespace

void start(const Options& options) {
    engine::files::setWritableRoot(options.writableRoot);
    std::vector<std::string> folders = shippedFolders();
    folders.insert(folders.begin(), Twopackage::folder());
    engine::files::setResourceFolders(folders);
    native::HttpLoader::removeBrokenOff();
    native::Loger::open(engine::files::writableRoot() + "log.txt");
    engine::setErrorHook(G_TRACKBACK);
    applySettings();
    readPlatform();
    CCLog("platform %d, store %s", PLATFORM, STORE);
    seedRandom(engine::clock::deviceSeconds());

    engine::openWindow({.title = "Morvessa",
                        .width = options.width,
                        .height = options.height,
                        .hidden = options.hidden,
                        .silent = options.hidden});
    readScreen();
    GameString::load();
    if (DEBUG)
        engine::startTimer(MEMORY_LOG_SECONDS, logMemory);
    engine::guarded("start", showFirstScene);
}

void end() {
    native::ClientManager::shared().close();
    engine::closeWindow();
    engine::setErrorHook(nullptr);
}

} // namespace Main
