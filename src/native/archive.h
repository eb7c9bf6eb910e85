// Zip archives from outside.
#pragma once

#include <string>

namespace native::archive {

// Unpacked aside and moved into the folder only when all of it is sound: no absolute or climbing paths, no links, and
// not larger than an honest archive of its size. The answer is what is wrong, "" for nothing.
std::string unpackInto(const std::string& folder, const std::string& archive);

// A path that stays in the folder it is put into.
bool isInside(const std::string& path);

} // namespace native::archive
