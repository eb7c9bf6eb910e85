// The publishers' web services: their accounts and registrations. A name that begins with "teruna" is taken, and the
// password "salah" is wrong.
#pragma once

#include "localserver/UpdateServer.h"

namespace localserver {

void servePublishers(UpdateServer& pages); // at the addresses that the settings ship with

Page accountService(const HttpRequest& request);

} // namespace localserver
