#include "client/items/backpack/partnerChoice.h"

#include "base/common/colors.h"
#include "base/globals.h"
#include "base/staticData/characterTables.h"

namespace {
constexpr float TITLE_DOWN = 32, HEADS_DOWN = 84, LIST_DOWN = 114, BELOW_LIST = 30;
constexpr float COLUMNS[] = {0.25F, 0.56F, 0.8F}; // of a row's width
constexpr float PORTRAIT = 110, LINE_DOWN = 18;
constexpr float LONGEST_LINE = 220;
} // namespace

Color3 partnerColor(int64_t templateId) {
    const auto* role = commonData::getRoleInfo(templateId);
    return GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0);
}

std::string partnerName(int64_t templateId) {
    if (templateId == playerInfo::getPlayerTempID())
        return playerInfo::getNick();
    const auto* role = commonData::getRoleInfo(templateId);
    return role ? role->name : "";
}

std::string careerOf(int64_t templateId) {
    const auto* role = commonData::getRoleInfo(templateId);
    const auto* career = role ? commonData::getCarrerInfo(role->zhiYeID) : nullptr;
    return career ? career->name : "";
}

Ref<Node> partnerPortrait(int64_t templateId, const std::string& line) {
    const auto* role = commonData::getRoleInfo(templateId);
    auto portrait = engine::Sprite::create("headIco/" + std::to_string(role ? role->headImageId : 0) + ".png");
    auto label = engine::Label::create(line, {.size = FONT_SMM_SIZE});
    label->setColor(partnerColor(templateId));
    label->setScale(std::min(1.0F, LONGEST_LINE / std::max(1.0F, label->width())));
    portrait->put(label, {PORTRAIT / 2, -LINE_DOWN});
    return portrait;
}

Ref<ModalWindow> choosePartner(const PartnerChoice& look, const std::vector<int64_t>& partners,
                               std::function<void(int64_t)> chosen) {
    auto window = ModalWindow::open({.size = look.size, .scale = look.scale});
    Node& panel = window->panel();
    panel.put(engine::Sprite::create(look.title), {look.size.width / 2, look.size.height - TITLE_DOWN});

    const Size row = Picture(look.row).size();
    const float left = (look.size.width - row.width) / 2;
    auto addTexts = [&](Node& parent, Vec2 start, const std::array<std::string, 3>& texts, Color3 color) {
        for (size_t i = 0; i < texts.size(); ++i) {
            auto label = engine::Label::create(texts[i], {.size = FONT_SMM_SIZE, .outline = ccBLACK});
            label->setColor(color);
            parent.put(label, {start.x + row.width * COLUMNS[i], start.y});
        }
    };
    const float height = std::max(look.rowHeight, look.size.height - LIST_DOWN - BELOW_LIST);
    if (partners.empty())
        panel.put(engine::Label::create(text("JiuGuan_nobody"), {.size = FONT_SMM_SIZE}),
                  {look.size.width / 2, BELOW_LIST + height / 2});
    else
        addTexts(panel, {left, look.size.height - HEADS_DOWN},
                 {text("IMPART_CHARACTER_TIP"), text("IDS_LEVEL_LABEL"), text("IMPART_OCCUPATION_TIP")}, ccLYELLOW);

    auto list = native::ZQDataList::create({row.width, height}, {row.width, look.rowHeight}, false);
    list->setVerticalFillOrder(true);
    for (int64_t id : partners) {
        auto cell = native::ZQDataListItem::create();
        auto button = engine::MenuItem::ofPictures(look.row, look.pressedRow);
        addTexts(*button, {0, row.height / 2},
                 {partnerName(id), std::to_string(playerInfo::getMainCharacter()[id].expLevel), careerOf(id)},
                 partnerColor(id));
        button->onTap([window = window.get(), chosen, id] {
            auto tell = chosen; // the window takes this handler with it
            window->close();
            tell(id);
        });
        cell->put(button, {row.width / 2, look.rowHeight / 2});
        list->addDataItem(cell);
    }
    list->reloadData();
    panel.put(list, {left, BELOW_LIST});
    return window;
}
