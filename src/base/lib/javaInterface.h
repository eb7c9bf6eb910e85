// Opens pages outside the game, in the phone's browser or store.
#pragma once

#include <string>

namespace javaInterface {

bool openPage(const std::string& url); // false, and nothing opens, for an address that is neither web nor store
void callBqmCustomerService(const std::string& url = ""); // without an address: the publisher's contact page
void openBrowserAndExit(const std::string& url);          // Android only: the phone ends the game

} // namespace javaInterface
