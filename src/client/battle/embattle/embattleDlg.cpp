#include "client/battle/embattle/embattleDlg.h"

#include "base/UiFrame/LCheckBox.h"
#include "base/UiFrame/LShowInformationDlg.h"
#include "base/common/colors.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/PlayerDataRequestHandler.h"
#include "base/staticData/commonData.h"
#include "base/ui/UiHyperLable.h"
#include "client/battle/embattle/formation.h"
#include "client/battle/embattle/formationBoard.h"
#include "client/battle/embattle/packetIds.h"
#include "client/items/backpack/jiuGuanLayer.h"
#include "client/items/model/battleValues.h"
#include "client/items/model/packData.h"
#include "engine/clock.h"

namespace embattleScene {

namespace {

constexpr float CELL = 136, BOARD_SCALE = 0.85F;

// The middle of a cell on the board.
Vec2 placeOf(size_t cell) {
    constexpr float BENCH_STEP = 142, FIELD_STEP = 158;
    if (cell < Formation::BENCH)
        return {115 + BENCH_STEP * static_cast<float>(cell % 2), 525 - BENCH_STEP * static_cast<float>(cell / 2)};
    if (cell == Formation::SUBSTITUTE)
        return {450, 330};
    size_t fieldCell = cell - Formation::BENCH; // by columns from the right, each from its top
    return {990 - FIELD_STEP * static_cast<float>(fieldCell / 3), 488 - FIELD_STEP * static_cast<float>(fieldCell % 3)};
}

const PartnerRecord* recordOf(int64_t id) {
    const auto& partners = playerInfo::getMainCharacter();
    auto found = partners.find(id);
    return found == partners.end() ? nullptr : &found->second;
}

std::string nameOf(int64_t id, const commonData::Role* role) {
    const PartnerRecord* partner = recordOf(id);
    return partner && partner->isMain ? playerInfo::getNick() : role ? role->name : "";
}

void tellLineup() {
    BuffPacket packet;
    packet.SetPacketID(NetPacketID::kMatrixMethodID);
    packet.WriteUInt8(playerInfo::getEmbattleCount());
    for (const LineupEntry& entry : playerInfo::getEmbattle())
        if (entry.id != 0) {
            packet.WriteUInt8(entry.pos);
            packet.WriteUInt16(entry.id);
        }
    packet.SendData();
}

double freshUntil = 0; // the last move, on the device's clock: later he may have played on another phone
const ForgetsPlayer forgets([] { freshUntil = 0; });

// A partner who can be dragged.
class Token : public FighterHead {
  public:
    explicit Token(int64_t id)
        : Token(id, commonData::getRoleInfo(id)) {}

    int64_t id() const { return id_; }
    void sitOn(size_t cell) {
        FighterHead::sitOn(cell, placeOf(cell));
        setScale(cell >= Formation::BENCH && cell < Formation::SUBSTITUTE ? 1 : 0.9F);
        showName(true);
    }
    void showName(bool shown) { name_->setVisible(shown && cell() >= Formation::BENCH); }

  private:
    Token(int64_t id, const commonData::Role* role)
        : FighterHead(role ? role->imageId : id, nameOf(id, role),
                      {.textColor = GEnum::colorOf(GEnum::QualityColor, role ? role->quality : 0),
                       .fontSize = 22,
                       .strokeSize = 2})
        , id_(id) {
        onClick = [this] { showInformation(); };
    }

    void showInformation() const {
        const auto* role = commonData::getRoleInfo(id_);
        const PartnerRecord* partner = recordOf(id_);
        const auto sheet = packData::getRole(id_);
        if (!role || !sheet)
            return;
        showInformationDlg(format(text("EmbattlePlayerInfo"), GEnum::colorOf(GEnum::CommonColorStr, role->quality),
                                  plain(sheet->name), sheet->grade, sheet->sx.front().value, sheet->sx.back().value,
                                  partner->hp, partner->hp, partner->liLiang, partner->jueJi, partner->zhiShi),
                           {.point = touchEndPoint()});
    }

    int64_t id_;
};

class FormationWindow : public ModalWindow {
  public:
    FormationWindow()
        : ModalWindow({.frame = "ui/common/bg2.png", .size = {}}) {
        setTouchLayer(*this);
        board_->setScale(BOARD_SCALE);
        panel().addChild(board_);
        addHeader();
        for (size_t cell = 0; cell < formation_.cells().size(); ++cell)
            addCell(cell);
        for (size_t cell = 0; cell < formation_.cells().size(); ++cell)
            addToken(cell);
        addControls();

        ControlHelper::addPopFunc(*this, [this] { close(); });
        readWhile(*this, NetPacketID::kLookRoleBattleInfoID, [this](BuffPacket& packet) {
            const BattleValues values = readBattleValues(packet);
            if (auto one = initiative_.find(values.roleId); one != initiative_.end())
                one->second = values.xianGongZhi;
            showInitiative();
        });
        for (size_t cell = Formation::BENCH; cell < Formation::SUBSTITUTE; ++cell)
            askForInitiative(formation_.cells()[cell].partner);
        askAgainWhile(*this, [this] {
            for (const auto& [partner, value] : initiative_)
                askForInitiative(partner);
        });
    }

  private:
    // --- What it shows
    void addHeader() {
        constexpr float HEADER = 44; // its middle, from the top
        Vec2 middle{panel().width() / 2, panel().height() - HEADER};
        panel().put(engine::Sprite::create("ui/common/title.png"), middle);
        panel().put(engine::Sprite::create("ui/formation/t.png"), middle);
        closeButton()->setTouchGrowth({(150 - closeButton()->width()) / 2, (150 - closeButton()->height()) / 2});
    }

