// The formation dialog: partners are dragged between the bench, the field and the substitute's cell.
#pragma once

namespace embattleScene {

void pushScene();
void tellLastMoveAgain(); // it may have been lost with the connection

} // namespace embattleScene
