// Requests to a publisher. They carry passwords and tokens, as he expects them, so they leave this machine by https
// only, and no log shows more than where they went.
#pragma once

#include "engine/http.h"

namespace publisherRequest {

// An address that may not be used answers as a request that failed.
void get(const std::string& address, const engine::http::Form& query, engine::http::Done done);
void post(const std::string& address, const engine::http::Form& fields, engine::http::Done done);

} // namespace publisherRequest
