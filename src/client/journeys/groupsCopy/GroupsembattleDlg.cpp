#include "client/journeys/groupsCopy/GroupsembattleDlg.h"

#include "base/UiFrame/LCheckBox.h"
#include "base/globals.h"
#include "base/kit/modalWindow.h"
#include "base/kit/readWhile.h"
#include "client/battle/embattle/formationBoard.h"
#include "client/journeys/groupsCopy/GroupsCopyData.h"
#include "client/journeys/groupsCopy/groupsCopyHandler.h"
#include "client/journeys/groupsCopy/packetIds.h"

namespace GroupsembattleDlg {

using GroupsCopyData::TeamMember;

namespace {

constexpr Size FRAME{480, 540};
constexpr float CELL_SCALE = 0.8F, HEAD_SCALE = 0.9F;
constexpr int CELLS = 9;

// The middle of a cell: by rows from the top, each from its right.
Vec2 placeOf(size_t cell) {
    constexpr Vec2 FIRST{375, 415};
    constexpr Size STEP{135, 125};
    return {FIRST.x - STEP.width * static_cast<float>(cell % 3), FIRST.y - STEP.height * static_cast<float>(cell / 3)};
}

class Head : public FighterHead {
  public:
    Head(const TeamMember& member)
        : FighterHead(member.playertemplateID, member.playerName, {.fontSize = 20, .strokeSize = 2})
        , player(member.playerID) {
        setScale(HEAD_SCALE);
        sitOn(member.playerPos);
    }
    void sitOn(size_t cell) { FighterHead::sitOn(cell, placeOf(cell)); }

    const int64_t player;
};

class TeamFormation : public ModalWindow {
  public:
    TeamFormation()
        : ModalWindow({.size = FRAME, .closeImage = "ui/common/smallClose_downSkip.png"}) {
        setTouchLayer(*this);
        for (size_t cell = 0; cell < CELLS; ++cell)
            addCell(cell);
        order_->setSelected(false);
        order_->setFontSize(22);
        order_->setTapHandler([this] { getBack(); });
        panel().put(order_, {44 + order_->width() / 2, 54});
        auto confirm = UiButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png", {},
                                        text("IDS_CONFIRM"));
        confirm->setTapHandler([this] { askBtnBack(); });
        panel().put(confirm, {FRAME.width - confirm->width() - 50, 30});
        showMembers();
        readWhile(*this, NetPacketID::KTeammessageID, [this](BuffPacket&) { showMembers(); });
    }

  private:
    void addCell(size_t cell) {
        auto slab = LTouchLayer::create("ui/formation/formation_setBgUnlock_background.png");
        slab->setScale(CELL_SCALE);
        slab->setPutEnabled(true);
        slab->onPut = [this, cell](LTouchLayer& dragged) { drop(dynamic_cast<Head&>(dragged), cell); };
        panel().put(slab, placeOf(cell), {.anchor = {{0.5F, 0.5F}}});
    }

    // Where the server has placed them; from then on it is the leader's affair, until somebody comes or leaves.
    void showMembers() {
        const auto& team = GroupsCopyData::getGroupsCopyInfo();
        if (!team || std::ranges::equal(heads_, team->memberInfo, {}, &Head::player, &TeamMember::playerID))
            return;
        for (Head* head : std::exchange(heads_, {}))
            head->free();
        for (const TeamMember& member : team->memberInfo)
            if (member.playerPos < CELLS)
                heads_.push_back(&panel().put(engine::make<Head>(member), placeOf(member.playerPos), {.z = 1}));
        getBack();
    }

    // Who stands there changes places with him.
    void drop(Head& head, size_t cell) {
        for (Head* other : heads_)
            if (other->cell() == cell)
                other->sitOn(head.cell());
        head.sitOn(cell);
        getBack();
    }

    void getBack() {
        constexpr Vec2 CORNER{38, 38};
        std::vector<Vec2> places;
        for (const Head* head : inOrder())
            places.push_back(placeOf(head->cell()) + CORNER);
        order_->isSelected() ? numbers_.show(panel(), places, HEAD_SCALE) : numbers_.hide();
    }

    void askBtnBack() {
        std::vector<groupsCopyHandler::Place> places;
        for (const Head* head : inOrder())
            places.push_back({head->player, static_cast<int64_t>(head->cell())});
        groupsCopyHandler::SendEmbattle(places);
        close();
    }

    std::vector<Head*> inOrder() const {
        auto heads = heads_;
        std::ranges::sort(heads, {}, &Head::cell);
        return heads;
    }

    std::vector<Head*> heads_; // the panel's
    StrikeOrder numbers_;
    Ref<LCheckBox> order_ = LCheckBox::create(text("groupsCopy20"));
};

} // namespace

void pushScene() { openWindow<TeamFormation>(); }

} // namespace GroupsembattleDlg
