#include "client/hero/godWing/addFragmentView.h"

#include "base/common/FunctionConfig.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/purchaseWindow.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/packetIds.h"

namespace addFragmentView {

namespace {

using GEnum::EFunctionConfig::godWingPayCount;

constexpr int64_t EXP = 10; // that a fragment gives

int64_t lastCount = 1; // what was chosen the last time
const ForgetsPlayer forgets([] { lastCount = 1; });
Weak<PurchaseWindow> shown;

std::string priceOf(int64_t count) {
    int64_t price = 0;
    for (int64_t i = 0; i < count; ++i)
        price += FunctionConfig::getFunctionCost(GEnum::ESystemPrice::GodWingBuyFragment, godWingPayCount, i);
    return format(text("godWing22"), price);
}

void fragmentSurePay(int64_t count) {
    if (count <= 0) {
        showMessage(text("godWing46"));
        return;
    }
    godWingData::wingBuyFragmentRequest(count);
    shown->close();
}

} // namespace

void pushScene() {
    int64_t left = std::max<int64_t>(0, FunctionConfig::getRemainCount(godWingPayCount));
    shown = openWindow<PurchaseWindow>(PurchaseWindow::Look{.description = format(text("godWing21"), EXP),
                                                            .captionOf = priceOf,
                                                            .most = left,
                                                            .value = lastCount,
                                                            .isFull = left > 0 ? text("godWing45") : text("godWing46"),
                                                            .answer = NetPacketID::kGodWingBuyFragmentID,
                                                            .buy = fragmentSurePay});
    shown->onClose([window = shown.get()] { lastCount = window->count(); });
}

} // namespace addFragmentView
