// The heroic instances of a city, each to be passed once a day: to challenge them, to sweep those that were passed
// before, and to begin the city's day anew for dragon coins.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/modalWindow.h"
#include "client/journeys/instance/instancePages.h"

class InstanceHeroWindow : public ModalWindow {
  public:
    static void open(int64_t cityId);
    static void openAgain(); // in the city that the player has looked at last, at first the one he is in
    static void FindGoodInstance(int64_t instanceId); // in its city, with a mark over it

    // A challenge was begun: the city opens the window again when the player comes back.
    static bool getChallengeStatu();
    static void setChallengeStatu(bool pending);

    explicit InstanceHeroWindow(int64_t cityId);

  private:
    void addFoot();
    void setCity(int64_t cityId);
    Ref<InstanceButton> createTile(const instanceData::InstanceRecord& instance);
    void showTip(const instanceData::InstanceRecord& instance);
    void removeTip();
    void refreshCrrCityHeroicInstances();
    void sweepCrrCityHeroicInstances();

    int64_t crrCity_ = 0;
    Ref<InstancePages> pages_;
    std::map<int64_t, Weak<InstanceButton>> tiles_; // by instance
    Weak<Node> tip_;
    Ref<UiButton> butSweep_, butRefresh_;
    Ref<LButton> butLeft_, butRight_; // to the neighbouring cities
};
