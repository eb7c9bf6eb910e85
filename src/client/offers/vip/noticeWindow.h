// A sheet of parchment with a button to confirm: what the notices are read on.
#pragma once

#include "base/kit/modalWindow.h"

Ref<ModalWindow> noticeWindow(std::function<void()> onConfirm = {}); // to be filled, then shown

namespace noticeScene {
std::string parseHtmlTag(std::string text); // "<br />" breaks a line; the sender's own line feeds don't
}
