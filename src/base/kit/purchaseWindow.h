// Buys some of something: what is said of it, how many, and the button that asks for them. It stays open.
//
//     openWindow<PurchaseWindow>(PurchaseWindow::Look{
//         .description = text("Pet_Label82"), .most = 99, .isFull = text("Pet_Label15"),
//         .answer = KPetPayID, .buy = sendPurchase});
#pragma once

#include "base/kit/modalWindow.h"
#include "base/kit/quantityPicker.h"
#include "base/net/sendOnce.h"

class HyperLable;

class PurchaseWindow : public ModalWindow {
  public:
    struct Look {
        std::string description;
        std::string caption;                                 // at the lower left
        std::function<std::string(int64_t count)> captionOf; // in its place: what so many cost
        int64_t most = 1;
        int64_t value = 1;
        std::string isFull; // what to say when somebody wants more than there can be
        Answers answer;     // to a purchase; until it comes the button sends no other
        std::function<void(int64_t count)> buy;
    };
    explicit PurchaseWindow(const Look& look);

    void addLink(const std::string& caption, std::function<void()> follow);
    void setDescription(const std::string& description);
    void setMost(int64_t most) { count_->setMost(most); }
    int64_t count() const { return count_->value(); }

  private:
    Ref<HyperLable> description_;
    Ref<engine::Label> caption_;
    Ref<QuantityPicker> count_;
};
