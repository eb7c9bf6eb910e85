#include "client/navigation/rightMsg.h"

#include "client/unbuilt.h"

namespace rightMsg {

std::optional<int64_t> checkMsg(int64_t) { return unbuilt<std::optional<int64_t>>("rightMsg.checkMsg"); }
void showMsg(int64_t, int64_t) { unbuilt("rightMsg.showMsg"); }
void closeMsg() { unbuilt("rightMsg.closeMsg"); }

} // namespace rightMsg
