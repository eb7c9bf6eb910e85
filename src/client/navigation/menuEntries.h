// The entries of the feature menu. A feature joins the menu with a row here: its icon, when it shows, when it asks for
// attention, and how it opens.
#pragma once

#include <cstdint>
#include <vector>

struct MenuEntry {
    enum Group { Bottom, Side, Top };

    int64_t id; // GEnum::EFunctionId
    Group group;
    const char* icon;
    void (*open)();
    bool (*isShown)() = nullptr; // beyond being unlocked
    bool (*flashes)() = nullptr;
    void (*calm)() = nullptr; // the player has looked: it need not flash any more
};

const std::vector<MenuEntry>& menuEntries(); // the order inside each group
const MenuEntry* menuEntry(int64_t id);

namespace menuStatus {

bool isOpenActivity(int64_t eventId); // by its dates, on the clock of the server's zone

// The helper entry opens the events that call loudest.
enum class Helper { World, Guild, Daily };
bool helperFlashes();
void openHelper();

} // namespace menuStatus
