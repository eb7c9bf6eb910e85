#include "client/start/version/BootScene.h"

#include "base/common/GlobalConfig.h"
#include "base/common/VerConfig.h"
#include "base/common/wexSpecial.h"
#include "base/lib/Common.h"
#include "base/staticData/fixcg.h"
#include "client/start/version/LoadingScreen.h"
#include "engine/audio.h"
#include "engine/files.h"
#include "engine/menu.h"
#include "engine/sectionAnimation.h"
#include "engine/timers.h"

namespace BootScene {

namespace {

constexpr const char* PLAYED_MARK = "cg.data";

std::vector<std::string> splash; // what is still to be shown
Weak<engine::Scene> scene;
engine::TimerHandle timer = 0;

void openLoadingScene() { engine::runScene(LoadingScreen::createScene()); }

// The cut-scene has one chance for each install: asking takes it.
bool hasBeenPlayed() {
    std::string mark = engine::files::writableRoot() + PLAYED_MARK;
    if (engine::files::exists(mark) || isFileExist(PLAYED_MARK))
        return true;
    engine::files::write(mark, "");
    return false;
}

void endCutScene() {
    engine::stopTimer(timer);
    engine::audio::stopMusic();
    openLoadingScene();
    fixcg::release();
}

Ref<engine::Menu> skipButton() {
    auto item = engine::MenuItem::ofPictures("ui/common/butCD_upSkin.png", "ui/common/butCD_downSkin.png");
    item->setScale(FSS());
    item->setPosition(winSize.width - 50, 50);
    item->onTap(endCutScene);
    return engine::Menu::create({item});
}

void playCutScene() {
    Ref<engine::Scene> stage(scene.get());
    if (stage)
        stage->removeAllChildren();
    else
        stage = engine::Scene::create();

    auto animation = engine::SectionAnimation::create("ui/cg/1.sam");
    animation->setScale(FS());
    animation->setPosition(winSize.width / 2, 0);
    animation->play("s3");
    stage->addChild(animation);
    stage->addChild(skipButton(), 2);
    engine::audio::playMusic(P(isAndroid() ? "png/music/music.ogg" : "pvr/music/music.aac"));

    timer = engine::startTimer(1, [animation = Weak<engine::SectionAnimation>(animation)] {
        if (!animation || animation->section() == "s1" || animation->section().empty())
            endCutScene();
    });
    engine::runScene(stage);
}

void showNextSplash() {
    engine::stopTimer(timer);
    if (splash.empty())
        return hasBeenPlayed() ? openLoadingScene() : playCutScene();
    auto picture = engine::Sprite::create(splash.front());
    splash.erase(splash.begin());
    picture->setScale(FS());
    picture->setPosition(winSize.width / 2, winSize.height / 2);
    scene->addChild(picture);
    timer = engine::startTimer(1, showNextSplash);
}

void startWithoutSplash() {
    bool hasCutScene = !storeIs({"DOV", "DOVIOS"});
    if (wexSpecial::skipPlayCg() || hasBeenPlayed() || !hasCutScene)
        openLoadingScene();
    else
        playCutScene();
}

} // namespace

void create(const std::vector<Splash>& rows) {
    auto row = std::find_if(rows.begin(), rows.end(), [](const Splash& candidate) {
        return VerConfig::Platform_Name.find(candidate.platform) != std::string::npos;
    });
    if (row == rows.end())
        return startWithoutSplash();
    splash = row->images;
    auto first = engine::Scene::create();
    scene = first;
    showNextSplash();
    engine::runScene(first);
}

} // namespace BootScene
