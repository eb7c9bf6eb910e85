// What is made of a scroll: the product, its materials, and the buttons that buy or make it.
#include "base/globals.h"
#include "client/items/backpack/gameGoodsItem.h"

namespace gameGoodsItem {

namespace {

using packData::MaterialEntry;

constexpr Size WINDOW{936, 610}, SHEET{260, 470}, LIST{560, 392};
constexpr float LEFT_X = 36, RIGHT_X = 322, PANELS_Y = 76;
constexpr float ROW_HEIGHT = 95, ROWS = 4;
constexpr float ICON_SCALE = 1.5F, SHEET_MARGIN = 26;
constexpr float BUTTONS_Y = 18, BUTTON_GAP = 15;

// A text and, in green, what belongs to it: as wide as both.
Ref<Node> returnLayer(const std::string& left, const std::string& right) {
    auto line = Node::create();
    auto name = engine::Label::create(left, FONT_NAME, FONT_SMM_SIZE);
    name->setColor(FONT_DEF_COLOR);
    auto value = engine::Label::create(right, FONT_NAME, FONT_SMM_SIZE);
    value->setColor(ccTGREEN);
    line->put(name, {0, 0}, {.anchor = {{0, 0}}});
    line->put(value, {name->width(), 0}, {.anchor = {{0, 0}}});
    line->setContentSize(name->width() + value->width(), name->height());
    return line;
}

// Its commas are drawn wide, and the last piece ends with one.
std::string withWideCommas(const std::string& description) {
    constexpr const char* WIDE = "，";
    auto pieces = Split(description, description.find(',') != std::string::npos ? "," : WIDE);
    std::string joined = pieces.front() + WIDE;
    for (size_t i = 1; i < pieces.size(); ++i)
        joined += pieces[i];
    return joined;
}

Ref<Node> createProduct(bool isPill, const packData::CompoundPreview& preview) {
    auto sheet = engine::Sprite::create("ui/backpack/heChengLeft_background.png");
    float middle = SHEET.width / 2, y = SHEET.height - 84;
    auto icon = engine::Sprite::create(preview.image);
    icon->setScale(ICON_SCALE);
    sheet->put(icon, {middle, y});
    if (preview.count > 0) {
        auto count = engine::Label::create(std::to_string(preview.count),
                                           {.font = FONT_NAME, .size = FONT_SMM_SIZE, .outline = ccBLACK});
        sheet->put(count, {middle + icon->width() * ICON_SCALE / 2, y - icon->height() * ICON_SCALE / 2},
                   {.anchor = {{1, 0}}});
    }
    auto name = engine::Label::create(preview.name, {.font = FONT_NAME, .size = FONT_SM_SIZE, .bold = true},
                                      {SHEET.width - 2 * SHEET_MARGIN, 0}, engine::Align::Center);
    name->setColor(ccC_021);
    y -= 52;
    sheet->put(name, {middle, y}, {.anchor = {{0.5F, 1}}});
    y -= name->height() + 10;

    auto addLine = [&](const std::string& left, const std::string& right) {
        auto line = returnLayer(left, right);
        line->setScale(std::min(1.0F, (SHEET.width - 2 * SHEET_MARGIN) / line->width()));
        y -= line->height() + 4;
        sheet->put(line, {SHEET_MARGIN, y});
    };
    if (!isPill) {
        addLine(text("CompoundWindow_JueSheDengJi"), std::to_string(preview.requiredLevel));
        addLine(text("RefineWindow_refineQiangHuaDengJi") + " ",
                text("LV_LEVEL1") + " " + std::to_string(preview.refiningLevel));
    }
    for (auto& attribute : preview.sx)
        addLine(attribute.name, " " + text("IDS_JIA_HAO") + std::to_string(attribute.val));
    if (isPill) {
        auto description =
            engine::Label::create(withWideCommas(preview.description), {.font = FONT_NAME, .size = FONT_SMM_SIZE},
                                  {SHEET.width - 2 * SHEET_MARGIN, 0}, engine::Align::Left);
        description->setColor(FONT_DEF_COLOR);
        sheet->put(description, {SHEET_MARGIN, y - 10}, {.anchor = {{0, 1}}});
    }
    return sheet;
}

Ref<Node> createCaiLiaoList(const MaterialEntry& material, float width) {
    constexpr float WORDS_X = 110;
    auto row = native::ZQDataListItem::create();
    row->setContentSize(width, ROW_HEIGHT);
    auto addLine = [&](const Ref<Node>& words, float y) {
        words->setScale(std::min(1.0F, (width - WORDS_X) / words->width()));
        row->put(words, {WORDS_X, y}, {.anchor = {{0, 0.5F}}});
    };
    auto icon = engine::Sprite::create(material.image);
    icon->setScale(ICON_SCALE);
    row->put(icon, {56, ROW_HEIGHT / 2});
    auto name = engine::Label::create(format("%s (%d/%d)", material.name, material.count, material.maxCount), FONT_NAME,
                                      FONT_SMM_SIZE);
    name->setColor(material.count >= material.maxCount ? ccC_009 : ccC_004);
    addLine(name, 62);
    row->put(engine::Sprite::create("ui/common/tongyongLine.png"), {width / 2, 2});
    if (material.instanceId == 0)
        return row;
    auto line = Node::create();
    auto place = engine::Label::create(material.diaoLuo + " ", FONT_NAME, FONT_SMMM_SIZE);
    line->put(place, {0, 0}, {.anchor = {{0, 0}}});
    auto walk = engine::Label::create(text("CompoundWindow_DiaoLuo_DianJiZiDongXunLu3"), FONT_NAME, FONT_SMMM_SIZE);
    walk->setColor(ccLBLUE);
    line->put(walk, {place->width(), 0}, {.anchor = {{0, 0}}});
    line->setContentSize(place->width() + walk->width(), place->height());
    addLine(line, 30);
    return row;
}

Ref<Node> createMaterials(const packData::CompoundPreview& preview,
                          const std::function<void(const MaterialEntry&)>& find) {
    auto frame = engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {LIST.width + 20, SHEET.height});
    auto hint = engine::Label::create(text("IDS_HE_TI_XING"), {.font = FONT_NAME, .size = FONT_SMMM_SIZE},
                                      {LIST.width, 0}, engine::Align::Center);
    hint->setColor(ccLYELLOW);
    frame->put(hint, {frame->width() / 2, SHEET.height - 12}, {.anchor = {{0.5F, 1}}});
    frame->put(createMaterialList(LIST.width, preview.caiLiaoInfo, find), {10, 16});
    return frame;
}

} // namespace

