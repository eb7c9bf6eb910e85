// A question in the middle of a node: with a title, up to two buttons and, if wanted, a box to tick, a page to choose
// or a text to write. Nothing beneath it gets a touch.
//
//     UiMessageBoxEx::doQuery(scene, "", text("IDS_CLOSED_APP"), text("IDS_CONFIRM"), text("IDS_CANCEL"),
//                             [](const MessageAnswer& answer) { if (answer.isOk()) quit(); });
#pragma once

#include "base/lib/Common.h"
#include "engine/editBox.h"
#include "native/ZQPopupLayer.h"

constexpr int ID_MBOK = 1;
constexpr int ID_MBCANCEL = 2;

struct MessageAnswer {
    int result = ID_MBCANCEL;
    int64_t page = 0;     // doGotoPage
    std::string content;  // doModify
    bool checked = false; // doQueryCheckBox
    bool isOk() const { return result == ID_MBOK; }
};

class UiMessageBoxEx : public native::ZQPopupLayer {
  public:
    using Answered = std::function<void(const MessageAnswer&)>;

    static Ref<UiMessageBoxEx> doPrompt(Node& parent, const std::string& title, const std::string& message,
                                        const std::string& button = "");
    // As many buttons as there are texts for them.
    static Ref<UiMessageBoxEx> doQuery(Node& parent, const std::string& title, const std::string& message,
                                       const std::string& ok, const std::string& cancel, Answered answered);
    static Ref<UiMessageBoxEx> doQueryCheckBox(Node& parent, const std::string& message, const std::string& checkBox,
                                               bool checked, const std::string& ok, const std::string& cancel,
                                               Answered answered);
    static Ref<UiMessageBoxEx> doGotoPage(Node& parent, int64_t page, int64_t pages, Answered answered);
    static Ref<UiMessageBoxEx> doModify(Node& parent, const std::string& title, const std::string& content,
                                        const std::string& prompt, Answered answered);
    // A long text makes it wider, then higher.
    static Ref<UiMessageBoxEx> doHelp(Node& parent, const std::string& title, const std::string& message,
                                      const std::string& button = "");

    void autoHide(double seconds = 3);
    void onCloseMessagebox() { removeFromParent(); } // without an answer

  protected:
    void cleaned() override { answered_ = nullptr; }

  private:
    static Ref<UiMessageBoxEx> create(Node& parent, const std::string& frame, Size size, Answered answered);
    engine::Label& write(const std::string& text, float size, Vec2 anchor, Vec2 place, float width = 0);
    void addButtons(const std::string& ok, const std::string& cancel);
    Node& addButton(const std::string& image, const std::string& text, int result, float x);
    void answer(int result);

    Ref<Node> box_;
    MessageAnswer answer_;
    int64_t pages_ = 0; // to choose from
    Ref<engine::EditBox> edit_;
    engine::Callback<void(const MessageAnswer&)> answered_;
};
