// What both reforging windows are built of: one crystal with its bars, which can be locked but for the last free one.
// They show what the server has told last; its answers have them drawn again.
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/UiFrame/LCheckBox.h"
#include "base/kit/modalWindow.h"
#include "client/items/beset/besetData.h"

class CrystalWindow : public ModalWindow {
  public:
    void openOver(Node& scene);

  protected:
    CrystalWindow(int64_t playerCrystalId, const std::string& titlePicture, Size size);

    int64_t id() const { return id_; }
    const besetData::CrystalRecord& crystal() const; // an empty one when it is gone
    virtual void redraw() = 0;

    Ref<LCheckBox> lockBox(const besetData::CrystalProperty& bar); // none where the bar has to stay free
    void addButtons(Node& content, const std::vector<Ref<LButton>>& buttons, float gap); // centred at the foot
    static Ref<LButton> button(std::string_view key, std::function<void()> act);
    static Ref<engine::Label> label(const std::string& text, Color3 color, float widest);

    // An answer that ends with its result, behind the crystal's id and so many bytes that repeat the request.
    void readAnswer(int64_t packetId, int repeated, std::function<void()> done);

  private:
    bool hasLock(const besetData::CrystalProperty& bar) const;
    void changeLock(const besetData::CrystalProperty& bar); // from what it is

    int64_t id_;
    std::optional<besetData::CrystalProperty> nextLock_; // tapped while another one is being changed
};
