#include "client/city/mainui/bandAccountDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/common/Record.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/resultText.h"
#include "base/lib/libAnimation.h"
#include "client/channels/noInterface/accountService.h"
#include "client/channels/noInterface/storefrontTable.h"
#include "native/phone.h"

namespace bandAccountDlg {

namespace {

constexpr int BLINK_TAG = 1;

Weak<LButton> cityButton;

// --- Facebook

void bindFacebook(const engine::http::Form& form) {
    static int repeatsLeft = 3; // in this run, however often he tries
    accountService::post("userFacebookLoginVer2", form, [form](const accountService::Reply& reply) {
        if (reply.code == accountService::DONE) {
            bound();
            showMessage(text("gameNoticetab5"));
        } else if (reply.code == accountService::REFUSED) {
            showMessage(text("login_title4"));
        } else if (reply.hasArrived && repeatsLeft > 0) {
            --repeatsLeft;
            bindFacebook(form);
        } else {
            sayRefused();
        }
    });
}

void facebookLoginCallback(const accountService::Facts& player) {
    if (player.empty())
        return showMessage(text("WEX_Login_Tip7"));
    auto form = accountService::facebookLogin(player);
    form.emplace_back("user_id", accountService::guestId());
    bindFacebook(form);
}

// --- The dialog

void askPhone(const char* method) {
    if (isAndroid())
        native::phone::callAndroid("com/kestrune/Morvessa2/Morvessa2", method, {});
}

class AccountDialog : public ModalWindow {
  public:
    explicit AccountDialog(Mode mode);

  private:
    static constexpr Size SIZE{FSX(226), FSY(100)};
    void addButton(const std::string& caption, float x, std::function<void()> onTap);
};

AccountDialog::AccountDialog(Mode mode)
    : ModalWindow({.title = text(mode == MANAGES ? "accountManage" : "gameNoticetab4"), .size = SIZE}) {
    constexpr float LEFT = SIZE.width * 0.27F, RIGHT = SIZE.width * 0.73F;
    if (mode == MANAGES) { // what follows is the phone's
        addButton(text("bandAccount"), LEFT, [] { askPhone("initBind"); });
        addButton(text("changeAccount"), RIGHT, [] { askPhone("initSwitch"); });
        return;
    }
    addButton(text("gameNoticetab2"), LEFT, [this] {
        close();
        accountService::askFacebook(facebookLoginCallback);
    });
    addButton(text("gameNoticetab3"), RIGHT, [this, mode] {
        close();
        playerInfo::dispatchEvent(Event_BindByMail, mode == BINDS_BEFORE_BUYING);
    });
}

void AccountDialog::addButton(const std::string& caption, float x, std::function<void()> onTap) {
    auto button = LButton::create(
        "ui/common/bigBtn_upSkin.png",
        {.down = "ui/common/bigBtn_downSkin.png", .caption = caption, .fontSize = FSX(10)}); // clear of its rivets
    button->setTapHandler(std::move(onTap));
    panel().put(button, {x, 70}, {.anchor = {{0.5F, 0.5F}}});
}

const StorefrontEntry beforeBuying({GUEST_ACCOUNT}, [] { onbandDlg(BINDS_BEFORE_BUYING); });

} // namespace

void createPopupSubnav(engine::Scene& scene, Mode mode) {
    auto button =
        LButton::create("ui/gameNotice/bandaccountbtn_up.png", {.down = "ui/gameNotice/bandaccountbtn_down.png"});
    button->setScale(FS());
    button->setTouchPriority(-127);
    button->setTapHandler([mode] { onbandDlg(mode); });
    if (mode == BINDS) {
        auto blink = libAnimation::createEffect2("effect2", 8888);
        blink->setScaleX(2); // it was made for upright buttons
        blink->setScaleY(0.7F);
        button->put(blink, {button->width() / 2, button->height() / 2}, {.z = 5, .tag = BLINK_TAG});
    }
    scene.put(button, {FSX(5) * FS(), FSY(120) * FS()}, {.anchor = {{0, 0}}, .z = 1});
    cityButton = button;
}

void onbandDlg(Mode mode) {
    if (mode == BINDS && accountService::guestId().empty()) // the city's button outlives the binding
        return showMessage(text("gameNoticetab5"));
    openWindow<AccountDialog>(mode);
}

void bound() {
    Record::setSecret(accountService::SAVED_GUEST, "");
    Record::flush();
    playerInfo::setoneKeyregisterUserID(0);
    if (cityButton) // it stays until the city is built anew
        cityButton->removeChildByTag(BLINK_TAG);
}

} // namespace bandAccountDlg
