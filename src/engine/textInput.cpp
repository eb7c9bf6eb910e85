#include "engine/textInput.h"

#include "engine/app.h"
#include "engine/callback.h"

#include <SDL.h>

namespace engine::textInput {

namespace {
const void* holder = nullptr;
Callback<void(const std::string&)> onText;
Callback<void(Key)> onKey;
Callback<void(Vec2)> onTouch;
} // namespace

void begin(const void* owner, Receiver receiver) {
    holder = owner;
    onText = std::move(receiver.typed);
    onKey = std::move(receiver.pressed);
    onTouch = std::move(receiver.touched);
    const Rect& place = receiver.place;
    const SDL_Rect fromTop{static_cast<int>(place.x), static_cast<int>(screenSize().height - place.y - place.height),
                           static_cast<int>(place.width), static_cast<int>(place.height)};
    SDL_SetTextInputRect(&fromTop);
    show();
}

void show() { SDL_StartTextInput(); }

void end(const void* owner) {
    if (!holder || holder != owner)
        return;
    holder = nullptr;
    onText = nullptr;
    onKey = nullptr;
    onTouch = nullptr;
    SDL_StopTextInput();
}

bool isOpen() { return holder != nullptr; }

void typed(const std::string& text) { onText.call("text input", text); }
void pressed(Key key) { onKey.call("text input", key); }
void touched(Vec2 point) { onTouch.call("text input", point); }

} // namespace engine::textInput
