// Every widget in each of its states, on pages that are saved as build/screens/gallery-*.png to be looked at. What the
// tests themselves hold against a page: nothing lies off the screen, and no text runs out of its button.
#include "support/widgetStage.h"

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/UiFrame/LDropDownBox.h"
#include "base/UiFrame/LMail.h"
#include "base/UiFrame/LPageBar.h"
#include "base/UiFrame/LPopMenu.h"
#include "base/UiFrame/LProgressAnimation.h"
#include "base/UiFrame/LProgressBar.h"
#include "base/UiFrame/LSelectBox.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/UiFrame/LStrokeLabel.h"
#include "base/UiFrame/LTabControl.h"
#include "base/UiFrame/screenBanner.h"
#include "base/common/ServerTime.h"
#include "base/kit/claimButton.h"
#include "base/kit/countdown.h"
#include "base/kit/itemCell.h"
#include "base/kit/modalWindow.h"
#include "base/kit/quantityPicker.h"
#include "base/kit/tip.h"
#include "base/lib/ControlHelper.h"
#include "base/lib/libAnimation.h"
#include "base/ui/UiCDPanel.h"
#include "base/ui/UiCheckBox.h"
#include "base/ui/UiHelper.h"
#include "base/ui/UiHyperLable.h"
#include "base/ui/UiLabelMulti.h"
#include "base/ui/UiMessageBoxEx.h"
#include "base/ui/UiPageBar.h"
#include "base/ui/UiPictureBox.h"
#include "base/ui/UiRadioList.h"
#include "base/ui/UiStarLevel.h"
#include "base/ui/UiTabBar.h"
#include "base/ui/UiTabControl.h"
#include "base/ui/UiTable.h"
#include "base/ui/UiToast.h"
#include "base/ui/VxTabBar.h"
#include "base/uiLib/BMFontLabel.h"
#include "base/uiLib/Button.h"
#include "base/uiLib/Image.h"
#include "base/uiLib/ScaleImage.h"
#include "client/people/playerView/playerLink.h"

namespace {

struct Screen {
    int width, height;
};

class GalleryTest : public testing::TestWithParam<Screen> {
  protected:
    GalleryTest()
        : player(GetParam().width, GetParam().height) {
        // The page is laid out on 1024 x 768 and fitted as screens are.
        page = Node::create();
        page->setContentSize(DEFAULT_Map_W, DEFAULT_Map_H);
        page->addChild(UiHelper::createBackgroundSprite("ui/common/sudoku2.png"));
        page->children()[0]->setScaleX(DEFAULT_Map_W / page->children()[0]->width());
        page->children()[0]->setScaleY(DEFAULT_Map_H / page->children()[0]->height());
        page->setScale(FS());
        CenterBG(*page);
        player.scene().addChild(page);
    }

    template <typename Widget>
    Widget& put(const Ref<Widget>& widget, float x, float y, const std::string& name = "") {
        widget->setPosition(x, y);
        page->addChild(widget, 1);
        if (!name.empty()) {
            Rect box = widget->boxInParent();
            auto label = Label::create(name)->setGirdPoint(7)->setXY(box.x, box.y + std::max(20.0F, box.height) + 2);
            label->setColor({170, 190, 170});
            page->addChild(label, 1);
        }
        return *widget;
    }

    void save(const std::string& name) {
        player.frames(2);
        player.save("gallery-" + name + "-" + std::to_string(GetParam().width));
        Rect screen{0, 0, winSize.width, winSize.height};
        checkInside(player.scene(), screen.grownBy(0.5F, 0.5F));
    }

    // Texts and pictures lie on the screen, texts also within the face that they are written on.
    void checkInside(const Node& node, const Rect& screen) {
        if (!node.isVisible())
            return;
        if (dynamic_cast<const engine::Sprite*>(&node) || dynamic_cast<const engine::NineSlice*>(&node)) {
            Rect box = node.boxOnScreen();
            EXPECT_TRUE(box.cutTo(screen) == box) << "a picture leaves the screen at " << box.x << ", " << box.y;
        }
        auto* label = dynamic_cast<const engine::Label*>(&node);
        if (label && !label->text().empty()) {
            Rect box = node.boxOnScreen();
            EXPECT_TRUE(box.cutTo(screen) == box) << label->text() << " leaves the screen";
            if (dynamic_cast<engine::Sprite*>(node.parent()) &&
                dynamic_cast<engine::MenuItem*>(node.parent()->parent())) {
                EXPECT_LE(box.width, node.parent()->boxOnScreen().width) << label->text() << " leaves its button";
            }
        }
        for (auto& child : node.children())
            checkInside(*child, screen);
    }

