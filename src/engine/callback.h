// A call-back that somebody set: runs under the error hook, and may be replaced or dropped while it runs.
#pragma once

#include "engine/log.h"

#include <functional>
#include <memory>
#include <string_view>

namespace engine {

template <typename Signature>
class Callback;

template <typename Result, typename... Arguments>
class Callback<Result(Arguments...)> {
  public:
    using Function = std::function<Result(Arguments...)>;

    Callback() = default;
    Callback(Function function) { *this = std::move(function); }
    Callback& operator=(Function function) {
        function_ = function ? std::make_shared<Function>(std::move(function)) : nullptr;
        return *this;
    }

    explicit operator bool() const { return function_ != nullptr; }

    // What it answers; the empty value when none is set or when it failed.
    template <typename... Given>
    Result call(std::string_view where, Given&&... given) const {
        auto kept = function_;
        if constexpr (std::is_void_v<Result>) {
            if (kept)
                guarded(where, [&] { (*kept)(std::forward<Given>(given)...); });
        } else {
            Result result{};
            if (kept)
                guarded(where, [&] { result = (*kept)(std::forward<Given>(given)...); });
            return result;
        }
    }

  private:
    std::shared_ptr<Function> function_;
};

} // namespace engine
