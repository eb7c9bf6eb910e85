#include "client/hero/pet/petView.h"

#include "base/common/colors.h"
#include "base/globals.h"
#include "base/lib/libAnimation.h"
#include "client/hero/pet/petInheritView.h"
#include "client/hero/pet/petLook.h"
#include "client/hero/pet/petWindow.h"

using petData::PetRecord;
using petData::PetTemplate;

// --- The heads

namespace {
constexpr float HEADS_IN_VIEW = 4;
}

PetHeads::PetHeads(petWindow& window, Size column)
    : window_(window)
    , list_(native::ZQList::create({column.width - 8, column.height - 9})) {
    put(list_, {4, 4}, {.anchor = {{0, 0}}});
}

PetHeads::Head& PetHeads::headOf(int64_t petId) {
    if (auto head = heads_.find(petId); head != heads_.end())
        return head->second;
    auto row = Node::create();
    row->setContentSize(list_->width(), list_->height() / HEADS_IN_VIEW);
    auto button = LButton::create("ui/pet/head_background.png");
    button->setTapHandler([this, petId] { window_.clickHead(petId); });
    row->put(button, {(row->width() - button->width()) / 2, (row->height() - button->height()) / 2});
    Head head{Node::create(), engine::Sprite::create("ui/pet/head_selected.png")};
    head.content->setContentSize(button->contentSize());
    row->put(head.content, button->position());
    row->put(head.frame, {row->width() / 2, row->height() / 2});
    head.frame->setVisible(false);
    list_->addChild(row);
    return heads_[petId] = head;
}

void PetHeads::show(const PetRecord& pet) {
    const PetTemplate& kind = petData::kindOf(pet);
    Node& content = *headOf(pet.id).content;
    Size size = content.contentSize();
    content.removeAllChildren();
    content.put(engine::Sprite::create(petLook::face(kind.icon)), {size.width / 2, size.height / 2});

    auto plate = engine::Sprite::create("ui/pet/head_bottom_background.png");
    plate->put(petLook::label(kind.name, GEnum::colorOf(GEnum::QualityColor, kind.quality), FONT_SMMM_SIZE),
               {plate->width() / 2, plate->height() / 2});
    content.put(plate, {size.width / 2, 4}, {.anchor = {{0.5F, 0}}});

    auto level = engine::Sprite::create("ui/pet/level_background.png");
    level->put(petLook::label(format(text("Pet_Label26"), pet.level), petLook::GREEN, 19),
               {level->width() / 2, level->height() / 2});
    content.put(level, {2, size.height - 2}, {.anchor = {{0, 1}}});
    if (pet.isFollow)
        content.put(engine::Sprite::create("ui/pet/fight.png"), {size.width - 4, size.height - 4},
                    {.anchor = {{1, 1}}});
}

void PetHeads::choose(int64_t petId) {
    for (auto& [id, head] : heads_)
        head.frame->setVisible(id == petId);
}

// --- The stages

PetStages::PetStages(petWindow& window)
    : window_(window)
    , stages_(petData::stagesOf(petData::kindOf(window.pet()))) {
    auto meadow = engine::Sprite::create("ui/pet/background1.png");
    setContentSize(meadow->contentSize());
    put(meadow, {0, 0}, {.anchor = {{0, 0}}});
    auto line = engine::NineSlice::create("ui/pet/line.png", {}, {width(), 3});
    put(line, {0, 0}, {.anchor = {{0, 1}}});

    pages_ = native::ZQDataList::create(contentSize(), contentSize(), true);
    pages_->setDirection(engine::ScrollDirection::Horizontal);
    put(pages_, {0, 0}, {.anchor = {{0, 0}}});
    for (size_t i = 0; i < stages_.size(); ++i)
        pages_->addDataItem(createPet(*stages_[i], static_cast<int>(i) + 1));

    auto arrow = [&](bool isMirrored, float x, int by) {
        auto button = LButton::create("ui/pet/next.png", {.flipX = isMirrored});
        button->setTapHandler([this, by] { pages_->trunPage(pages_->getPageIndex() + by); });
        button->setTouchGrowth({20, 20});
        put(button, {x - button->width() / 2, (height() - button->height()) / 2});
        return button;
    };
    upBtn_ = arrow(false, 30, -1);
    downBtn_ = arrow(true, width() - 30, 1);
    pages_->addEventPageLoad([this](int page) { showArrows(page); });

    ownPage_ = ownPage();
    pages_->openAt(ownPage_);
    pages_->reloadData();
    showArrows(ownPage_);
    show();
}

