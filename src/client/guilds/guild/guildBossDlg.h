// Where the chairman chooses the two days of each week on which the guild meets its boss.
#pragma once

namespace guildBossDlg {

void show();
void free(); // nothing unless it is open

} // namespace guildBossDlg
