#include "client/login/logincommon.h"

#include "client/UiFrame/LProgressAnimation.h"

// The same wheel as everywhere: one spinner at a time, which goes with its scene.
void logincommon::ShowProgress() { showProgressAnimation(); }
void logincommon::ClearProgress() { clearProgressAnimation(); }
