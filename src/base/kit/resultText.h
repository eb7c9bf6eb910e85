// What to tell the player about a result code: the entry of a list of texts, or a general one when the list lacks it.
//     showMessage(resultText("Email_ResultCode", code));
#pragma once

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"

inline const std::string& resultText(std::string_view list, int64_t code,
                                     std::string_view otherwise = "GM_AddPlayerGmOpLogFail") {
    const std::string& known = textList(list, code);
    return known.empty() ? text(otherwise) : known;
}

// For a refusal that has no words of its own.
inline void sayRefused() { showMessage(text("GM_AddPlayerGmOpLogFail")); }
