#include "client/offers/vip/MenuFeedback.h"

#include "base/unbuilt.h"

namespace MenuFeedback {

void receiveRechargeFeedbackList(BuffPacket&) { unbuilt("MenuFeedback.receiveRechargeFeedbackList"); }
void receiveRechargeFeedback(BuffPacket&) { unbuilt("MenuFeedback.receiveRechargeFeedback"); }
void receiveFeedbackInfoChange(BuffPacket&) { unbuilt("MenuFeedback.receiveFeedbackInfoChange"); }
bool getFlashingStatus() { return unbuilt<bool>("MenuFeedback.getFlashingStatus"); }
void setFlashingStatus(bool) { unbuilt("MenuFeedback.setFlashingStatus"); }
void createWindow() { unbuilt("MenuFeedback.createWindow"); }
bool isReceivedNull() { return unbuilt<bool>("MenuFeedback.isReceivedNull"); }

} // namespace MenuFeedback
