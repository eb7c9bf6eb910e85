#include "engine/app.h"
#include "engine/files.h"
#include "engine/http.h"
#include "engine/scene.h"
#include "native/HttpLoader.h"
#include "native/crypto.h"
#include "support/player.h"
#include "support/zip.h"

#include <filesystem>
#include <gtest/gtest.h>

using namespace native;
namespace files = engine::files;

namespace {

class Downloads : public testing::Test {
  protected:
    Player player{[] {
        engine::openWindow({.hidden = true, .silent = true});
        engine::runScene(engine::Scene::create());
    }};
    std::vector<HttpLoader::Download> told;

    // What the last call of the call-back said.
    HttpLoader::Download load(const std::string& name, localserver::Page page,
                              const HttpLoader::Expected& expected = {},
                              const std::string& folder = files::updatedResources()) {
        told.clear();
        player.updates.serve("/" + name, std::move(page));
        HttpLoader::DownLoadFile(
            player.updates.url("/" + name), name, [&](auto& state) { told.push_back(state); }, expected, folder);
        player.until([&] { return !told.empty() && told.back().status >= HttpLoader::DONE; });
        return told.back();
    }
    std::vector<std::string> filesLeft() {
        std::vector<std::string> names;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(files::writableRoot()))
            if (entry.is_regular_file() && entry.path().filename() != "settings.json")
                names.push_back(entry.path().lexically_relative(files::writableRoot()));
        return names;
    }
};

} // namespace

