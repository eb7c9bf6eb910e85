// The screen of one battle: first a wait for its record, then the fighters and the controls, at last the result.
#pragma once

#include "base/ui/UiButton.h"
#include "client/battle/fight/FightPlayback.h"
#include "client/battle/fight/FightScene.h"

class LProgressBar;

class BattleScene : public engine::Scene {
  public:
    explicit BattleScene(int64_t groundMap);

    void waitForRecord(); // once it runs
    void receiveRecord(BuffPacket& packet);
    void expectRecord(); // soon
    void close();
    void closeAfterRefusal(const std::string& reason = "");

    void setResult(Ref<Node> layer, std::function<void(const FightScene::Outcome&)> show);
    void replay();                         // while the result is shown
    std::optional<int64_t> result() const; // none before the record

    double speed() const;
    void hideTip() { tip_->hide(); }

  private:
    void addGround(int64_t map);
    void receiveReward(BuffPacket& packet);
    void begin(const FightData& data);
    void addSubstituteButton(int64_t position);

    void chooseSpeed(size_t speed);
    void onSpeedTap();

    void showSkipButton(bool isAlwaysAllowed);
    void clickSkipFight(); // players of a low level need some VIP levels for it
    void skip();
    void showResult();

    Ref<LProgressBar> waiting_;
    std::optional<FightResult> reward_;
    Ref<FightPlayback> playback_; // once the record is here
    size_t speed_ = 0;
    Ref<UiButton> skipButton_, speedButton_;
    std::map<int64_t, Ref<UiButton>> substituteButtons_;
    Ref<FightTip> tip_;
    Ref<Node> resultLayer_;
    engine::Callback<void(const FightScene::Outcome&)> showResult_;
};
