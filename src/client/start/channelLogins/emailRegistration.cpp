#include "client/start/channelLogins/emailRegistration.h"

#include "client/channels/noInterface/publisherRequest.h"
#include "client/start/channelLogins/loginForm.h"

EmailRegistration::EmailRegistration(std::string folder, std::string background)
    : RegistrationPage({.folder = std::move(folder),
                        .fields = {ACCOUNT, PASSWORD, EMAIL},
                        .background = std::move(background),
                        .raisesMessages = true}) {}

void EmailRegistration::send(const Registration& typed) {
    const Request to = request();
    publisherRequest::get(to.url,
                          {{"username", lowerCase(typed.account)},
                           {"password", typed.password},
                           {"email", typed.email},
                           {"time", to.time},
                           {"token", to.token}},
                          toReceive({typed.account, typed.password}));
}
