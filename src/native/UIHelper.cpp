#include "native/UIHelper.h"

namespace native::UIHelper {

using namespace engine;

namespace {

// The text's box is the button, so that its alignment counts within that.
void addText(MenuItem& item, const ButtonText& text) {
    Size size = item.contentSize();
    auto label = Label::create(text.text, {.size = text.size}, size, text.align, VerticalAlign::Center);
    label->setColor(text.color);
    label->setPosition({size.width / 2, size.height / 2});
    item.addChild(label, 1);
}

} // namespace

ButtonParts Button(const std::string& normal, const std::string& selected, std::function<void(MenuItem& item)> handler,
                   const ButtonText& text) {
    auto item = MenuItem::ofPictures(normal, selected);
    Size size = item->contentSize();
    item->setPosition({size.width / 2, size.height / 2});
    item->onTap([item = item.get(), handler = std::move(handler)] { handler(*item); });
    if (!text.text.empty())
        addText(*item, text);
    auto menu = Menu::create({item});
    menu->setContentSize(size);
    return {menu, item.get()};
}

} // namespace native::UIHelper
