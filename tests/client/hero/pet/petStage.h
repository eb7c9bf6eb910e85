// A player who has opened the pet window from the city's menu.
#pragma once

#include "base/common/playerInfo.h"
#include "base/globals.h"
#include "client/hero/pet/petData.h"
#include "client/hero/pet/petWindow.h"
#include "localserver/answers/pets.h"
#include "support/city.h"

class WithPets : public InCity {
  protected:
    WithPets() {
        player.tap(picture("menuPet_upSkin.png"));
        player.until([] { return petWindow::open() != nullptr; });
        player.wait(0.3);
        player.server.forgetReceived();
    }
    static petWindow& window() { return *petWindow::open(); }
    static localserver::Pet& kept(int64_t id) { return localserver::stable.pets.at(id); } // the server's
};
