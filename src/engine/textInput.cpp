#include "engine/textInput.h"

#include "engine/app.h"
#include "engine/callback.h"
#include "engine/window.h"

#include <SDL.h>

namespace engine::textInput {

namespace {
const void* holder = nullptr;
Callback<void(const std::string&)> onText;
Callback<void(Key)> onKey;
Callback<void(Vec2)> onTouch;

// In the window's own units: those of an iPhone are two or three dots wide.
SDL_Rect inWindow(const Rect& place) {
    const float top = screenSize().height - place.y - place.height;
    SDL_Rect box{}, end{};
    SDL_RenderLogicalToWindow(renderer(), place.x, top, &box.x, &box.y);
    SDL_RenderLogicalToWindow(renderer(), place.x + place.width, top + place.height, &end.x, &end.y);
    return {box.x, box.y, end.x - box.x, end.y - box.y};
}
} // namespace

void begin(const void* owner, Receiver receiver) {
    holder = owner;
    onText = std::move(receiver.typed);
    onKey = std::move(receiver.pressed);
    onTouch = std::move(receiver.touched);
    const SDL_Rect place = inWindow(receiver.place);
    SDL_SetTextInputRect(&place);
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
