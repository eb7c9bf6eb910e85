#include "client/channels/noInterface/publisherRequest.h"

#include "engine/app.h"
#include "engine/log.h"

namespace publisherRequest {

namespace {

bool isPrivate(const std::string& address) {
    constexpr std::string_view PLAIN = "http://";
    if (address.starts_with("https://"))
        return true;
    if (!address.starts_with(PLAIN))
        return false;
    const std::string host = address.substr(PLAIN.size(), address.find_first_of(":/?#", PLAIN.size()) - PLAIN.size());
    return host == "127.0.0.1" || host == "localhost";
}

bool check(const std::string& address, const engine::http::Done& done) {
    if (isPrivate(address))
        return true;
    engine::log("not asked, as others could read along: {}", address.substr(0, address.find('?')));
    engine::post([done] { done({.error = "the address is missing or not private"}); });
    return false;
}

} // namespace

void get(const std::string& address, const engine::http::Form& query, engine::http::Done done) {
    if (check(address, done))
        engine::http::get(address, query, std::move(done));
}

void post(const std::string& address, const engine::http::Form& fields, engine::http::Done done) {
    if (check(address, done))
        engine::http::post(address, fields, std::move(done));
}

} // namespace publisherRequest
