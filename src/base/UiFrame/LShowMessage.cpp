#include "base/UiFrame/LShowMessage.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/common/GameString.h"
#include "base/ui/UiHyperLable.h"
#include "native/widgets.h"

namespace {

constexpr int TOP = 2147483647;
constexpr int BUTTON_PRIORITY = -130;
constexpr float WRAP = 369 / 1.1F, NARROWEST = 320;
constexpr float EDGES = 100; // what a box leaves of the screen each way, its own margin included

std::vector<Weak<Node>> notices; // one for each scene at most
Weak<Node> currentBox;
Weak<LButton> confirmButton;

void closeBox(const Weak<Node>& box) {
    if (box)
        box->removeFromParent();
    currentBox = nullptr;
}

struct Content {
    Ref<Node> node;
    float margin; // what it adds to the box on both axes
};

Content contentOf(const std::string& text) {
    if (isMarkedUp(text))
        return {HyperLable::create(wrapped(text, winSize.width / FSS() - EDGES)), 50};
    engine::TextStyle style{.font = FONT_NAME, .size = FSX(12)};
    float width = std::min(WRAP, engine::Label::measure(text, style).width);
    return {engine::Label::create(text, style, {width, 0}, engine::Align::Center), 40};
}

Ref<LButton> answerButton(Node& box, const char* key, float x) {
    auto button = LButton::create("ui/common/tongyong_upSkin.png", {.caption = text(key)});
    button->setTouchPriority(BUTTON_PRIORITY);
    button->setPosition(x, FSY(10));
    box.addChild(button);
    return button;
}

// A notice says how it goes, fades at 1.8 seconds and is gone at 2.
void passBy(Node& popup, Node& box) {
    popup.setTouchHandler(
        [weak = Weak<Node>(&popup)](const engine::Touch& touch) {
            if (touch.phase == engine::Touch::Ended)
                closeBox(weak);
            return true;
        },
        {.priority = BUTTON_PRIORITY});
    auto hint = engine::Label::create(text("SHOWMESSAGE_AUTOCLOSE"), FONT_NAME, FSX(9));
    hint->setColor({214, 141, 14});
    hint->setPosition(box.width() / 2, 23);
    box.addChild(hint);
    box.setCascadesOpacity(true);
    box.runAction(act::sequence(act::delay(1.8),
                                act::spawn(act::moveBy(0.2, {0, 100}), act::fadeOut(0.2), act::scaleTo(0.2, 0.8F))));
    popup.delay(2, [weak = Weak<Node>(&popup)] { closeBox(weak); });
}

void ask(Node& popup, Node& box, const MessageOptions& options, const Ref<LCheckBox>& check) {
    Weak<Node> weak(&popup);
    float middle = box.width() / 2;
    auto ok = answerButton(box, "IDS_CONFIRM", 0);
    ok->setX(options.onlyOk ? middle - ok->width() / 2 : middle - FSX(10) - ok->width());
    confirmButton = ok;
    auto waits = std::make_shared<bool>(true);
    if (options.unanswered)
        popup.onExit([weak, waits, unanswered = options.unanswered] {
            if (!std::exchange(*waits, false))
                return;
            closeBox(weak);
            unanswered();
        });
    // The box closes also when an answer fails.
    ok->onTap([weak, waits, check = Weak<LCheckBox>(check), confirm = options.confirm, never = options.neverAgain] {
        *waits = false;
        const bool isTicked = check && check->isSelected(); // an answer may close the window that asked, and the box
        engine::guarded("message box", confirm);
        if (isTicked)
            engine::guarded("message box", never);
        closeBox(weak);
    });
    if (options.onlyOk)
        return;
    answerButton(box, "IDS_CANCEL", middle + FSX(10))->onTap([weak, waits, cancel = options.cancel] {
        *waits = false;
        if (cancel)
            engine::guarded("message box", cancel);
        closeBox(weak);
    });
}

// The frame with its text over a band for what stands under it.
Ref<Node> frameOf(const std::string& text, float band) {
    auto [content, margin] = contentOf(text);
    float room = winSize.height / FSS() - EDGES - band;
    if (content->height() > room) { // it scrolls, and the buttons stay in reach
        auto list = native::ZQList::create({content->width(), room});
        list->addChild(content);
        list->showTop();
        content = list;
    }
    Size size{std::max(NARROWEST, content->width() + margin), content->height() + margin + band};
    auto box = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24}, size);
    content->setAnchor(0.5F, 0.5F);
    content->setPosition(size.width / 2, (size.height - band) / 2 + band);
    box->addChild(content);
    return box;
}

Ref<LCheckBox> addCheckBox(Node& box, bool ticked) {
    auto check = LCheckBox::create(text("IDS_TIP_NEVER"));
    check->setFontSize(FSX(11));
    check->setSelected(ticked);
    check->setPosition(box.width() / 2, FSY(50));
    box.addChild(check);
    return check;
}

void remember(Node& popup, Node* owner) {
    currentBox = &popup;
    popup.onExit([&popup] {
        if (currentBox == &popup)
            currentBox = nullptr;
    });
    if (owner)
        owner->onClean([weak = Weak<Node>(&popup)] {
            if (weak)
                closeBox(weak);
        });
}

} // namespace

void showMessage(const std::string& text, const MessageOptions& options) {
    if (!engine::runningScene())
        return;
    if (!options.confirm)
        removeSceneNotice();
    auto popup = native::ZQPopupLayer::create();
    popup->setScale(FSS());
    auto box = frameOf(text, options.neverAgain ? 120 : options.confirm ? 60 : 20);
    box->setPosition(Vec2{winSize.width / 2, winSize.height / 2} + options.offset);
    popup->addChild(box);

    auto check = options.neverAgain ? addCheckBox(*box, !options.startUnchecked) : nullptr;
    if (options.confirm) {
        ask(*popup, *box, options, check);
    } else {
        passBy(*popup, *box);
        notices.emplace_back(popup);
    }
    remember(*popup, options.owner);
    engine::runningScene()->addChild(popup, TOP);
    popup->check();
}

void showMessageRemove() { closeBox(currentBox); }

void removeSceneNotice() {
    auto shown = std::exchange(notices, {});
    for (auto& notice : shown) {
        if (notice && notice->parent() == engine::runningScene())
            closeBox(notice);
        else if (notice)
            notices.push_back(notice);
    }
    currentBox = nullptr;
}

LButton* getMessageConfirmBtn() { return confirmButton.get(); }

void DG_NotEnoughWindow(const std::string& text, MessageOptions options) { showMessage(text, std::move(options)); }
void Gold_NotEnoughWindow(const std::string& text, MessageOptions options) { showMessage(text, std::move(options)); }
void AP_NotEnoughWindow(const std::string& text, MessageOptions options) { showMessage(text, std::move(options)); }
