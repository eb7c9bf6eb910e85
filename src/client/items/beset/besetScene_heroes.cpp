// Whose slots are shown: a list beside the button.
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/keepOnScreen.h"
#include "base/lib/ControlHelper.h"
#include "base/staticData/characterTables.h"
#include "client/items/beset/besetScene.h"
#include "engine/scroll.h"
#include "native/ZQPopupLayer.h"

namespace {

constexpr float WIDTH = 250, BESIDE_LABEL = 20, ROW = 30, STEP = 35, MARGIN = 16, TALLEST = 12 * STEP;

Ref<engine::Label> nameOf(int64_t heroId) {
    const auto* hero = recordOf(playerInfo::getMainCharacter(), heroId);
    const auto* role = commonData::getRoleInfo(heroId);
    auto name = engine::Label::create(
        hero ? format(text("BesetWindow_characterLevel"), hero->name, hero->expLevel) : "", FONT_NAME, FONT_SMM_SIZE);
    name->setColor(GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0));
    return name;
}

Ref<engine::MenuItem> rowOf(int64_t heroId, float width) {
    auto face = [&](const Ref<Node>& ground) {
        ground->setContentSize(width, ROW);
        ground->put(nameOf(heroId), {BESIDE_LABEL / 2, ROW / 2}, {.anchor = {{0, 0.5F}}});
        return ground;
    };
    return engine::MenuItem::create(face(Node::create()),
                                    face(engine::ColorLayer::create({153, 153, 153, 128}, {width, ROW})));
}

} // namespace

void besetScene::openHeroes() {
    auto heroes = playerInfo::characterSort();
    float width = WIDTH;
    for (int64_t hero : heroes)
        width = std::max(width, nameOf(hero)->width() + BESIDE_LABEL);

    auto popup = native::ZQPopupLayer::create();
    auto close = [popup = popup.get()] { popup->removeFromParent(); };
    popup->addChild(ControlHelper::getMaskLayer(winSize, close));
    popup->onClean([button = Weak<engine::MenuItem>(heroButton_)] {
        if (button)
            button->unselect();
    });

    float tall = STEP * static_cast<float>(heroes.size());
    auto list = engine::ScrollArea::create({width, std::min(tall, TALLEST)});
    list->setScrollSize({width, tall});
    float y = tall;
    for (int64_t hero : heroes) {
        auto row = rowOf(hero, width);
        row->onTap([this, close, hero] {
            close();
            chooseHero(hero);
        });
        y -= STEP;
        list->container().put(row, {0, y + (STEP - ROW) / 2}, {.anchor = {{0, 0}}});
    }
    list->showTop();

    auto frame = engine::NineSlice::create("ui/common/t.png", {20, 20, 24, 24},
                                           {width + 2 * MARGIN, list->height() + 2 * MARGIN});
    frame->put(list, {MARGIN, MARGIN}, {.anchor = {{0, 0}}});
    frame->setScale(bgSprite().scale());
    popup->put(frame, heroButton_->toScreen().apply({0, 0}), {.anchor = {{0, 1}}});
    heroButton_->select();
    addChild(popup, 65535);
    keepOnScreen(*frame);
    popup->check();
}

void besetScene::chooseHero(int64_t heroId) {
    besetData::setRequestRoleId(heroId);
    updateRightArea();
    if (besetData::weaponOf(heroId))
        BesetRequestHandler::SendBesetEquipInfoPacket(heroId);
}
