#include "client/items/rewards/reward.h"

#include "base/UiFrame/LAnimation.h"
#include "base/common/GameString.h"
#include "base/common/UtilityFunction.h"
#include "base/kit/shortAmount.h"
#include "base/staticData/commonData.h"
#include "client/items/model/packAlert.h"
#include "native/Loger.h"

namespace {

constexpr int64_t ITEM = 11;

bool isAmount(const Reward& reward) { return reward.kind >= Reward::Gold && reward.kind <= Reward::BonusCoins; }

bool exists(const Reward& reward) {
    switch (reward.kind) {
    case Reward::Item:
        return packData::getGoodTemple(reward.id) != nullptr;
    case Reward::Horoscope:
        return commonData::getHoroscopeById(reward.id) != nullptr;
    case Reward::Crystal:
        return commonData::getCrystalData(reward.id) != nullptr;
    case Reward::Hero:
        return commonData::getRoleInfo(reward.id) != nullptr;
    default:
        return true;
    }
}

void addAmount(Node& picture, const std::string& amount, Vec2 corner) {
    picture.put(engine::Label::create(amount, {.size = FONT_SMMM_SIZE, .outline = ccBLACK}), corner,
                {.anchor = {{1, 0}}, .z = 2});
}

bool isCounted(const Reward& reward) { return reward.kind != Reward::BonusCoins && reward.kind != Reward::Hero; }

} // namespace

// --- What their numbers mean

Reward unknownReward(int64_t kind, int64_t id, int64_t amount) {
    native::Loger::WriteLog(format("Unknown reward: kind %d, id %d, amount %d", kind, id, amount));
    return {Reward::Unknown, id, amount};
}

Reward amountOf(int64_t code, int64_t amount) {
    constexpr int64_t VIP_EXPERIENCE = 14; // also has a number among the kinds
    if (code == VIP_EXPERIENCE)
        return {Reward::VipExperience, 0, amount};
    if (code < Reward::Gold || code > Reward::BonusCoins)
        return unknownReward(code, 0, amount);
    return {static_cast<Reward::Kind>(code), 0, amount};
}

Reward itemReward(int64_t templateId, int64_t count) { return rewardOf(ITEM, templateId, count); }

Reward rewardOf(int64_t kind, int64_t id, int64_t amount) {
    enum : int64_t { LAST_AMOUNT = 10, HOROSCOPE = 12, CRYSTAL = 13, VIP_EXPERIENCE = 14, HERO = 15 };
    if (kind <= LAST_AMOUNT || kind == VIP_EXPERIENCE)
        return amountOf(kind, amount);
    const std::map<int64_t, Reward::Kind> kinds{
        {ITEM, Reward::Item}, {HOROSCOPE, Reward::Horoscope}, {CRYSTAL, Reward::Crystal}, {HERO, Reward::Hero}};
    const auto known = kinds.find(kind);
    const Reward reward{known == kinds.end() ? Reward::Unknown : known->second, id, amount};
    return known != kinds.end() && exists(reward) ? reward : unknownReward(kind, id, amount);
}

// Amounts have no id there, and of a hero there is one.
std::vector<Reward> rewardsOf(const std::string& inATable) {
    constexpr int64_t LAST_AMOUNT = 10, VIP_EXPERIENCE = 14, HERO = 15;
    std::vector<Reward> all;
    if (inATable.empty())
        return all;
    for (const std::string& entry : Split(inATable, ",")) {
        const auto fields = Split(entry, "|");
        auto number = [&](size_t field) { return field < fields.size() ? std::atoll(fields[field].c_str()) : 0; };
        const int64_t kind = number(0);
        if (kind <= LAST_AMOUNT)
            all.push_back(amountOf(kind, number(1)));
        else if (kind == VIP_EXPERIENCE) // some tables write it as an item
            all.push_back(amountOf(kind, number(1) != 0 ? number(1) : number(3)));
        else
            all.push_back(rewardOf(kind, number(2), kind == HERO ? 1 : number(3)));
    }
    return all;
}

// --- What it is

