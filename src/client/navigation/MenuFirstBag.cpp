#include "client/navigation/MenuFirstBag.h"

#include "base/unbuilt.h"

namespace MenuFirstBag {

std::optional<FirstGift> getFirstGiftInfo() {
    return unbuilt<std::optional<FirstGift>>("MenuFirstBag.getFirstGiftInfo");
}
void receiveFistBag(BuffPacket&) { unbuilt("MenuFirstBag.receiveFistBag"); }
void receiveGetFistBagResult(BuffPacket&) { unbuilt("MenuFirstBag.receiveGetFistBagResult"); }
bool isShowFirstPackage() { return unbuilt<bool>("MenuFirstBag.isShowFirstPackage"); }
bool getFlashingStatus() { return unbuilt<bool>("MenuFirstBag.getFlashingStatus"); }
void setFlashingStatus(bool) { unbuilt("MenuFirstBag.setFlashingStatus"); }
void createWindow() { unbuilt("MenuFirstBag.createWindow"); }

} // namespace MenuFirstBag
