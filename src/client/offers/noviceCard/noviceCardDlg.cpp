#include "client/offers/noviceCard/noviceCardDlg.h"

#include "base/UiFrame/LButton.h"
#include "base/globals.h"
#include "base/kit/askServer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/putLine.h"
#include "base/net/ItemsRequestHandler.h"
#include "base/net/NetPacketID.h"
#include "base/uiLib/TextInput.h"
#include "client/channels/noInterface/accountService.h"

#include <nlohmann/json.hpp>

namespace noviceCardDlg {

namespace {

constexpr Size DIALOG{560, 350};

class CodeDialog : public ModalWindow {
  public:
    explicit CodeDialog(bool isGift);

  private:
    void askForGift(const std::string& code);
    void receiveNewHandCard(native::BuffPacket& packet);
    void askForPromotion(const std::string& code);
    void httpcallback(const accountService::Reply& reply);
    void succeed();

    Ref<TextInput> code_ = TextInput::create("", 400, 50);
};

CodeDialog::CodeDialog(bool isGift)
    : ModalWindow({.size = DIALOG}) {
    constexpr float MIDDLE = DIALOG.width / 2, WIDTH = DIALOG.width - 60;
    panel().put(engine::Sprite::create(isGift ? "ui/noviceCard/giftTitle.png" : "ui/noviceCard/promoTitle.png"),
                {MIDDLE, DIALOG.height - 40});
    putLine(panel(), text(isGift ? "Gift_InputNameToAdd" : "Gift_TITLE3"), {MIDDLE, 244}, WIDTH);
    panel().put(code_, {MIDDLE - code_->width() / 2, 164});
    if (isGift)
        putLine(panel(), text("Gift_Example"), {MIDDLE, 134}, WIDTH, FONT_SMM_SIZE, ccGRAY);
    auto confirm = LButton::create("ui/common/invite_upSkin.png",
                                   {.down = "ui/common/invite_downSkin.png", .caption = text("IDS_CONFIRM")});
    confirm->setTapHandler([this, isGift] {
        const std::string code = code_->name();
        if (code.empty())
            showMessage(text("Error_NOT_NULL"));
        else
            isGift ? askForGift(code) : askForPromotion(code);
    });
    panel().put(confirm, {MIDDLE, 66}, {.anchor = {{0.5F, 0.5F}}});
}

void CodeDialog::askForGift(const std::string& code) {
    askServer(
        *this, NetPacketID::kUseNewhandCardID, [&] { ItemsRequestHandler::SendUseNewhandCardPacket(code); },
        [this](native::BuffPacket& packet) { receiveNewHandCard(packet); });
}

void CodeDialog::receiveNewHandCard(native::BuffPacket& packet) {
    constexpr int64_t DONE = 0, NOT_NOW = 23, USED = 27;
    packet.ReadString();
    const int64_t result = packet.ReadUInt8();
    if (result == DONE)
        succeed();
    else
        showMessage(text(result == NOT_NOW ? "Error_BuZaiShiXiaoNei"
                         : result == USED  ? "Error_error27"
                                           : "Error_WuXiaoXuLieHao"));
}

void CodeDialog::askForPromotion(const std::string& code) {
    accountService::ask("referral",
                        {{"user_id", accountService::userId()},
                         {"token", accountService::pushToken()},
                         {"apps_id", accountService::appsId()},
                         {"promo_code", code}},
                        [dialog = Weak<CodeDialog>(this)](const auto& answer) {
                            if (dialog)
                                dialog->httpcallback(answer);
                        });
}

void CodeDialog::httpcallback(const accountService::Reply& reply) {
    using namespace accountService;
    if (reply.code == DONE)
        succeed();
    else
        showMessage(text(reply.code == UNKNOWN   ? "Gift_TITLE6"
                         : reply.code == REFUSED ? "Gift_TITLE4"
                         : reply.code == USED    ? "Gift_TITLE5"
                                                 : "IDS_NO_ANSWER"));
}

void CodeDialog::succeed() {
    close();
    showMessage(text("Gift_OK"));
}

} // namespace

void openNoviceScene(int64_t mode) { openWindow<CodeDialog>(mode == GIFT_CODE); }

} // namespace noviceCardDlg
