// What the player has chosen in a window stays chosen when the line breaks, so that he acts on nothing else.
#include "badLine.h"
#include "client/guilds/guild/guildScene.h"
#include "client/hero/birthChart/packetScene.h"
#include "client/hero/pet/petWindow.h"
#include "client/items/backpack/rolePackLayer.h"
#include "client/items/beset/besetScene.h"
#include "client/items/equip/equipStrengthenLayer.h"
#include "client/people/chat/chatScene.h"
#include "client/people/email/emailScene.h"

namespace {

TEST_F(BadLine, WhatWasChosenStaysChosen) {
    const struct {
        const char* name;
        void (*open)();
        std::vector<Target> way;
        Target sign; // of the choice; it stays where it is
    } CHOICES[] = {
        {"crystals", besetScene::requestScene, {text("BesetWindow_changeCharacter"), "Cempaka"}, "Tongkat Besi"},
        {"friend", chatScene::openFriend, {"Mat Kilau"}, "81 tahap"},
        {"gems", equipStrengthenLayer::pushScene, {text("Gem_Label2"), "Kecubung Retak"}, "Kecubung Biasa"},
        {"guild's log", guildScene::pushScene, {text("MyClan_log")}, "menyumbang"},
        {"horoscopes", packetScene::pushScene, {engine::Vec2(277, 81)}, "Cempaka"},
        {"mail", emailScene::requestScene, {"Dari bendahara kota"}, "melawan lanun"},
        {"pet", petWindow::requestWindow, {"Anak Serigala"}, picture("head_selected.png")},
        {"training", rolePackLayer::pushScene, {text("trainingwindowtitle"), "Berlian"}, picture("btnSelect.png")},
    };
    for (const auto& choice : CHOICES) {
        SCOPED_TRACE(choice.name);
        open(choice.open);
        for (const Target& target : choice.way) {
            player.tap(target);
            player.wait(0.5);
        }
        auto height = [&] {
            player.until(choice.sign);
            return player.find(choice.sign)->boxOnScreen().y;
        };
        const float before = height();
        cut();
        player.wait(0.7);
        EXPECT_EQ(height(), before);
        while (engine::runningScene() != MainScene::getScene())
            engine::popScene();
    }
}

} // namespace
