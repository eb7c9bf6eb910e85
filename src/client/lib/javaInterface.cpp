#include "client/lib/javaInterface.h"

#include "client/Main.h"
#include "client/lib/Common.h"
#include "engine/log.h"
#include "native/phone.h"

#include <cctype>

namespace javaInterface {

namespace {

constexpr const char* VIEW_UTIL = "com/kestrune/Morvessa2/util/ViewUtil";
constexpr const char* ONE_TEXT = "(Ljava/lang/String;)V";

// Addresses come from the configuration and from the server; the system would open far more than pages.
bool isPage(const std::string& url) {
    std::string scheme = url.substr(0, url.find("://"));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    bool known = scheme == "https" || scheme == "http" || scheme == "market" || scheme == "itms-apps" ||
                 scheme == "itms-appss" || scheme == "itms";
    if (!known || scheme.size() == url.size()) {
        engine::log("no web or store page: {}", url);
        return false;
    }
    return true;
}

} // namespace

bool openPage(const std::string& url) {
    if (!isPage(url))
        return false;
    if (isAndroid())
        native::phone::callAndroid(VIEW_UTIL, "openBrowser", {url}, ONE_TEXT);
    else if (isIos())
        native::phone::callIos("OSTool", "openUrl", {{"url", url}});
    return true;
}

void callBqmCustomerService(const std::string& url) {
    std::string page = url.empty() ? GLOBAL_CONFIG.text("contactUrl") : url;
    CCLog("open page %s", page);
    openPage(page);
}

void openBrowserAndExit(const std::string& url) {
    CCLog("open page %s", url);
    if (isAndroid() && isPage(url))
        native::phone::callAndroid(VIEW_UTIL, "openBrowserAndExitGame", {url}, ONE_TEXT);
}

} // namespace javaInterface
