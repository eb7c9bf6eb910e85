#include "client/city/navigation/menuEntries.h"

#include "base/common/FunctionConfig.h"
#include "base/common/GEnum.h"
#include "base/common/ServerTime.h"
#include "base/common/functionIds.h"
#include "base/common/limitIds.h"
#include "base/common/newhandGuide.h"
#include "base/globals.h"
#include "base/kit/period.h"
#include "base/lib/javaInterface.h"
#include "client/battle/embattle/embattleDlg.h"
#include "client/channels/noInterface/iosRankInterface.h"
#include "client/city/mapworld/MapWorldWindow.h"
#include "client/city/navigation/menuBadges.h"
#include "client/city/navigation/menuStatus.h"
#include "client/city/signPics/handTouch.h"
#include "client/city/task/taskPanelLayer.h"
#include "client/contests/championship/championship.h"
#include "client/contests/crossServerCS/crossServerCS.h"
#include "client/contests/henchman/henchmanWindow.h"
#include "client/contests/pandemonium/pandemoniumData.h"
#include "client/contests/pandemonium/pandemoniumScene.h"
#include "client/guilds/guild/guildScene.h"
#include "client/hero/birthChart/huntScene.h"
#include "client/hero/godWing/godWingData.h"
#include "client/hero/godWing/godWingLayer.h"
#include "client/hero/pet/petWindow.h"
#include "client/hero/practice/practiceDialogBoxLayer.h"
#include "client/hero/stunt/stuntLayer.h"
#include "client/hero/thaumaturgy/thaumaturgyLayer.h"
#include "client/hero/zodiac/zodiacScene.h"
#include "client/items/backpack/CountDown.h"
#include "client/items/backpack/roleLayer.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/beset/besetScene.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/items/model/packData.h"
#include "client/items/rewards/recordData.h"
#include "client/journeys/groupsCopy/GroupsCopyScene.h"
#include "client/luck/gamble/gambleWindow.h"
#include "client/luck/grabGame/grabGameWindow.h"
#include "client/luck/sweepstake/sweepstakeLayer.h"
#include "client/luck/treasureHouse/treasure.h"
#include "client/offers/activity/ChristmasActivity.h"
#include "client/offers/activity/PreferentiaActivity.h"
#include "client/offers/activity/PrivilegeActivity.h"
#include "client/offers/activity/ValentinesActivity.h"
#include "client/offers/downloadGift/DownloadGiftData.h"
#include "client/offers/downloadGift/DownloadGiftDlg.h"
#include "client/offers/eventNew/EventNewData.h"
#include "client/offers/eventNew/EventNewWin.h"
#include "client/offers/monthCard/monthCardDlg.h"
#include "client/offers/openServer/OpenServerData.h"
#include "client/offers/openServer/OpenServerWin.h"
#include "client/offers/superValue/superValueWin.h"
#include "client/offers/vip/MenuAgainGiftBag.h"
#include "client/offers/vip/MenuFeedback.h"
#include "client/offers/vip/MenuFirstBag.h"
#include "client/offers/vip/VipScene.h"
#include "client/offers/vip/inviteFriendWin.h"
#include "client/offers/weekendActive/weekendActiveScene.h"
#include "client/world/mineWarfare/mineWarScene.h"
#include "native/phone.h"
#include "native/settings.h"

#include <algorithm>

