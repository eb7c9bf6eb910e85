// The clock of the head-up display, and the notices that roll by it.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <string>

using engine::Node;
using engine::Ref;

namespace serverTimestamp {

struct RollingNotice {
    std::string nid;
    std::string content;
    std::string url;
    int64_t startingTime = 0; // of the server
    int64_t endTime = 0;
    int64_t interval = 0;
};

Ref<Node> create();
void start();
void stopTime();
void updateTimeShow();
void setRolliNoticeStatus(const RollingNotice& notice); // rolls from now on, in place of one with the same id
void setRolliNoticeStatus(const std::string& id);       // no longer

} // namespace serverTimestamp
