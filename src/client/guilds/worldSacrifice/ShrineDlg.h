// A shrine that many players raise together: three offerings, of which each may make one a day, its level, and the log
// of who has offered what. The guild has one, and the world.
#pragma once

#include "base/UiFrame/LButton.h"
#include "client/guilds/guild/GuildActivityDlg.h"
#include "native/BuffPacket.h"
#include "native/ZQDataList.h"

#include <array>
#include <optional>

struct Shrine {
    static constexpr size_t KINDS = 3; // of offerings
    struct Offered {
        int64_t age = 0; // seconds
        int64_t playerId = 0;
        std::string name;
        std::string offering; // in the keys of its texts
    };

    const char* title; // a picture
    int64_t infoId, offeringId;
    const std::string& (*words)(const std::string& name);          // its own texts
    std::array<std::array<const char*, 3>, KINDS> gains;           // that an offering brings, as its success tells them
    int64_t (*levelOf)(int64_t told);                              // the server's
    int64_t (*expOf)(int64_t level);                               // that ends it; 0 for one that nobody knows
    std::string (*blessing)(int64_t level);                        // what it does for everybody; "": nothing to say
    void (*writeOffered)(Node& row, Size size, const Offered& by); // a line of the log
};

class ShrineDlg : public GuildActivityDlg {
  public:
    ShrineDlg(const Shrine& shrine, const Ref<Node>& statue, bool returnToGuild);

  private:
    void addOffering(Node& panel, size_t kind);
    void addLog();
    void offer(size_t kind);
    void update(native::BuffPacket& packet);
    void receiveResult(native::BuffPacket& packet);
    void onTouch(Vec2 point);
    void requestSacrificeInfo() const;

    const Shrine& shrine_;
    Ref<Node> sprStatue_;
    Ref<Node> stands_[Shrine::KINDS];
    Ref<LButton> buttons_[Shrine::KINDS];
    Ref<engine::Label> level_, exp_;
    Ref<native::ZQDataList> log_;
    std::optional<size_t> unanswered_; // what was offered
    std::optional<int64_t> lv_;        // as shown
};