int PetStages::ownPage() const {
    auto own = std::find_if(stages_.begin(), stages_.end(),
                            [&](const PetTemplate* stage) { return stage->id == window_.pet().tempId; });
    return own == stages_.end() ? 1 : static_cast<int>(own - stages_.begin()) + 1;
}

void PetStages::showArrows(int page) {
    upBtn_->setVisible(page > 1);
    downBtn_->setVisible(page < static_cast<int>(stages_.size()));
}

void PetStages::show() {
    for (size_t i = 0; i < stages_.size(); ++i)
        createPetInfo(*infos_[i], *stages_[i]);
    if (int own = ownPage(); std::exchange(ownPage_, own) != own)
        pages_->trunPage(own);
}

Ref<Node> PetStages::createPet(const PetTemplate& stage, int number) {
    constexpr Size TAPPED{220, 300};
    constexpr float SCALE = 2, BELOW_AND_ABOVE = 100;
    auto page = native::ZQDataListItem::create();
    page->setContentSize(contentSize());
    auto figure = libAnimation::createAvatar(stage.image);
    figure->setScale(std::min(SCALE, (height() - BELOW_AND_ABOVE) / std::max(1.0F, figure->height())));
    if (number <= 2)
        page->put(figure, {width() / 2, number == 1 ? 80.0F : 90.0F}, {.anchor = {{0.5F, 0}}});
    else
        page->put(figure, {width() / 2, height() / 2}, {.anchor = {{0.5F, 0.5F}}});
    auto details = engine::MenuItem::area(TAPPED);
    details->onTap([this] { window_.lookPeiYangXiangXi(); });
    page->put(details, {width() / 2, height() / 2});
    infos_.push_back(Node::create());
    page->addChild(infos_.back());
    return page;
}

void PetStages::createPetInfo(Node& page, const PetTemplate& stage) {
    page.removeAllChildren();
    auto number = petLook::label(format(text("Pet_Label3"), stage.stage), petLook::GREEN);
    number->setOutline(ccBLACK);
    page.put(number, {20, 16}, {.anchor = {{0, 0}}});
    auto name = petLook::label(stage.name, petLook::ORANGE);
    name->setOutline(ccBLACK);
    page.put(name, {30 + number->width(), 16}, {.anchor = {{0, 0}}});
    if (stage.id == window_.pet().tempId)
        addButtons(page);
}

void PetStages::addButtons(Node& page) {
    constexpr float RIGHT = 14, TOP = 12;
    const PetRecord& pet = window_.pet();
    auto follow = LButton::create(
        pet.isFollow ? "ui/pet/xiuXi.png" : "ui/pet/chuZhan.png",
        {.caption = pet.isFollow ? text("Pet_Label5") : text("Altar_Played"), .fontSize = FONT_SMM_SIZE});
    follow->setTapHandler([this] { window_.chuZhanOrXiuXiFunc(!window_.pet().isFollow); });
    page.put(follow, {width() - RIGHT - follow->width(), height() - TOP - follow->height()});

    constexpr int64_t FIRST_TO_INHERIT = 2;
    if (petData::kindOf(pet).stage < FIRST_TO_INHERIT)
        return;
    bool hasPassed = pet.tempId1 != 0;
    auto inherit = LButton::create("ui/common/advance_upSkin.png",
                                   {.down = "ui/common/advance_downSkin.png",
                                    .disabled = "ui/common/advance_disabledSkin.png",
                                    .caption = hasPassed ? text("Pet_Label79") : text("IMPART_TIP"),
                                    .fontSize = FONT_SMM_SIZE});
    inherit->setEnabled(!hasPassed);
    inherit->setTapHandler([this] { petInheritView::openInheritWindow(window_); });
    page.put(inherit, {width() - RIGHT - inherit->width(), TOP});
}
