#include "client/channels/noInterface/appsFlyer.h"

#include "base/common/GlobalConfig.h"
#include "native/phone.h"

void appsFlyer(const std::string& eventName, const std::string& eventValue) {
    if (!parentStoreIs({"DOV"}))
        return;
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", "appsFlyer", {eventName, eventValue},
                                   "(Ljava/lang/String;Ljava/lang/String;)V");
    else if (isIos())
        native::phone::callIos("VKInterface", "AFEvent", {{"name", eventName}, {"value", eventValue}});
}