    void addCell(size_t cell) {
        const Formation::Cell& data = formation_.cells()[cell];
        bool isField = cell >= Formation::BENCH && cell < Formation::SUBSTITUTE;
        auto slab = LTouchLayer::create(!isField        ? "ui/formation/formation_setBg_background.png"
                                        : data.isLocked ? "ui/formation/formation_setBgLock_background.png"
                                                        : "ui/formation/formation_setBgUnlock_background.png");
        slab->setPutEnabled(true);
        slab->onPut = [this, cell](LTouchLayer& dragged) { drop(dynamic_cast<Token&>(dragged), cell); };
        if (data.isLocked)
            slab->onClick = [this, cell, slab = slab.get()] { explainLock(cell, slab->touchEndPoint()); };
        if (data.isLocked && !isField)
            slab->put(engine::Sprite::create("ui/gem/lock.png"), {CELL / 2, CELL / 2}).setScale(2);
        board_->put(slab, placeOf(cell), {.anchor = {{0.5F, 0.5F}}});
    }

    void addToken(size_t cell) {
        int64_t partner = formation_.cells()[cell].partner;
        if (partner == 0)
            return;
        auto token = engine::make<Token>(partner);
        token->sitOn(cell);
        token->onDragBegan = [token = token.get()] { token->showName(false); };
        token->onRelease = [token = token.get()](Vec2) { token->showName(true); };
        board_->addChild(token, 1);
        tokens_.push_back(token);
    }

    void addControls() {
        auto caption = [&](const std::string& text, Vec2 place, float width) {
            auto& label = board_->put(engine::Label::create(text, {.size = 24}, {width, 0}, engine::Align::Center),
                                      place, {.anchor = {{0.5F, 0}}});
            label.setColor(ccRYELLOW);
        };
        caption(text("Formation_TuoDongHuoBanJinXingBuZhen"), {186, 604}, 330);
        caption(text("Formation_TiBu"), placeOf(Formation::SUBSTITUTE) + Vec2{0, CELL / 2 + 6}, 200);

        board_->put(engine::Sprite::create("ui/formation/d.png"), {674, 612}, {.anchor = {{0.5F, 0.5F}}});
        initiativeLabel_->setColor(ccLYELLOW);
        board_->put(initiativeLabel_, {744, 612}, {.anchor = {{0, 0.5F}}});

        order_->setSelected(false);
        order_->setFontSize(24);
        order_->setTapHandler([this] { showOrder(); });
        panel().put(order_, {640, 44});
        auto tavern = UiButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {},
                                       text("Npc_nameType1"));
        tavern->setTapHandler([this] {
            close();
            jiuGuanLayer::pushScene();
        });
        panel().put(tavern, {820, 20});
    }

    void showOrder() {
        constexpr Vec2 CORNER{CELL / 2 - 16, CELL / 2 - 16};
        std::vector<Vec2> places;
        for (size_t cell = Formation::BENCH; cell < Formation::SUBSTITUTE; ++cell)
            if (formation_.cells()[cell].partner != 0)
                places.push_back(placeOf(cell) + CORNER);
        order_->isSelected() ? numbers_.show(*board_, places) : numbers_.hide();
    }

    void explainLock(size_t cell, Vec2 point) const {
        if (cell == Formation::SUBSTITUTE) {
            showInformationDlg(text("Formation_TiBuTip"), {.point = point});
            return;
        }
        int64_t nextLevel = std::numeric_limits<int64_t>::max(), open = 0;
        for (size_t i = Formation::BENCH; i < Formation::SUBSTITUTE; ++i) {
            const Formation::Cell& each = formation_.cells()[i];
            if (each.isLocked)
                nextLevel = std::min(nextLevel, each.unLockLv);
            else
                ++open;
        }
        showInformationDlg(format(text("Formation_LockTip"), nextLevel, open + 1), {.point = point});
    }

    // --- What it changes
    void drop(Token& token, size_t target) {
        size_t source = token.cell();
        if (auto reason = formation_.refusal(source, target)) {
            token.sitOn(source);
            if (!reason->empty())
                showMessage(*reason);
            return;
        }
        for (auto& other : tokens_)
            if (other->cell() == target)
                other->sitOn(source);
        token.sitOn(target);
        formation_.move(source, target);
        updatePosToServer();
        showOrder();
    }

    void updatePosToServer() {
        constexpr double FRESH = 300;
        playerInfo::setEmbattle(formation_.lineup());
        initiative_.clear();
        for (const LineupEntry& entry : playerInfo::getEmbattle())
            askForInitiative(entry.id);
        showInitiative();
        tellLineup();
        freshUntil = engine::clock::deviceTime() + FRESH;
    }

    void askForInitiative(int64_t partner) {
        if (partner == 0)
            return;
        initiative_[partner] = 0;
        PlayerDataRequestHandler::SendPlayerBattleInfoPacket(playerInfo::getPlayerID(), partner);
    }

    void showInitiative() {
        int64_t sum = 0;
        for (const auto& [partner, value] : initiative_)
            sum += value;
        initiativeLabel_->setText(std::to_string(sum));
    }

    Formation formation_;
    Ref<Node> board_ = Node::create();
    std::vector<Ref<Token>> tokens_;
    StrikeOrder numbers_;
    Ref<LCheckBox> order_ = LCheckBox::create(text("Formation_ShowOrder"));
    Ref<engine::Label> initiativeLabel_ = engine::Label::create("0", {.size = 28});
    std::map<int64_t, int64_t> initiative_; // of all who fight, as far as the server has told it
};

} // namespace

void pushScene() { openWindow<FormationWindow>(); }

void tellLastMoveAgain() {
    if (engine::clock::deviceTime() < freshUntil)
        tellLineup();
}

} // namespace embattleScene
