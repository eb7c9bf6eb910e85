#include "client/items/backpack/roleLayer.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/UtilityFunction.h"
#include "base/common/colors.h"
#include "base/common/functionIds.h"
#include "base/common/newFunction.h"
#include "base/common/newhandGuide.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/readWhile.h"
#include "base/net/NetPacketID.h"
#include "base/staticData/characterTables.h"
#include "base/staticData/growthTables.h"
#include "client/items/backpack/partnerChoice.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/backpack/windowHead.h"
#include "client/items/model/packData.h"

namespace {

using GEnum::EFunctionId::FosterID_5;

constexpr int FRIEND_PER_PAGE = 4;
constexpr int64_t ADVANCING_LEVEL = 70; // of the player, and of the partner
constexpr Size CARD{232, 500}, FRAME{222, 496};
constexpr Vec2 LIST{32, 68};
constexpr float NAME_Y = 466, LEVEL_Y = 436, FEET_Y = 40, FIGURE_SCALE = 2.25F;
constexpr float HONOUR_Y = 384, BUTTON_Y = 292;

// What a partner's next advancement asks for.
struct Step {
    const commonData::Advance* next = nullptr; // none: he has come all the way
    int64_t level = 0;

    explicit Step(int64_t templateId) {
        const PartnerRecord& partner = playerInfo::getMainCharacter()[templateId];
        next = commonData::getAdvanceInfo(partner.advancedLevel + 1);
        level = partner.expLevel;
    }
    bool isHighEnough() const { return level >= std::max(ADVANCING_LEVEL, next->lvl); }
    bool isPaid() const { return playerInfo::getEnterPoint() >= next->expendPoint; }
    bool isOpen() const { return next && isHighEnough() && isPaid(); }
};

void tellWhatIsMissing(int64_t templateId) {
    const Step step(templateId);
    if (!step.isHighEnough())
        showMessage(format(text("Advance_tip1"), std::max(ADVANCING_LEVEL, step.next->lvl)));
    else if (!step.isPaid())
        showMessage(format(text("Advance_tip2"), step.next->expendPoint));
}

class Overview : public LBaseDlg {
  public:
    Overview();
    void redrawAdvancements();

  private:
    struct Card {
        int64_t id = 0;
        Ref<Node> node;
        Ref<Node> advancement; // none until its page has been shown
    };

    void addHead();
    Card addCard(int64_t id);
    void complete(Card& card);
    void drawAdvancement(Card& card);
    void advance(int64_t id);
    void openBag(int64_t id);
    void guideToTraining();

    Ref<DottedList> list_ = DottedList::create({CARD.width * FRIEND_PER_PAGE, CARD.height}, CARD);
    std::vector<Card> cards_;
    bool isLeaving_ = false; // for the bag
};

Weak<Overview> shown;

void leave() {
    if (newhandGuide::getNewhandValue(FosterID_5) == 0)
        libAnimation::boultRemove();
    roleLayer::popScene();
}

Overview::Overview()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    for (int64_t id : playerInfo::characterSort())
        cards_.push_back(addCard(id));
    list_->onPage([this](int page) {
        auto from = static_cast<size_t>((page - 1) * FRIEND_PER_PAGE);
        for (size_t i = from; i < std::min(cards_.size(), from + FRIEND_PER_PAGE); ++i)
            complete(cards_[i]);
    });
    list_->reload();
    bgSprite().put(list_, LIST);
    for (int64_t told : {NetPacketID::kUpdateEnterPointID, NetPacketID::kPartnerListID}) // the latter after a lost line
        readWhile(*this, told, [this](BuffPacket&) { redrawAdvancements(); });
    guideToTraining();
}

void Overview::addHead() {
    constexpr float ARENA_X = 350, PRESTIGE_X = 610;
    const int64_t rank = playerInfo::getArenaRanking();
    const bool isRanked =
        newFunction::judgePlayerFunction(GEnum::EFunctionId::ArenaID_12) && rank != playerInfo::UNRANKED;
    addTitle(bgSprite(), "ui/backpack/partners.png");
    addFact(bgSprite(), "ui/leftsidebar/arena.png",
            text("MenuAdd_JingJiChang") + (isRanked ? " " + std::to_string(rank) : ""), ARENA_X);
    addFact(bgSprite(), "goodIco/5.png",
            text("Common_ShengWang") + " " + UtilityFunction::numFormat(playerInfo::getSheengWang()), PRESTIGE_X);
    addCloseButton(bgSprite(), leave);
}

// --- Cards

