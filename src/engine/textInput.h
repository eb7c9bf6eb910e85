// The keyboard, or the phone's input method, types into the one field that has asked for it.
#pragma once

#include "engine/geometry.h"

#include <functional>
#include <string>

namespace engine::textInput {

enum class Key { Backspace, Return };

struct Receiver {
    Rect place; // on the screen: the phone's keyboard leaves it in view
    std::function<void(const std::string& text)> typed;
    std::function<void(Key)> pressed;
    std::function<void(Vec2 point)> touched; // a touch ends, wherever: before anything else hears of it.
                                             // Not when it begins: some phones move the picture as the keyboard goes
};

// Opens the keyboard for the receiver; the one before hears nothing more. The owner names who asked.
void begin(const void* owner, Receiver receiver);
void show();                 // again: the phone puts its keyboard away without a word
void end(const void* owner); // nothing unless this one has the keyboard
bool isOpen();

void typed(const std::string& text); // the window's
void pressed(Key key);
void touched(Vec2 point);

} // namespace engine::textInput
