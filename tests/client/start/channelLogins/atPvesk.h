// Tests in the builds of publisher P-Vesk, and what his account service is told and answers.
#pragma once

#include "client/start/channelLogins/atStore.h"

class AtPvesk : public AtStore {
  protected:
    void openLogin(const char* store = "pvesk", const nlohmann::json& more = nlohmann::json::object()) {
        open(store, more);
        if (player.sees(text("IDS_CONFIRM"))) // the notice of the day
            player.tap(text("IDS_CONFIRM"));
    }
    // Each form that the service got for an operation, as "field=value" by the alphabet.
    std::vector<std::string> told(const std::string& operation) const {
        std::vector<std::string> forms;
        for (const localserver::HttpRequest& request : player.updates.received("/account")) {
            if (request.fields.at("op") != operation)
                continue;
            std::string form;
            for (const auto& [name, value] : request.fields)
                form += name == "op" ? "" : (form.empty() ? "" : " ") + name + "=" + value;
            forms.push_back(form);
        }
        return forms;
    }
    // The last of them, which may still be on its way.
    std::string lastTold(const std::string& operation) {
        player.until([&] { return !told(operation).empty(); });
        return told(operation).back();
    }
    void serviceAnswers(const std::string& body) { player.updates.serve("/account", localserver::Page{.body = body}); }
    void serviceIsSilent() { player.updates.serve("/account", localserver::Page{.body = "{}", .bytesEachPoll = 0}); }
    void serviceIsBack() { player.updates.serve("/account", localserver::accountService); }

    void untilAnswered() {
        player.until([this] { return !player.sees(picture("loading.png")); });
    }
    void expect(const std::string& message, double seconds = 10) {
        player.until(message, seconds);
        player.tap(message);
        player.wait(0.5);
    }
};
