// The self-update: the configuration of this build, the store's newer build where there is one, then one archive from
// the local version of the resources to the service's.
#pragma once

#include <cstdint>
#include <string>

namespace Version {

void DownLoadConfigFile(); // begins; the loading scene asks how far it is

bool GetIsUpdateComplete();
int64_t GetMaxLoadSize(); // of the archive, in bytes; 0 while none is loaded
int64_t GetHadLoadedSize();
const std::string& GetIsVersionFaild(); // the code of what went wrong, "" while nothing has
int64_t GetNewVersion();
int64_t GetLocalVersion();

} // namespace Version
