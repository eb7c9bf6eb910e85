/*
 * Shows message boxes over a parent node and reports how they were answered. The functions that
 * open one go through create, which centres a frame on the parent, and then fill it with write,
 * addButtons and, where needed, an edit field or a check box. A tapped button leads to answer,
 * which completes answer_, hands it to the caller's function and removes the box. Places are
 * worked out from the size of the frame, from its lower edge up or its upper edge down.
 */
#include "base/ui/UiMessageBoxEx.h"

#include "base/common/GameString.h"
#include "base/lib/libFont.h"
#include "base/ui/UiCheckBox.h"
#include "base/ui/UiHelper.h"
#include "base/uiLib/TextInput.h"
#include "engine/readText.h"

namespace {

constexpr int Z = 2147483647; // over whatever is open
constexpr float BUTTON_HEIGHT = 48;
constexpr int HIDING = 1; // the tag of the action that waits for it

// Longer texts need wider buttons; both take those of the longer one.
struct ButtonImages {
    const char* ok;
    const char* cancel;
};
// The length counts bytes, so letters outside ASCII weigh more. The tests run from the longest
// down, because a length of 15 would pass the later ones too; 13 gets the pair for 12.
ButtonImages imagesFor(size_t longest) {
    if (longest >= 15)
        return {"common/tongyong_1073.png", "common/tongyong_1072.png"};
    if (longest >= 12)
        return {"common/tongyong_1064.png", "common/tongyong_1027.png"};
    if (longest >= 9)
        return {"common/tongyong_1063.png", "common/tongyong_1025.png"};
    return {"common/tongyong_1062.png", "common/tongyong_1025.png"};
}

std::string orText(const std::string& given, const char* key) { return given.empty() ? text(key) : given; }

} // namespace

Ref<UiMessageBoxEx> UiMessageBoxEx::create(Node& parent, const std::string& frame, Size size, Answered answered) {
    auto box = engine::make<UiMessageBoxEx>();
    box->answered_ = std::move(answered);
    box->box_ = engine::NineSlice::create(frame, {20, 20, 24, 24}, size);
    box->box_->setPosition(parent.width() / 2, parent.height() / 2);
    box->addChild(box->box_);
    parent.addChild(box, Z);
    box->check();
    return box;
}

// The label belongs to box_. The reference lets the caller measure or recolour it while the box
// exists.
engine::Label& UiMessageBoxEx::write(const std::string& text, float size, Vec2 anchor, Vec2 place, float width) {
    auto label = engine::Label::create(text, {.font = FONT_NAME, .size = size}, {width, 0}, engine::Align::Center);
    label->setAnchor(anchor);
    label->setPosition(place);
    box_->addChild(label);
    return *label;
}

Node& UiMessageBoxEx::addButton(const std::string& image, const std::string& text, int result, float x) {
    // The button is part of the box, so its handler holds a plain pointer; a counted reference
    // would let the box keep itself alive.
    auto button = UiHelper::Button(image, [this, result] { answer(result); }, {.text = text});
    button->setPosition(x, 1.5F * SPACE_Y);
    box_->addChild(button);
    return *button;
}

void UiMessageBoxEx::addButtons(const std::string& ok, const std::string& cancel) {
    auto images = imagesFor(std::max(ok.size(), cancel.size()));
    if (ok.empty() != cancel.empty()) {
        // One of the two is empty, so joining them gives the text of the other. A lone button uses
        // the ok picture even when it answers with cancel.
        Node& button = addButton(images.ok, ok + cancel, ok.empty() ? ID_MBCANCEL : ID_MBOK, 0);
        button.setX((box_->width() - button.width()) / 2);
    } else if (!ok.empty()) {
        // Both are made at 0 first, because their widths are needed to place them. Cancel stands
        // on the left.
        Node& right = addButton(images.ok, ok, ID_MBOK, 0);
        Node& left = addButton(images.cancel, cancel, ID_MBCANCEL, 0);
        // A third of the free room makes the gap equal to both margins: two buttons of 120 in a
        // box of 420 leave 180, so 60 each. In a wide box the gap stops at its limit and the
        // margins take the rest.
        float gap = std::min(6 * SPACE_X, (box_->width() - left.width() - right.width()) / 3);
        left.setX((box_->width() - left.width() - right.width() - gap) / 2);
        right.setX(left.position().x + left.width() + gap);
    }
}

