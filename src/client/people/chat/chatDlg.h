// What both sides of the chat screen have: the tabs that lead from one to the other, a view on lines, and a field to
// write in.
#pragma once

#include "base/kit/modalWindow.h"
#include "engine/editBox.h"
#include "native/ZQList.h"

#include <deque>

class chatDlg : public ModalWindow {
  public:
    enum Side { Public = 1, Private };

    virtual void refreshContent() = 0; // draws all lines afresh
    virtual void addContent() = 0;     // the newest one

    void setTextInputState(bool visible) { editFrame_->setVisible(visible); }

  protected:
    static constexpr float MARGIN = 24, INPUT_TOP = 88, BOX_TOP = 566; // of what lies under the header
    static constexpr Size DIALOG{992, 666};

    chatDlg(Side side, Rect linesBox);

    void addLine(const Ref<Node>& row);
    void removeLines();

    virtual bool canSay() { return true; }          // otherwise it tells why not
    virtual bool say(const std::string& typed) = 0; // false: not yet, and it stays in the field

    Ref<native::ZQList> chatBoxList_;

  private:
    void addTabs(Side side);
    void addList(Rect box);
    void addWaiting();
    void addInput();
    void send();

    Ref<engine::EditBox> editFrame_;
    bool isHeld_ = false;           // a finger is on the lines: they stay, or its tap would miss the link beneath it
    std::deque<Ref<Node>> waiting_; // those that came meanwhile
};
