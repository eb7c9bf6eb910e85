#include "client/guilds/crossServerGVG/guildGVGWarHelpWin.h"

#include "base/globals.h"
#include "base/kit/rulesPopup.h"
#include "client/guilds/crossServerGVG/guildGVGWarData.h"

namespace guildGVGWarHelpWin {

void createScene() {
    showRules(text("GuildGVG_FunctionTitle_Label"),
              guildGVGWarData::getActivityReportTime(text("GuildGVG_Helper_Label")),
              {.size = {FSX(266), FSY(240)}, .closeImage = "ui/common/smallClose_downSkip.png"});
}

} // namespace guildGVGWarHelpWin
