// What kind of build this is, and the values that its settings, the downloaded ones and the servers bring.
#pragma once

#include "base/lib/format.h"

#include <cstdint>
#include <initializer_list>
#include <map>
#include <optional>
#include <string>

extern std::string STORE; // the publishing channel; "NO" is the local-test channel
extern int64_t STOREID;
extern int64_t PLATFORM; // 3 Android, 4 iPhone, 5 iPad
extern bool DEBUG;       // a build that logs its memory

inline bool isAndroid() { return PLATFORM == 3; }
inline bool isIos() { return PLATFORM == 4 || PLATFORM == 5; }

// The global configuration: the build's defaults, then what the downloaded file brings.
class GlobalConfig {
  public:
    bool has(const std::string& name) const; // present and not empty
    std::string text(const std::string& name) const;
    std::optional<double> number(const std::string& name) const; // absent also for a text that is no number
    int64_t whole(const std::string& name, int64_t absent = 0) const;
    void set(const std::string& name, const FormatValue& value);
    void remove(const std::string& name);

  private:
    std::map<std::string, std::string> items_;
};
extern GlobalConfig GLOBAL_CONFIG;

// Whether the build's publishing channel, or the one it belongs to, is one of these.
bool storeIs(std::initializer_list<std::string_view> codes);
bool parentStoreIs(std::initializer_list<std::string_view> codes);
