#include "client/battle/fight/FightResultDlg.h"

#include "base/common/SoundPlay.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/later.h"
#include "base/kit/popIn.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/ui/UiButton.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/fight/FightScene.h"
#include "client/battle/fight/defeatAdvice.h"
#include "client/battle/fight/shareRewards.h"
#include "client/channels/noInterface/wexInterface.h"
#include "engine/touch.h"
#include "native/phone.h"

namespace {

constexpr int TOPMOST = 65535;
// A tap belongs to the dialog's buttons, else it leaves; nothing of the battle beneath gets one.
constexpr int BUTTON_PRIORITY = -131, COVER_PRIORITY = -130;
constexpr int VICTORY = 7, DEFEAT = 8; // sounds
constexpr float BUTTONS_Y = 45;

Ref<Node> board(Size size) {
    return engine::NineSlice::create("ui/common/alert_background.png", {20, 20, 407, 263}, size);
}

bool canShare() { // Only Android's shell can.
    constexpr int64_t FACEBOOK = 1;
    return parentStoreIs({"WEX"}) && isAndroid() &&
           (playerInfo::getWexLoginType() == FACEBOOK || wexInterface::getBuiltInLogin());
}

void addText(Node& board, const std::string& text, float size, float y) {
    float room = board.width() - 60;
    auto& shown = board.put(HyperLable::create(wrapped(text, room, size), size), {});
    shown.setPosition((board.width() - shown.width()) / 2, y - shown.height() / 2);
}

} // namespace

Ref<FightResultDlg> FightResultDlg::create() {
    auto dialog = engine::make<FightResultDlg>();
    dialog->setScale(FS());
    dialog->setPosition(winSize.width / 2, winSize.height / 2);
    dialog->setVisible(false);
    return dialog;
}

void FightResultDlg::setVisible(bool visible) {
    Node::setVisible(visible);
    if (!visible)
        uncover();
}

// --- What all of them share

Node& FightResultDlg::begin(const Ref<Node>& board) {
    removeAllChildren();
    board_ = board;
    put(board, {0, 0}, {.anchor = {{0.5F, 0.5F}}});
    setVisible(true);
    engine::touches::screenChanged(); // who taps on as it comes up would leave, or pay for a revival
    return *board;
}

void FightResultDlg::cover(const std::function<void()>& onTap) {
    uncover();
    cover_ = ControlHelper::getMaskLayer(winSize, onTap);
    cover_->setTouchPriority(COVER_PRIORITY);
    engine::runningScene()->addChild(cover_, TOPMOST);
}

void FightResultDlg::uncover() {
    if (auto cover = std::exchange(cover_, nullptr))
        cover->removeFromParent();
}

std::function<void()> FightResultDlg::leaving(const std::function<void()>& then) {
    return [this, then] {
        auto next = then; // the dialog goes with the battle
        uncover();
        FightScene::onLeave();
        if (next)
            next();
    };
}

Ref<UiButton> FightResultDlg::button(const std::string& skin, const std::string& caption,
                                     const std::function<void()>& onTap) {
    auto made = UiButton::create(skin + "_upSkin.png", skin + "_downSkin.png", {}, caption);
    made->setTouchPriority(BUTTON_PRIORITY);
    made->setTapHandler(onTap);
    made->setAnchor(0.5F, 0.5F);
    return made;
}

void FightResultDlg::addBanner(const std::string& picture, const std::string& text) {
    constexpr float TEXT_FROM_TOP = 85;
    board_->put(engine::Sprite::create(picture), {board_->width() / 2, board_->height() - 8}, {.z = 1});
    if (!text.empty())
        addText(*board_, text, 10, board_->height() - TEXT_FROM_TOP);
}

