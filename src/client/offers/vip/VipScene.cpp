#include "client/offers/vip/VipScene.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/common/Record.h"
#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/kit/spend.h"
#include "base/lib/ControlHelper.h"
#include "base/net/LoginRequestHandler.h"
#include "base/staticData/configTables.h"
#include "client/battle/player/ScenePlayerManager.h"
#include "client/channels/noInterface/pubInterface.h"
#include "client/channels/noInterface/wexInterface.h"
#include "client/offers/vip/areaNoticeScene.h"
#include "client/offers/vip/volumeSlider.h"
#include "engine/audio.h"
#include "native/phone.h"
#include "native/settings.h"
#include "native/widgets.h"

namespace {

// A box to tick with its text behind it, placed by the middle of its left edge.
Ref<LCheckBox> putBox(Node& on, const std::string& caption, Vec2 place, bool isTicked) {
    auto box = LCheckBox::create(caption, "ui/common/checkbox_upSkin.png", "ui/common/checkbox_selectedSkin.png",
                                 FONT_SMM_SIZE);
    box->setSelected(isTicked);
    on.put(box, {place.x + box->width() / 2, place.y});
    return box;
}

void keep(const std::string& key, bool isTicked) {
    Record::setBool(key, isTicked);
    Record::flush();
}

// --- What some publishing channels add: lines to read, and buttons to pages of theirs

struct ChannelButton {
    std::string caption;
    std::function<void()> open;
};
struct ChannelRows {
    std::vector<std::string> lines;
    std::vector<ChannelButton> buttons;
    size_t buttonsInARow = 3;
};

std::string publisherId() { return LoginRequestHandler::withoutStore(playerInfo::getLoginUID()); }

std::function<void()> gameAction(const char* method) {
    return [method] {
        native::phone::callAndroid("com/ruv/morvessa/ruv/GameAction", method, {[](const std::string&) {}}, "(I)V");
    };
}

ChannelRows channelRows() {
    if (storeIs({"VX"}))
        return {.buttons = {{text("NEW_COMMUNITY"), pubInterface::clickOrbCommunity},
                            {text("NEW_FORUM"), pubInterface::clickForum},
                            {text("NEW_PLAYER_FEEDBACK"), pubInterface::clickPlayerFeedback}}};
    if (parentStoreIs({"WEX"}))
        return {.buttons = {{text("NEW_MoreGame"), wexInterface::onMutualGeneralize}}};
    if (storeIs({"RUV"}))
        return {.lines = {text("RUV_label13"),
                          format(text("RUV_label14"), native::settings::text("supportEmail").value_or("")),
                          format(text("RUV_label7"), publisherId())},
                .buttons = {{text("RUV_label8"), gameAction("showForum")},
                            {text("RUV_label9"), gameAction("showService")},
                            {text("RUV_label10"), gameAction("showTerms")},
                            {text("RUV_label15"), gameAction("showPrivacyPolicy")}},
                .buttonsInARow = 2};
    return {};
}

// --- The settings

constexpr float WIDTH = 790, HEAD = 104, FOOT = 16, ROW = 62, LINE = 34;
constexpr float CAPTION_X = 40, CAPTION_ROOM = 200, CONTROL_X = 256;

float heightWith(const ChannelRows& rows) {
    constexpr float ROWS = 6;
    const auto buttonRows = (rows.buttons.size() + rows.buttonsInARow - 1) / rows.buttonsInARow;
    return HEAD + FOOT + (ROWS - 0.5F + static_cast<float>(buttonRows)) * ROW +
           static_cast<float>(rows.lines.size()) * LINE;
}

class SettingsWindow : public ModalWindow {
  public:
    explicit SettingsWindow(const ChannelRows& rows);

  private:
    float nextRow(const std::string& caption); // its middle
    void addSound();
    Ref<VolumeSlider> addSlider(const std::string& caption, float value);
    void addPushes();
    void addChannelRows(const ChannelRows& rows);
    void mute(bool isMute);
    void musicConfig();

