// The page on which a pet trains and advances.
#include "base/common/Event.h"
#include "base/common/limitIds.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/purchaseWindow.h"
#include "base/kit/rulesPopup.h"
#include "base/kit/tip.h"
#include "client/hero/pet/addJinjiTip.h"
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petLook.h"
#include "client/hero/pet/petView.h"
#include "client/hero/pet/petWindow.h"
#include "client/items/model/packData.h"
#include "client/offers/vip/VipRechargeDlg.h"

using petData::XunLianData;
using Kind = PetHandler::Training;

namespace {

constexpr Size AREA{525, 244};
constexpr float MIDDLE = AREA.width / 2;
constexpr float LEVEL_Y = 196, BAR_Y = 135, CAPTION_Y = 110, COST_Y = 68, BUTTONS_Y = 10;
constexpr Size COST_LINE{430, 35};

} // namespace

PetTraining::PetTraining(petWindow& window)
    : window_(window)
    , level_(petLook::label("", petLook::GREEN))
    , caption_(petLook::label("", ccRYELLOW, FONT_SMMM_SIZE))
    , bar_(ValueBar::create("ui/pet/exp_background.png", "ui/pet/exp.png")) {
    setContentSize(AREA);
    put(level_, {20, LEVEL_Y}, {.anchor = {{0, 0}}});
    put(bar_, {MIDDLE, BAR_Y});
    put(caption_, {MIDDLE, CAPTION_Y});
    auto buy = LButton::create("ui/pet/pay_btn.png");
    buy->setTapHandler([this] { petView::xunLianPayWindow(petData::getXunLianData(window_.pet()).isAdvancing); });
    put(buy, {AREA.width - buy->width() - 14, COST_Y});
    addTrainingButtons();
    addAdvancementButtons();
    show();

    // Goods and daily counts come with packets of their own.
    auto follow = [this] { show(); };
    playerInfo::events().addEventListener(*this, Event::Event_Items, follow);
    playerInfo::events().addEventListener(*this, std::to_string(GEnum::EFunctionConfig::PetFreeXunLianCount), follow);
}

void PetTraining::addTrainingButtons() {
    training_ = Node::create();
    addChild(training_);
    auto exp = engine::Sprite::create("ui/common/exp.png");
    exp->setScale(1.2F);
    training_->put(exp, {MIDDLE - bar_->width() / 2 - 32, BAR_Y});

    auto add = [&](Node& row, const std::string& caption, float x, std::function<void()> act) {
        auto button = petLook::button("ui/common/invite", caption);
        button->setTapHandler(std::move(act));
        row.put(button, {x - button->width() / 2, BUTTONS_Y});
        return button;
    };
    free_ = add(*training_, text("Pet_Label66"), MIDDLE, [this] { window_.freeXunLian(); });
    paid_ = Node::create();
    training_->addChild(paid_);
    constexpr float STEP = 170;
    add(*paid_, text("Pet_Label9"), MIDDLE - STEP, [this] { window_.clickXunLian(Kind::Charm); });
    add(*paid_, text("Pet_Label67"), MIDDLE, [this] { window_.clickXunLian(Kind::OneKey); });
    add(*paid_, text("Pet_Label10"), MIDDLE + STEP, [this] { window_.clickXunLian(Kind::Fragment); });
}

void PetTraining::addAdvancementButtons() {
    advancement_ = Node::create();
    addChild(advancement_);
    advancement_->put(engine::Sprite::create("ui/pet/jinJieZhuFuZhi.png"), {MIDDLE, BAR_Y + 32});
    constexpr float STEP = 100;
    auto add = [&](const std::string& caption, float x, int64_t kind) {
        auto button = petLook::button("ui/common/invite", caption);
        button->setTapHandler([this, kind] { window_.clickJinJie(kind); });
        advancement_->put(button, {x - button->width() / 2, BUTTONS_Y});
    };
    add(text("AdvanceWindow_butAdvance"), MIDDLE - STEP, 0);
    add(text("Pet_Label65"), MIDDLE + STEP, 1);
}

