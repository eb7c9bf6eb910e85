// The window of a storefront: a title plate, a close button, and cells that show what there is to buy.
//
//     auto window = openWindow<StorefrontWindow>();
//     for (const Offer& offer : OFFERS)
//         window->addOffer({.picture = offer.id, .amount = offer.amount}, [price = offer.prize] { … });
#pragma once

#include "base/UiFrame/LButton.h"
#include "base/kit/modalWindow.h"

class StorefrontWindow : public ModalWindow {
  public:
    explicit StorefrontWindow(const std::string& titlePlate = "ui/common/title.png");

    struct Offer {
        int64_t picture = 1; // of a pile of coins, larger with each number
        int64_t amount = 0;  // of dragon coins
    };
    // The next cell, two in a row and three rows. What a storefront adds to it takes no touch from it.
    Node& addOffer(const Offer& offer, std::function<void()> tapped);

  protected:
    void addCoins(Vec2 place, float room); // how many the player has, as they change

  private:
    size_t offers_ = 0;
};

// A number in pictures, one for each character: FOLDER/7.png, FOLDER/dot.png. Placed by its lower left corner.
Ref<Node> numberOfPictures(const std::string& folder, const std::string& number);