Overview::Card Overview::addCard(int64_t id) {
    auto node = native::ZQDataListItem::create();
    node->setContentSize(CARD);
    node->put(engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, FRAME),
              {(CARD.width - FRAME.width) / 2, 0}, {.anchor = {{0, 0}}});
    auto line = [&](const std::string& words, float y) {
        auto label = engine::Label::create(words, {.size = FONT_SM_SIZE});
        label->setColor(partnerColor(id));
        label->setScale(std::min(1.0F, (FRAME.width - 20) / std::max(1.0F, label->width())));
        node->put(label, {CARD.width / 2, y});
    };
    line(partnerName(id), NAME_Y);
    line(text("IDS_LEVEL_LABEL") + " " + std::to_string(playerInfo::getMainCharacter()[id].expLevel), LEVEL_Y);
    auto area = engine::MenuItem::area(CARD);
    area->onTap([this, id] { openBag(id); });
    node->put(area, {CARD.width / 2, CARD.height / 2});
    list_->add(node);
    return {.id = id, .node = node, .advancement = nullptr};
}

// The figures are large: each is made when its page is first shown.
void Overview::complete(Card& card) {
    if (card.advancement)
        return;
    card.advancement = Node::create();
    card.node->addChild(card.advancement, 2);
    auto figure = LAnimation::getNpc(commonData::getRoleImageID(card.id));
    figure->setScale(FIGURE_SCALE);
    card.node->put(figure, {CARD.width / 2, FEET_Y}, {.anchor = {{0.5F, 0}}, .z = 1});
    drawAdvancement(card);
}

void Overview::drawAdvancement(Card& card) {
    Node& area = *card.advancement;
    area.removeAllChildren();
    int64_t reached = playerInfo::getMainCharacter()[card.id].advancedLevel;
    auto say = [&](const std::string& words, Color3 color, float y) {
        auto label =
            engine::Label::create(words, {.size = FONT_SMM_SIZE}, {FRAME.width - 16, 0}, engine::Align::Center);
        label->setColor(color);
        area.put(label, {CARD.width / 2, y});
    };
    if (const auto* honour = reached > 0 ? commonData::getAdvanceInfo(reached) : nullptr) {
        std::string title = honour->desc;
        if (auto blank = title.find(' '); blank != std::string::npos)
            title[blank] = '\n';
        say(title, GEnum::colorOf(GEnum::QualityColor, honour->color), HONOUR_Y);
    }
    if (playerInfo::getExpLevel() < ADVANCING_LEVEL)
        return;
    const Step step(card.id);
    if (!step.next)
        return say(text("AdvanceWindow_highest"), ccLYELLOW, BUTTON_Y + 25);
    const bool isOpen = step.isOpen();
    const std::string skin = "ui/common/advance_";
    auto button = LButton::create(
        skin + (isOpen ? "upSkin.png" : "disabledSkin.png"),
        {.down = skin + (isOpen ? "downSkin.png" : "disabledSkin.png"), .caption = text("AdvanceWindow_butAdvance")});
    button->setTapHandler([this, id = card.id, isOpen] {
        if (isOpen)
            advance(id);
    });
    constexpr float HELP = 44;
    float x = (CARD.width - button->width() - (isOpen ? 0 : HELP)) / 2;
    area.put(button, {x, BUTTON_Y});
    if (isOpen)
        return;
    auto why = engine::MenuItem::ofPictures("ui/common/btnHelp_upSkin.png", "ui/common/btnHelp_downSkin.png");
    why->onTap([id = card.id] { tellWhatIsMissing(id); });
    area.put(why, {x + button->width() + HELP / 2, BUTTON_Y + button->height() / 2});
}

void Overview::redrawAdvancements() {
    for (Card& card : cards_)
        if (card.advancement)
            drawAdvancement(card);
}

void Overview::advance(int64_t id) {
    if (Step(id).isOpen())
        playerInfo::dispatchEvent(roleLayer::Event_Advance, id);
}

void Overview::openBag(int64_t id) {
    constexpr double ONCE = 0.2; // for two quick taps
    if (std::exchange(isLeaving_, true))
        return;
    delay(ONCE, [id] {
        packData::setCurrentRoleId(id);
        if (newhandGuide::getNewhandValue(FosterID_5) == 0)
            libAnimation::boultRemove();
        roleLayer::popScene();
        rolePackLayer::pushScene();
    });
}

// Training has just been opened: it is reached through a card and the bag.
void Overview::guideToTraining() {
    if (newFunction::getNewGuildConfigID() != FosterID_5 || cards_.empty())
        return;
    newFunction::addPlayerFun(FosterID_5);
    newhandGuide::setNewhandTab(FosterID_5, 0);
    constexpr Vec2 OVER_THE_HEAD{CARD.width / 2 + 26, 216};
    auto arrow = libAnimation::createGuideBoult(true);
    arrow->setRotation(270);
    cards_.front().node->put(arrow, OVER_THE_HEAD, {.z = 10});
}

} // namespace

namespace roleLayer {

void pushScene() {
    if (shown)
        return;
    openDialog(shown);
}

void popScene() {
    if (shown)
        shown->free();
}

bool getIsEnter() { return static_cast<bool>(shown); }

void updateAdvanceLayer() {
    if (shown)
        shown->redrawAdvancements();
}

} // namespace roleLayer