void UiMessageBoxEx::answer(int result) {
    answer_.result = result;
    if (edit_ && result == ID_MBOK) {
        answer_.content = edit_->text();
        if (pages_ > 0) {
            auto page = engine::wholeIn(answer_.content);
            // With 12 pages, "13" or "abc" ends here: the box stays open, nothing is reported, and
            // the user can type again or cancel.
            if (!page || *page < 1 || *page > pages_)
                return;
            answer_.page = *page;
        }
    }
    // The caller's function or the removal may drop the last other reference to the box, so this
    // one keeps it alive to the end.
    Ref<Node> self(this);
    answered_.call("message box", answer_);
    removeFromParent();
}

void UiMessageBoxEx::autoHide(double seconds) {
    // A second call starts the wait afresh; otherwise the earlier one would still close the box at
    // its own time.
    stopAction(HIDING);
    runAction(act::sequence(act::delay(seconds), act::call([this] { onCloseMessagebox(); })), HIDING);
}

Ref<UiMessageBoxEx> UiMessageBoxEx::doPrompt(Node& parent, const std::string& title, const std::string& message,
                                             const std::string& button) {
    // The only button is passed as cancel, so its result is ID_MBCANCEL; no function is given that
    // would hear of it.
    return doQuery(parent, title, message, "", orText(button, "IDS_CONFIRM"), nullptr);
}

Ref<UiMessageBoxEx> UiMessageBoxEx::doQuery(Node& parent, const std::string& title, const std::string& message,
                                            const std::string& ok, const std::string& cancel, Answered answered) {
    auto box = create(parent, "ui/common/t.png", winSize * 0.5F, std::move(answered));
    Size size = box->box_->contentSize();
    float top = size.height - SPACE_Y;
    if (!title.empty())
        top -= box->write(title, FONT_DEF_SIZE, {0.5F, 1}, {size.width / 2, top}).height();
    // The upper edge of the button strip. The message is centred between it and the title, so a
    // top of 200 and a bottom of 60 put its middle at 130; without buttons it may use the room
    // down to the edge.
    float bottom = ok.empty() && cancel.empty() ? 0 : BUTTON_HEIGHT + 2.5F * SPACE_Y;
    box->write(message, FONT_SM_SIZE, {0.5F, 0.5F}, {size.width / 2, (top + bottom) / 2}, size.width - 4 * SPACE_X);
    box->addButtons(ok, cancel);
    return box;
}

Ref<UiMessageBoxEx> UiMessageBoxEx::doQueryCheckBox(Node& parent, const std::string& message,
                                                    const std::string& checkBox, bool checked, const std::string& ok,
                                                    const std::string& cancel, Answered answered) {
    constexpr float WIDTH = FSX(285), MARGIN = FSX(20), UNIT = FSY(5);
    // Measured before the box exists, because the height of the frame depends on it. The width
    // must be the one given to write below, or the lines would break differently.
    Size text = engine::Label::measure(message, {.font = FONT_NAME, .size = FONT_SM_SIZE}, WIDTH - 2 * MARGIN);
    float y = UNIT + BUTTON_HEIGHT + 2 * UNIT;
    float rowHeight = checkBox.empty() ? 0 : BUTTON_HEIGHT + 2 * UNIT;
    // From below: buttons, check box row, text, margin. If UNIT were 10 and the text 40 high, y
    // would be 78, the row 68 and the whole 236.
    auto box = create(parent, "ui/common/t.png", {WIDTH, y + rowHeight + text.height + 5 * UNIT}, std::move(answered));
    if (!checkBox.empty()) {
        auto check = UiCheckBox::create(checkBox);
        check->setPosition(WIDTH / 2 - 140, y);
        if (checked)
            check->selected();
        // The handler below is registered later and reports changes only, so the first state has
        // to be stored here.
        box->answer_.checked = checked;
        check->registerStateChangeHandler([self = box.get()](bool now) { self->answer_.checked = now; });
        box->box_->addChild(check);
    }
    box->write(message, FONT_SM_SIZE, {0.5F, 0}, {WIDTH / 2, y + rowHeight}, WIDTH - 2 * MARGIN);
    box->addButtons(ok.empty() ? cancel : ok, ok.empty() ? "" : cancel); // a single button always means yes
    return box;
}

