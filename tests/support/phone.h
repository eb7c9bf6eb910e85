// A phone that a test scripts, in place of the desktop's: it writes down what it is asked and answers as it is told.
#pragma once

#include "native/phone.h"

inline native::phone::ScriptedShell* takePhone() {
    auto shell = std::make_unique<native::phone::ScriptedShell>();
    auto* phone = shell.get();
    native::phone::setShell(std::move(shell));
    return phone;
}
