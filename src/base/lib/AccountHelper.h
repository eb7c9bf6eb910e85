// No screen uses this yet.
// The accounts that have logged in on this device, the latest first, at most ten. Offered to a login screen that keeps
// several; passwords are stored sealed, or not at all in a build without a key for them.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace AccountHelper {

struct Account {
    std::string areaID = "1";
    std::string serverID = "1";
    std::string account;
    std::string pw;
    std::string nickName;
    int64_t pwLength = 0; // so that a form can show as many dots without the password
    bool bGuest = false;
    bool bLogout = false;
};

void initAccountInfo(); // takes over the account of an older version once, then reads the file

const std::vector<Account>& getAllAccountInfo();
std::optional<Account> getLastLoginAccount();
std::vector<Account> getServerList(const std::string& serverId); // the accounts on a server

void addAccount(const Account& account); // in front; throws for one without a name or a server, changing nothing
void logOutAccount();
void changeServer(const std::string& serverId); // the latest account goes on there
void bindPassword(const std::string& account, const std::string& pw, int64_t pwLength);
void removeAccount(size_t position); // counts from 1
void removeAccountEX(const std::string& account, const std::string& serverId);

} // namespace AccountHelper
