// The bag of the pets: its touches, and how it follows the server.
#include "client/hero/pet/packetIds.h"
#include "client/hero/pet/petStage.h"
#include "client/items/backpack/inventoryStage.h"

using namespace NetPacketID;
using localserver::Reply, localserver::Replies;

namespace {

constexpr int64_t EGG = 6301, FRAGMENTS = 6311, CHARMS = 6335, PILLS = 6336; // in this order at first

class PetBag : public WithPets {
  protected:
    PetBag() {
        player.tap(picture("beiBao_upSkin.png"));
        player.until("Beg Haiwan");
        player.wait(0.3);
    }

    static Target item(int64_t templeId) { return picture(format("goodIco/%d.png", templeId)); }
    Target cell(size_t number) { return Target(*cells().at(number - 1)); }
    std::vector<gameItem*> cells() {
        std::vector<gameItem*> all;
        collect(*engine::runningScene(), all);
        return all;
    }
    // What the cells of the first page show, by template.
    std::vector<int64_t> shown(size_t count) {
        std::vector<int64_t> all;
        for (gameItem* cell : cells())
            if (all.size() < count)
                all.push_back(cell->getHasItem() ? std::stoll(cell->getItmeImage().substr(8)) : 0);
        return all;
    }

  private:
    static void collect(engine::Node& node, std::vector<gameItem*>& all) {
        if (auto* cell = dynamic_cast<gameItem*>(&node))
            all.push_back(cell);
        for (auto& child : node.children())
            collect(*child, all);
    }
};

using Items = std::vector<int64_t>;

TEST_F(PetBag, IsTouchedAsTheOthersAndTidiedAgain) {
    EXPECT_EQ(shown(5), (Items{EGG, FRAGMENTS, CHARMS, PILLS, 0}));
    player.tap(item(CHARMS));
    player.wait(0.4);
    EXPECT_TRUE(player.sees("Azimat Latihan"));
    EXPECT_FALSE(player.sees("Buang")) << "charms have no buttons here";
    player.tap(cell(20)); // closes the tip

    player.tap(item(EGG));
    player.wait(0.08);
    player.tap(item(EGG));
    player.wait(0.6);
    EXPECT_FALSE(player.sees("Guna")) << "two taps open nothing";

    player.lift(item(EGG));
    player.drop(cell(5));
    EXPECT_EQ(shown(5), (Items{0, FRAGMENTS, CHARMS, PILLS, EGG}));
    player.lift(item(PILLS));
    player.drop(item(FRAGMENTS));
    EXPECT_EQ(shown(5), (Items{0, PILLS, CHARMS, FRAGMENTS, EGG}));
    player.lift(item(EGG));
    player.drop(Target(30, 300)); // beside the grid
    EXPECT_EQ(shown(5), (Items{0, PILLS, CHARMS, FRAGMENTS, EGG}));

    player.swipe(cell(8), {-200, 0});
    player.wait(0.6);
    player.tap("Susun");
    player.wait(0.6);
    EXPECT_EQ(shown(5), (Items{EGG, FRAGMENTS, CHARMS, PILLS, 0}));
    EXPECT_TRUE(player.sees(item(EGG))) << "back on the first page";
}

TEST_F(PetBag, AnEggBecomesAPetWithALevel) {
    player.tap(item(EGG));
    player.tap("Guna");
    player.until(text("Pet_EggHatched"));
    EXPECT_EQ(shown(4), (Items{0, FRAGMENTS, CHARMS, PILLS}));
    player.tap(picture("btnClose_upSkin.png"));
    const auto& hatched = petData::getPetInfo().rbegin()->second;
    EXPECT_EQ(petData::kindOf(hatched).name, "Anak Serigala");
    EXPECT_EQ(hatched.level, 1);
    EXPECT_EQ(player.count(picture("petIco/11.png")), 2) << "in the list";
}

TEST_F(PetBag, NewItemsTakeTheFirstEmptyCell) {
    player.lift(item(EGG));
    player.drop(cell(5));
    player.tap(item(FRAGMENTS));
    player.tap("Gabung");
    player.until(text("CompoundWindow_CompoundSuccess"));
    EXPECT_EQ(shown(5), (Items{EGG, FRAGMENTS, CHARMS, PILLS, EGG}));
}

TEST_F(InBag, AnEggHatchesInTheHeroesBagToo) {
    localserver::stable.pets.clear(); // the first one waits until he opens their window
    turnPack();
    player.tap(pack(posOf(EGG)));
    player.tap("Guna");
    player.until(text("Pet_EggHatched"));
    player.wait(2.5);
    rolePackLayer::popScene();
    player.tap(picture("menuPet_upSkin.png"));
    player.until([&] { return player.count("Anak Serigala") == 3; }); // the chosen one twice
}

TEST_F(WithPets, TheBagsWaitingBarNeverStays) {
    player.server.answer(KPetBackpackID, [](auto&) { return Replies{}; });
    player.tap(picture("beiBao_upSkin.png"));
    player.wait(31);
    player.tap(text("IDS_NO_ANSWER"));
    player.server.answer(KPetBackpackID, localserver::preparedAnswers().at(KPetBackpackID));
    player.tap(picture("beiBao_upSkin.png"));
    player.until("Beg Haiwan");
}

} // namespace
