#include "base/kit/rulesPopup.h"

#include "base/ui/UiHyperLable.h"

namespace {
constexpr float MARGIN = 55, HEADER = 80, FOOTER = 35;
}

Ref<ModalWindow> showRules(const std::string& title, const std::string& rules, const WindowLook& look) {
    auto window = ModalWindow::open(look);
    window->title().setText(title);
    Size frame = window->panel().contentSize();
    Size view{frame.width - 2 * MARGIN, frame.height - HEADER - FOOTER};

    Ref<Node> content;
    if (isMarkedUp(rules))
        content = HyperLable::create(wrapped(rules, view.width));
    else
        content = engine::Label::create(rules, {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {view.width, 0},
                                        engine::Align::Left);
    auto list = native::ZQList::create(view);
    list->setPosition(MARGIN, FOOTER);
    list->addChild(content);
    list->showTop();
    window->panel().addChild(list);
    return window;
}
