#include "client/items/weaponsRecast/recastDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/colors.h"
#include "base/globals.h"
#include "base/kit/itemCell.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/readWhile.h"
#include "base/kit/valueBar.h"
#include "base/net/request.h"
#include "base/net/sendOnce.h"
#include "client/items/equip/pieceName.h"
#include "client/items/model/packData_tips.h"
#include "client/items/weaponsRecast/packetIds.h"
#include "engine/touch.h"
#include "native/Utils.h"

namespace recastDlg {

namespace {

constexpr Size WINDOW{790, 515}, SMALL_WINDOW{420, 515}, SIDE{330, 250};
constexpr float SIDE_Y = 110, CHOICE_Y = 380, FOOT_Y = 36;
constexpr float ICON_SCALE = 1.5F;

struct Weapon { // worn, or what it can become
    int64_t itemId = 0, templeId = 0;
    int64_t refiningLevel = 0, enchantingLevel = 0;
    std::string hero;

    const commonData::GoodTemplate& good() const { return *commonData::getEquimentInfo(templeId); }
    std::string markedName() const { return nameWithMark(good().goodName, enchantingLevel); }
    // With its hero, whose name is cut where both would be long.
    std::string label(int heroCharacters) const {
        constexpr size_t LONG_NAME = 18;
        bool isLong = markedName().size() > LONG_NAME && hero.size() > static_cast<size_t>(heroCharacters);
        return markedName() + "(" + (isLong ? native::Utils::GetSubString(hero, heroCharacters) + "..." : hero) + ")";
    }
};

std::vector<Weapon> wornWeapons() {
    std::vector<Weapon> weapons;
    for (int64_t hero : playerInfo::characterSort())
        for (auto& [slot, piece] : packData::getEquipmentToPos(hero))
            if (auto* worn = packData::getWornItem(hero, piece.wuPingId);
                worn && slot == packData::ECategory::Weapon && commonData::getEquimentInfo(piece.goodTempleId))
                weapons.push_back({piece.wuPingId, piece.goodTempleId, worn->refiningLevel, worn->enchantingLevel,
                                   packData::getRole(hero)->name});
    return weapons;
}

std::vector<Weapon> targetsOf(const Weapon& source) {
    std::vector<Weapon> targets;
    auto& given = source.good();
    for (auto& [id, good] : commonData::getAllEquipmentData())
        if (id != given.goodId && good->quality == given.quality && good->categoryId == given.categoryId &&
            good->requiredLevel == given.requiredLevel)
            targets.push_back({0, id, source.refiningLevel, source.enchantingLevel, ""});
    return targets;
}

class RecastDlg : public ModalWindow {
  public:
    RecastDlg(int64_t stone, std::optional<Weapon> source);

  private:
    Ref<LButton> addChoice(const std::string& caption, float middle, void (RecastDlg::*open)(LButton&));
    void chooseSource(LButton& button);
    void chooseTarget(LButton& button);
    void openList(LButton& button, const std::vector<std::string>& rows, std::function<void(size_t row)> choose);
    void closeList();
    void showWeapon(Node& side, const Weapon& weapon);
    void start();
    void send();
    void receiveMagicRecastPack(native::BuffPacket& packet, const std::string& done);

