#include "client/channels/noInterface/pubInterface.h"

#include "base/unbuilt.h"

namespace pubInterface {

void rechargeBtn(bool) { unbuilt("pubInterface.rechargeBtn"); }
void clickOrbCommunity() { unbuilt("pubInterface.clickOrbCommunity"); }
void clickForum() { unbuilt("pubInterface.clickForum"); }
void clickPlayerFeedback() { unbuilt("pubInterface.clickPlayerFeedback"); }

} // namespace pubInterface