namespace {

using namespace GEnum::EFunctionId;
using enum MenuEntry::Group;

bool inStoreRUV() { return storeIs({"RUV"}); }
bool inStoreRJ() { return storeIs({"RJ"}); }
bool inStoreDOV() { return storeIs({"DOV"}); }
bool inStoreWEX() { return storeIs({"WEX"}) && !isAndroid(); }
bool inAndroidStoreWEX() { return storeIs({"WEX"}) && isAndroid(); }
bool never() { return false; }
bool always() { return true; }
bool isWex() { return parentStoreIs({"WEX"}); }

// A guide that points at an entry moves on once the entry is used.
void passGuide(int64_t key) {
    if (newhandGuide::getNewhandValue(key) == 1)
        newhandGuide::setNewhandTab(key, 2);
}

void openBag() {
    passGuide(GEnum::EGuideList::OpenGiftbag);
    packData::setRoleCurrPage(1);
    rolePackLayer::pushScene();
}

void openWorldMap() {
    if (engine::runningScene()->tag() == GEnum::EScene::eMainScene)
        MapWorldWindow::pushScene();
    else
        showMessage(text("ASTRICTMOVE_SCENE"));
}

void openQuestion() {
    native::phone::callAndroid("com/ruv/morvessa/ruv/GameAction", "showService",
                               {native::phone::Reply([](const std::string&) {})}, "(I)V");
}

void openUserCenter() {
    if (isIos())
        native::phone::callIos("RJInterface", "enterPlatform");
}

void openHelper() {
    passGuide(SignPicsID_14);
    menuStatus::openHelper();
}

void openGoldTouch() {
    passGuide(GoldenTouchID_10);
    handTouch::creatLayer();
}

void openServerEvents() {
    OpenServerData::sendRechargeValue();
    OpenServerWin::createWindow();
    OpenServerData::sendEventList();
}

void openFirstBag() {
    if (MenuFirstBag::isShowFirstPackage())
        MenuFirstBag::createWindow();
}

void openCustomerService() { javaInterface::callBqmCustomerService(GLOBAL_CONFIG.text("customerServerUrl")); }

void openCommunity() {
    showMessage(text("platformInterface_JumpTofbbrow"), {.confirm = [] {
                    javaInterface::callBqmCustomerService(native::settings::text("communityUrl").value_or(""));
                }});
}

bool hasOnlineReward() { return recordData::getOnlineStrengthReword().has_value(); }
bool hasAwards() { return !recordData::getAwardData().empty(); }
bool hasGoldTouches() { return FunctionConfig::getRemainCount(GEnum::EFunctionConfig::DianJinShou) > 0; }
bool hasWheel() {
    constexpr int64_t PRIZE_WHEEL = 76;
    return isOpenActivity(PRIZE_WHEEL);
}
bool hasGiftCatching() {
    constexpr int64_t GIFT_CATCHING = 4;
    return isOpenActivity(GIFT_CATCHING);
}
bool hasDownloadGift() { return !DownloadGiftData::getShowGiftStatus().received && GLOBAL_CONFIG.whole("gift") == 1; }
bool isWeekend() {
    int day = ServerTime::zoneDate().tm_wday;
    return isWex() && (day == 0 || day == 6);
}
bool canInvite() { return isWex() && isAndroid(); }
bool hasCustomerService() { return GLOBAL_CONFIG.text("PARENTSTORE").find("BQM") != std::string::npos; }

// The features that keep their own attention flag have it cleared by the first look.
template <auto Set>
void clear() {
    Set(false);
}

const std::vector<MenuEntry> entries{
    {PlayerInfoWinID, Bottom, "ui/menu/Icon_Character_upSkin.png", roleLayer::pushScene},
    {PackWinID, Bottom, "ui/menu/Icon_Backpack_upSkin.png", openBag},
    {LineupID_55, Bottom, "ui/menu/Icon_Formation_upSkin.png", embattleScene::pushScene},
    {IntensifyID_3, Bottom, "ui/menu/Icon_Refine_upSkin.png", equipStrengthenLayer::pushScene},
    {DowerID_6, Bottom, "ui/menu/Icon_Talent_upSkin.png", thaumaturgyLayer::pushScene},
    {StarID_24, Bottom, "ui/menu/Icon_Astrology_upSkin.png", huntScene::pushScene},
    {InlayID_61, Bottom, "ui/menu/Icon_Beset_upSkin.png", besetScene::requestScene},
    {SkillID_29, Bottom, "ui/menu/Icon_Skill_upSkin.png", stuntLayer::pushScene},
    {GuildID_16, Bottom, "ui/menu/Icon_Guild_upSkin.png", guildScene::pushScene},
    {TaskWinID, Bottom, "ui/menu/Icon_Task_upSkin.png", taskPanelLayer::open},

    {SystemWinID, Side, "ui/menu/Icon_System_upSkin.png", VipScene::settingDlg},
    {RuvSubmitQuestion, Side, "ui/menu/menuAddRuvQuestion.png", openQuestion, {.isShown = inStoreRUV}},
    {MuseID_8, Side, "ui/menu/Icon_Muse_upSkin.png", practiceDialogBoxLayer::showPracticeDialog},
    {WorldWinID, Side, "ui/menu/Icon_Map_upSkin.png", openWorldMap},
    {RJUserCenter, Side, "ui/menu/RJrightTop_unSkin.png", openUserCenter, {.isShown = inStoreRJ}},

    {SignPicsID_14,
     Top,
     "ui/menu/menuAddGuide_upSkin.png",
     openHelper,
     {.flashes = menuStatus::helperFlashes, .badge = menuBadges::addHelperCount}},
    {EventNewID,
     Top,
     "ui/menu/menuAddEventNew_upSkin.png",
     EventNewWin::createWindow,
     {.isShown = EventNewData::getMenuOpen, .flashes = EventNewData::getMenuFlahing}},
    {OpenServerWinID,
     Top,
     "ui/menu/menuAddOpenServer_upSkin.png",
     openServerEvents,
     {.isShown = OpenServerData::getMenuOpen, .flashes = OpenServerData::getMenuFlahing}},
    {GoldenTouchID_10,
     Top,
     "ui/menu/menuAddGold2M_upSkin.png",
     openGoldTouch,
     {.isShown = hasGoldTouches, .badge = menuBadges::addGoldCount}},
    {downloadGift,
     Top,
     "ui/menu/menuAddDownload_upSkin.png",
     DownloadGiftDlg::openDWGiftDlg,
     {.isShown = hasDownloadGift, .flashes = always}},
    {FirstBag,
     Top,
     "ui/menu/menuAddFirstRecharge_upSkin.png",
     openFirstBag,
     {.isShown = MenuFirstBag::isShowFirstPackage,
      .flashes = MenuFirstBag::getFlashingStatus,
      .calm = clear<MenuFirstBag::setFlashingStatus>}},
    {grabGame,
     Top,
     "ui/menu/menuAddGrabGame_upSkin.png",
     grabGameWindow::pushScene,
     {.isShown = hasGiftCatching,
      .flashes = grabGameWindow::getFlashingStatus,
      .calm = clear<grabGameWindow::setFlashingStatus>}},
    {SweepstakeID,
     Top,
     "ui/menu/Sweepstake_upSkin.png",
     sweepstakeLayer::requestDataSweepstake,
     {.isShown = hasWheel,
      .flashes = sweepstakeLayer::getFlashingStatus,
      .calm = clear<sweepstakeLayer::setFlashingStatus>}},
    {GambleWinID, Top, "ui/menu/menuAddGamble_upSkin.png", gambleWindow::showGambleWindow},
    {godWingID,
     Top,
     "ui/menu/menuWing_upSkin.png",
     godWingData::wingBeginRequest,
     {.flashes = godWingLayer::getFlashingStatus, .calm = clear<godWingLayer::setFlashingStatus>}},
    {groupsCopyID, Top, "ui/menu/Icon_groupsCopy.png", GroupsCopyScene::RequestEnter},
    {ChristmasDayID,
     Top,
     "ui/menu/Free_Gift_Down.png",
     ChristmasActivity::createWindow,
     {.isShown = never,
      .flashes = ChristmasActivity::getMenuFlahing,
      .calm = clear<ChristmasActivity::setMenuFlahing>}},
    {RechargeFeedback,
     Top,
     "ui/menu/menuAddRecharge_upSkin.png",
     MenuFeedback::createWindow,
     {.flashes = MenuFeedback::getFlashingStatus, .calm = clear<MenuFeedback::setFlashingStatus>}},
    {AgainGiftBag,
     Top,
     "ui/menu/menuAddAgainGift_upSkin.png",
     MenuAgainGiftBag::createWindow,
     {.isShown = MenuAgainGiftBag::isOffered}},
    {HenchmanWinID, Top, "ui/menu/menuHenchman_upSkin.png", henchmanWindow::showHenchmanWindow},
    {WeekendActiveID,
     Top,
     "ui/menu/menuAddWeekendActive_upSkin.png",
     weekendActiveScene::requestScene,
     {.isShown = isWeekend}},
    {ZodiacID, Top, "ui/menu/menuZodiac_upSkin.png", zodiacScene::createScene},
    {TreasureID, Top, "ui/menu/Treasure_upSkin.png", treasure::createWindow},
    {PrivilegeID,
     Top,
     "ui/menu/Privilege_upSkin.png",
     PrivilegeActivity::createWindow,
     {.isShown = PrivilegeActivity::getShowOrHide, .flashes = PrivilegeActivity::getFlash}},
    {PreferentiaID,
     Top,
     "ui/menu/Preferentia_upSkin.png",
     PreferentiaActivity::createWindow,
     {.isShown = PreferentiaActivity::getShowOrHide, .flashes = PreferentiaActivity::getFlash}},
    {SuperValueID,
     Top,
     "ui/menu/menuSuperValue_upSkin.png",
     superValueWin::createWindow,
     {.isShown = superValueWin::getShowOrHide,
      .flashes = superValueWin::getFlash,
      .badge = menuBadges::addOfferCountdown}},
    {EarnFreeID, Top, "ui/menu/menuAddEarnFree_upSkin.png", inviteFriendWin::createScene, {.isShown = canInvite}},
    {MineWarID,
     Top,
     "ui/menu/menuAddMineWar_upSkin.png",
     mineWarScene::createScene,
     {.flashes = menuStatus::mineCalls, .calm = clear<menuStatus::setMineCalls>}},
    {Pandemonium, Top, "ui/menu/pandemonium.png", pandemoniumScene::requestScene, {.isShown = pandemoniumData::isOpen}},
    {IOSRankID, Top, "ui/menu/menuIOSRank_upSkin.png", iosRankInterface::openRankWindows, {.isShown = inStoreWEX}},
    {IOSRankID,
     Top,
     "ui/menu/menuIOSRank_upSkin1.png",
     iosRankInterface::openRankWindows,
     {.isShown = inAndroidStoreWEX}},
    {PetID, Top, "ui/menu/menuPet_upSkin.png", petWindow::requestWindow},
    {MonthcardID,
     Top,
     "ui/menu/Free_Gift_Up.png",
     monthCardDlg::requestWindow,
     {.isShown = never, .flashes = monthCardDlg::getFlasing, .calm = clear<monthCardDlg::setFlasing>}},
    {ValentinesDayID,
     Top,
     "ui/menu/menuAddValentinesDay.png",
     ValentinesActivity::SendRequestPackte,
     {.isShown = ValentinesActivity::getIsOpen,
      .flashes = ValentinesActivity::getMenuFlahing,
      .calm = clear<ValentinesActivity::setMenuFlahing>}},
    {CrossServerWinID,
     Top,
     "ui/menu/menuAddCrossServer_upSkin.png",
     [] { CrossServerController.openWin(); },
     {.isShown = [] { return CrossServerController.getSystemOpen(); },
      .flashes = [] { return CrossServerController.getMenuFlashing(); },
      .badge = [](engine::Node& entry) { CrossServerController.setMenuString(entry); }}},
    {ChampionshipWinID,
     Top,
     "ui/menu/menuAddChampionship_upSkin.png",
     [] { csController.openWin(); },
     {.isShown = [] { return csController.getSystemOpen(); },
      .flashes = [] { return csController.getMenuFlashing(); },
      .badge = [](engine::Node& entry) { csController.setMenuString(entry); }}},
    {ReceiveReward, Top, "ui/menu/menuAddClaimRewards_upSkin.png", [] {}, {.isShown = hasAwards}}, // opens its own menu
    {OnLineTiLiAward,
     Top,
     "ui/menu/menuAddTiLiRewards_upSkin.png",
     CountDown::receiveOnlineTiLiReward,
     {.isShown = hasOnlineReward, .badge = menuBadges::addOnlineCountdown}},
    {BqmCustomerService, Top, "ui/menu/bqmCustomerService.png", openCustomerService, {.isShown = hasCustomerService}},
    {VkLoginID, Top, "ui/menu/VK.png", openCommunity, {.isShown = inStoreDOV}},
};

} // namespace

const std::vector<MenuEntry>& menuEntries() { return entries; }

const MenuEntry* menuEntry(int64_t id) {
    auto entry = std::find_if(entries.begin(), entries.end(), [id](const MenuEntry& e) { return e.id == id; });
    return entry == entries.end() ? nullptr : &*entry;
}
