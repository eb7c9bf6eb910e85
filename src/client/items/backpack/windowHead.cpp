#include "client/items/backpack/windowHead.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Event.h"
#include "base/common/UtilityFunction.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/playerInfo.h"
#include "base/lib/ControlHelper.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/equip/equipStrengthenLayer.h"

namespace {
constexpr float RIGHT = 10, MIDDLE = 622, TOUCHES = 100;
constexpr Vec2 TITLE{25, 590}, PURSE{350, 602}, PAGES{25, 588};
constexpr float PAGE_GAP = 6;
} // namespace

void addPageButtons(Node& panel, HeadPage current, std::function<void()> back, void (*leave)()) {
    float x = PAGES.x;
    auto add = [&](const std::string& picture, std::function<void()> open) {
        auto page = LButton::create(picture);
        page->setTapHandler(std::move(open));
        panel.put(page, {x, PAGES.y});
        x += page->width() + PAGE_GAP;
    };
    auto addPage = [&](HeadPage page, const std::string& name, void (*open)()) {
        if (page == current)
            add(name + "_upSkin.png", nullptr);
        else
            add(name + "_downSkin.png", [leave, open] {
                leave();
                open();
            });
    };
    using namespace GEnum::EFunctionId;
    add("ui/common/blank_upSkin.png", std::move(back));
    addPage(HeadPage::Bag, "ui/common/character", rolePackLayer::pushScene);
    if (newFunction::judgePlayerFunction(IntensifyID_3) || current == HeadPage::Forge)
        addPage(HeadPage::Forge, "ui/common/refine", equipStrengthenLayer::pushScene);
    if (newFunction::judgePlayerFunction(StarID_24) || current == HeadPage::Horoscopes)
        addPage(HeadPage::Horoscopes, "ui/common/astrology", [] { playerInfo::dispatchEvent(Event_ShowHoroscopes); });
}

Ref<UiButton> addCloseButton(Node& panel, std::function<void()> close) {
    auto button = ControlHelper::createCloseButton();
    button->setTapHandler(std::move(close));
    button->setTouchArea({(button->width() - TOUCHES) / 2, (button->height() - TOUCHES) / 2, TOUCHES, TOUCHES});
    panel.put(button, {panel.width() - button->width() - RIGHT, MIDDLE - button->height() / 2});
    return button;
}

void addTitle(Node& panel, const std::string& titlePicture) {
    auto title = engine::Sprite::create("ui/common/title.png");
    title->put(engine::Sprite::create(titlePicture), {title->width() / 2, title->height() / 2});
    panel.put(title, TITLE, {.anchor = {{0, 0}}});
}

Ref<engine::Label> addFact(Node& panel, const std::string& icon, const std::string& words, float x) {
    constexpr float ICON = 36, GAP = 8;
    auto picture = engine::Sprite::create(icon);
    picture->setScale(ICON / picture->height());
    panel.put(picture, {x, MIDDLE}, {.anchor = {{0, 0.5F}}});
    auto label = engine::Label::create(words, {.size = FONT_SM_SIZE});
    panel.put(label, {x + ICON + GAP, MIDDLE}, {.anchor = {{0, 0.5F}}});
    return label;
}

Ref<Node> createPurse() {
    auto purse = Node::create();
    auto follow = [&](const char* icon, const char* event, float x, Color3 color, int64_t amount, auto write) {
        auto sprite = engine::Sprite::create(icon);
        purse->put(sprite, {x, 0}, {.anchor = {{0, 0}}, .z = 1});
        auto label = engine::Label::create(write(amount), FONT_NAME, FONT_SMM_SIZE);
        label->setColor(color);
        purse->put(label, {x + sprite->width() + 6, (sprite->height() - label->height()) / 2},
                   {.anchor = {{0, 0}}, .z = 1});
        playerInfo::addEventListener(*label, event, [label = label.get(), write](const EventData& data) {
            label->setText(write(data.number()));
        });
    };
    const auto whole = [](int64_t amount) { return std::to_string(amount); };
    follow("ui/common/longBi.png", Event::Event_LongBi, 0, {253, 222, 6}, playerInfo::getLongBi(), whole);
    follow("ui/common/jinBi.png", Event::Event_JinBi, 160, ccWHITE, playerInfo::getCopperCoin(),
           [](int64_t amount) { return UtilityFunction::numFormat(amount); });
    return purse;
}

void addTitleAndPurse(Node& panel, const std::string& titlePicture) {
    addTitle(panel, titlePicture);
    panel.put(createPurse(), PURSE);
}

TabRowLook shopTabs() {
    return {.up = "ui/trader/equipmentTrader06.png",
            .chosen = "ui/trader/equipmentTrader05.png",
            .color = ccWHITE,
            .fontSize = FONT_SM_SIZE,
            .gap = 0};
}
