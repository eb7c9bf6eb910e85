// Passwords that stay on the device, enciphered under the build's saved-login key. A build that has none makes a key
// for each device, which only the device's owner can read.
#pragma once

#include <string>

namespace savedSecret {

std::string seal(const std::string& secret); // "" for an empty secret
std::string open(const std::string& sealed); // "" for one that another key has closed

} // namespace savedSecret
