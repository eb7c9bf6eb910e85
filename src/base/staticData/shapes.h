// The shapes in which static tables are handed out. Every holder sees the same records for the rest of the process.
//
// In the records a number that a row may lack is optional. The others stand in every row, and a row without one reads 0
// and is counted in the log. What changes while the client runs is mutable.
#pragma once

#include <cstdint>
#include <map>
#include <type_traits>
#include <vector>

template <typename Record>
using List = std::vector<const Record*>; // in file order
template <typename Record>
using ById = std::map<int64_t, const Record*>;
template <typename Record>
using ByTwoIds = std::map<int64_t, ById<Record>>;
template <typename Record>
using ListsById = std::map<int64_t, List<Record>>;
using AmountsById = std::map<int64_t, int64_t>; // a bare number under each key

// What a table has under a key; nothing when it lacks it.
template <typename Key, typename Value>
auto recordOf(const std::map<Key, Value>& table, const Key& key) {
    auto found = table.find(key);
    if constexpr (std::is_pointer_v<Value>)
        return found == table.end() ? nullptr : found->second;
    else
        return found == table.end() ? nullptr : &found->second;
}
