// What both lists of servers are made of: a window that hears the answer to a choice, buttons named by servers, and the
// line about the next one to open.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/modalWindow.h"
#include "client/start/login/serverChoice.h"
#include "native/ZQDataList.h"

Ref<ModalWindow> openServerPopup(const WindowLook& look); // over the running scene
void closeServerPopup(const Weak<ModalWindow>& popup, engine::Callback<void()>& onClose);

// There is no list for who logs in. One that is still open belongs to somebody else.
void tellRefusedList(const serverChoice::Reply& reply, const Weak<ModalWindow>& popup,
                     engine::Callback<void()>& onClose, const std::function<void()>& onFail);

// The first server that is still to open, in a line of its own; whether there is one.
bool showSoonOpen(Node& panel, const std::vector<ServerInfo>& servers, Vec2 centre);

// The button of one server, with a badge over its corner ("" for none).
Ref<LButton> serverButton(const ServerInfo& server, const Picture& up, LButtonLook look, const std::string& badge);

// Buttons in cells, as many side by side as the view has room for; a row that is longer than its view runs sideways.
constexpr Size SERVER_CELL{280, 82};
Ref<native::ZQDataList> serverList(const std::vector<Ref<LButton>>& buttons, Size view);
Ref<native::ZQDataList> serverRow(const std::vector<Ref<LButton>>& buttons, float width);
