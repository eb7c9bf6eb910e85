#include "client/mainui/serverTimestamp.h"

#include "client/unbuilt.h"

namespace serverTimestamp {

Ref<Node> create() { return unbuilt<Ref<Node>>("serverTimestamp.create"); }
void start() { unbuilt("serverTimestamp.start"); }
void stopTime() { unbuilt("serverTimestamp.stopTime"); }
void updateTimeShow() { unbuilt("serverTimestamp.updateTimeShow"); }
void addRollingNotice(const RollingNotice&) { unbuilt("serverTimestamp.addRollingNotice"); }
void removeRollingNotice(const std::string&) { unbuilt("serverTimestamp.removeRollingNotice"); }

} // namespace serverTimestamp