TEST_F(Downloads, AFileIsReportedWholeOnce) {
    std::string body(100'000, 'x');
    auto last = load("config.xml", {.body = body, .bytesEachPoll = 10'000});
    EXPECT_EQ(last.status, HttpLoader::DONE);
    EXPECT_EQ(last.percent, 100);
    EXPECT_EQ(files::read(files::writableRoot() + "config.xml"), body);
    int64_t before = 0;
    int whole = 0;
    for (const auto& state : told) {
        EXPECT_GE(state.loaded, before);
        before = state.loaded;
        whole += state.loaded == state.total && state.total > 0 ? 1 : 0;
    }
    EXPECT_EQ(whole, 1);
}

TEST_F(Downloads, WhatIsNotAsAnnouncedLeavesTheOldFile) {
    files::write(files::writableRoot() + "a.txt", "old");
    const std::string body = "new content";
    struct {
        const char* fault;
        localserver::Page page;
        HttpLoader::Expected expected;
    } cases[] = {
        {"cut off", {.body = body, .cutAt = 5}},
        {"not there", {.status = 404, .body = body}},
        {"empty", {}},
        {"of another size", {.body = body}, {.size = 12}},
        {"longer than announced", {.body = std::string(1 << 20, 'x'), .bytesEachPoll = 10'000}, {.size = 5}},
        {"of another content", {.body = body}, {.sha256 = crypto::sha256("other")}},
    };
    for (const auto& [fault, page, expected] : cases) {
        auto last = load("a.txt", page, expected);
        EXPECT_EQ(last.status, HttpLoader::FAILED) << fault;
        EXPECT_EQ(last.loaded, 0) << fault;
        EXPECT_NE(last.error, 0) << fault;
        EXPECT_EQ(files::read(files::writableRoot() + "a.txt"), "old") << fault;
    }
    EXPECT_EQ(load("a.txt", {.body = body}, {.size = 11, .sha256 = crypto::sha256(body)}).status, HttpLoader::DONE);
}

TEST_F(Downloads, AnArchiveIsInUseOnceItIsThere) {
    EXPECT_EQ(files::find("csv/new.csv"), "csv/new.csv");
    auto last = load("1-2.zip", {.body = zipOf({{"csv/", "", S_IFDIR | 0755}, {"csv/new.csv", "id\n1"}})});
    EXPECT_EQ(last.status, HttpLoader::DONE);
    EXPECT_EQ(files::read(files::find("csv/new.csv")), "id\n1");
    EXPECT_EQ(filesLeft(), std::vector<std::string>{"res/csv/new.csv"});
}

TEST_F(Downloads, AnUnsoundArchiveChangesNothing) {
    files::write(files::updatedResources() + "a.csv", "old");
    files::write(files::updatedResources() + "folder/b.csv", "old");
    auto before = filesLeft();
    std::string damaged = zipOf({{"a.csv", std::string(1000, 'a') + "b"}});
    damaged[38] ^= 1;
    const std::pair<const char*, std::string> cases[] = {
        {"no archive", "PK, but not really"},
        {"damaged", damaged},
        {"climbing", zipOf({{"a.csv", "new"}, {"x/../../../a.csv", "new"}})},
        {"absolute", zipOf({{"a.csv", "new"}, {"/tmp/a.csv", "new"}})},
        {"with a drive", zipOf({{"a.csv", "new"}, {"C:\\a.csv", "new"}})},
        {"with a link", zipOf({{"a.csv", "new"}, {"etc", "/etc", S_IFLNK | 0777}})},
        {"a file for a folder", zipOf({{"a.csv", "new"}, {"folder", "new"}})},
        {"a bomb", zipOf({{"a.csv", "new"}, {"b.csv", std::string(80 << 20, '\0')}})},
    };
    for (const auto& [fault, body] : cases) {
        EXPECT_EQ(load("1-2.zip", {.body = body}).status, HttpLoader::FAILED) << fault;
        EXPECT_EQ(files::read(files::updatedResources() + "a.csv"), "old") << fault;
        EXPECT_EQ(filesLeft(), before) << fault;
    }
}

// Nothing is moved into the empty one: a client that is killed meanwhile finds all of it or nothing.
TEST_F(Downloads, ANewFolderComesWhole) {
    const std::string folder = files::writableRoot() + "pack/";
    std::filesystem::create_directories(folder);
    auto identity = [&] {
        struct stat found {};
        EXPECT_EQ(stat(folder.c_str(), &found), 0);
        return found.st_ino;
    };
    const auto empty = identity();
    EXPECT_EQ(load("a.zip", {.body = zipOf({{"mapdata/1006.wmd", "x"}})}, {}, folder).status, HttpLoader::DONE);
    EXPECT_EQ(filesLeft(), std::vector<std::string>{"pack/mapdata/1006.wmd"});
    EXPECT_NE(identity(), empty);
}

TEST_F(Downloads, RequestsArriveAsTheyWereMeant) {
    player.updates.serve("/login", [](const localserver::HttpRequest& request) {
        return localserver::Page{.body = request.method + " " + request.fields.at("name")};
    });
    std::vector<engine::http::Answer> answers;
    auto keep = [&](const engine::http::Answer& answer) { answers.push_back(answer); };
    auto ask = [&](auto request) {
        size_t before = answers.size();
        request();
        player.until([&] { return answers.size() > before; });
        return answers.back();
    };
    std::string url = player.updates.url("/login");
    EXPECT_EQ(ask([&] { engine::http::get(url + "?name=Ayu", keep); }).body, "GET Ayu");
    EXPECT_EQ(ask([&] { engine::http::post(url, {{"name", "A&b=c +é"}, {"x", ""}}, keep); }).body, "POST A&b=c +é");
    EXPECT_EQ(ask([&] { engine::http::get(player.updates.url("/none"), keep); }).status, 404);
    EXPECT_FALSE(ask([&] { engine::http::get("http://127.0.0.1:1/", keep); }).error.empty());
    EXPECT_FALSE(ask([&] { engine::http::get("file:///etc/hostname", keep); }).error.empty());
}

TEST_F(Downloads, ClosingTheClientEndsWhatStillRuns) {
    player.updates.serve("/slow", {.body = std::string(1000, 'x'), .bytesEachPoll = 1});
    bool started = false, finished = false;
    engine::http::download(player.updates.url("/slow"), files::writableRoot() + "slow", [&](auto& progress) {
        started = true;
        finished |= progress.finished;
    });
    engine::http::get(player.updates.url("/slow"), [&](auto&) { finished = true; });
    player.until([&] { return started; });
    auto before = std::chrono::steady_clock::now();
    engine::closeWindow();
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(5));
    EXPECT_FALSE(finished);
    EXPECT_TRUE(filesLeft().empty());
}
