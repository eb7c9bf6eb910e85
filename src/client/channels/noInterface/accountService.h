// The publisher's account web service, which owns the players' accounts of parent store P-Vesk. Each operation is a
// form with the fields that its caller gives, and answers with a code.
#pragma once

#include "engine/http.h"

#include <map>
#include <string>

namespace accountService {

enum Code {
    NONE = -1,
    UNKNOWN = 0,
    DONE = 1,
    REFUSED = 103,
    WRONG_PASSWORD = 106,
    UNAVAILABLE = 114,
    USED = 201,
    BAD_NAME = 401,
    TAKEN = 402
};

struct Reply {
    bool hasArrived = false;
    size_t size = 0;                           // of the whole text
    int64_t code = NONE;                       // also for a text that is no answer of the service
    std::map<std::string, std::string> fields; // all as text
    std::string field(const std::string& name) const;
};

void post(const std::string& operation, const engine::http::Form& fields,
          std::function<void(const Reply&)> done = {}); // in builds that have it
// The player waits for the answer behind a wheel, and is told when it is lost. One that comes after the wheel has let
// him go is too late.
void ask(const std::string& operation, const engine::http::Form& fields, std::function<void(const Reply&)> done);

// --- What many operations carry
std::string userId();    // of the login, without the store
std::string pushToken(); // "0" until the phone has one
std::string appsId();    // this game at the service

// --- Guests. Their accounts are known to this device alone, until they are bound to real ones.
constexpr const char* SAVED_GUEST = "OneKeyLogin_Account"; // the account's name, a secret of Record
std::string guestId();                                     // "" for a player who is none

// --- Facebook. The phone says who the player is there; nothing where he gave up.
using Facts = std::map<std::string, std::string>;
void askFacebook(std::function<void(const Facts& player)> done);
engine::http::Form facebookLogin(const Facts& player); // the fields of "userFacebookLoginVer2"

} // namespace accountService
