#include "client/hero/birthChart/birthChartScene.h"

#include "base/UiFrame/LAnimation.h"
#include "base/UiFrame/LBaseDlg.h"
#include "base/UiFrame/LButton.h"
#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "base/kit/dottedList.h"
#include "base/kit/forgetPlayer.h"
#include "base/kit/readWhile.h"
#include "base/kit/resultText.h"
#include "base/lib/ControlHelper.h"
#include "base/net/NetPacketID.h"
#include "base/net/NetdataHandler.h"
#include "base/net/sendOnce.h"
#include "base/staticData/itemTables.h"
#include "base/ui/UiHyperLable.h"
#include "client/hero/birthChart/horoscopeLook.h"
#include "client/hero/birthChart/horoscopeRequests.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/birthChart/packetIds.h"
#include "client/items/backpack/windowHead.h"

#include <algorithm>
#include <set>

using namespace horoscopeData;
using commonData::Horoscope;

namespace birthChartScene {

namespace {

constexpr float HEAD_Y = 622;
constexpr Size FRAME{940, 530}, OFFER{450, 118}, PAGE{2 * OFFER.width, 4 * OFFER.height};

std::vector<const Horoscope*> offers() {
    std::vector<const Horoscope*> offered;
    for (auto& [id, kind] : commonData::getHoroInfo())
        if (id > 0 && kind->mv2_duihuan > 0 && kind->mv2_lvl == 1 && kind->mv2_openLvl <= playerInfo::getExpLevel())
            offered.push_back(kind);
    return offered;
}

// They may come when the dialog has gone, or with the list of the bag after a lost connection.
std::vector<int64_t> awaited; // templates that the server has yet to send
int64_t unanswered = 0;       // requests
std::set<int64_t> bought;     // ids of those that have come
const ForgetsPlayer forgets([] {
    awaited.clear();
    unanswered = 0;
    bought.clear();
});
const Hears lost(playerInfo::events(), NetdataHandler::Event_Connection_Lost, [] { unanswered = 0; });

class Exchange : public LBaseDlg {
  public:
    Exchange();

  private:
    void addHead();
    Ref<Node> createOffer(const Horoscope& kind);
    void showFragments();
    void ask(const Horoscope& kind);

