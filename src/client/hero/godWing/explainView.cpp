#include "client/hero/godWing/explainView.h"

#include "base/common/GameString.h"
#include "base/kit/rulesPopup.h"

namespace explainView {

void openShuoMing() { showRules(text("Pet_Label1"), text("godWing48")); }

} // namespace explainView
