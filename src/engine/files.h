// Where files are: what an update has brought goes before what the build ships.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine::files {

// Folders that resource names are looked for in after those of updates, the first one first.
void setResourceFolders(std::vector<std::string> folders);

// The folder that the client may write to; "" is the place that the platform gives it.
void setWritableRoot(std::string folder);
const std::string& writableRoot(); // ends with a separator
std::string updatedResources();    // the folder in it that updates fill; resources are looked for here first

// The full path of a resource name; the name itself when no folder has it. A full path stays as it is.
std::string find(const std::string& name);
std::vector<std::string> findAll(const std::string& name); // in every place, the shipped ones first
void forgetFound();                                        // after an update
// The full paths of the files of a resource folder, by name; of two with one name the first folder's.
std::vector<std::string> list(const std::string& folder);

bool exists(const std::string& path); // a file, by its full path
std::optional<std::string> read(const std::string& path);
// Written aside and moved into place: whoever reads sees the old content or the new one.
enum class Readers { Anybody, Owner };
bool write(const std::string& path, const std::string& content, Readers readers = Readers::Anybody);

} // namespace engine::files
