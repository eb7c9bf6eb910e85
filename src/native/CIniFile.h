// No screen uses this yet.
// INI files of sections, keys and values.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace native {

class CIniFile {
  public:
    CIniFile();
    ~CIniFile();
    CIniFile(CIniFile&&) noexcept;

    bool load(const std::string& path); // false and empty when there is none
    bool save(const std::string& path); // whole or not at all
    std::optional<std::string> get(const std::string& section, const std::string& key) const;
    void set(const std::string& section, const std::string& key, const std::string& value);
    void removeSection(const std::string& section);
    std::vector<std::string> sections() const; // in file order
    std::vector<std::string> keys(const std::string& section) const;

  private:
    struct Data;
    std::unique_ptr<Data> data_;
};

} // namespace native
