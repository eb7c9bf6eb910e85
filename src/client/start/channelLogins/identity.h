// Who logs in: what the player typed, or what the phone says. Both lead to the list of servers, which knows more of
// him.
#pragma once

#include <cstdint>
#include <string>

namespace identity {

// The rest of the game hears of him from playerInfo, once a game server has let him in: until then another one may
// play.
struct Applicant {
    std::string uid = "0";          // the channel's; "0" until one is known; may begin with "<store code>@@"
    std::string account;            // "" when the phone has named him
    std::string password;           // or the phone's token; never logged
    std::string sessionId;          // from the list of servers: the password of the login at one of them
    int64_t lastServer = 0;         // 0: none
    std::string serviceProvidersId; // on the channel's side
    std::string hvaToken;
    bool hasGivenUp = false; // since he asked for the servers
};
Applicant& applicant();
bool isNobody(const std::string& uid); // "0", as some phones say, too
void accepted();                       // he plays

void forgetForm(); // every login begins with it: what was typed for the one before has no part in this one

void giveUp(); // the player goes back to the login screen, and no list of servers follows him there

// The login that has begun last. What comes for another one comes too late: the player has given it up.
int64_t current();
template <typename Answered>
auto toThisLogin(Answered answered) {
    return [answered, login = current()](const auto& answer) {
        if (login == current())
            answered(answer);
    };
}

// --- Typed into a form
struct Account {
    std::string name, password;
};
Account lastLogin();                   // the one that the device keeps, to be filled in
void keepLastLogin(const Account&);    // enciphered
void keepOnceAccepted(const Account&); // by the game server

// --- From the phone. Neither changes who is known unless the answer is complete.
bool accept(const std::string& uid, const std::string& password); // asks for the servers with it
bool acceptWithoutPassword(const std::string& uid);
void refuse();        // the phone could not tell, or would not
void askForServers(); // once more, with what the phone has said

} // namespace identity
