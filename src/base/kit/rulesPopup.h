// A window with a title and a long text that scrolls, from its top: rules, help, details.
//     showRules(text("Pet_Label1"), text("Pet_Label2"));
#pragma once

#include "base/kit/modalWindow.h"

Ref<ModalWindow> showRules(const std::string& title, const std::string& rules, const WindowLook& look = {});
