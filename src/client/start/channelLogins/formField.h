// The rows that the publishers' forms are made of: a box with its label to the left, both pictures of the form's
// folder.
#pragma once

#include "base/uiLib/TextInput.h"
#include "engine/sprite.h"

struct FormRow {
    std::string folder;
    std::string label;
    float y = 0; // its middle, in the background's units
};

Ref<engine::Sprite> addFormBox(Node& background, const FormRow& row);
Ref<TextInput> addFormField(Node& background, const FormRow& row, const char* placeholderKey); // in a box
