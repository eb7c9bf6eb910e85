#include "client/monthCard/monthCardDlg.h"

#include "base/unbuilt.h"

namespace monthCardDlg {

void receiveEnterPacket(BuffPacket&) { unbuilt("monthCardDlg.receiveEnterPacket"); }
bool getFlasing() { return unbuilt<bool>("monthCardDlg.getFlasing"); }
void setFlasing(bool) { unbuilt("monthCardDlg.setFlasing"); }
void setflag(bool) { unbuilt("monthCardDlg.setflag"); }
void requestWindow() { unbuilt("monthCardDlg.requestWindow"); }

} // namespace monthCardDlg
