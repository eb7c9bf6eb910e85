// The channels whose phone side logs the player in. They differ in what their screens show.
#include "client/start/channelLogins/loginStarters.h"
#include "client/start/channelLogins/phoneLogin.h"

namespace {

using enum PhoneChannel::Shows;

AdapterEntry enter(const char* name, const PhoneChannel& channel) {
    return {name, [channel] { return std::make_unique<PhoneLogin>(channel); }};
}

void askPz() {
    loginLayer::sourcePZInit();
    loginLayer::sourcePZType();
}

const AdapterEntry ENTRIES[] = {
    enter("JT", {.ask = loginLayer::sourceJTType, .server = OnceAnswered, .enterGame = OnceAnswered}),
    enter("GW", {.ask = loginLayer::sourceGWType, .server = OnceAnswered, .enterGame = OnceAnswered}),
    enter("VELT", {.ask = loginLayer::sourceVELTType, .server = OnceAnswered, .enterGame = OnceAnswered}),
    enter("LUP", {.ask = loginLayer::sourceLUPType,
                  .server = OnceAnswered,
                  .enterGame = OnceAnswered,
                  .isSmall = true,
                  .tellsWrongPassword = false}),
    enter("UQ", {.ask = loginLayer::sourceUQType, .server = OnceAnswered, .enterGame = AtOnce}),
    enter("OX", {.ask = loginLayer::sourceOXType, .server = OnceAnswered, .enterGame = AtOnce}),
    enter("NQ", {.ask = loginLayer::sourceNQType, .server = OnceAnswered, .enterGame = AtOnce}),
    enter("XC", {.ask = loginLayer::sourceXCType, .server = AtOnce, .enterGame = AtOnce}),
    enter("YB", {.ask = loginLayer::sourceYBType, .enterGame = AtOnce}),
    enter("PZ", {.ask = askPz, .enterGame = AtOnce}),
    enter("VX", {.ask = loginLayer::sourceType, .tellsWrongPassword = false}),
    enter("RJ", {.ask = loginLayer::sourceRJType, .tellsWrongPassword = false}),
};

} // namespace
