// The registration pages of the publishers whose login forms have a Register button.
#pragma once

#include "client/start/channelLogins/registrationPage.h"

namespace bqmappleRegisterLayer {
void showRegisterLayer(RegistrationPage::OnClose onClose);
}
namespace dovRegisterLayer {
void showRegisterLayer(RegistrationPage::OnClose onClose);
}
namespace klRegisterLayer {
void showRegisterLayer(RegistrationPage::OnClose onClose);
}
namespace wexRegisterLayer {
void showRegisterLayer(RegistrationPage::OnClose onClose);
}
namespace pvRegisterLayer {
void showRegisterLayer(RegistrationPage::OnClose onClose);
}
namespace pvForgetpassewordLayer { // for who has forgotten his password there
void showRegisterLayer();
}
