// The city's button for the player's account at his publisher, and the dialog behind it: a guest binds his account to a
// real one there, and the players of store DOV manage theirs.
#pragma once

#include "engine/scene.h"

namespace bandAccountDlg {

enum Mode { MANAGES = 1, BINDS = 2, BINDS_BEFORE_BUYING = 3 };

// A guest chose to bind his account to one with an e-mail address; true: he buys then. The login's forms do that.
constexpr const char* Event_BindByMail = "Event_BindByMail";

void createPopupSubnav(engine::Scene& scene, Mode mode);
void onbandDlg(Mode mode);
void bound(); // the service has done it: he is no guest any more

} // namespace bandAccountDlg
