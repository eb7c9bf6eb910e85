// What is not built yet answers with this from its own module, so that its callers can be written whole:
//     return unbuilt<bool>("escortData.canRob");
#pragma once

#include <string_view>
#include <type_traits>

void noteUnbuilt(std::string_view name); // once for each name

template <typename Result = void>
Result unbuilt(std::string_view name) {
    noteUnbuilt(name);
    if constexpr (!std::is_void_v<Result>)
        return Result{};
}
