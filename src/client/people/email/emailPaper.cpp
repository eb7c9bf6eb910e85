#include "client/people/email/emailPaper.h"

#include "base/UiFrame/LButton.h"
#include "base/common/GameString.h"
#include "base/common/ServerTime.h"
#include "base/kit/itemCell.h"
#include "base/kit/putLine.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/hero/birthChart/horoscopeData.h"
#include "client/hero/birthChart/horoscopeLook.h"
#include "client/items/beset/besetBaptize.h"
#include "client/items/beset/crystalItem.h"
#include "client/items/model/packAlert.h"
#include "client/items/rewards/reward.h"
#include "native/widgets.h"

#include <utf8.h>

using namespace emailData;
using packData::GoodTipData;

namespace {

constexpr float PADDING = 12, LINE = 28, CELL = 82, CELL_GAP = 14;

// --- What is attached. Items and crystals have been used, so their tips tell more than a reward's.

Ref<ItemCell> itemCell(const Enclosure& one) {
    auto cell = rewardCell(itemReward(one.goodId, one.goodCount));
    if (const auto* good = packData::getGoodTemple(one.goodId)) {
        const auto tip = packData::getGoodInfo(*good, {.goodCount = one.goodCount, .refiningLevel = one.refiningLevel});
        cell->setTapHandler([cell = cell.get(), tip] {
            if (tip)
                packAlert::showTip(*tip, *cell);
        });
    }
    return cell;
}

Ref<ItemCell> crystalCell(const Enclosure& one) {
    if (!commonData::getCrystalData(one.goodId))
        return rewardCell(unknownReward(one.type, one.goodId, one.goodCount));
    auto cell = ItemCell::create();
    cell->put(crystalItem::copyOf({.playerCrystalId = 1, .crystalId = one.goodId, .propertyTab = one.propertyTab}),
              {CELL / 2, CELL / 2}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    GoodTipData tip{.goodType = packData::EGoodType::Crystal, .goodId = one.goodId};
    for (const auto& [pos, bar] : one.propertyTab)
        tip.crystalBars.push_back({besetBaptize::describe(bar), besetBaptize::getMinMaxColor(bar, one.goodId).color});
    cell->setTapHandler([cell = cell.get(), tip] { packAlert::showTip(tip, *cell); });
    return cell;
}

Ref<ItemCell> horoscopeCell(const Enclosure& one) {
    const auto* kind = commonData::getHoroscopeById(one.goodId);
    if (!kind)
        return rewardCell(unknownReward(one.type, one.goodId, one.goodCount));
    auto cell = ItemCell::create();
    cell->put(horoscopeFace(*kind, false), {CELL / 2, CELL / 2}, {.anchor = {{0.5F, 0.5F}}, .z = 1});
    // It begins where the level before has ended.
    const auto* before = kind->mv2_lvl > 1 ? commonData::getHoroscopeById(one.goodId - 1) : nullptr;
    const HoroscopeRecord fresh{.templateId = one.goodId, .exp = before ? before->mv2_lvl_up_exp : 0};
    cell->setTapHandler([cell = cell.get(), fresh] { openHoroscopeTip(fresh, packAlert::getWordPos(*cell)); });
    return cell;
}

Ref<ItemCell> cellOf(const Enclosure& one) {
    switch (one.type) {
    case EnclosureType::Item:
        return itemCell(one);
    case EnclosureType::Currency:
        return rewardCell(amountOf(one.goodId, one.goodCount));
    case EnclosureType::Crystal:
        return crystalCell(one);
    case EnclosureType::Horoscope:
        return horoscopeCell(one);
    default:
        return rewardCell(unknownReward(one.type, one.goodId, one.goodCount));
    }
}

Ref<Node> strip(const std::vector<Enclosure>& all, Size view) {
    auto list = native::ZQDataList::create(view, {CELL + CELL_GAP, view.height}, false);
    list->setDirection(engine::ScrollDirection::Horizontal);
    for (const Enclosure& one : all) {
        auto place = native::ZQDataListItem::create();
        place->put(cellOf(one), {CELL_GAP / 2, view.height - CELL});
        list->addDataItem(place);
    }
    list->reloadData();
    return list;
}

// --- What is written

// Under what has been written down to there, in as many lines as it takes; gives how far it comes.
float addLine(Node& paper, const std::string& said, float top) {
    auto line = HyperLable::create(wrapped(said, paper.width() - 2 * PADDING));
    const float bottom = top - std::max(LINE, line->height());
    paper.put(line, {PADDING, bottom});
    return bottom;
}

Ref<Node> letter(const std::string& content, Size view) {
    auto list = native::ZQList::create(view);
    list->addChild(engine::Label::create(content, {.font = FONT_NAME, .size = FONT_SMM_SIZE}, {view.width, 0},
                                         engine::Align::Left));
    list->showTop();
    return list;
}

std::string dateOf(int64_t sendTime) {
    const std::tm date = ServerTime::zoneDateOf(sendTime);
    return format("%s/%s/%s %s:%s:%s", date.tm_year + 1900, date.tm_mon + 1, date.tm_mday, date.tm_hour, date.tm_min,
                  date.tm_sec);
}

} // namespace

Ref<Node> emailPaper(const Email& mail, Size size, std::function<void()> takeEnclosures) {
    constexpr float STRIP = CELL + 22;
    auto paper = Node::create();
    paper->setContentSize(size);
    float top = size.height - PADDING;
    for (const std::string& said :
         {format(text("Email_addresser"), text("Email_system")), format(text("Email_subject"), plain(mail.title)),
          format(text("Email_sendTime"), dateOf(mail.sendTime))})
        top = addLine(*paper, said, top);

    const float foot = mail.infoTab.empty() ? PADDING : STRIP + 2 * PADDING;
    paper->put(letter(mail.content, {size.width - 2 * PADDING, std::max(LINE, top - PADDING - foot)}), {PADDING, foot},
               {.anchor = {{0, 0}}});
    if (mail.infoTab.empty())
        return paper;

    auto take = LButton::create("ui/common/smallBtn_upSkin.png",
                                {.down = "ui/common/smallBtn_downSkin.png", .caption = text("Email_getAttachment")});
    take->setTapHandler(std::move(takeEnclosures));
    const float right = size.width - PADDING - take->width();
    paper->put(strip(mail.infoTab, {right - 2 * PADDING, STRIP}), {PADDING, PADDING}, {.anchor = {{0, 0}}});
    paper->put(take, {right, PADDING + STRIP - (CELL + take->height()) / 2});
    return paper;
}

std::string truncateStr(const std::string& title) {
    constexpr int ROOM = 200, NARROW = 10, WIDE = 20;
    constexpr char32_t FIRST_WIDE = 0x800; // Latin, Cyrillic and their like are narrow
    const std::string whole = utf8::replace_invalid(title);
    int width = 0;
    for (auto at = whole.begin(); at != whole.end();) {
        const auto character = at;
        width += utf8::next(at, whole.end()) < FIRST_WIDE ? NARROW : WIDE;
        if (width > ROOM)
            return std::string(whole.begin(), character) + "...";
    }
    return whole;
}