    struct Offer {
        int64_t price;
        Ref<LButton> button;
    };
    std::vector<Offer> offers_;
    Ref<engine::Label> fragments_;
};

Exchange::Exchange()
    : LBaseDlg("ui/common/bg2.png") {
    addHead();
    auto frame = engine::NineSlice::create("ui/common/sudoku2.png", {10, 10, 212, 243}, FRAME);
    bgSprite().put(frame, {(bgSprite().width() - FRAME.width) / 2, 26}, {.anchor = {{0, 0}}});
    auto list = DottedList::create(PAGE, OFFER);
    for (const Horoscope* kind : offers())
        list->add(createOffer(*kind));
    list->reload();
    frame->put(list, {(FRAME.width - PAGE.width) / 2, 46});
    showFragments();

    ControlHelper::addPopFunc(*this, [this] { free(); });
    playerInfo::addEventListener(*this, FRAGMENTS, [this] { showFragments(); });
    askWhile(*this, [] { horoscopeRequests::list(BAG); });
}

void Exchange::addHead() {
    constexpr float LEFT = 36;
    Node& panel = bgSprite();
    fragments_ = engine::Label::create("", {.size = FONT_SM_SIZE});
    fragments_->setColor(ccQINGTONG);
    panel.put(fragments_, {LEFT, HEAD_Y}, {.anchor = {{0, 0.5F}}});
    addCloseButton(panel, [this] { free(); });
    if (huntScene::isOpen())
        return;
    auto start = LButton::create("ui/common/invite_upSkin.png", "ui/common/invite_downSkin.png", {},
                                 text("AstrologyWindow_butStartAstrology"));
    start->setTapHandler([this] {
        free();
        huntScene::pushScene();
    });
    panel.put(start, {panel.width() - start->width() - 120, HEAD_Y - start->height() / 2});
}

Ref<Node> Exchange::createOffer(const Horoscope& kind) {
    constexpr float ICON_X = 56, WORDS_X = 106, MIDDLE = OFFER.height / 2;
    auto offer = native::ZQDataListItem::create();
    offer->setContentSize(OFFER);
    offer->put(
        engine::NineSlice::create("ui/common/sudoku3.png", {10, 10, 31, 31}, {OFFER.width - 10, OFFER.height - 10}),
        {OFFER.width / 2, MIDDLE});
    auto icon = engine::MenuItem::ofPictures("ui/birthChart/bgBody.png");
    icon->put(LAnimation::getAstrology(kind.mv2_tupian), {icon->width() / 2, icon->height() / 2}, {.z = 1});
    icon->onTap([&kind, icon = icon.get()] {
        openHoroscopeTip(kind, icon->toScreen().apply({icon->width(), icon->height()}));
    });
    offer->put(icon, {ICON_X, MIDDLE});
    auto name = engine::Label::create("[" + kind.mv2_name + "]", {.size = FONT_SMM_SIZE});
    name->setColor(nameColorOf(kind));
    offer->put(name, {WORDS_X, MIDDLE + 18}, {.anchor = {{0, 0.5F}}});
    auto price = HyperLable::create(format(text("FragmentsItem_butRechargeTip"), kind.mv2_duihuan));
    offer->put(price, {WORDS_X, MIDDLE - 18 - price->height() / 2});

    auto button = LButton::create("ui/common/tongyong_upSkin.png", "ui/common/tongyong_downSkin.png",
                                  "ui/common/tongyong_disabledSkin.png", text("FragmentsItem_butRecharge"));
    button->setTapHandler([this, &kind] { ask(kind); });
    offer->put(button, {OFFER.width - button->width() - 18, MIDDLE - button->height() / 2});
    offers_.push_back({kind.mv2_duihuan, button});
    return offer;
}

void Exchange::showFragments() {
    int64_t fragments = playerInfo::getpFragmentNum();
    fragments_->setText(text("StartAstrologyView_labFragments") + std::to_string(fragments));
    for (Offer& offer : offers_)
        offer.button->setEnabled(fragments >= offer.price);
}

void Exchange::ask(const Horoscope& kind) {
    if (isAwaited(NetPacketID::kExchangeHoroscope)) // the fragments on show are about to change
        return;
    if (isBagFull()) {
        showMessage(text("StartAstrologyViewMediator_StartAstrologyRoomFull"));
        return;
    }
    showMessage(format(text("FragmentsItem_confirmExchange"), kind.mv2_duihuan, kind.mv2_name),
                {.owner = this, .confirm = [id = kind.mv2_id] {
                     sendOnce({NetPacketID::kExchangeHoroscope, NetPacketID::kAstrologyFragmentID}, [id] {
                         awaited.push_back(id);
                         ++unanswered;
                         horoscopeRequests::exchange(id);
                     });
                 }});
}

void announce(const Change& change) {
    if (change.kind == Change::Gone || change.owner != BAG)
        return;
    for (auto& [pos, horoscope] : of(BAG)) {
        auto kind = std::find(awaited.begin(), awaited.end(), horoscope.templateId);
        bool isNew = std::find(change.ids.begin(), change.ids.end(), horoscope.id) != change.ids.end();
        if (!isNew || kind == awaited.end())
            continue;
        awaited.erase(kind);
        bought.insert(horoscope.id);
        showMessage(format(text("StartAstrologyViewMediator_npcItemFlowTip1"),
                           commonData::getHoroscopeById(horoscope.templateId)->mv2_name));
    }
    if (change.kind == Change::Listed && unanswered == 0 && !awaited.empty()) { // nothing more will come
        awaited.clear();
        sayRefused();
    }
}

const Hears arrival(playerInfo::events(), CHANGED, [](const EventData& data) { announce(data.as<Change>()); });

} // namespace

void pushScene() { engine::runningScene()->addChild(engine::make<Exchange>(), 65535); }

// Good or bad, the answer looks the same.
void receiveAnswer(BuffPacket&) {
    unanswered = std::max<int64_t>(unanswered - 1, 0);
    refusedUnless([] { return std::ssize(awaited) <= unanswered; },
                  [] {
                      awaited.erase(awaited.begin());
                      sayRefused();
                  });
}

bool isBought(const HoroscopeRecord& horoscope) { // or may be, until the news of it has been heard here
    return bought.contains(horoscope.id) || std::ranges::count(awaited, horoscope.templateId) > 0;
}

} // namespace birthChartScene
