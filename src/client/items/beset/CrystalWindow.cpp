#include "client/items/beset/CrystalWindow.h"

#include "base/globals.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/net/sendOnce.h"
#include "client/items/beset/BesetRequestHandler.h"
#include "client/items/beset/packetIds.h"

#include <algorithm>

CrystalWindow::CrystalWindow(int64_t playerCrystalId, const std::string& titlePicture, Size size)
    : ModalWindow({.size = size, .closeImage = "ui/common/smallClose_downSkip.png"})
    , id_(playerCrystalId) {
    constexpr float TITLE_FROM_TOP = 32;
    panel().put(engine::Sprite::create(titlePicture), {size.width / 2, size.height - TITLE_FROM_TOP});
    readWhile(*this, NetPacketID::KBesetPropertyLockID, [this](BuffPacket& packet) {
        besetData::BesetPropertyLockReceive(packet);
        redraw();
        engine::touches::screenChanged(); // the second half of a double tap would open it again
        if (auto bar = std::exchange(nextLock_, std::nullopt))
            changeLock(*bar);
    });
    // After a lost connection both tell what the player has paid for without an answer.
    readWhile(*this, NetPacketID::KBesetPackContentID, [this](BuffPacket& packet) {
        besetData::BesetPackContentReceive(packet);
        redraw();
    });
    readWhile(*this, NetPacketID::KBesetEquipInfoID, [this](BuffPacket&) { redraw(); });
}

void CrystalWindow::openOver(Node& scene) {
    scene.addChild(Ref<Node>(this), 65535);
    check();
    redraw();
}

const besetData::CrystalRecord& CrystalWindow::crystal() const {
    static const besetData::CrystalRecord GONE;
    const auto* crystal = besetData::findCrystal(id_);
    return crystal ? *crystal : GONE;
}

bool CrystalWindow::hasLock(const besetData::CrystalProperty& bar) const {
    const auto& bars = crystal().propertyTab;
    auto free = std::count_if(bars.begin(), bars.end(), [](auto& entry) { return !entry.second.isLock; });
    return bar.isLock || free > 1;
}

// Who locks two in a row would lose the second one's value if it were forgotten while the first is on its way.
void CrystalWindow::changeLock(const besetData::CrystalProperty& bar) {
    const auto& bars = crystal().propertyTab;
    const auto now = bars.find(bar.pos);
    nextLock_.reset();
    if (isAwaited(NetPacketID::KBesetPropertyLockID))
        nextLock_ = bar;
    else if (now != bars.end() && now->second.isLock == bar.isLock && hasLock(bar))
        sendOnce(NetPacketID::KBesetPropertyLockID,
                 [&] { BesetRequestHandler::SendBesetPropertyLockPacket(id_, bar.pos, !bar.isLock); });
}

Ref<LCheckBox> CrystalWindow::lockBox(const besetData::CrystalProperty& bar) {
    if (!hasLock(bar))
        return nullptr;
    auto box = LCheckBox::create(text("PolishAttributeItem_lockCb"));
    box->setFontSize(FONT_SMM_SIZE);
    box->setSelected(bar.isLock);
    box->setTapHandler([this, bar](LCheckBox& box) {
        box.setSelected(bar.isLock);                                // until the server has agreed
        if (!wasJustAnswered(NetPacketID::KBesetPropertyBarOpenID)) // its button lay here
            changeLock(bar);
    });
    return box;
}

void CrystalWindow::addButtons(Node& content, const std::vector<Ref<LButton>>& buttons, float gap) {
    constexpr float Y = 22;
    float width = -gap;
    for (auto& button : buttons)
        width += button->width() + gap;
    float x = (panel().width() - width) / 2;
    for (auto& button : buttons) {
        content.put(button, {x, Y});
        x += button->width() + gap;
    }
}

Ref<LButton> CrystalWindow::button(std::string_view key, std::function<void()> act) {
    auto button = LButton::create("ui/common/redBtn0.png", "ui/common/redBtn1.png", {}, text(key));
    button->setTapHandler(std::move(act));
    return button;
}

Ref<engine::Label> CrystalWindow::label(const std::string& text, Color3 color, float widest) {
    auto label = engine::Label::create(text, FONT_NAME, FONT_SMM_SIZE);
    label->setColor(color);
    label->setScale(std::min(1.0F, widest / std::max(1.0F, label->width())));
    return label;
}

void CrystalWindow::readAnswer(int64_t packetId, int repeated, std::function<void()> done) {
    readWhile(*this, packetId, [this, repeated, done = std::move(done)](BuffPacket& packet) {
        bool isOurs = packet.ReadUInt32() == id_;
        for (int i = 0; i < repeated; ++i)
            packet.ReadUInt8();
        if (packet.ReadUInt8() != besetData::DONE)
            sayRefused();
        else if (isOurs)
            done();
    });
}
