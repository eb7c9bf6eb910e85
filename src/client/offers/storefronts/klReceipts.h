// Receipts of publisher KL, whose own service verifies them and credits the coins. Each lies on the device, with its
// price, until the service has answered.
#pragma once

#include <string>

namespace klReceipts {

struct Buyer { // as he was when he began to pay
    std::string account, server;
};
void report(const std::string& receipt, const std::string& price, const Buyer& buyer);

} // namespace klReceipts