Ref<Node> createMaterialList(float width, const std::vector<MaterialEntry>& materials,
                             std::function<void(const MaterialEntry&)> find) {
    auto list = native::ZQDataList::create({width, ROWS * ROW_HEIGHT}, {width, ROW_HEIGHT}, true);
    list->setAnchor(0, 0);
    for (size_t i = 0; i < materials.size(); ++i) {
        auto row = createCaiLiaoList(materials[i], width);
        row->setTag(static_cast<int>(i));
        list->addDataItem(row);
    }
    list->addEventItemTouch([materials, find = std::move(find)](native::ZQDataList&, Node& row) {
        find(materials.at(static_cast<size_t>(row.tag())));
    });
    list->reloadData();
    return list;
}

void addCompoundButtons(Node& panel, float y, bool isFull, const CompoundDeeds& deeds) {
    std::vector<Ref<LButton>> buttons;
    buttons.push_back(LButton::create("ui/common/smallBtn_upSkin.png", {.down = "ui/common/smallBtn_downSkin.png",
                                                                        .disabled = "ui/common/smallBtn_disabled.png",
                                                                        .caption = text("CompoundWindow_compound")}));
    buttons.back()->setEnabled(isFull);
    buttons.back()->setTapHandler(deeds.compound);
    if (!isFull && deeds.compoundAtOnce) {
        buttons.push_back(
            LButton::create("ui/common/liJiHeCheng_upSkin.png", {.down = "ui/common/liJiHeCheng_downSkin.png",
                                                                 .caption = text("CompoundWindow_VIPcompound")}));
        buttons.back()->setTapHandler(deeds.compoundAtOnce);
    }
    float width = -BUTTON_GAP;
    for (auto& button : buttons)
        width += button->width() + BUTTON_GAP;
    float x = (panel.width() - width) / 2;
    for (auto& button : buttons) {
        panel.put(button, {x, y});
        x += button->width() + BUTTON_GAP;
    }
}

Ref<ModalWindow> createCompoundPanel(int64_t scrollTempleId, const packData::CompoundPreview& preview,
                                     const CompoundDeeds& deeds) {
    auto window = ModalWindow::open({.size = WINDOW, .closeImage = "ui/common/smallClose_downSkip.png"});
    Node& panel = window->panel();
    panel.put(engine::Sprite::create("ui/backpack/combination.png"), {WINDOW.width / 2, WINDOW.height - 34});
    bool isPill = packData::getGoodTemple(scrollTempleId)->categoryId == packData::ECategory::PillRecipe;
    panel.put(createProduct(isPill, preview), {LEFT_X, PANELS_Y}, {.anchor = {{0, 0}}});
    panel.put(createMaterials(preview, deeds.find), {RIGHT_X, PANELS_Y}, {.anchor = {{0, 0}}});

    addCompoundButtons(panel, BUTTONS_Y, preview.isFull, deeds);
    return window;
}

} // namespace gameGoodsItem
