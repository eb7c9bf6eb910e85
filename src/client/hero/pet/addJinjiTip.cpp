#include "client/hero/pet/addJinjiTip.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/purchaseWindow.h"
#include "client/hero/pet/PetHandler.h"
#include "client/hero/pet/packetIds.h"

namespace addJinjiTip {

namespace {
int64_t lastCount = 1; // what was chosen the last time
const ForgetsPlayer forgets([] { lastCount = 1; });
} // namespace

void pushScene() {
    constexpr int64_t MOST = 99;
    auto window = openWindow<PurchaseWindow>(PurchaseWindow::Look{
        .description = text("Pet_Label82"),
        .caption = format(text("Pet_Label81"), FunctionConfig::getFunctionCost(GEnum::ESystemPrice::PetBuyPill)),
        .most = MOST,
        .value = lastCount,
        .isFull = text("godWing45"),
        .answer = NetPacketID::KPetPayID,
        .buy = [](int64_t count) { PetHandler::SendXunLianPay(PetHandler::Goods::Pills, count, true); }});
    window->onClose([window = window.get()] { lastCount = window->count(); });
}

} // namespace addJinjiTip