void FightResultDlg::addControls(Link link, const std::function<void()>& onClose) {
    if (leavesByButton_) {
        constexpr float ASIDE = 80;
        cover(nullptr);
        addReplay(board_->width() / 2 - ASIDE);
        addLeave(board_->width() / 2 + ASIDE, onClose);
        return;
    }
    cover(leaving(onClose));
    // It has no tap of its own: one on it is one on the cover.
    auto go = engine::Sprite::create("ui/common/common_upSkin.png");
    faces::caption(*go, text("FIGHT_ClickCarryOn"), {.size = FONT_SM_SIZE}, ccWHITE);
    board_->put(go, {board_->width() / 2, BUTTONS_Y});
    addReplay(board_->width() / 2 + 150);
    if (canShare())
        addShareLink({24, link == Link::AboveButtons ? BUTTONS_Y + 44 : BUTTONS_Y});
}

void FightResultDlg::addReplay(float x) {
    auto replay = UiButton::create("ui/battle/button_Return_upSkin.png", "ui/battle/button_Return_overSkin.png");
    replay->setTouchPriority(BUTTON_PRIORITY);
    replay->setTapHandler(FightScene::onReplay);
    board_->put(replay, {x, BUTTONS_Y}, {.anchor = {{0.5F, 0.5F}}});
}

void FightResultDlg::addLeave(float x, const std::function<void()>& onClose) {
    auto leave = UiButton::create("ui/battle/butBattleRes_upSkin.png", "ui/battle/butBattleRes_overSkin.png");
    leave->setTouchPriority(BUTTON_PRIORITY);
    leave->setTapHandler(leaving(onClose));
    board_->put(leave, {x, BUTTONS_Y}, {.anchor = {{0.5F, 0.5F}}});
}

// --- Victories

void FightResultDlg::showWin() {
    SoundPlay::sceneSoundEffect(VICTORY);
    auto light = libAnimation::createEffect2("effect2", 9999);
    begin(light);
    cover(nullptr);
    light->runAction(act::sequence(act::delay(light->length("s6")), act::call(leaving(nullptr))));
}

void FightResultDlg::showWinPvp(const std::string& text) {
    SoundPlay::sceneSoundEffect(VICTORY);
    begin(board({480, 210}));
    addBanner("ui/battle/win.png", text);
    addControls(Link::OnButtons, nullptr);
}

void FightResultDlg::showWinPandmonium(const std::string& text, int64_t stars, const std::function<void()>& onDone) {
    constexpr float STEP = 40;
    SoundPlay::sceneSoundEffect(VICTORY);
    Node& panel = begin(engine::Sprite::create("ui/pandemonium/win_background.png"));
    const Vec2 middle{panel.width() / 2, panel.height() / 2};
    panel.put(engine::Sprite::create("ui/pandemonium/win_title.png"), {middle.x, panel.height() - 50});
    for (int64_t i = 1; i <= stars; ++i) {
        float x = middle.x + STEP * (static_cast<float>(i) - static_cast<float>(stars + 1) / 2);
        popIn(panel.put(engine::Sprite::create("ui/pandemonium/star.png"), {x, middle.y + 60}), i * 0.5);
    }
    addText(panel, text, 14, middle.y);

    auto done = leaving(onDone);
    cover(done);
    auto add = [&](const char* picture, float x, const std::function<void()>& onTap) {
        auto button = UiButton::create(picture);
        button->setTouchPriority(BUTTON_PRIORITY);
        button->setTapHandler(onTap);
        panel.put(button, {x, 60}, {.anchor = {{0.5F, 0.5F}}});
    };
    add("ui/pandemonium/sure.png", middle.x - 100, done);
    add("ui/pandemonium/replay.png", middle.x + 100, FightScene::onReplay);
}

// --- Defeats

void FightResultDlg::showLose(const std::string& text, const Defeat& how) {
    SoundPlay::sceneSoundEffect(DEFEAT);
    begin(board({480, how.withAdvice ? 430.0F : 210.0F}));
    addBanner("ui/battle/you-lose_background.png", how.isOutOfRounds ? ::text("Fight_Faile_Title") : text);
    if (how.withAdvice)
        addAdvice();
    addControls(Link::AboveButtons, how.onClose);
}

