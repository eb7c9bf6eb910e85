#include "client/hero/birthChart/EnvoyRow.h"

#include "base/common/FunctionConfig.h"
#include "base/common/UtilityFunction.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/globals.h"
#include "base/kit/putLine.h"
#include "base/staticData/configTables.h"
#include "base/staticData/itemTables.h"

using GEnum::EFunctionConfig::CallBishop;

namespace {

constexpr float PICTURE = 112, NAME_Y = 34, PRICE_Y = 12, PICTURE_Y = 46;
constexpr float CALL_FROM_RIGHT = 230;

int64_t bitOf(int64_t envoy) { return int64_t{1} << (envoy - 1); }
std::string pictureOf(int64_t envoy) { return format("ui/birthChart/npc%d_up.png", envoy); }

bool mayCallBishop() {
    return commonData::getGuideConfigData(GEnum::EFunctionId::BishopID_49_VIP5, playerInfo::getVipInfo().vipLevel);
}

void explainCalls() {
    int64_t used = FunctionConfig::getHandUsedCount(CallBishop);
    showMessage(format(text("StartAstrologyViewMediator_npcItem3Tip"), used,
                       used + FunctionConfig::getRemainCount(CallBishop)));
}

} // namespace

EnvoyRow::EnvoyRow(float width, const Look& look) {
    setContentSize(width, PICTURE_Y + PICTURE);
    for (int64_t envoy = 1; envoy <= LAST; ++envoy)
        addEnvoy(envoy, look);
    if (mayCallBishop())
        addBishopCall(look);
    show();
}

void EnvoyRow::addEnvoy(int64_t envoy, const Look& look) {
    constexpr Color3 PRICE{199, 116, 24};
    float column = width() / LAST, middle = column * (static_cast<float>(envoy) - 0.5F);
    auto button = LButton::create(pictureOf(envoy), {.greyDisabled = true});
    button->setScale(PICTURE / button->width());
    button->setTapHandler([envoy, onHunt = look.onHunt] { onHunt(envoy); });
    put(button, {middle - PICTURE / 2, PICTURE_Y});
    buttons_.push_back(button);
    if (const auto* row = recordOf(commonData::getHoroNpc(), envoy)) {
        putLine(*this, row->mv2_name, {middle, NAME_Y}, column, FONT_NINE_SIZE);
        putLine(*this, UtilityFunction::numFormat(row->mv2_gold) + " " + text("Common_moneyType1"), {middle, PRICE_Y},
                column, FONT_NINE_SIZE, PRICE);
    }
}

void EnvoyRow::addBishopCall(const Look& look) {
    away_ = LButton::create(pictureOf(BISHOP), {.greyFaces = true});
    away_->setScale(PICTURE / away_->width());
    away_->setTapHandler([this] {
        explainCalls();
        show();
    });
    put(away_, button(BISHOP).position(), {.z = 1});
    call_ = LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png",
                            "ui/common/invite_disabledSkin.png", text("StartAstrologyView_butCallNpcItem"));
    call_->setTapHandler(look.onCall);
    put(call_, {width() - CALL_FROM_RIGHT, -call_->height()});
}

void EnvoyRow::apply(int64_t mask) {
    mask_ = mask;
    asked_ = 0;
    show();
}

void EnvoyRow::setCrowded(bool crowded) {
    isCrowded_ = crowded;
    show();
}

void EnvoyRow::waitFor(int64_t envoy) {
    asked_ |= bitOf(envoy);
    show();
}

bool EnvoyRow::isThere(int64_t envoy) const { return (mask_ & bitOf(envoy)) != 0; }

int64_t EnvoyRow::highest() const {
    for (int64_t envoy = LAST - 1; envoy > 1; --envoy)
        if (isThere(envoy))
            return envoy;
    return 1;
}

void EnvoyRow::show() {
    for (int64_t envoy = 1; envoy <= LAST; ++envoy)
        buttons_[static_cast<size_t>(envoy - 1)]->setEnabled(isThere(envoy) && (asked_ & bitOf(envoy)) == 0);
    if (!call_)
        return;
    away_->setVisible(!isThere(BISHOP));
    call_->setEnabled(!isThere(BISHOP) && !isCrowded_ && FunctionConfig::getRemainCount(CallBishop) > 0);
    if (isCrowded_)
        buttons_[BISHOP - 1]->setEnabled(false);
}
