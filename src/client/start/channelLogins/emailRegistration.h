// The registration page that also asks for an e-mail address. Publishers WEX and BQM take the same request for it; each
// has its own address, its own token, and its own words for an answer.
#pragma once

#include "client/start/channelLogins/registrationPage.h"

class EmailRegistration : public RegistrationPage {
  protected:
    EmailRegistration(std::string folder, std::string background);

    struct Request {
        std::string url, time, token;
    };
    virtual Request request() const = 0;

  private:
    std::vector<RegistrationCheck> checks() const override { return ::checks::ofAccountAndEmail(); }
    void send(const Registration& typed) override;
};
