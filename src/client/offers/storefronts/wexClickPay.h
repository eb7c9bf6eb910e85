// Publisher WEX counts who is about to pay.
#pragma once

#include <string>

// The page is that of the edition, unless the configuration names another.
void wexClickPay(const std::string& price, const std::string& page);
