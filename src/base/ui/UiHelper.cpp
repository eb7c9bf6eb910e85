/*
 * Builds the stock pieces of a window from pictures and texts: buttons, tappable texts, icon rows
 * and stretched backgrounds. Each call makes a new node without a parent, which the caller places
 * and adds, and nothing is kept between calls. Buttons with pictures end in twoFaces and texts
 * start in coloured, so a change there reaches all of them.
 */
#include "base/ui/UiHelper.h"

#include "base/lib/ControlHelper.h"

namespace UiHelper {

namespace {

// The pressed face comes in already shrunk or moved, while the normal one is made here and stays
// as its picture is.
Ref<engine::MenuItem> twoFaces(const Picture& normal, const Ref<engine::Sprite>& pressed, std::function<void()> onTap) {
    auto item = engine::MenuItem::create(normal.sprite(), pressed);
    item->setAnchor(0, 0);
    item->onTap(std::move(onTap));
    return item;
}

Ref<engine::Label> coloured(const std::string& text, const std::string& font, float size, Color3 color) {
    auto label = engine::Label::create(text, font, size);
    label->setColor(color);
    return label;
}

} // namespace

Ref<engine::MenuItem> Button(const Picture& normal, std::function<void()> onTap, const ButtonLook& look) {
    // Without a selected picture the pressed face is a second sprite of the normal one, so
    // shrinking it leaves the normal face alone.
    auto pressed = (look.selected ? look.selected : normal).sprite();
    if (!look.selected)
        faces::shrink(*pressed);
    auto item = twoFaces(normal, pressed, std::move(onTap));
    if (look.selected && look.disabled)
        item->setDisabled(look.disabled.sprite());
    if (look.isSelected)
        item->select();
    if (look.text.empty())
        return item;
    auto label = coloured(look.text, FONT_NAME, look.fontSize, look.color);
    // The anchor says which point of the text lies on the position set next. On a button 200 wide,
    // a text 60 wide covers 0 to 60 for Left, 70 to 130 for Centre and 40 to 100 for Right.
    label->setAnchor(look.place == TextPlace::Left ? 0 : look.place == TextPlace::Centre ? 0.5F : 1, 0.5F);
    label->setPosition(look.place == TextPlace::Left ? 0 : item->width() / 2, item->height() / 2);
    item->addChild(label, 1);
    return item;
}

Ref<engine::MenuItem> CloseButton(const Picture& image, std::function<void()> onTap) {
    auto pressed = image.sprite();
    pressed->setScale(0.9F);
    // At nine tenths a tenth of the size is left over; half of it on each side keeps the face
    // centred. A face 60 wide shrinks to 54 and moves by 3.
    pressed->setPosition(pressed->width() * 0.05F, pressed->height() * 0.05F);
    return twoFaces(image, pressed, std::move(onTap));
}

Ref<engine::MenuItem> offsetButton(const Picture& image, std::function<void()> onTap) {
    auto pressed = image.sprite();
    pressed->setY(-SY(3));
    return twoFaces(image, pressed, std::move(onTap));
}

Ref<engine::MenuItem> labelClickable(const std::string& text, const std::string& font, float fontSize,
                                     std::function<void()> onTap, Color3 color) {
    auto item = engine::MenuItem::ofLabel(coloured(text, font, fontSize, color));
    item->setAnchor(0, 0);
    item->onTap(std::move(onTap));
    return item;
}

Ref<engine::MenuItem> getLabelMenuForListView(const std::string& text, std::function<void()> onTap, Color3 color,
                                              float fontSize) {
    auto label = coloured(text, FONT_NAME, fontSize, color);
    engine::TextStyle style = label->style();
    style.underline = true;
    label->setStyle(style);
    // Measured after the underline is set, so that the area fits the label as it is drawn.
    auto item = engine::MenuItem::area({label->width() + SX(80), label->height() + SY(20)});
    item->setAnchor(0, 0);
    item->onTap(std::move(onTap));
    label->setPosition(item->width() / 2, item->height() / 2);
    item->addChild(label);
    return item;
}

Ref<Node> IconLabel(const Picture& background, const Picture& icon, const std::string& text, float fontSize, float gap,
                    Color3 color) {
    // The holder is not widened to its pieces, so its width does not tell how long the row is.
    Ref<Node> holder = background ? background.sprite() : Node::create();
    holder->setAnchor(0, 0.5F);
    auto picture = icon.sprite();
    auto label = coloured(text, FONT_NAME, fontSize, color);
    float x = 0;
    for (const Ref<Node>& piece : {Ref<Node>(picture), Ref<Node>(label)}) {
        piece->setAnchor(0, 0.5F);
        piece->setPosition(x, holder->height() / 2);
        // An icon 30 wide with a gap of 5 puts the text at 35.
        x += piece->width() + gap;
        holder->addChild(piece);
    }
    return holder;
}

Ref<engine::Sprite> createBackgroundSprite(const Picture& image) {
    auto background = image.sprite();
    background->setAnchor(0, 0);
    // Width and height are stretched apart, so proportions are not kept: 400 by 400 over a window
    // of 800 by 600 is scaled by 2 and 1.5.
    background->setScaleX(winSize.width / background->width());
    background->setScaleY(winSize.height / background->height());
    return background;
}

Ref<engine::Layer> createUIBg(std::function<void()> onClose, const Picture& background, const Picture& fullImage) {
    auto layer = engine::Layer::create();
    if (fullImage)
        layer->addChild(createBackgroundSprite(fullImage));
    auto front = createBackgroundSprite(background);
    layer->addChild(front);
    if (onClose) {
        auto close = ControlHelper::createCloseButton();
        close->setTapHandler(std::move(onClose));
        // The right margin grows with the stretch of the background, the upper one does not.
        close->setPosition(layer->width() - close->width() - SX(5) * front->scaleX(),
                           layer->height() - close->height() - SY(3));
        layer->addChild(close);
    }
    return layer;
}

Ref<Node> createSmallUIBg(const Picture& background, const Picture& titleImage, const std::string& title) {
    auto layer = background.sprite();
    layer->setAnchor(0, 0);
    auto plate = titleImage.sprite();
    plate->setAnchor(0.5F, 1);
    // The plate hangs by its upper edge, a third of its height below that of the background: 60
    // high on 300, it covers 220 to 280.
    plate->setPosition(layer->width() / 2, layer->height() - plate->height() / 3);
    auto label = coloured(title, FONT_NAME, FONT_SM_SIZE, ccWHITE);
    label->setAnchor(0.5F, 0.6F);
    label->setPosition(plate->width() / 2, plate->height() / 2);
    plate->addChild(label);
    layer->addChild(plate);
    return layer;
}

} // namespace UiHelper
