#include "base/unbuilt.h"
#include "client/start/channelLogins/registerLayers.h"

void klRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    unbuilt("klRegisterLayer.showRegisterLayer");
    onClose({});
}
