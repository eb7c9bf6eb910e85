// What some channels add to the settlement.
#include "base/common/GEnum.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/kit/modalWindow.h"
#include "base/lib/javaInterface.h"
#include "base/net/NetPacketID.h"
#include "base/net/request.h"
#include "client/battle/fight/FightData.h"
#include "client/battle/fight/shareRewards.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/journeys/instance/InstanceTotalDialog.h"
#include "client/journeys/instance/instanceData.h"
#include "native/phone.h"
#include "native/settings.h"

namespace InstanceTotalDialog {

namespace {

constexpr int64_t SOCIAL_LOGIN = 1;

// One of the editions that ask their players for a rating.
bool isRatedEdition() {
    std::string id = native::settings::text("platformId").value_or("");
    return parentStoreIs({"WEX"}) && (id == "wexdun" || id == "wexmip" || id == "wexhd" || id == "wexrank");
}

bool hasJustPassed(int64_t lastOfStory) {
    return playerInfo::getNormalInstance() == lastOfStory &&
           instanceData::getInstanceType() == GEnum::EInstanceType::Instance;
}

void rate() {
    sendRequest(NetPacketID::KFaceBookShareID, u8(0));
    later(0.1, [] {
        if (auto page = native::settings::text("storePageUrl"); page && !page->empty())
            javaInterface::callBqmCustomerService(*page);
    });
}

void openRatingPopup() {
    auto popup = ModalWindow::open(
        {.frame = "ui/bombWindow/elspj_background.png", .size = {}, .closeImage = "", .scale = FSS()});
    auto add = [&](const char* caption, float x, const std::function<void()>& choose) {
        auto button = UiButton::create("ui/common/tongyong_upSkin.png", {}, {}, caption);
        button->setTapHandler([popup = popup.get(), choose] {
            if (auto chosen = choose)
                chosen();
            popup->close();
        });
        popup->panel().put(button, {x - button->width() / 2, 40});
    };
    add(text("IDS_CONFIRM").c_str(), 180, rate);
    add(text("IDS_CANCEL").c_str(), 380, nullptr);
}

void share(const Way& out) {
    const bool vk = storeIs({"DOV"});
    native::phone::callAndroid(vk ? "com/kestrune/Morvessa2/Morvessa2" : "com/kestrune/Morvessa2/FaceBook",
                               vk ? "vkShare" : "share",
                               {vk ? "mv vk share" : "mv share",
                                native::phone::Reply([](const std::string& answer) { reportShared(answer, 5); })},
                               "(Ljava/lang/String;I)V");
    FightResultData::setTotalSoul(0);
    if (vk)
        out.close();
}

} // namespace

ChannelLook channelLook() {
    if (!isAndroid())
        return {}; // no other phone's shell can share
    const bool social = playerInfo::getWexLoginType() == SOCIAL_LOGIN;
    if (storeIs({"DOV"}) || (isRatedEdition() && (social || wexInterface::getBuiltInLogin())))
        return {.confirmX = 600, .shareX = 350};
    if (parentStoreIs({"P-Vesk"}) && social)
        return {.confirmX = 350, .shareX = 600, .facebookSkin = true};
    return {};
}

void confirm(const Way& out) {
    if (isRatedEdition() && hasJustPassed(47)) {
        showMessage(text("FBshare01"), {.confirm =
                                            [out] {
                                                rate();
                                                out.close();
                                            },
                                        .cancel = out.close});
    } else if (storeIs({"DOV"}) && hasJustPassed(12)) {
        out.remove(); // he leaves by the scene's back button
        openRatingPopup();
    } else {
        out.close();
    }
}

void openSharePopup(const Way& out) {
    openShareRewards([out] { share(out); });
}

} // namespace InstanceTotalDialog