    WidgetStage player;
    Ref<Node> page;
};

constexpr const char* UP = "ui/common/tongyong_upSkin.png";
constexpr const char* DOWN = "ui/common/tongyong_downSkin.png";
constexpr const char* DISABLED = "ui/common/tongyong_disabledSkin.png";

TEST_P(GalleryTest, Buttons) {
    put(LButton::create(UP, {.caption = "Naik"}), 30, 680, "LButton");
    put(LButton::create(UP, {.caption = "Tekan"}), 180, 680, "selected").selected();
    put(LButton::create(UP, {.down = DOWN, .caption = "Turun sekarang"}), 330, 680, "own pressed face").selected();
    put(LButton::create(UP, DOWN, DISABLED, "Mati"), 480, 680, "disabled").setEnabled(false);
    put(LButton::create(UP, {.disabled = UP, .caption = "Kelabu", .greyDisabled = true}), 630, 680, "greyDisabled")
        .setEnabled(false);
    put(LButton::create(UP, {.caption = "Semua", .greyFaces = true}), 780, 680, "greyFaces");
    put(LButton::create("ui/common/arrow.png", {.flipX = true}), 930, 680, "flipX");

    put(UiButton::create(UP, "", "", "Naik"), 30, 590, "UiButton");
    put(UiButton::create(UP, "", "", "Tekan"), 180, 590, "selected").selected();
    put(UiButton::create(UP, DOWN, DISABLED, "Mati"), 330, 590, "disabled").setEnabled(false);
    put(UiButton::create(UP, "", DISABLED, "Tutup"), 480, 590, "disabled, one picture").setEnabled(false);
    put(UiButton::create3("ui/common/danyunge.png", "", "", "Baris", "kedua"), 660, 570, "create3");
    put(UiButton::create2("ui/common/danyunge.png", "", "goodIco/5.png"), 780, 570, "create2");
    put(ControlHelper::createCloseButton(), 900, 560, "close button");

    put(Button::create("Naik", "ui/common/tongyong"), 30, 548, "").setColor(ccYELLOW);
    put(UiHelper::Button(UP, nullptr, {.text = "Tengah"}), 180, 490, "UiHelper.Button");
    put(UiHelper::Button(UP, nullptr, {.text = "Kiri", .place = UiHelper::TextPlace::Left}), 330, 490, "left");
    put(UiHelper::labelClickable("Ketik saya", FONT_NAME, 24, nullptr), 480, 490, "labelClickable");
    put(UiHelper::getLabelMenuForListView("Senarai", nullptr), 640, 470);

    put(LCheckBox::create("Jangan tanya"), 160, 430);
    put(LCheckBox::create("Kosong"), 420, 430).setSelected(false);
    put(UiCheckBox::create("Ui, kosong"), 560, 405);
    put(UiCheckBox::create("Ui, bertanda"), 780, 405).selected();

    using State = ClaimButton::State;
    ClaimButton::Look look{.locked = "Belum", .ready = "Terima", .claimed = "Diterima"};
    put(ClaimButton::create(look, State::Locked, nullptr), 30, 310, "ClaimButton: locked");
    put(ClaimButton::create(look, State::Ready, nullptr), 230, 310, "ready");
    put(ClaimButton::create(look, State::Claimed, nullptr), 430, 310, "claimed");
    put(QuantityPicker::create({.most = 99, .value = 12}), 630, 310, "QuantityPicker");

    put(ItemCell::create(), 30, 190, "ItemCell");
    put(ItemCell::create({.icon = iconOf(5), .border = 4, .count = 128}), 130, 190, "border, count");
    put(ItemCell::create({.icon = iconOf(8), .isGrey = true}), 230, 190, "grey");
    put(ItemCell::create({.icon = iconOf(1), .border = 1}), 330, 190, "chosen").setChosen(true);

    auto bar = VxTabBar::create("common/tongyong_1020.png", "common/tongyong_1023.png", "", {"Jual", "Beli", "Simpan"});
    put(bar, 480, 200, "VxTabBar").selectItem(2);
    put(UiPageBar::create(2, 5, nullptr), 130, 140);
    put(LPageBar::create(4), 250, 130).setCurrentPage(3);
    auto& box = put(LSelectBox::create({"Satu", "Dua", "Tiga"}, nullptr, 2, LSelectBox::Opens::Above), 410, 40);
    box.showPopup();
    auto drop = Node::create();
    LDropDownBox::pullDownBox(*drop, {"Gunung", "Laut", "Hutan"}, nullptr);
    put(drop, 570, 40);
    auto& menu = put(LPopMenu::create({{"Cari", 1}, {"Undang", 2}, {"Keluar", 3}}), 800, 20);
    menu.show();
    save("buttons");
}

TEST_P(GalleryTest, Texts) {
    put(LStrokeLabel::create("Bergaris tepi", {.strokeColor = ccRED, .fontSize = 30, .strokeSize = 3}), 150, 700);
    put(UiLabel::create("Ui, biasa", m_Font.Common), 400, 700);
    put(UiLabel::labelWithLink("Ui, pautan", m_Font.Link), 600, 700);
    put(playerLink(1, "Wira Malam"), 800, 700);
    put(HyperLable::create("Beli <font color='#01ff0b'>3</font> <img src='ui/common/jinBi.png'> dengan "
                           "<font color='#FFC000' size='16'>960</font> <u>emas</u>\nBaris kedua: 1 < 2 龙城 Привет"),
        40, 580, "HyperLable");
    put(UiHelper::IconLabel({}, "ui/common/longBi.png", "1,280", 24, 6), 640, 620);
    put(Image::create("ui/common/exp.png"), 800, 640);
    put(ScaleImage::create("ui/common/t.png", {20, 20, 24, 24}), 40, 560).setSize(200, 90);
    put(UiCDPanel::create(true), 280, 480).updateCD(7325);
    put(Countdown::create(ServerTime::getServerTime() + 90000), 520, 490);
    auto bar = Node::create();
    ControlHelper::drawJinDuTiao(0.6F, *bar, "ui/backpack/jindutiao-a.png", "ui/backpack/jindutiao-b.png",
                                 "ui/backpack/jindutiao-c.png", 0);
    put(bar, 640, 470);

    auto tabs = LTabControl::create(3, 2, {420, 200}, "common/tongyong_1020.png", "common/tongyong_1023.png", 62);
    tabs->setMenuText({"Satu", "Dua", "Tiga"});
    for (int page : {1, 2, 3})
        tabs->tab(page).setColor(ccC_001); // on dark pictures
    tabs->panel(2).addChild(
        ScaleImage::create("ui/common/sudoku2.png", {10, 10, 212, 243})->setGirdPoint(7)->setSize(420, 200));
    put(tabs, 40, 160);
    save("texts");
}

TEST_P(GalleryTest, Messages) {
    auto shown = [&](const std::string& name) {
        save(name);
        showMessageRemove();
        closeTip();
    };
    showMessage("Beg anda penuh.");
    shown("notice");
    showMessage("Jual semua barang ini? Barang yang dijual tidak boleh dikembalikan lagi.", {.confirm = [] {}});
    shown("question");
    showMessage("<font color='#FFC000'>Satu</font> baris bertanda,\ndan baris yang kedua",
                {.confirm = [] {}, .neverAgain = [] {}});
    shown("never");
    screenNotice("Naga telah bangkit!");
    shown("banner");
    player.wait(2);
    std::string story =
        "Pedang ini ditempa oleh <font color='#FFC000'>tukang besi</font> terakhir di lembah, dan hanya "
        "pahlawan yang menang seratus kali boleh memakainya.";
    screenNotice("Wira Malam menghadiahkan 999 kuntum bunga kepada Puteri Gunung!");
    showInformationDlg(story, {.point = Vec2{500, 500}});
    shown("long-tip");
    showMessage(story, {.confirm = [] {}});
    shown("long-question");
    player.wait(2);
    showInformationDlg("Sebilah pedang lama\nSerangan +12",
                       {.point = Vec2{300, 300}, .onButton = [] {}, .buttonText = "Pakai"});
    shown("tip");
    UiToast::show(player.scene(), "Misi selesai");
    player.wait(0.6);
    shown("toast");
    player.wait(2.2);
    showMail({.str = "a"});
    showMail({.str = "b"});
    showProgressAnimation({.text = "Menunggu"});
    shown("waiting");
    clearProgressAnimation();
    while (player.sees(picture("ui/common/mail.png")))
        player.tap(picture("ui/common/mail.png"));
    showMessageRemove();
    auto window = ModalWindow::open({.title = "Peraturan"});
    shown("window");
    window->close();
    LProgressBar::create({.withCover = true, .onReturn = [] {}})->addTo(player.scene());
    player.wait(9);
    shown("loading");
}

TEST_P(GalleryTest, Containers) {
    auto tabs = UiTabControl::create({420, 260}, {"Satu", "Dua", "Tiga"},
                                     {.normalFont = m_Font.TabNor, .selectedFont = m_Font.TabSel});
    tabs->getTabPanel().setBackImage("ui/common/sudoku2.png", UiPanel::Fit::Fill);
    put(tabs, 30, 480);
    auto table = UiTable::create({420, 180}, 3, 3);
    table->setBorderWidth(4, 2);
    table->setBorderColor({180, 140, 80});
    table->setCellColor({60, 40, 25});
    table->setColumnWidth({px(60)});
    for (int row = 1; row <= 3; ++row)
        table->addRow(row,
                      {Picture(iconOf(row)).sprite(), UiLabel::create("Barang", m_Font.Common),
                       UiLabel::create("120", m_Font.Money)},
                      "clr");
    put(table, 30, 280, "UiTable");
    auto buttons = UiButtonTable::create({300, 120}, 2, 3);
    buttons->setButtonImage("common/tongyong_1020.png", "common/tongyong_1023.png", UiPanel::Fit::Fill);
    put(buttons, 500, 600, "UiButtonTable").selectCell(5, true);
    put(UiPanel::panelWithBorder({160, 100}, {60, 40, 25}, 4, {180, 140, 80}), 840, 600, "panelWithBorder");

    auto draft = UiTable::create({200, 90}, 2, 2);
    draft->debugColorAndText();
    put(draft, 780, 40, "a draft of a table");

    auto flow = UiFlowLabel::create("slis", 300);
    flow->setFont({m_Font.Common, m_Font.Link, m_Font.Common, m_Font.Common});
    flow->setResource({"Menang lawan ", "Rimba", "ui/common/jinBi.png", " lalu membawa pulang banyak emas dari arena"});
    put(flow, 500, 430, "UiFlowLabel");
    put(UiLabelMulti::create({{"Dua", m_Font.Money}, {"label", m_Font.Honor}}), 840, 480, "UiLabelMulti");

    put(UiRadioList::create({"Mudah", "Biasa", "Sukar"}, nullptr), 500, 230);
    put(UiStarLevel::create(5), 800, 380, "UiStarLevel").setLevel(3);
    put(UiTabBar::create({"Jual", "Beli"}), 740, 290, "UiTabBar").selectItem(1);
    auto carousel = UiScrollPictureBox::create({110, 110});
    carousel->runScroll({"headIco/1501.png", "headIco/1502.png"}, {.step = 10});
    put(carousel, 30, 130, "UiScrollPictureBox");
    put(UiPictureBox::create("headIco/1503.png", {80, 110}), 230, 130, "UiPictureBox");
    put(libAnimation::createEffect(33), 420, 190);
    put(libAnimation::createAvatar(1501), 660, 90);
    put(libAnimation::createMC("player", 1501, 1, true), 540, 90);
    put(BMFontLabel::create()->setFontName("ui/font/yellow.fnt")->setLabel(12345), 800, 200);
    save("containers");
}

TEST_P(GalleryTest, StyledMessages) {
    auto shown = [&](const std::string& name, const Ref<UiMessageBoxEx>& box) {
        save("styled-" + name);
        box->onCloseMessagebox();
    };
    Node& scene = player.scene();
    std::string rules = "Setiap pemain boleh menyertai sekali sehari.";
    shown("query",
          UiMessageBoxEx::doQuery(scene, "Keluar", "Tutup permainan ini sekarang?", "Sahkan", "Batal", nullptr));
    shown("checkbox",
          UiMessageBoxEx::doQueryCheckBox(scene, rules, "Jangan tanya", true, "Teruskan sekarang", "Batal", nullptr));
    shown("page", UiMessageBoxEx::doGotoPage(scene, 2, 7, nullptr));
    shown("modify", UiMessageBoxEx::doModify(scene, "Ubah", "Kandungan lama", "Paling banyak 50 aksara", nullptr));
    for (int i = 0; i < 3; ++i)
        rules += " " + rules;
    shown("help", UiMessageBoxEx::doHelp(scene, "", rules));
}

INSTANTIATE_TEST_SUITE_P(At, GalleryTest, testing::Values(Screen{1024, 768}, Screen{960, 640}, Screen{1136, 640}),
                         [](const auto& at) { return std::to_string(at.param.width); });

} // namespace
