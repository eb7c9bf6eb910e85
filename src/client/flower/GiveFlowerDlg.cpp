#include "client/flower/GiveFlowerDlg.h"

#include "base/unbuilt.h"

namespace GiveFlowerDlg {

void giveFriendFlower(int64_t, const std::string&, int64_t) { unbuilt("GiveFlowerDlg.giveFriendFlower"); }
void BtnClose2() { unbuilt("GiveFlowerDlg.BtnClose2"); }

} // namespace GiveFlowerDlg
