// The formation dialog: partners are dragged between the bench, the field and the substitute's cell.
#pragma once

namespace embattleScene {

void pushScene();

} // namespace embattleScene