void FightResultDlg::addAdvice() {
    constexpr Size PANEL{400, 190};
    constexpr float BOTTOM = 104, COLUMN = 180, ROW = 58;
    const float middle = board_->width() / 2;
    auto& heading =
        board_->put(engine::Label::create(text("FIGHT_Warlose"), {.size = 22}), {middle, BOTTOM + PANEL.height + 16});
    heading.setColor(ccLYELLOW);
    auto& panel = board_->put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, PANEL),
                              {middle, BOTTOM}, {.anchor = {{0.5F, 0}}});
    panel.put(ControlHelper::getMaskLayer(PANEL, nullptr), {0, 0}).setTouchPriority(BUTTON_PRIORITY); // under grey ones
    float place = 0;
    for (const DefeatAdvice& advice : defeatAdvice()) {
        auto open = leaving([open = advice.open] { later(0.1, open); });
        auto entry = UiButton::create("ui/common/tongyong1_upSkin.png", "ui/common/tongyong1_downSkin.png",
                                      "ui/common/tongyong1_disabledSkin.png", advice.caption);
        entry->setTouchPriority(BUTTON_PRIORITY);
        entry->setEnabled(advice.isOpen);
        entry->setTapHandler(open);
        panel.put(entry,
                  {PANEL.width / 2 + COLUMN * (std::fmod(place, 2.0F) - 0.5F),
                   PANEL.height - 37 - ROW * std::floor(place / 2)},
                  {.anchor = {{0.5F, 0.5F}}});
        ++place;
    }
}

void FightResultDlg::showPandmonium(const std::string& text, const Revival& revival,
                                    const std::function<void()>& onDone) {
    SoundPlay::sceneSoundEffect(DEFEAT);
    Node& panel = begin(board({480, 210}));
    auto& label =
        panel.put(engine::Label::create(text, {.size = 28}, {420, 0}, engine::Align::Center), {panel.width() / 2, 135});
    label.setColor(ccRED);
    cover(nullptr);
    addReplay(90);
    panel.put(button("ui/common/advance", ::text("Common_comfirm"),
                     [this, revival, onDone] {
                         if (playerInfo::getLongBi() < revival.price)
                             return DG_NotEnoughWindow(::text("Common_tipLongBiNoEnough"));
                         leaving([onDone, send = revival.send] {
                             onDone();
                             send();
                         })();
                     }),
              {240, BUTTONS_Y});
    panel.put(button("ui/common/advance", ::text("Common_cancel"), leaving(onDone)), {390, BUTTONS_Y});
}

void FightResultDlg::showMsg(const std::string& text) {
    Node& panel = begin(board({452, 231}));
    addText(panel, text, 15, panel.height() / 2 + 20);
    addControls(Link::OnButtons, nullptr);
}

// --- Telling friends

void FightResultDlg::addShareLink(Vec2 place) {
    engine::TextStyle style = m_Font.FacebookShare.style();
    style.outline.reset(); // of its own colour, it blurs the letters
    auto label = engine::Label::create(text("Facebook_share_label2"), style);
    label->setColor(m_Font.FacebookShare.color);
    auto link = engine::MenuItem::ofLabel(label);
    constexpr float ROOM = 122; // up to the button
    link->setScale(std::min(1.0F, ROOM / link->width()));
    link->setTouchGrowth({0, 20});
    link->setTouchPriority(BUTTON_PRIORITY);
    if (isSharingRewarded())
        link->onTap([this] {
            openShareRewards([dialog = Weak<FightResultDlg>(this)] {
                if (dialog)
                    dialog->share();
            });
        });
    else
        link->onTap([this] { share(); });
    board_->put(link, place, {.anchor = {{0, 0.5F}}});
}

void FightResultDlg::share() {
    leaving([] {
        native::phone::callAndroid(
            "com/kestrune/Morvessa2/wexhaven/FacebookFragment", "share",
            {"mv share", native::phone::Reply([](const std::string& answer) { reportShared(answer); })},
            "(Ljava/lang/String;I)V");
    })();
}