void PetTraining::show() {
    const petData::PetRecord& pet = window_.pet();
    XunLianData data = petData::getXunLianData(pet);
    level_->setText(data.isAdvancing ? format(text("Pet_Label21"), petData::kindOf(pet).stage)
                                     : format(text("Pet_Label6"), pet.level));
    bar_->show(data.current, data.total, format(text("Pet_Label24"), data.current, data.total));
    caption_->setText(data.isAdvancing ? text("Pet_Label20") : text("Pet_Label7"));
    createXunLianXiaoHao(data);

    int64_t free = petData::getFreeXunLianCount();
    training_->setVisible(!data.isAdvancing);
    advancement_->setVisible(data.isAdvancing);
    free_->setString(format(text("Pet_Label66"), free));
    free_->setVisible(free > 0);
    paid_->setVisible(free <= 0);
    const Node* now = data.isAdvancing ? advancement_.get() : free > 0 ? free_.get() : paid_.get();
    if (const Node* before = std::exchange(buttons_, now); before && before != now)
        window_.restAfterChange();
}

void PetTraining::createXunLianXiaoHao(const XunLianData& data) {
    if (cost_)
        cost_->removeFromParent();
    cost_ = Node::create();
    cost_->setContentSize(COST_LINE);
    put(cost_, {10, COST_Y});
    float x = 10;
    auto add = [&](const Ref<Node>& part) {
        cost_->put(part, {x, COST_LINE.height / 2}, {.anchor = {{0, 0.5F}}});
        x += part->width() * part->scale() + 6;
    };
    add(petLook::label(data.isAdvancing ? text("Pet_Label18") : text("Pet_Label8"), petLook::GOLD));
    auto icon = engine::Sprite::create(iconOf(data.goods));
    icon->setScale(COST_LINE.height / icon->height());
    add(icon);
    add(petLook::label(format(text("Pet_Label73"), data.cost), petLook::GOLD));
    cost_->put(petLook::label(format(text("Pet_Label72"), data.owned), petLook::GOLD),
               {COST_LINE.width, COST_LINE.height / 2}, {.anchor = {{1, 0.5F}}});

    auto tip = engine::MenuItem::area({x, COST_LINE.height});
    tip->onTap([shown = tip.get(), goods = data.goods] {
        if (const auto* good = packData::getGoodTemple(goods))
            openTip(good->goodName, good->description, *shown);
    });
    cost_->put(tip, {0, 0}, {.anchor = {{0, 0}}});
}

// --- Buying charms and pills

void petView::xunLianPayWindow(bool ofPills) {
    int64_t left = petData::getPayCount(ofPills);
    if (ofPills && left <= 0)
        return addJinjiTip::pushScene();
    auto describe = [ofPills] {
        int64_t vip = playerInfo::getVipInfo().vipLevel;
        return format(ofPills ? text("Pet_Label19") : text("Pet_Label14"),
                      vip > 0 ? text("VipInfoWindow_Text") + std::to_string(vip) : "", petData::getPayCount(ofPills));
    };
    auto window = openWindow<PurchaseWindow>(PurchaseWindow::Look{
        .description = describe(),
        .caption = text("Pet_Labe180"),
        .most = std::max<int64_t>(0, left),
        .isFull = left > 0 ? text("Pet_Label15") : text("Pet_Label22"),
        .answer = NetPacketID::KPetPayID,
        .buy = [ofPills](int64_t count) {
            if (count == 0)
                showMessage(text("Pet_Label22"));
            else
                PetHandler::SendXunLianPay(ofPills ? PetHandler::Goods::Pills : PetHandler::Goods::Charms, count);
        }});
    window->addLink(text("SmashEgg_Label12"), [window = window.get()] {
        window->close();
        if (auto* pets = petWindow::open())
            pets->free();
        VipRechargeDlg::VipRecharge();
    });
    auto limit = ofPills ? GEnum::EFunctionConfig::PetJinjieDanPayCount : GEnum::EFunctionConfig::PetXunLianFuPayCount;
    playerInfo::events().addEventListener(*window, std::to_string(limit), [window = window.get(), describe, ofPills] {
        window->setDescription(describe());
        window->setMost(std::max<int64_t>(0, petData::getPayCount(ofPills)));
    });
}

void petView::openShuoMing() { showRules(text("Pet_Label1"), text("Pet_Label2")); }
