// The room in which a team gathers for its instance.
#pragma once

namespace Groupshouse {

void fighting(); // the team's battle begins: opens the battle scene on the instance's ground

} // namespace Groupshouse
