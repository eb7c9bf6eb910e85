#include "base/unbuilt.h"
#include "client/start/channelLogins/registerLayers.h"

void dovRegisterLayer::showRegisterLayer(RegistrationPage::OnClose onClose) {
    unbuilt("dovRegisterLayer.showRegisterLayer");
    onClose({});
}
