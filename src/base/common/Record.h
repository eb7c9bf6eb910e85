// The player's choices and markers on this device. Writers call flush() after what they want kept.
#pragma once

#include <string>

namespace Record {

void Init(); // before anything else

void setString(const std::string& key, const std::string& value);
std::string getString(const std::string& key); // "" when unset
void setBool(const std::string& key, bool value);
bool getBool(const std::string& key);      // on while unset: a question to be asked until it is switched off
bool getBoolOnKey(const std::string& key); // off while unset
bool flush();                              // false while the disk has no room

// Passwords: enciphered with the build's key, or with the device's own.
void setSecret(const std::string& key, const std::string& value);
std::string getSecret(const std::string& key);

} // namespace Record