std::string Reward::name() const {
    if (isAmount(*this))
        return textList("GIFT_PACKAGE_TXT", kind);
    switch (kind) {
    case Item:
        return packData::getGoodTemple(id)->goodName;
    case Horoscope:
        return commonData::getHoroscopeById(id)->mv2_name;
    case Crystal:
        return commonData::getCrystalData(id)->name;
    case Hero:
        return commonData::getRoleInfo(id)->name;
    default:
        return text("Reward_Unknown");
    }
}

std::string Reward::words() const {
    if (!isCounted(*this))
        return name();
    return isAmount(*this) ? format("%d %s", amount, name()) : format("%s*%d", name(), amount);
}

Ref<engine::Sprite> Reward::picture() const {
    if (kind == BonusCoins)
        return engine::Sprite::create(iconOf(DragonCoins));
    if (isAmount(*this))
        return engine::Sprite::create(iconOf(kind));
    switch (kind) {
    case Item: {
        const auto* good = packData::getGoodTemple(id);
        auto icon = engine::Sprite::create(iconOf(good->iconId));
        addQualityFrame(*icon, good->border);
        return icon;
    }
    case Horoscope:
        return LAnimation::getAstrology(commonData::getHoroscopeById(id)->mv2_tupian);
    case Crystal:
        return engine::Sprite::create("besetIco/" + std::to_string(id) + ".png");
    case Hero:
        return engine::Sprite::create("headIco/" + std::to_string(commonData::getRoleInfo(id)->headImageId) + ".png");
    default:
        return engine::Sprite::create("ui/common/btnHelp_upSkin.png");
    }
}

std::optional<packData::GoodTipData> Reward::tip() const {
    namespace Tip = packData::EGoodType;
    switch (kind) {
    case Item:
        return packData::getGoodInfo(*packData::getGoodTemple(id), {.goodCount = amount});
    case Horoscope:
        return packData::GoodTipData{.goodType = Tip::Horoscope, .goodId = id};
    case Crystal:
        return packData::GoodTipData{.goodType = Tip::Crystal, .goodId = id};
    case Hero:
        return packData::GoodTipData{.goodType = Tip::Hero, .goodId = id, .num = amount};
    case Unknown:
        return std::nullopt;
    default:
        return packData::GoodTipData{.goodType = Tip::Amount, .name = name(), .num = amount};
    }
}

void Reward::explain(Node& tapped) const {
    if (const auto more = tip())
        packAlert::showTip(*more, tapped);
    else
        packAlert::simpleAlert(name(), tapped, packAlert::getWordPos(tapped));
}

// --- On a screen

Ref<ItemCell> rewardCell(const Reward& reward) {
    auto cell = ItemCell::create();
    showReward(*cell, reward);
    return cell;
}

void showReward(ItemCell& cell, const std::optional<Reward>& reward) {
    constexpr int SHOWN = 7201;
    constexpr float MARGIN = 8, ICON_SCALE = 1.5F;
    cell.removeChildByTag(SHOWN);
    cell.setTapHandler(nullptr);
    if (!reward)
        return;
    auto shown = Node::create();
    shown->setContentSize(cell.contentSize());
    auto& icon = shown->put(reward->picture(), {cell.width() / 2, cell.height() / 2});
    icon.setScale(std::min(ICON_SCALE, (cell.height() - MARGIN) / icon.height())); // heads are larger
    if (isCounted(*reward))
        addAmount(*shown, UtilityFunction::numFormat(reward->amount), {cell.width() - MARGIN, MARGIN});
    cell.put(shown, {0, 0}, {.anchor = {{0, 0}}, .z = 1, .tag = SHOWN});
    cell.setTapHandler([reward = *reward, &cell] { reward.explain(cell); });
}

Ref<engine::MenuItem> rewardIcon(const Reward& reward) {
    constexpr float SIZE = 58, ICON_SCALE = 1.3F;
    auto item = engine::MenuItem::area({SIZE, SIZE});
    auto& icon = item->put(reward.picture(), {SIZE / 2, SIZE / 2}, {.anchor = {{0.5F, 0.5F}}});
    icon.setScale(std::min(ICON_SCALE, SIZE / icon.height()));
    if (isCounted(reward))
        addAmount(*item, shortAmount(reward.amount), {SIZE, 0});
    item->onTap([item = item.get(), reward] { reward.explain(*item); });
    return item;
}
