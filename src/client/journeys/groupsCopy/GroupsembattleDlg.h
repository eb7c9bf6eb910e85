// Where the members of a team stand in its battle: its leader drags their heads about the grid.
#pragma once

namespace GroupsembattleDlg {

void pushScene();

} // namespace GroupsembattleDlg
