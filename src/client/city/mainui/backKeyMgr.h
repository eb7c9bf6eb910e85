// The phone's back key: the earliest call-back that is registered, else the question whether to leave the game.
#pragma once

namespace backKeyMgr {

using Callback = void (*)();

void closeApp(); // the key
void endToClose();
void registerCallbackFunc(Callback function);
void unRegisterCallbackFunc(Callback function);

} // namespace backKeyMgr
