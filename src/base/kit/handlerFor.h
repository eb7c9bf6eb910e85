// A tap handler that may ask for the widget that was tapped: [] { … } or [](LButton& button) { … }.
#pragma once

#include <functional>
#include <type_traits>

template <typename Widget, typename Handler>
std::function<void()> handlerFor(Widget& widget, Handler handler) {
    if constexpr (std::is_invocable_v<Handler, Widget&>)
        return [&widget, handler = std::move(handler)]() mutable { handler(widget); };
    else
        return handler;
}
