#include "client/mainui/PlayerPopupMenu.h"

#include "client/unbuilt.h"

namespace PlayerPopupMenu {

void receivePlaerAllInfo(BuffPacket&) { unbuilt("PlayerPopupMenu.receivePlaerAllInfo"); }
void showPlayerPopupMenu(int64_t, const std::string&, Node&, Vec2, bool) {
    unbuilt("PlayerPopupMenu.showPlayerPopupMenu");
}
void lookInfo(int64_t) { unbuilt("PlayerPopupMenu.lookInfo"); }
void giveFlower(int64_t, const std::string&) { unbuilt("PlayerPopupMenu.giveFlower"); }

} // namespace PlayerPopupMenu
