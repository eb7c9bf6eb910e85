// The stores of publisher BQM, whose phone sides log in alike under two names.
#include "base/common/GlobalConfig.h"
#include "client/start/channelLogins/loginSdk.h"
#include "client/start/channelLogins/loginStarters.h"
#include "client/start/channelLogins/phoneLogin.h"

namespace {

const AdapterEntry entry("BQM", [] {
    using enum PhoneChannel::Shows;
    return std::make_unique<PhoneLogin>(
        PhoneChannel{.ask = storeIs({"BQM", "BQMUD"}) ? loginLayer::sourceBQMType : loginSdk::start,
                     .enterGame = storeIs({"BQMFA", "BQMYB"}) ? AtOnce : OnceAnswered,
                     .background = "ui/bqm/bqm_bg.jpg",
                     .buttonPlace = {-10, -310}});
});

} // namespace
