// The frame that both lists of servers stand in: a modal panel over the login scene that hears the answer to a choice.
#pragma once

#include "client/UiFrame/LButton.h"
#include "client/login/serverChoice.h"
#include "native/ZQPopupLayer.h"

class ServerPopup : public native::ZQPopupLayer {
  public:
    // Over the running scene. Its contents go on the panel, which is as large as its background.
    static Ref<ServerPopup> open(Ref<Node> panel);

    Node& panel() { return *panel_; }
    // The first server that is still to open, in a line of its own; whether there is one.
    bool showSoonOpen(const std::vector<ServerInfo>& servers, Vec2 centre);

  private:
    Ref<Node> panel_;
};

// The button of one server, named by it, with a badge in its corner ("" for none).
Ref<LButton> serverButton(const ServerInfo& server, const LButtonLook& look, const Picture& up,
                          const std::string& badge);
