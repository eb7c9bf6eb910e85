// The entries of the feature menu. A feature joins the menu with a row here: its icon, when it shows, when it asks for
// attention, and how it opens.
#pragma once

#include "engine/node.h"

#include <cstdint>
#include <vector>

struct MenuEntry {
    enum Group { Bottom, Side, Top };
    struct More {
        bool (*isShown)() = nullptr; // beyond being unlocked
        bool (*flashes)() = nullptr;
        void (*calm)() = nullptr;                     // the player has looked: it need not flash any more
        void (*badge)(engine::Node& entry) = nullptr; // what it carries beside its icon
    };

    int64_t id; // GEnum::EFunctionId
    Group group;
    const char* icon;
    void (*open)();
    More more = {};
};

const std::vector<MenuEntry>& menuEntries(); // the order inside each group
const MenuEntry* menuEntry(int64_t id);
