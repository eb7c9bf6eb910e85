/*
 * Passes the name of whichever function was called to unbuilt and drops its arguments; the number
 * and the flag returned are what unbuilt yields.
 */
#include "client/continuousLogin/continuousData.h"

#include "client/unbuilt.h"

namespace continuousData {

void receiveLoginRewardNotice(BuffPacket&) { unbuilt("continuousData.receiveLoginRewardNotice"); }
int64_t getLianxuDays() { return unbuilt<int64_t>("continuousData.getLianxuDays"); }
bool getOpenLoginDlg() { return unbuilt<bool>("continuousData.getOpenLoginDlg"); }
void setOpenLoginDlg(bool) { unbuilt("continuousData.setOpenLoginDlg"); }
// It returns a reference, so the string is static and outlives the call.
const std::string& getRewardName() {
    static const std::string none;
    unbuilt("continuousData.getRewardName");
    return none;
}
void setRewardName(const std::string&) { unbuilt("continuousData.setRewardName"); }

} // namespace continuousData
