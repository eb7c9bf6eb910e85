#include "engine/scene.h"

#include "engine/app.h"
#include "engine/log.h"
#include "engine/painter.h"

#include <algorithm>

namespace engine {

namespace {

constexpr double SLIDE_SECONDS = 0.2;

std::vector<Ref<Scene>> stack; // the last one runs, or is about to
Ref<Scene> running;
uint64_t changes = 0;

// A slide is only drawn: the scene that goes has left already.
struct Slide {
    Ref<Scene> leaving;
    Entry entry = Entry::AtOnce;
    double passed = 0;
} slide;

Node* topmostModal(Node& node) {
    if (!node.isVisible())
        return nullptr;
    const auto& children = node.children();
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (Node* found = topmostModal(**child))
            return found;
    return node.isModal() ? &node : nullptr;
}

bool isOnTop(const Ref<Scene>& scene) { return !stack.empty() && stack.back() == scene; }

// Makes the top of the stack the running scene. A handler of the old scene may go elsewhere meanwhile, also back to
// the old one; the last one to decide wins. So only the stack knows whether the old scene is gone.
void runTop(Entry entry) {
    uint64_t change = ++changes;
    Ref<Scene> old = running;
    if (old) {
        old->exitTree();
        if (!isOnSceneStack(*old))
            old->cleanTree();
    }
    if (change != changes)
        return;
    slide = entry == Entry::AtOnce || !old ? Slide{} : Slide{old, entry, 0};
    running = stack.empty() ? nullptr : stack.back();
    if (running)
        running->enterTree();
}

} // namespace

Ref<Scene> Scene::create() { return make<Scene>(); }

Scene::Scene() {
    setContentSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPlacedByCorner(true);
}

Scene* runningScene() { return running.get(); }
Node* topWindow() { return running ? topmostModal(*running) : nullptr; }

void runScene(Ref<Scene> scene) { replaceScene(std::move(scene)); }

void replaceScene(Ref<Scene> scene, Entry entry) {
    if (!scene || isOnTop(scene))
        return;
    // No scene stands on the stack twice: going back to one that waits takes it from there.
    std::erase(stack, scene);
    if (!stack.empty())
        stack.back() = std::move(scene);
    else
        stack.push_back(std::move(scene));
    runTop(entry);
}

void replaceAllScenes(Ref<Scene> scene) {
    std::vector<Ref<Scene>> waiting;
    if (!stack.empty())
        waiting.assign(stack.begin(), stack.end() - 1);
    std::erase(waiting, scene);
    replaceScene(std::move(scene));
    for (const Ref<Scene>& one : waiting)
        if (std::erase(stack, one) != 0)
            one->cleanTree();
}

void pushScene(Ref<Scene> scene, Entry entry) {
    if (!scene || isOnTop(scene))
        return;
    std::erase(stack, scene);
    stack.push_back(std::move(scene));
    runTop(entry);
}

void popScene(Entry entry) {
    if (stack.size() < 2) {
        log("no scene beneath to go back to");
        return;
    }
    stack.pop_back();
    runTop(entry);
}

size_t sceneCount() { return stack.size(); }

bool isOnSceneStack(const Scene& scene) {
    return std::any_of(stack.begin(), stack.end(), [&](const Ref<Scene>& s) { return s.get() == &scene; });
}

void dropScenes() {
    slide = {};
    auto all = std::exchange(stack, {});
    if (running)
        running->exitTree();
    for (auto scene = all.rbegin(); scene != all.rend(); ++scene)
        (*scene)->cleanTree();
    running = nullptr;
}

void stepSceneEntry(double seconds) {
    if (slide.leaving && (slide.passed += seconds) >= SLIDE_SECONDS)
        slide = {};
}

void drawScenes(Painter& painter) {
    if (!running)
        return;
    Transform place;
    if (slide.leaving) {
        float side = slide.entry == Entry::FromRight ? 1.0F : -1.0F;
        float width = screenSize().width, gone = static_cast<float>(slide.passed / SLIDE_SECONDS);
        Transform leaving;
        leaving.tx = -side * gone * width;
        slide.leaving->visit(painter, leaving, 1);
        place.tx = side * (1 - gone) * width;
    }
    running->visit(painter, place, 1);
}

} // namespace engine
