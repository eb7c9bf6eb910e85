// Asks the phone shell for the login of each publishing channel, keeps the identity that comes back and goes on to the
// list of servers. An answer that is broken or says no changes nothing.
#pragma once

#include <map>
#include <string>

namespace loginLayer {

// Each does nothing on a phone that its channel is not on.
void sourceType();
void communityType(); // the channel's community, not a login
void sourceRJType();
void sourceLUPType();
void sourceVELTType();
void sourceJTType();
void sourcePZInit();
void sourcePZType();
void sourceYBType();
void sourceXCType();
void sourceGWType();
void sourceNQType();
void sourceOXType();
void sourceUQType();
void sourceBQMType();

void onPopupLoginCallback(const std::string& userId);

// A record written as text, "{name = 'value', number = 12}" or "{name: 1}"; none when it is anything else. It is read
// as data and never run.
std::map<std::string, std::string> unserialize(const std::string& text);

} // namespace loginLayer
