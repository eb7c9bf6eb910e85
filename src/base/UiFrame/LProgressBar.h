// The loading bar: a logo over a bar that shows how long the wait has lasted, not how far the work has come. It takes
// every touch. The caller adds it, mostly at z 65535, and removes it when the wait is over:
//
//     auto bar = LProgressBar::create({.withCover = true});
//     bar->addTo(scene);
#pragma once

#include "base/lib/Common.h"
#include "native/widgets.h"

struct LProgressBarOptions {
    bool hideLogo = false;
    bool withCover = false;         // black over all that lies beneath
    std::function<void()> onReturn; // adds a button to give up
    // For a wait that the server ends. Half a minute after its last answer the bar goes by itself, with a message, and
    // calls this; so it does when the connection is lost.
    std::function<void()> onSilence;
};

class LProgressBar : public native::ZQPopupLayer {
  public:
    static Ref<LProgressBar> create(const LProgressBarOptions& options = {});
    void addTo(Node& scene, int z = 65535); // at its usual place

    static void connectionLost();
    static void serverAnswered(); // the login has come a step further
    static void stopWaiting();    // the player has to answer now

  private:
    void waitFromNow();
    void giveUp();

    std::function<void()> onSilence_;
};
