/*
 * Hands web and store addresses to the phone's native code, which opens them outside the game.
 * native::phone::isPage decides first whether an address may go out, and the contact page takes
 * the way through openPage to get the same check.
 */
#include "base/lib/javaInterface.h"

#include "base/common/GlobalConfig.h"
#include "base/lib/Common.h"
#include "engine/log.h"
#include "native/phone.h"

namespace javaInterface {

namespace {

constexpr const char* VIEW_UTIL = "com/kestrune/Morvessa2/util/ViewUtil";
// JNI signature of a method that takes one String and returns nothing; it has to agree with the
// single url passed beside it.
constexpr const char* ONE_TEXT = "(Ljava/lang/String;)V";

} // namespace

bool openPage(const std::string& url) {
    if (!native::phone::isPage(url)) {
        engine::log("no web or store page: {}", url);
        return false;
    }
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
    if (isAndroid() && native::phone::isPage(url))
        native::phone::callAndroid(VIEW_UTIL, "openBrowserAndExitGame", {url}, ONE_TEXT);
}

} // namespace javaInterface
