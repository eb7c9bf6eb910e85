// Scenes and the stack they stand on. A change does its whole work inside the call: the old scene's exit, its clean
// where it is gone for good, then the new one's enter, with runningScene() already the new one.
#pragma once

#include "engine/node.h"

namespace engine {

class Scene : public Node {
  public:
    static Ref<Scene> create();
    Scene();
};

// How a new scene comes in: at once, or sliding for 0.2 seconds from one side.
enum class Entry { AtOnce, FromRight, FromLeft };

Scene* runningScene();           // none before the first
Node* topWindow();               // the topmost modal node that shows in it; none
void runScene(Ref<Scene> scene); // the first one; replaces when there is one
void replaceScene(Ref<Scene> scene, Entry entry = Entry::AtOnce);
void replaceAllScenes(Ref<Scene> scene);                       // also those that wait beneath
void pushScene(Ref<Scene> scene, Entry entry = Entry::AtOnce); // the running one waits beneath
void popScene(Entry entry = Entry::AtOnce);                    // nothing when it is the only one
size_t sceneCount();
bool isOnSceneStack(const Scene& scene);
void dropScenes(); // all of them, for the end of the client

void drawScenes(Painter& painter); // the loop's
void stepSceneEntry(double seconds);

} // namespace engine
