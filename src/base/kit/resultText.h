// What to tell the player about a result code: the entry of a list of texts, or a general one when the list lacks it.
//     showMessage(resultText("Email_ResultCode", code));
#pragma once

#include "base/UiFrame/LShowMessage.h"
#include "base/common/GameString.h"
#include "base/kit/later.h"

inline const std::string& resultText(std::string_view list, int64_t code,
                                     std::string_view otherwise = "GM_AddPlayerGmOpLogFail") {
    const std::string& known = textList(list, code);
    return known.empty() ? text(otherwise) : known;
}

// For a refusal that has no words of its own.
inline void sayRefused() { showMessage(text("GM_AddPlayerGmOpLogFail")); }

// For one of a reward: mostly there is no room for it.
inline void sayNotReceived() { showMessage(text("Signin_Acquire_Fail")); }

// For an answer whose codes nobody has fixed, as a server may acknowledge both what it does and what it won't do. So
// what tells is whether that has been done a moment later; the news of it may come before the answer or after it.
//     refusedUnless([] { return hasCome(); }, [code] { showMessage(resultText("Error_TIP", code)); });
inline void refusedUnless(std::function<bool()> isDone, std::function<void()> refuse) {
    constexpr double NEWS_FOLLOW = 2;
    later(NEWS_FOLLOW, [isDone = std::move(isDone), refuse = std::move(refuse)] {
        if (!isDone())
            refuse();
    });
}
