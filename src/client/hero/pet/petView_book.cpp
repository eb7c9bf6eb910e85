// The picture book of what pets can become.
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/lib/libAnimation.h"
#include "client/hero/pet/petLook.h"
#include "client/hero/pet/petRightView.h"
#include "client/hero/pet/petView.h"

using petData::PetTemplate;

namespace {

constexpr Size FRAME{820, 470}, VIEW{780, 430}, CELL{VIEW.width / 3, VIEW.height};
constexpr float PICTURE_Y = 245; // its middle

Ref<Node> createTuJianListItem(const PetTemplate* kind) {
    auto cell = native::ZQDataListItem::create();
    cell->setContentSize(CELL);
    auto picture = engine::Sprite::create("ui/pet/tuJian_bg.png");
    Vec2 middle{picture->width() / 2, picture->height() / 2};
    cell->put(picture, {CELL.width / 2, PICTURE_Y});
    if (!kind) {
        picture->put(engine::Sprite::create("ui/pet/jingQingQiDai.png"), middle);
        return cell;
    }
    auto figure = libAnimation::createAvatar(kind->image);
    figure->setScale(1.6F);
    picture->put(figure, middle, {.anchor = {{0.5F, 0.5F}}});
    cell->put(petLook::label(kind->name, GEnum::colorOf(GEnum::QualityColor, kind->quality), FONT_SM_SIZE),
              {CELL.width / 2, PICTURE_Y - middle.y - 30});
    auto skill = engine::MenuItem::ofPictures("ui/pet/SkillIcon/" + std::to_string(kind->skillId) + ".png");
    skill->onTap([shown = skill.get(), id = kind->skillId] { petRightView::showSkillTip(*shown, id); });
    picture->put(skill, {picture->width() - 24, 24}, {.anchor = {{1, 0}}});
    return cell;
}

} // namespace

void petView::openTuJian() {
    constexpr int64_t LAST_STAGE = 3;
    auto window = ModalWindow::open({.size = {960, 600}});
    Node& panel = window->panel();
    panel.put(engine::Sprite::create("ui/pet/tuJian_title.png"), {panel.width() / 2, panel.height() - 50});
    auto frame = engine::NineSlice::create("ui/common/sudoku14.png", {20, 20, 160, 160}, FRAME);
    panel.put(frame, {panel.width() / 2, 40}, {.anchor = {{0.5F, 0}}});
    auto list = native::ZQDataList::create(VIEW, CELL, false);
    list->setDirection(engine::ScrollDirection::Horizontal);
    for (auto& [id, kind] : commonData::getPetCsvData())
        if (kind->stage == LAST_STAGE)
            list->addDataItem(createTuJianListItem(kind));
    list->addDataItem(createTuJianListItem(nullptr));
    list->reloadData();
    frame->put(list, {(FRAME.width - VIEW.width) / 2, (FRAME.height - VIEW.height) / 2}, {.anchor = {{0, 0}}});
}
