#include "client/start/version/Version.h"

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"
#include "base/lib/javaInterface.h"
#include "client/channels/platform/PlatformInfo.h"
#include "engine/app.h"
#include "engine/files.h"
#include "engine/log.h"
#include "native/HttpLoader.h"

#include <charconv>
#include <filesystem>

namespace Version {

namespace {

using native::HttpLoader::Download;

constexpr int NO_XML = 1, NO_VERSION = 2; // errors of a configuration that was loaded whole
constexpr std::string_view VERSION_MARK = "svnVersion=";

struct Update {
    bool isComplete = false;
    int64_t loaded = 0, total = 0;
    int64_t localVersion = 0, newVersion = 0;
    std::string failure;
} update;

void fail(const char* file, int status, int error) {
    update.failure = file + std::to_string(status) + "_" + std::to_string(error);
    engine::log("the update has failed: {}", update.failure);
}

std::string versionFile() { return engine::files::writableRoot() + "version_plumbrae.txt"; }

// Back to what the build ships. The version goes last: where the client ends before, it is taken back once more.
void forgetUpdates() {
    std::error_code ignored;
    std::filesystem::remove_all(engine::files::updatedResources(), ignored);
    std::filesystem::remove(versionFile(), ignored);
    engine::files::forgetFound();
}

// A fresh install counts as version 1. A file without its number means no update.
int64_t readLocalVersion() {
    auto content = engine::files::read(versionFile());
    if (!content)
        return 1;
    size_t mark = content->find(VERSION_MARK);
    int64_t version = -1;
    if (mark != std::string::npos)
        std::from_chars(content->data() + mark + VERSION_MARK.size(), content->data() + content->size(), version);
    return version;
}

// These editions load whatever the network is, and ask nothing.
bool asksNothing() {
    const std::string& name = VerConfig::Platform_Name;
    return name.find("jt") != std::string::npos || name.find("pz") != std::string::npos;
}

std::string operatingSystem() { return isIos() ? "ios" : "android"; }

std::string archiveAddress(const std::string& archive) {
    std::string base = GLOBAL_CONFIG.has("resurl") ? GLOBAL_CONFIG.text("resurl") : VerConfig::Update_URL;
    if (GLOBAL_CONFIG.has("isnew"))
        return base + archive;
    return base + "data_" + VerConfig::Platform_Name + "_" + operatingSystem() + "/" + archive;
}

void onArchive(const Download& download) {
    if (download.hasFailed())
        return fail("u", download.status, download.error);
    update.loaded = download.loaded;
    update.total = download.total;
    if (download.status != native::HttpLoader::DONE)
        return;
    engine::files::write(versionFile(), std::string(VERSION_MARK) + std::to_string(update.newVersion));
    update.isComplete = true;
}

void downloadArchive() {
    std::string archive = std::to_string(update.localVersion) + "-" + std::to_string(update.newVersion) + ".zip";
    native::HttpLoader::DownLoadFile(archiveAddress(archive), archive, onArchive, PlatformInfo::expectedOf(archive));
}

void askAboutMobileData() {
    if (GLOBAL_CONFIG.whole("netStatus") == 1 || asksNothing())
        downloadArchive();
    else
        showMessage(text("DownloadGift_ContinueHandle") + text("VERSION_CANCEL_QUITS"),
                    {.confirm = downloadArchive, .cancel = engine::quit});
}

void checkVersion() {
    update.localVersion = readLocalVersion();
    if (update.localVersion > 0 && update.newVersion < update.localVersion) {
        forgetUpdates(); // no archive takes back what the newer version has brought
        update.localVersion = 1;
    }
    if (update.localVersion < 1 || update.localVersion == update.newVersion)
        update.isComplete = true;
    else if (asksNothing())
        askAboutMobileData();
    else
        showMessage(text("VERSION_UPDATEMESSAGE"), {.confirm = askAboutMobileData, .cancel = engine::quit});
}

void offerNewBuild() {
    if (!GLOBAL_CONFIG.has("forcedupdatenote"))
        GLOBAL_CONFIG.set("forcedupdatenote", text("DownLoadUpdateNewVersion"));
    auto openStorePage = [] {
        if (javaInterface::openPage(GLOBAL_CONFIG.text("storeurl")))
            offerNewBuild(); // still, to a player who comes back without it
        else
            engine::quit();
    };
    showMessage(GLOBAL_CONFIG.text("forcedupdatenote"), {.confirm = openStorePage, .cancel = checkVersion});
}

void onConfigFile(const Download& download) {
    if (download.hasFailed())
        return fail("c", download.status, download.error);
    if (download.status != native::HttpLoader::DONE)
        return;
    if (!PlatformInfo::updatePlatformInfo())
        return fail("c", download.status, NO_XML);
    auto version = GLOBAL_CONFIG.number("version");
    if (!version || *version < 1 || *version != static_cast<double>(GLOBAL_CONFIG.whole("version")))
        return fail("c", download.status, NO_VERSION);
    update.newVersion = GLOBAL_CONFIG.whole("version");
    GLOBAL_CONFIG.whole("forcedUpdate") == 1 ? offerNewBuild() : checkVersion();
}

} // namespace

void DownLoadConfigFile() {
    update = {};
    if (!VerConfig::Auto_Update) {
        update.localVersion = 1;
        update.isComplete = true;
        return;
    }
    native::HttpLoader::DownLoadFile(VerConfig::Update_URL + "config_" + VerConfig::Platform_Name + "_" +
                                         operatingSystem() + ".xml",
                                     PlatformInfo::FILE_NAME, onConfigFile);
}

bool GetIsUpdateComplete() { return update.isComplete; }
int64_t GetMaxLoadSize() { return update.total; }
int64_t GetHadLoadedSize() { return update.loaded; }
const std::string& GetIsVersionFaild() { return update.failure; }
int64_t GetNewVersion() { return update.newVersion; }
int64_t GetLocalVersion() { return update.localVersion; }

} // namespace Version