Ref<UiMessageBoxEx> UiMessageBoxEx::doGotoPage(Node& parent, int64_t page, int64_t pages, Answered answered) {
    auto box = doQuery(parent, "", "", text("IDS_OK"), text("IDS_CANCEL"), std::move(answered));
    // A count above 0 makes answer insist on a page number within it.
    box->pages_ = pages;
    Size size = box->box_->contentSize();
    float y = size.height * 2 / 3;
    box->write(format("%s%d/%d", text("IDS_CURRENT"), page, pages), FONT_SM_SIZE, {0.5F, 0}, {size.width / 2, y});
    y -= 5 * SPACE_Y;
    auto& before = box->write(text("IDS_GOTO_PAGE"), FONT_SM_SIZE, {0, 0.5F}, {6 * SPACE_X, y});
    auto& after = box->write(text("IDS_PAGE"), FONT_SM_SIZE, {1, 0.5F}, {size.width - 6 * SPACE_X, y});
    // The field takes what the two labels leave, with one SPACE_X between it and each of them, so
    // both must be written first.
    float left = 7 * SPACE_X + before.width(), right = size.width - 7 * SPACE_X - after.width();
    box->edit_ =
        engine::EditBox::create({right - left, before.height() + SPACE_Y}, "ui/common/textInput_background.png");
    box->edit_->setFontColor(INK);
    box->edit_->setPosition((left + right) / 2, y);
    box->box_->addChild(box->edit_);
    return box;
}

Ref<UiMessageBoxEx> UiMessageBoxEx::doModify(Node& parent, const std::string& title, const std::string& content,
                                             const std::string& prompt, Answered answered) {
    auto box = doQuery(parent, title, "", text("IDS_SUBMIT"), "", std::move(answered));
    Size size = box->box_->contentSize();
    auto& hint = box->write(prompt, FONT_SM_SIZE, {0, 0}, {2 * SPACE_X, BUTTON_HEIGHT + 3 * SPACE_Y});
    hint.setColor(ccLBLUE);
    float bottom = hint.position().y + hint.height() + SPACE_Y;
    // The field fills the height between the prompt and the title. The prompt's own height is part
    // of bottom, so a longer prompt makes the field lower.
    box->edit_ = engine::EditBox::create({size.width - 4 * SPACE_X, size.height - bottom - FONT_DEF_SIZE - 4 * SPACE_Y},
                                         "ui/common/textInput_background.png", engine::EditBox::Lines::Many);
    box->edit_->setAnchor(0.5F, 0);
    box->edit_->setPosition(size.width / 2, bottom);
    box->edit_->setFontColor(INK);
    box->edit_->setText(content);
    box->box_->addChild(box->edit_);
    return box;
}

Ref<UiMessageBoxEx> UiMessageBoxEx::doHelp(Node& parent, const std::string& title, const std::string& message,
                                           const std::string& button) {
    constexpr float MOST_LINES = 8;
    Size size = winSize * 0.5F;
    // Takes size by reference, so the second call measures with the widened box.
    auto isLong = [&] {
        return libFont::stringSize(message, size.width - 4 * SPACE_X, FONT_NAME, FONT_SM_SIZE).height >
               MOST_LINES * libFont::lineHeightOfFont(FONT_NAME, FONT_SM_SIZE);
    };
    // The box grows in width first, and in height only if that is not enough. Ten lines at half
    // the window's width become about seven at 0.73 of it, so the height stays.
    if (isLong()) {
        size.width = winSize.width * 0.73F;
        if (isLong())
            size.height = winSize.height * 0.85F;
    }
    auto box = create(parent, "common/tongyong_1054.9.png", size, nullptr);
    auto& head =
        box->write(orText(title, "IDS_HELP"), FONT_DEF_SIZE, {0.5F, 1}, {size.width / 2, size.height - 2 * SPACE_Y});
    head.setColor(ccC_002);
    float top = head.position().y - head.height() - 1.5F * SPACE_Y;
    auto& body = box->write(message, FONT_SMM_SIZE, {0.5F, 1}, {size.width / 2, top}, size.width - 4 * SPACE_X);
    // write centres its text; several lines of help read better from the left.
    body.setAlign(engine::Align::Left);
    body.setColor(ccC_001);
    box->addButtons(orText(button, "IDS_OK"), "");
    return box;
}
