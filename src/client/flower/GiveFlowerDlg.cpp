#include "client/flower/GiveFlowerDlg.h"

#include "client/unbuilt.h"

namespace GiveFlowerDlg {

void giveFriendFlower(int64_t, const std::string&, int64_t) { unbuilt("GiveFlowerDlg.giveFriendFlower"); }

} // namespace GiveFlowerDlg
