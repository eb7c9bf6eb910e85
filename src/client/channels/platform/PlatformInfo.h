// The configuration file that the update service has for this build.
#pragma once

#include "native/HttpLoader.h"

#include <string>

namespace PlatformInfo {

constexpr const char* FILE_NAME = "config.xml"; // in the writable root

bool updatePlatformInfo(); // merges the file into GLOBAL_CONFIG; false, and nothing changes, when it is no XML

// What the configuration says about a file of the service, in the items "<file>.size" and "<file>.sha256".
native::HttpLoader::Expected expectedOf(const std::string& file);

} // namespace PlatformInfo
