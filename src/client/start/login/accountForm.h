// The pushed scene with three fields that the registration and the user centre share. Nothing typed into it is kept.
#pragma once

#include "base/lib/Common.h"

#include <array>
#include <functional>
#include <string>

struct AccountForm {
    struct Button {
        const char* up;
        const char* down;
        std::string caption;
        std::function<void()> onTap;
    };
    Button left, right;                     // in the upper corners
    std::array<const char*, 3> captionKeys; // over the account and the two password fields
    bool socialFooter = false;
};
Ref<engine::Scene> makeAccountForm(const AccountForm& form);