    int64_t stone_;
    std::optional<Weapon> source_, target_;
    Ref<Node> list_, targetSide_;
    Ref<LButton> start_;
};

Ref<Node> addSide(Node& panel, float middle) {
    auto side = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, SIDE);
    panel.put(side, {middle, SIDE_Y}, {.anchor = {{0.5F, 0}}});
    side->put(engine::Sprite::create("ui/common/danyunge.png"), {SIDE.width / 2, 170});
    return side;
}

RecastDlg::RecastDlg(int64_t stone, std::optional<Weapon> source)
    : ModalWindow({.size = source ? WINDOW : SMALL_WINDOW, .closeImage = "ui/common/smallClose_downSkip.png"})
    , stone_(stone)
    , source_(std::move(source)) {
    float middle = panel().width() / 2;
    panel().put(engine::Sprite::create("ui/weaponsRecast/title.png"), {middle, panel().height() - 36});
    if (!source_) {
        addSide(panel(), middle);
        addChoice(text("ChooseRecast"), middle, &RecastDlg::chooseSource);
        return;
    }
    constexpr int SHOWN = 14, OF_THE_HERO = 13;
    float left = middle - SIDE.width / 2 - 36, right = middle + SIDE.width / 2 + 36;
    showWeapon(*addSide(panel(), left), *source_);
    targetSide_ = addSide(panel(), right);
    auto arrow = engine::Sprite::create("ui/common/arrow.png");
    arrow->setFlippedX(true);
    panel().put(arrow, {middle, SIDE_Y + SIDE.height / 2});
    addChoice(native::Utils::GetSubString(source_->label(OF_THE_HERO), SHOWN), left, &RecastDlg::chooseSource);
    addChoice(text("ChooseRecast"), right, &RecastDlg::chooseTarget);

    start_ = LButton::create("ui/common/invite_upSkin.png", {.down = "ui/common/invite_downSkin.png",
                                                             .disabled = "ui/common/invite_disabledSkin.png",
                                                             .caption = text("StartRecast")});
    start_->setEnabled(false); // into what?
    start_->setTapHandler([this] { start(); });
    panel().put(start_, {middle - start_->width() / 2, FOOT_Y});
}

// --- The choices

Ref<LButton> RecastDlg::addChoice(const std::string& caption, float middle, void (RecastDlg::*open)(LButton&)) {
    auto button = LButton::create("ui/weaponsRecast/selectbtn_upSkin.png",
                                  {.down = "ui/weaponsRecast/selectbtn_downSkin.png", .caption = caption});
    button->setTapHandler([this, open](LButton& button) {
        if (list_)
            closeList();
        else
            (this->*open)(button);
    });
    panel().put(button, {middle - button->width() / 2, CHOICE_Y});
    return button;
}

void RecastDlg::chooseSource(LButton& button) {
    constexpr int OF_THE_HERO = 8;
    auto weapons = wornWeapons();
    std::vector<std::string> rows;
    for (auto& weapon : weapons)
        rows.push_back(weapon.label(OF_THE_HERO));
    openList(button, rows, [this, weapons](size_t row) {
        int64_t stone = stone_;
        close();
        openWindow<RecastDlg>(stone, weapons[row]);
    });
}

void RecastDlg::chooseTarget(LButton& button) {
    auto targets = targetsOf(*source_);
    std::vector<std::string> rows;
    for (auto& target : targets)
        rows.push_back(target.markedName());
    openList(button, rows, [this, targets, &button](size_t row) {
        target_ = targets[row];
        closeList();
        button.setString(target_->good().goodName);
        showWeapon(*targetSide_, *target_);
        start_->setEnabled(true);
    });
}

// Under its button, a title first. A tap beside it closes it.
void RecastDlg::openList(LButton& button, const std::vector<std::string>& rows,
                         std::function<void(size_t row)> choose) {
    constexpr Size ROW{340, 36};
    constexpr float MARGIN = 8;
    list_ = Node::create();
    auto outside = engine::MenuItem::area(winSize * 4);
    outside->onTap([this] { closeList(); });
    list_->addChild(outside);
    float height = ROW.height * static_cast<float>(rows.size() + 1) + 2 * MARGIN;
    auto frame = engine::NineSlice::create("ui/common/sudoku5.png", {30, 30, 54, 47}, {ROW.width, height});
    list_->put(frame, {0, 0}, {.anchor = {{0.5F, 1}}});
    auto hold = engine::MenuItem::area(frame->contentSize()); // on its title nothing happens
    frame->put(hold, {ROW.width / 2, height / 2});
    float y = height - MARGIN - ROW.height / 2;
    putLine(*frame, text("SELECT_EQUIPMENT_CONVERT"), {ROW.width / 2, y}, ROW.width - 20, FONT_SMM_SIZE, ccLYELLOW);
    for (size_t i = 0; i < rows.size(); ++i) {
        y -= ROW.height;
        putLine(*frame, rows[i], {ROW.width / 2, y}, ROW.width - 20);
        auto area = engine::MenuItem::area(ROW);
        area->onTap([choose, i] { choose(i); });
        frame->put(area, {ROW.width / 2, y});
    }
    panel().put(list_, button.position() + Vec2{button.width() / 2, 0}, {.z = 10});
    engine::touches::screenChanged(); // the second half of a double tap would close it again
}

void RecastDlg::closeList() {
    if (list_)
        std::exchange(list_, nullptr)->removeFromParent();
}

void RecastDlg::showWeapon(Node& side, const Weapon& weapon) {
    constexpr int SHOWN = 1;
    side.removeChildByTag(SHOWN);
    auto shown = Node::create();
    auto icon = engine::Sprite::create(
        iconOf(weapon.enchantingLevel > 0 ? weapon.good().enchantImageId : weapon.good().iconId));
    icon->setScale(ICON_SCALE);
    shown->put(icon, {SIDE.width / 2, 170});
    putLine(*shown, weapon.markedName(), {SIDE.width / 2, 98}, SIDE.width - 20, FONT_SM_SIZE,
            GEnum::colorOf(GEnum::EquipmentColor, weapon.good().quality));
    putLine(*shown, text("RefineWindow_refineQiangHuaDengJi") + " " + std::to_string(weapon.refiningLevel),
            {SIDE.width / 2, 64}, SIDE.width - 20);
    if (const auto tip = packData::getGoodInfo(weapon.good()))
        putLine(*shown, text("CompoundWindow_JueSheZhiYe") + tip->zhiYe, {SIDE.width / 2, 32}, SIDE.width - 20);
    side.put(shown, {0, 0}, {.tag = SHOWN});
}

// --- The conversion

// It takes a while, and is dropped with the dialog.
void RecastDlg::start() {
    constexpr double STEP = 0.02, SENDS_AFTER = 3;
    static constexpr int64_t FIRST = 10, FULL = 100;
    start_->setVisible(false);
    auto bar = ValueBar::create("ui/weaponsRecast/progressBar_background.png", "ui/weaponsRecast/progressBar.png");
    panel().put(bar, {panel().width() / 2, FOOT_Y + start_->height() / 2});
    bar->show(FIRST, FULL, "");
    auto grow = [bar = bar.get(), share = FIRST]() mutable { bar->show(std::min(++share, FULL), FULL, ""); };
    bar->runAction(act::repeatForever(act::sequence(act::delay(STEP), act::call(grow))));
    delay(SENDS_AFTER, [this] { sendOnce(NetPacketID::kMagicRecastID, [this] { send(); }); });
}

// The answer may come when another dialog is open, or when other weapons are chosen.
void RecastDlg::send() {
    constexpr int OF_THE_HERO = 13;
    const std::string done =
        format(text("ConvertEquipmentWin_alertConvertSucceed"), source_->label(OF_THE_HERO), target_->good().goodName);
    readWhile(*this, NetPacketID::kMagicRecastID,
              [this, done](native::BuffPacket& packet) { receiveMagicRecastPack(packet, done); });
    askAgainWhile(*this, [this] { close(); }); // the answer is lost: the bag shows what has become of the weapon
    sendRequest(NetPacketID::kMagicRecastID, u32(stone_), u32(source_->itemId), u32(target_->templeId));
}

void RecastDlg::receiveMagicRecastPack(native::BuffPacket& packet, const std::string& done) {
    constexpr int64_t DONE = 0;
    for (int i = 0; i < 3; ++i)
        packet.ReadUInt32();
    if (packet.ReadUInt8() != DONE) {
        showMessage(text("loseRecast"));
        return;
    }
    showMessage(done);
    close();
}

} // namespace

void openSingleRecastScene(int64_t stoneItemId) { openWindow<RecastDlg>(stoneItemId, std::nullopt); }

} // namespace recastDlg
