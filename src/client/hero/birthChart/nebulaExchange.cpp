#include "client/hero/birthChart/nebulaExchange.h"

#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/resultText.h"
#include "base/ui/UiHyperLable.h"
#include "client/hero/birthChart/horoscopeRequests.h"
#include "engine/editBox.h"

using namespace horoscopeData;

namespace nebulaExchange {

namespace {

constexpr int64_t PRICE = 500000;

int64_t freeCells() { return BAG_CELLS - static_cast<int64_t>(of(BAG).size()); }

void buy(int64_t count) {
    if (count < 1)
        return;
    if (count > freeCells())
        showMessage(text("StartAstrologyView_Nebula6"));
    else if (playerInfo::getCopperCoin() < count * PRICE)
        showMessage(text("PackDataProxy_tipLackOfMoney"));
    else
        horoscopeRequests::buyNebulas(count);
}

class Window : public ModalWindow {
  public:
    Window()
        : ModalWindow({.size = {560, 470}}) {
        constexpr float MARGIN = 40, FIELD_Y = 172;
        float middle = panel().width() / 2;
        panel().put(engine::Sprite::create("ui/birthChart/nebula_title.png"), {middle, 430});
        panel().put(engine::Sprite::create("ui/birthChart/nebula.png"), {MARGIN + 80, 305});
        auto said = engine::Label::create(text("StartAstrologyView_Nebula1"), {.size = FONT_SMM_SIZE}, {300, 0},
                                          engine::Align::Left);
        panel().put(said, {MARGIN + 180, 305}, {.anchor = {{0, 0.5F}}});

        auto label = engine::Label::create(text("StartAstrologyView_Nebula2"), {.size = FONT_SMM_SIZE});
        panel().put(label, {MARGIN, FIELD_Y}, {.anchor = {{0, 0.5F}}});
        count_->setMaxLength(2);
        panel().put(count_, {middle, FIELD_Y}, {.anchor = {{0.5F, 0.5F}}});
        addButton(text("StartAstrologyView_Nebula5"), {middle + 70, FIELD_Y - 27},
                  [this] { count_->setText(std::to_string(freeCells())); });

        panel().put(HyperLable::create(text("StartAstrologyView_Nebula3")), {MARGIN, 112});
        auto note = engine::Label::create(text("StartAstrologyView_Nebula4"), {.size = FONT_SMMM_SIZE}, {290, 0},
                                          engine::Align::Left);
        panel().put(note, {MARGIN, 62}, {.anchor = {{0, 0.5F}}});
        addButton(text("FragmentsItem_butRecharge"), {middle + 70, 36},
                  [this] { buy(FormatValue(count_->text()).whole()); });
    }

  private:
    void addButton(const std::string& caption, Vec2 place, std::function<void()> onTap) {
        auto button = LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {}, caption);
        button->setTapHandler(std::move(onTap));
        panel().put(button, place);
    }

    Ref<engine::EditBox> count_ = engine::EditBox::create({90, 44}, "ui/common/tongyongText.png");
};

} // namespace

void open() { openWindow<Window>(); }

void receive(BuffPacket& packet) {
    enum Result : int64_t { Failed, Done, NoRoom, TooPoor };
    switch (packet.ReadUInt8()) {
    case Failed:
        return showMessage(textList("Email_ResultCode", 2));
    case Done:
        return showMessage(text("IDS_SUCCESS"));
    case NoRoom:
        return showMessage(text("StartAstrologyView_Nebula6"));
    case TooPoor:
        return Gold_NotEnoughWindow(text("Common_tipJinBiNoEnough"));
    default:
        return sayRefused();
    }
}

} // namespace nebulaExchange
