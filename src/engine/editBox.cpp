#include "engine/editBox.h"

#include "engine/menu.h"
#include "engine/readText.h"

#include <algorithm>
#include <utf8.h>

namespace engine {

namespace {

constexpr float MARGIN = 10;      // between the edge and the text
constexpr float UPPER_MARGIN = 9; // of several lines
constexpr float CURSOR_WIDTH = 2;
constexpr Color3 PLACEHOLDER{110, 85, 55};

Weak<EditBox> typedInto; // the one that has the keyboard

std::string dots(const std::string& text) {
    std::string dots;
    for (auto count = utf8::distance(text.begin(), text.end()); count > 0; --count)
        dots += "•";
    return dots;
}

} // namespace

Ref<EditBox> EditBox::create(Size size, const std::string& background, Lines lines) {
    auto box = make<EditBox>();
    box->lines_ = lines;
    box->setBackground(background);
    box->setContentSize(size);
    return box;
}

void EditBox::setBackground(const std::string& file) {
    if (background_)
        background_->removeFromParent();
    background_ = file.empty() ? nullptr : NineSlice::create(file, {}, contentSize());
    if (!background_)
        return;
    background_->setAnchor(0, 0);
    addChild(background_, -1);
}

EditBox::EditBox()
    : view_(Node::create())
    , label_(Label::create(""))
    , cursor_(ColorLayer::create({255, 255, 255, 255}, {CURSOR_WIDTH, 0})) {
    setAnchor(0.5F, 0.5F);
    setCascadesOpacity(true);
    view_->setClips(true);
    view_->addChild(label_);
    view_->addChild(cursor_);
    addChild(view_);
    setTouchHandler([this](const Touch& touch) { return onTouch(touch); }, {.priority = MENU_PRIORITY, .isTap = true});
}

// --- What it shows

void EditBox::setContentSize(Size size) {
    Node::setContentSize(size);
    if (background_)
        background_->setContentSize(size);
    showText();
}

std::string EditBox::name() const { return std::string(withoutBlanks(text_)); }

void EditBox::setText(const std::string& text) {
    text_ = shortened(text);
    showText();
}
void EditBox::setPlaceholder(const std::string& text) {
    placeholder_ = text;
    showText();
}
void EditBox::setFontSize(float size) {
    fontSize_ = size;
    showText();
}
void EditBox::setFontColor(Color3 color) {
    fontColor_ = color;
    showText();
}
void EditBox::setLines(Lines lines) {
    lines_ = lines;
    showText();
}
void EditBox::setPassword(bool password) {
    password_ = password;
    showText();
}
void EditBox::setMaxLength(int characters) {
    maxLength_ = characters;
    setText(text_);
}

void EditBox::showText() {
    bool empty = text_.empty(), wraps = lines_ == Lines::Many;
    float edge = wraps ? UPPER_MARGIN : 0;
    Size room{std::max(0.0F, width() - 2 * MARGIN), std::max(0.0F, height() - 2 * edge)};
    view_->setPosition(MARGIN, edge);
    view_->setContentSize(room);
    label_->setFontSize(fontSize_);
    label_->setColor(empty ? PLACEHOLDER : fontColor_);
    label_->setBox({wraps ? room.width : 0, 0});
    // While somebody types, the placeholder would stand in the way.
    label_->setText(empty ? (open_ ? "" : placeholder_) : password_ ? dots(text_) : text_);

    Vec2 end = label_->end();
    label_->setAnchor(0, 0);
    if (wraps) // from the top, until the end would not show any more
        label_->setPosition(0, std::max(0.0F, room.height - label_->height()));
    else
        label_->setPosition(empty ? 0 : std::min(0.0F, room.width - CURSOR_WIDTH - end.x),
                            (room.height - label_->height()) / 2);
    cursor_->setVisible(open_);
    cursor_->setColor(fontColor_);
    cursor_->setContentSize(CURSOR_WIDTH, fontSize_);
    cursor_->setPosition(std::min(label_->position().x + end.x, room.width - CURSOR_WIDTH),
                         label_->position().y + end.y);
}

// --- The keyboard

bool EditBox::onTouch(const Touch& touch) {
    bool inside = enabled_ && holds(touch.point);
    if (touch.phase == Touch::Ended && inside)
        open();
    return inside;
}

void EditBox::setEnabled(bool enabled) {
    enabled_ = enabled;
    if (!enabled)
        close();
}

void EditBox::setVisible(bool visible) {
    Node::setVisible(visible);
    if (!visible)
        close();
}

void EditBox::open() {
    if (open_)
        return textInput::show();
    if (!enabled_ || !isRunning()) // its own onClose may ask while the screen goes
        return;
    if (typedInto)
        typedInto->close();
    typedInto = this;
    open_ = true;
    textInput::begin(this, {.place = boxOnScreen(),
                            .typed = [this](const std::string& text) { typed(text); },
                            .pressed = [this](textInput::Key key) { pressed(key); },
                            .touched =
                                [this](Vec2 point) {
                                    if (!holds(point))
                                        close();
                                }});
    showText();
    cursor_->runAction(act::repeatForever(act::blink(1, 1)));
}

void EditBox::close() {
    if (!std::exchange(open_, false))
        return;
    typedInto = nullptr;
    textInput::end(this);
    cursor_->stopAllActions();
    showText();
    onClose_.call("edit box");
}

void EditBox::exited() { close(); }

void EditBox::cleaned() {
    onChange_ = nullptr;
    onReturn_ = nullptr;
    onClose_ = nullptr;
}

void EditBox::typed(const std::string& text) {
    std::string added;
    utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(added));
    if (lines_ == Lines::One) { // the words of a pasted text stay apart, also where one of its pieces ends
        std::erase_if(added, [this](char c) { return c == '\r' || (c == '\n' && password_); });
        std::ranges::replace(added, '\n', ' ');
    }
    change(text_ + added);
}

void EditBox::pressed(textInput::Key key) {
    if (key == textInput::Key::Backspace) {
        std::string text = text_;
        if (auto end = text.end(); end != text.begin()) {
            utf8::prior(end, text.begin());
            text.erase(end, text.end());
        }
        change(text);
    } else if (lines_ == Lines::Many) {
        change(text_ + "\n");
    } else {
        close();
        onReturn_.call("edit box");
    }
}

void EditBox::change(std::string text) {
    text = shortened(text);
    if (text == text_)
        return;
    text_ = std::move(text);
    showText();
    onChange_.call("edit box", text_);
}

std::string EditBox::shortened(const std::string& text) const {
    std::string whole;
    utf8::replace_invalid(text.begin(), text.end(), std::back_inserter(whole));
    auto end = whole.begin();
    for (int i = 0; end != whole.end() && (maxLength_ <= 0 || i < maxLength_); ++i)
        utf8::next(end, whole.end());
    return {whole.begin(), end};
}

void EditBox::onChange(std::function<void(const std::string&)> handler) { onChange_ = std::move(handler); }
void EditBox::onReturn(std::function<void()> handler) { onReturn_ = std::move(handler); }
void EditBox::onClose(std::function<void()> handler) { onClose_ = std::move(handler); }

} // namespace engine
