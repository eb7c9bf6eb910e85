#include "client/channels/noInterface/paymentWheel.h"

#include "base/UiFrame/LProgressAnimation.h"
#include "base/common/GameString.h"

Ref<Node> openPaymentWheel() {
    return openProgressWheel({winSize.width / 2, winSize.height / 2}, text("Recharge_UnderWay"));
}
