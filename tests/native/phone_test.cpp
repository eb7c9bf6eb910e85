#include "support/phone.h"
#include "tests/engine/stage.h"

#include <gmock/gmock.h>

using namespace native;

class PhoneTest : public StageTest {
  protected:
    phone::ScriptedShell* shell = takePhone();
};

TEST_F(PhoneTest, AnAnswerWaitsForAFrameAndSurvivesTheScene) {
    shell->answer("com/x/Login.start",
                  [](const phone::Call& call) { std::get<phone::Reply>(call.arguments[0])("in"); });
    shell->answer("Login.start", [](const phone::Call& call) { call.reply({{"uid", "7"}}); });
    std::vector<std::string> heard;
    phone::callAndroid("com/x/Login", "start", {phone::Reply([&](const std::string& text) { heard.push_back(text); })},
                       "(I)V");
    phone::callIos("Login", "start", {}, [&](const phone::Fields& fields) { heard.push_back(fields.at("uid")); });
    EXPECT_TRUE(heard.empty());
    engine::replaceScene(engine::Scene::create());
    frames(1);
    EXPECT_EQ(heard, Told({"in", "7"}));
}

TEST_F(PhoneTest, TheRecordShowsCallsButNoSecrets) {
    phone::callIos("Pay", "buy", {{"id", "5"}, {"password", "hush"}, {"accessToken", "hush"}, {"url", "x"}});
    phone::callAndroid("a/B", "log", {R"({"user": "Ayu", "pw": "hush, now", "n": 1})", int64_t{3}, true}, "");
    EXPECT_THAT(shell->calls, testing::ElementsAre("Pay.buy(accessToken=***, id=5, password=***, url=x)",
                                                   R"(a/B.log({"user": "Ayu", "pw": ***, "n": 1}, 3, true))"));
}

TEST_F(PhoneTest, ALongTextIsRecordedAtOnce) {
    std::string longText(1 << 17, 'a');
    phone::callAndroid("a/B", "log", {longText + "token=" + longText}, "");
    EXPECT_TRUE(shell->calls.front() == "a/B.log(" + longText + "token=***)");
}

TEST(Phone, TheSystemOpensPagesOnly) {
    for (const char* page :
         {"https://example.com/a?b=1", "HTTP://example.com", "market://details?id=x", "itms-apps://x"})
        EXPECT_TRUE(phone::isPage(page)) << page;
    for (const char* other : {"", "https:", "file:///etc/passwd", "javascript:alert(1)", "intent://x", "tel:112",
                              "-https://x", " https://x", "x"})
        EXPECT_FALSE(phone::isPage(other)) << other;
}
