// The window of timed events: a list at the left, at the right the chosen one with its rewards and their buttons.
//
//     auto window = engine::make<EventsWindow>(EventsWindow::Look{.title = …, .read = pages, .pick = sendPick,
//                                                                 .pickedId = kEventNewPickID});
//     engine::runningScene()->addChild(window, 65535);
#pragma once

#include "base/UiFrame/LBaseDlg.h"
#include "client/offers/eventNew/eventPage.h"
#include "native/ZQDataList.h"

class EventsWindow : public LBaseDlg {
  public:
    struct Look {
        std::string title;
        std::vector<EventPage> (*read)();
        void (*pick)(Node& window, int64_t eventId, int64_t rewardId);
        int64_t pickedId;  // the packet that answers it
        int64_t first = 0; // the event that it opens with, if it is there
    };
    explicit EventsWindow(Look look);

    void refresh(); // the server has told something; what the player looks at stays

  private:
    void choose(int64_t eventId);
    void showList();
    void showPage(const EventPage& page);
    Ref<Node> row(int64_t eventId, const EventTier& tier);
    void claim(int64_t eventId, const EventTier& tier);

    Look look_;
    std::vector<EventPage> pages_;
    int64_t chosen_;
    Ref<native::ZQDataList> list_, tiers_;
    Node& page_; // but for the tiers
    engine::Label& number_;
};
