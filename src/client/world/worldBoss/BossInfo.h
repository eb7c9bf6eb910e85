// The boss panel: his level and health, whether the player fights and revives by himself, and what he can buy against
// the boss: inspirations and a rebirth.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/kit/valueBar.h"
#include "native/BuffPacket.h"

namespace BossScene {

class BossInfo : public Node {
  public:
    BossInfo(int64_t bossId, std::function<void()> rebirth); // what a paid rebirth does

    void receiveBoss(native::BuffPacket& packet);
    void receiveHp(native::BuffPacket& packet);
    int64_t startTime() const { return startTime_; }
    int64_t maxHp() const { return maxHp_; }
    void setRevives(int64_t count); // used so far
    void endOffers();               // with their questions: the boss is gone

    bool fightsByItself() const;
    bool revivesByItself() const;
    void stopFightingByItself();

  private:
    void addBoss(int64_t bossId);
    void addBoxes();
    void addOffers();
    Ref<LButton> addOffer(const std::string& skin, Vec2 place, std::function<void()> act);
    void showHp(int64_t hp);

    void inspire(int64_t payment);
    void showResult(native::BuffPacket& packet);
    void showInspiration();
    void askForRebirth();

    bool isGuildBoss_;
    std::function<void()> rebirth_;
    int64_t maxHp_ = 0, startTime_ = 0;
    bool isInspiring_ = false; // the server hasn't said how it went

    engine::Label* lblBossName_ = nullptr;
    engine::Label* lblInspire_ = nullptr;
    Ref<ValueBar> blood_;
    Ref<LCheckBox> chkAutoFight_, chkAutoRebirth_;
    Ref<LButton> btnInspire1_, btnInspire2_, btnInspire3_; // for dragon coins, for experience; the rebirth
};

} // namespace BossScene
