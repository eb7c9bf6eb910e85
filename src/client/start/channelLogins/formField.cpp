#include "client/start/channelLogins/formField.h"

#include "base/common/GameString.h"

namespace {
constexpr float EDGE = 14;
}

Ref<engine::Sprite> addFormBox(Node& background, const FormRow& row) {
    const float middle = background.width() / 2;
    auto box = engine::Sprite::create(row.folder + "accountEdit_background.png");
    background.put(box, {middle, row.y});
    background.put(engine::Sprite::create(row.folder + row.label), {middle - box->width() / 2 - EDGE, row.y},
                   {.anchor = {{1, 0.5F}}});
    return box;
}

Ref<TextInput> addFormField(Node& background, const FormRow& row, const char* placeholderKey) {
    auto box = addFormBox(background, row);
    auto input = TextInput::create(text(placeholderKey), box->width() - 2 * EDGE, box->height());
    input->setBackground(""); // the box is its frame
    box->put(input, {EDGE, 0});
    return input;
}