    float y_;
    Ref<LCheckBox> mute_;
    Ref<VolumeSlider> music_, effects_;
};

SettingsWindow::SettingsWindow(const ChannelRows& rows)
    : ModalWindow({.title = text("SystemConfig_title"), .size = {WIDTH, heightWith(rows)}})
    , y_(panel().height() - HEAD + ROW) {
    ControlHelper::addPopFunc(*this, [this] { close(); });
    constexpr const char* HIDES = "Shielding_Players";
    putBox(panel(), text("Shielding_Label"), {CONTROL_X, nextRow(text("Shielding_Players_Label"))},
           Record::getBoolOnKey(HIDES))
        ->setTapHandler([](LCheckBox& box) {
            box.isSelected() ? ScenePlayerManager::removeSceneAllPlayer() : ScenePlayerManager::addSceneAllPlayer();
            keep(HIDES, box.isSelected());
        });
    addSound();
    addPushes();

    auto spendings = LButton::create("ui/common/common_upSkin.png", {.down = "ui/common/common_downSkin.png",
                                                                     .caption = text("SystemConfig_butConsumerTips")});
    spendings->setTapHandler([this] {
        close();
        VipScene::VipConsumptionTip();
    });
    panel().put(spendings, {CONTROL_X, nextRow(text("SystemConfig_labConsumerTipsTitle")) - spendings->height() / 2});
    addChannelRows(rows);
}

float SettingsWindow::nextRow(const std::string& caption) {
    y_ -= ROW;
    putLine(panel(), caption, {CAPTION_X, y_}, CAPTION_ROOM, FONT_SMM_SIZE, ccLYELLOW, {0, 0.5F});
    return y_;
}

void SettingsWindow::addSound() {
    const float row = nextRow(text("SystemConfig_labSoundCofingTitle"));
    mute_ = putBox(panel(), text("SystemConfig_cbSoundConfig"), {CONTROL_X, row}, Record::getBoolOnKey("Mute"));
    mute_->setTapHandler([this] { mute(mute_->isSelected()); });
    if (storeIs({"VX", "RUV", "JT", "PZ", "GW", "YB", "NQ", "NO"})) {
        auto notice = LButton::create("ui/common/common_upSkin.png", {.down = "ui/common/common_downSkin.png",
                                                                      .caption = text("MyClan_clanBulletins")});
        notice->setTapHandler([] { areaNoticeScene::createScene(*engine::runningScene()); });
        panel().put(notice, {WIDTH - CAPTION_X - notice->width(), row - notice->height() / 2});
    }
    music_ = addSlider(text("SystemConfig_labSoundBgTitle"), SoundPlay::musicVolume());
    effects_ = addSlider(text("SystemConfig_labGameSoundTitle"), SoundPlay::effectVolume());
}

Ref<VolumeSlider> SettingsWindow::addSlider(const std::string& caption, float value) {
    auto slider = engine::make<VolumeSlider>();
    slider->setValue(value);
    slider->onChange([this, slider = slider.get()] {
        if (slider->value() > 0)
            mute_->setSelected(false);
    });
    slider->onRelease([this] { musicConfig(); });
    panel().put(slider, {CONTROL_X, nextRow(caption) - slider->height() / 2});
    return slider;
}

// The volumes from before come back with the sound, also when the game has been closed meanwhile.
void SettingsWindow::mute(bool isMute) {
    constexpr const char *MUSIC = "MusicBeforeMute", *EFFECTS = "EffectsBeforeMute";
    const std::pair<VolumeSlider*, const char*> sliders[]{{music_.get(), MUSIC}, {effects_.get(), EFFECTS}};
    for (const auto& [slider, key] : sliders) {
        if (isMute)
            Record::setString(key, std::to_string(slider->value()));
        slider->setValue(isMute ? 0 : FormatValue(Record::getString(key)).number());
    }
    musicConfig();
}

// The music of the place starts again where it has been silent.
void SettingsWindow::musicConfig() {
    keep("Mute", mute_->isSelected());
    SoundPlay::setVolumes(music_->value(), effects_->value());
    if (music_->value() <= 0)
        engine::audio::stopMusic();
    else if (!engine::audio::isMusicPlaying())
        SoundPlay::playMusic(SoundPlay::music());
}

void SettingsWindow::addPushes() {
    constexpr float COLUMN = 160;
    const std::pair<const char*, std::string> PUSHES[] = {{"Push_BossFight", text("SystemConfig_BossLabel")},
                                                          {"Push_CampFight", text("SystemConfig_CampFightLabel")},
                                                          {"Push_FullOfEnergy", text("SystemConfig_FullEnergyLabel")}};
    Vec2 place{CONTROL_X, nextRow(text("SystemConfig_pushLabel"))};
    for (const auto& [key, caption] : PUSHES) {
        putBox(panel(), caption, place, Record::getBool(key))->setTapHandler([key = key](LCheckBox& box) {
            keep(key, box.isSelected());
        });
        place.x += COLUMN;
    }
}

void SettingsWindow::addChannelRows(const ChannelRows& rows) {
    y_ -= ROW / 2;
    for (const std::string& line : rows.lines) {
        y_ -= LINE;
        putLine(panel(), line, {CAPTION_X, y_ + LINE / 2}, WIDTH - 2 * CAPTION_X, FONT_SMM_SIZE, ccWHITE, {0, 0.5F});
    }
    const float column = (WIDTH - 2 * CAPTION_X) / static_cast<float>(rows.buttonsInARow);
    for (size_t i = 0; i < rows.buttons.size(); ++i) {
        if (i % rows.buttonsInARow == 0)
            y_ -= ROW;
        auto button = LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {},
                                      rows.buttons[i].caption);
        button->setTapHandler(rows.buttons[i].open);
        const float middle = CAPTION_X + column * (static_cast<float>(i % rows.buttonsInARow) + 0.5F);
        panel().put(button, {middle - button->width() / 2, y_});
    }
}

