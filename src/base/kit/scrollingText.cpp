#include "base/kit/scrollingText.h"

#include "base/ui/UiHyperLable.h"

Ref<native::ZQList> scrollingText(const std::string& text, Size view) {
    Ref<Node> content;
    if (isMarkedUp(text))
        content = HyperLable::create(wrapped(text, view.width));
    else
        content = engine::Label::create(text, {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {view.width, 0},
                                        engine::Align::Left);
    auto list = native::ZQList::create(view);
    list->addChild(content);
    list->showTop();
    return list;
}
