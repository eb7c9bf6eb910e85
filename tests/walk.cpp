// A walk through the client for who has no display: the tests' player starts it afresh, goes on from screen to screen
// and saves a picture of each. The next screen on his way gets the next lines here.
#include "base/common/GameString.h"
#include "client/city/navigation/MenuBottom.h"
#include "localserver/answers/goals.h"
#include "support/player.h"

#include <cstdio>
#include <exception>

namespace {

void walk(Player& player) {
    int pictures = 0;
    auto pass = [&](const std::string& screen) {
        std::string name = "walk-" + std::to_string(++pictures) + "-" + screen;
        player.save(name);
        std::printf("build/screens/%s.png\n", name.c_str());
    };

    player.until(picture("Verticalwhite.png"));
    player.wait(0.5);
    pass("maker");
    player.wait(1.5);
    pass("opening");
    player.tap(picture("butCD_upSkin.png"));
    player.until([&] { return player.server.connections() > 0; });
    player.wait(1);
    pass("login");
    player.tap(picture("serverList_overSkin.png"));
    player.until(picture("allServerTitle.png"));
    pass("servers");
    player.tap(picture("btnClose_upSkin.png"));

    // One account has no role yet; the other one plays, from another start on.
    player.tap("Nama pengguna");
    player.type("baru");
    player.tap("Kata laluan");
    player.type("rahsia");
    player.tap(picture("butCreateRole_downSkin.png"));
    player.until(picture("dice.png"));
    player.wait(1);
    pass("role");
    player.restart(R"({"autoUpdate": true})");
    player.until([&] { return player.server.connections() > 0; });
    player.tap("baru");
    player.erase(4);
    player.type("saya");
    player.tap(picture("butCreateRole_downSkin.png"));
    player.until("Wira Malam");
    player.wait(3); // its name has gone
    pass("city");
    player.tap({900, 30}); // down the street, below its people
    player.wait(2);
    pass("street");

    // An instance, from the gate to the chest.
    player.until([&] {
        player.tap({850, 30});
        player.wait(2);
        return player.sees("Gerbang");
    });
    player.tap("Gerbang");
    player.until("Sawah Terbiar");
    player.wait(0.5);
    pass("instances");
    player.tap("Sawah Terbiar");
    player.until(picture("butBack_upSkin.png"));
    player.wait(0.5);
    pass("instance");
    player.until(
        [&] {
            player.tap({700, 200}); // towards the first group
            player.wait(1);
            return player.sees(picture("skipFight.png"));
        },
        60);
    for (int moment = 0; moment < 20 && player.sees(picture("skipFight.png")); ++moment) {
        player.wait(0.4);
        pass("battle");
    }
    while (!player.sees(picture("clearing_background.png"))) {
        player.wait(1);
        player.tap({700, 200}); // on to the next group, and out of each battle
    }
    player.wait(3);
    pass("settlement");
    player.tap("Sahkan");
    player.until("Gerbang");
    player.wait(1);

    localserver::goals.closed.clear(); // he sees also what opens to others later
    player.server.push(localserver::openedSystems());
    player.wait(0.2);
    MenuBottom::runGuideConfig();
    player.tap(picture("menuPet_upSkin.png"));
    player.until(picture("beiBao_upSkin.png"));
    player.wait(0.5);
    pass("pets");
    player.tap(picture("btnClose_upSkin.png"));

    player.tap(picture("rechargeBg_upSkin.png"));
    player.tap(picture("recharge_upSkin.png"));
    player.until("TEST 10");
    pass("storefront");
    player.tap("TEST 10");
    player.tap("Sahkan");
    player.until("Pembelian berjaya.");
    pass("bought");
    player.wait(3);

    player.tap(picture("menuAddGuide_upSkin.png"));
    player.until("Bos Tengah Hari");
    pass("activities");
    player.tap("Harian");
    player.until("Gaji harian");
    pass("day");
    player.tap(picture("btnClose_upSkin.png"));

    player.tap(picture("menuHenchman_upSkin.png"));
    player.until("Wak Long");
    pass("captives");
    player.tap(picture("btnClose_upSkin.png"));

    player.tap(picture("menuAddMineWar_upSkin.png"));
    player.until("Raja Besi");
    pass("mines");
    player.tap(picture("btnClose_upSkin.png"));

    player.tap(picture("menuZodiac_upSkin.png"));
    player.until(picture("start_upSkin.png"));
    player.wait(0.5);
    pass("palaces");
    player.tap(picture("btnClose_upSkin.png"));

    // A team of his own.
    player.tap(picture("Icon_groupsCopy.png"));
    player.until(picture("city1_upSkin.png"));
    pass("teams");
    player.tap(picture("city1_upSkin.png"));
    player.until("Dewi");
    pass("open-teams");
    player.tap(picture("6.png"));
    player.tap("OK");
    player.until("Ketua");
    pass("team");
    player.tap(picture("9.png"));
    player.until(picture("66.png"));
    player.tap(picture("btnClose_upSkin.png"));

    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    pass("menu");
    player.tap(picture("Icon_Muse_upSkin.png"));
    player.until(picture("btnDrawExp_upSkin.png"));
    pass("meditation");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Refine_upSkin.png"));
    player.until("Pengukuhan");
    pass("forge");
    player.tap("Pasang Permata");
    player.wait(0.5);
    pass("gems");
    player.tap("Gabung Permata");
    player.wait(0.5);
    pass("better-gems");
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Beset_upSkin.png"));
    player.until(text("BesetWindow_changeCharacter"));
    pass("crystals");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Astrology_upSkin.png"));
    player.until("Buru automatik");
    player.wait(0.5);
    player.tap(picture("npc1_up.png"));
    player.wait(0.5);
    pass("hunting-stars");
    player.tap("Beg bintang");
    player.wait(0.5);
    pass("stars");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(0.5);
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Guild_upSkin.png"));
    player.tap("Persatuan lain");
    player.until("Gerhana");
    pass("guilds");
    player.tap("Persatuan saya");
    player.tap(text("MyClan_clanClub"));
    player.until("Penjaga Kuil");
    player.wait(1);
    pass("guild-hall");
    player.tap(*player.find("Penjaga Kuil")->parent());
    player.until(text("MyClan_Shrine_btx"));
    player.wait(0.5);
    pass("shrine");
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(*player.find("Pencari Naga")->parent());
    player.tap(text("WORLD_FIND_DRAGON_btn2"));
    player.until("Sahkan");
    pass("cards");
    player.tap("Sahkan");
    player.tap(picture("btnClose_upSkin.png"));
    player.tap(*player.find("Gerbang")->parent());
    player.until("Lela");
    player.wait(1);
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Talent_upSkin.png"));
    player.until("Badan Besi");
    pass("talents");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Skill_upSkin.png"));
    player.until(picture("ui/stunt/grid.png"));
    pass("soul");
    player.tap(picture("btnBack_upSkin.png"));
    player.wait(1);
    player.tap(picture("effective_upSkin.png"));
    player.until("Peralatan");
    pass("combat-power");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("leftList_upSkin.png"));
    player.tap("Cabaran arena");
    player.until(picture("emptyAvatar_background.png"));
    pass("arena");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("leftList_upSkin.png"));
    player.tap("tiang digunakan");
    player.until("Kristal naga");
    pass("altar");
    player.tap(picture("btnClose_upSkin.png"));
    player.wait(1);
    player.tap(picture("zhujiemian_1016.png"));
    player.wait(1);
    player.tap(picture("Icon_Map_upSkin.png"));
    player.wait(1);
    pass("world");
    player.tap(picture("city1004_upSkin.png"));
    player.until("Nakhoda Ripin");
    player.wait(3);
    pass("harbour");
}

} // namespace

int main() {
    try {
        localserver::systemsOpenByLevel = true;
        Player player([] {});
        player.updates.serveFolder("localserver/updates");
        player.restart(R"({"autoUpdate": true})");
        walk(player);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
