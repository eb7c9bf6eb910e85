// Passwords that stay on the device, enciphered under the build's saved-login key. Without that key none is kept.
#pragma once

#include <string>

namespace savedSecret {

std::string seal(const std::string& secret); // "" without a key, and for an empty secret
std::string open(const std::string& sealed); // "" for one that another key has closed

} // namespace savedSecret
