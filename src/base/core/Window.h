// No screen uses this yet.
// The base of the windows on instance maps: a modal layer with a background that fills the screen as far as it fits,
// and a close button in its upper right corner. A subclass calls init() and removes itself when it is closed.
#pragma once

#include "base/lib/Common.h"
#include "base/uiLib/Button.h"
#include "native/widgets.h"

class Window : public native::ZQPopupLayer {
  public:
    Button& closeButton() const { return *butClose; }

  protected:
    // Shows the window on the running scene.
    void init(std::function<void()> onClose, const std::string& background = DEFAULT_WINDOW_BACKGROUND);

  private:
    Ref<Button> butClose;
};