// --- The spendings that ask

class SpendingsWindow : public ModalWindow {
  public:
    SpendingsWindow();

  private:
    struct Row {
        std::string key; // by which the feature asks (spend.h)
        Ref<LCheckBox> box;
    };
    std::vector<Row> rows_;
};

SpendingsWindow::SpendingsWindow()
    : ModalWindow({.title = text("consumptionpromp_title"), .size = {640, 600}}) {
    constexpr const char* ALL = "allSelect";
    constexpr Size VIEW{560, 416}, CELL{560, 55}; // half a row shows that the list goes on
    constexpr float LEFT = 40;
    ControlHelper::addPopFunc(*this, [this] { close(); });
    putBox(panel(), text("consumptionpromp_AllSelected"), {LEFT, 490}, asksFirst(ALL))
        ->setTapHandler([this](LCheckBox& all) {
            for (const Row& row : rows_) {
                row.box->setSelected(all.isSelected());
                setAsksFirst(row.key, all.isSelected());
            }
            setAsksFirst(ALL, all.isSelected());
        });
    auto list = native::ZQDataList::create(VIEW, CELL, false);
    for (const auto& [id, spending] : commonData::getVipSettingInfo()) {
        const std::string key = spending->ziduan;
        auto item = native::ZQDataListItem::create();
        auto box = putBox(*item, spending->des, {0, CELL.height / 2}, asksFirst(key));
        box->setTapHandler([key](LCheckBox& tapped) { setAsksFirst(key, tapped.isSelected()); });
        rows_.push_back({key, box});
        list->addDataItem(item);
    }
    list->reloadData();
    panel().put(list, {LEFT, 30}, {.anchor = {{0, 0}}});
}

} // namespace

namespace VipScene {

void settingDlg() { openWindow<SettingsWindow>(channelRows()); }
void VipConsumptionTip() { openWindow<SpendingsWindow>(); }

} // namespace VipScene
