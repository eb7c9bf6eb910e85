// The stores with an account form.
#include "client/start/channelLogins/atStore.h"

#include <filesystem>

namespace {

using AccountForms = AtStore;

TEST_F(AccountForms, SendTheAccountInSmallLettersAndRememberIt) {
    const struct {
        const char *store, *start, *asked, *kept;
    } cases[] = {{"BQMAPP", "startBtn_upSkin.png", "10 abc Rahsia", "abc"},
                 {"DOVIOS", "startBtn_upSkin.png", "10 abc Rahsia", "abc"},
                 {"KL", "startBtn_upSkin.png", "10 abc Rahsia", "AbC"}};
    for (const auto& [store, start, asked, kept] : cases) {
        SCOPED_TRACE(store);
        std::filesystem::remove(player.folder() + "record.json");
        open(store);
        fillIn("AbC", "Rahsia");
        player.save(std::string("login-") + store);
        player.tap(picture(start));
        EXPECT_EQ(askedForServers(), asked);
        enterCity();
        open(store);
        EXPECT_TRUE(player.sees(kept));
        player.tap(picture(start));
        EXPECT_EQ(askedForServers(), asked);
    }
}

} // namespace
