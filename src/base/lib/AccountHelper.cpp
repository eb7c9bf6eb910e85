#include "base/lib/AccountHelper.h"

#include "base/kit/savedSecret.h"
#include "engine/files.h"
#include "native/CIniFile.h"

#include <algorithm>
#include <stdexcept>

namespace AccountHelper {

namespace {

constexpr size_t MOST = 10;
std::vector<Account> accounts;

std::string path(const char* name) { return engine::files::writableRoot() + "sys/" + name; }
std::string section(size_t index) { return "info" + std::to_string(index); }
bool isOn(const std::optional<std::string>& mark) { return mark == "1"; }

void convertData() {
    native::CIniFile known, account, server;
    if (known.load(path("accountInfos.ini")) || !account.load(path("account.ini")) || !server.load(path("server.ini")))
        return;
    // Logged out and without its password: that one was kept in the clear.
    native::CIniFile fresh;
    fresh.set(section(0), "bGuest", isOn(account.get("Account", "QU")) ? "1" : "0");
    fresh.set(section(0), "bLogout", "1");
    fresh.set(section(0), "areaID", server.get("server", "areaId").value_or("1"));
    fresh.set(section(0), "serverID", server.get("server", "serverID").value_or("1"));
    fresh.set(section(0), "account", account.get("Account", "name").value_or(""));
    fresh.set(section(0), "pw", "");
    fresh.set(section(0), "pwLength", "0");
    fresh.save(path("accountInfos.ini"));
}

void readFile() {
    accounts.clear();
    native::CIniFile file;
    if (!file.load(path("accountInfos.ini")))
        return;
    for (size_t i = 0; i < MOST && file.get(section(i), "bLogout"); ++i) {
        auto value = [&](const char* key, const char* absent) { return file.get(section(i), key).value_or(absent); };
        Account account{.areaID = value("areaID", "1"),
                        .serverID = value("serverID", "1"),
                        .account = value("account", ""),
                        .pw = savedSecret::open(value("pw", "")),
                        .nickName = value("nickName", ""),
                        .bGuest = value("bGuest", "0") == "1",
                        .bLogout = value("bLogout", "0") == "1"};
        account.pwLength = std::atoll(value("pwLength", std::to_string(account.pw.size()).c_str()).c_str());
        accounts.push_back(std::move(account));
    }
}

void saveFile() {
    native::CIniFile file;
    for (size_t i = 0; i < accounts.size(); ++i) {
        const Account& account = accounts[i];
        auto set = [&](const char* key, const std::string& value) { file.set(section(i), key, value); };
        set("bGuest", account.bGuest ? "1" : "0");
        set("bLogout", account.bLogout ? "1" : "0");
        set("areaID", account.areaID);
        set("serverID", account.serverID);
        set("account", account.account);
        set("pw", savedSecret::seal(account.pw));
        if (!account.nickName.empty())
            set("nickName", account.nickName);
        set("pwLength", std::to_string(account.pwLength));
    }
    file.save(path("accountInfos.ini"));
}

bool isSame(const Account& known, const std::string& account, const std::string& serverId) {
    return known.account == account && known.serverID == serverId;
}

} // namespace

void initAccountInfo() {
    convertData();
    readFile();
}

const std::vector<Account>& getAllAccountInfo() { return accounts; }

std::optional<Account> getLastLoginAccount() {
    return accounts.empty() ? std::nullopt : std::optional(accounts.front());
}

std::vector<Account> getServerList(const std::string& serverId) {
    std::vector<Account> there;
    std::copy_if(accounts.begin(), accounts.end(), std::back_inserter(there),
                 [&](const Account& account) { return account.serverID == serverId; });
    return there;
}

void addAccount(const Account& account) {
    if (account.account.empty() || account.serverID.empty() || account.areaID.empty())
        throw std::invalid_argument("add Account parameters error");
    auto same = std::find_if(accounts.begin(), accounts.end(),
                             [&](const Account& known) { return isSame(known, account.account, account.serverID); });
    if (same != accounts.end())
        accounts.erase(same);
    accounts.insert(accounts.begin(), account);
    accounts.resize(std::min(accounts.size(), MOST));
    saveFile();
}

void logOutAccount() {
    if (!accounts.empty())
        accounts.front().bLogout = true;
    saveFile();
}

void changeServer(const std::string& serverId) {
    if (accounts.empty())
        return;
    Account moved = accounts.front();
    moved.serverID = serverId;
    addAccount(moved);
}

void bindPassword(const std::string& account, const std::string& pw, int64_t pwLength) {
    for (Account& known : accounts)
        if (known.account == account) {
            known.pw = pw;
            known.pwLength = pwLength;
        }
    saveFile();
}

void removeAccount(size_t position) {
    if (position >= 1 && position <= accounts.size())
        accounts.erase(accounts.begin() + static_cast<std::ptrdiff_t>(position) - 1);
    saveFile();
}

void removeAccountEX(const std::string& account, const std::string& serverId) {
    auto last = std::find_if(accounts.rbegin(), accounts.rend(),
                             [&](const Account& known) { return isSame(known, account, serverId); });
    if (last == accounts.rend())
        return;
    accounts.erase(std::next(last).base());
    saveFile();
}

} // namespace AccountHelper
