#include "client/channels/noInterface/storefrontTable.h"

#include <map>
#include <utility>

namespace {

using Key = std::pair<StorefrontEntry::Reached, std::string>;

std::map<Key, std::function<void()>>& storefronts() {
    static std::map<Key, std::function<void()>> all;
    return all;
}

} // namespace

StorefrontEntry::StorefrontEntry(std::initializer_list<std::string> stores, std::function<void()> open,
                                 Reached reached) {
    for (const std::string& store : stores)
        storefronts()[{reached, store}] = open;
}

bool openStorefrontOf(const std::string& store, StorefrontEntry::Reached reached) {
    auto found = storefronts().find({reached, store});
    if (found == storefronts().end())
        return false;
    found->second();
    return true;
}
