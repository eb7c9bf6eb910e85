// The publisher's account web service. It knows a player by his user id and the phone's push token.
#pragma once

#include "engine/http.h"

#include <string>

namespace accountService {

std::string userId(); // without the store
void post(const std::string& operation, engine::http::Form more,
          engine::http::Done done = {}); // in builds that have it

} // namespace accountService
