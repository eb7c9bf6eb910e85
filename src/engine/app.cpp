#include "engine/app.h"

#include "engine/action.h"
#include "engine/audio.h"
#include "engine/callback.h"
#include "engine/clock.h"
#include "engine/font.h"
#include "engine/http.h"
#include "engine/log.h"
#include "engine/painter.h"
#include "engine/scene.h"
#include "engine/textInput.h"
#include "engine/texturePlace.h"
#include "engine/timers.h"
#include "engine/touch.h"
#include "engine/window.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <array>
#include <chrono>
#include <cstdlib>
#include <cstring>
#include <mutex>

namespace engine {

namespace {

SDL_Window* sdlWindow = nullptr;
SDL_Renderer* sdlRenderer = nullptr;
SDL_Surface* hiddenScreen = nullptr;
WindowSettings settings;
bool quitting = false;

std::vector<std::function<void()>> pumps;
std::vector<Callback<void(AppEvent)>> appHandlers;

std::mutex postedLock;
std::vector<std::function<void()>> posted;

constexpr double LONGEST_FRAME = 0.25; // after a pause the game goes on, it does not jump

// From the window's pixels, counted from the top, to the units of scenes.
Vec2 toScene(float x, float y) { return {x, static_cast<float>(settings.height) - y}; }

void openRenderer() {
    if (hiddenScreen) {
        sdlRenderer = SDL_CreateSoftwareRenderer(hiddenScreen);
    } else if (sdlWindow) {
        sdlRenderer = SDL_CreateRenderer(sdlWindow, -1, SDL_RENDERER_PRESENTVSYNC);
        if (!sdlRenderer)
            sdlRenderer = SDL_CreateRenderer(sdlWindow, -1, SDL_RENDERER_SOFTWARE);
    }
    if (!sdlRenderer)
        throw std::runtime_error(std::string("no window: ") + SDL_GetError());
}

// A phone may throw all pictures away while the game is in the background. It says so between two frames.
void replaceRenderer() {
    atlas::drop();
    SDL_DestroyRenderer(std::exchange(sdlRenderer, nullptr));
    guarded("renderer", openRenderer);
    if (sdlWindow)
        SDL_RenderSetLogicalSize(sdlRenderer, settings.width, settings.height);
    renewGraphics();
}

// Phones press Return for each line break of a pasted text before they bring the text, which has them, too.
bool isPasted() {
    std::array<SDL_Event, 64> texts;
    const int count = SDL_PeepEvents(texts.data(), texts.size(), SDL_PEEKEVENT, SDL_TEXTINPUT, SDL_TEXTINPUT);
    return std::any_of(texts.data(), texts.data() + std::max(0, count),
                       [](const SDL_Event& event) { return std::strchr(event.text.text, '\n'); });
}

void handle(const SDL_Event& event) {
    switch (event.type) {
    case SDL_RENDER_DEVICE_RESET:
        replaceRenderer();
        break;
    case SDL_QUIT:
        quit();
        break;
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
            touches::began(0, toScene(static_cast<float>(event.button.x), static_cast<float>(event.button.y)));
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.which != SDL_TOUCH_MOUSEID)
            touches::moved(0, toScene(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
            touches::ended(0, toScene(static_cast<float>(event.button.x), static_cast<float>(event.button.y)));
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: {
        Vec2 point = toScene(event.tfinger.x * static_cast<float>(settings.width),
                             event.tfinger.y * static_cast<float>(settings.height));
        int finger = static_cast<int>(event.tfinger.fingerId % 1000) + 1;
        event.type == SDL_FINGERDOWN     ? touches::began(finger, point)
        : event.type == SDL_FINGERMOTION ? touches::moved(finger, point)
                                         : touches::ended(finger, point);
        break;
    }
    case SDL_TEXTINPUT:
        textInput::typed(event.text.text);
        break;
    case SDL_KEYDOWN:
        if (event.key.keysym.sym == SDLK_AC_BACK || event.key.keysym.sym == SDLK_ESCAPE)
            raiseAppEvent(AppEvent::BackKey);
        else if (event.key.keysym.sym == SDLK_BACKSPACE)
            textInput::pressed(textInput::Key::Backspace);
        else if ((event.key.keysym.sym == SDLK_RETURN || event.key.keysym.sym == SDLK_KP_ENTER) && !isPasted())
            textInput::pressed(textInput::Key::Return);
        break;
    default:
        break;
    }
}

// A phone stops the frames as soon as it has said this, so it can't wait for the next one.
int hearPhone(void*, SDL_Event* event) {
    if (event->type == SDL_APP_WILLENTERBACKGROUND)
        raiseAppEvent(AppEvent::EnterBackground);
    else if (event->type == SDL_APP_DIDENTERFOREGROUND)
        raiseAppEvent(AppEvent::EnterForeground);
    else if (event->type == SDL_APP_LOWMEMORY) // Android says so on another thread
        post([] { raiseAppEvent(AppEvent::MemoryLow); });
    return 0;
}

void takeInput() {
    SDL_Event event;
    while (SDL_PollEvent(&event))
        guarded("input", [&] { handle(event); });
}

void runPumps() {
    for (size_t i = 0; i < pumps.size(); ++i)
        guarded("pump", pumps[i]);
    std::vector<std::function<void()>> work;
    {
        std::lock_guard lock(postedLock);
        work.swap(posted);
    }
    for (auto& piece : work)
        guarded("posted work", piece);
}

// Who ends the program while the loop still runs, as X does when the display is gone, leaves nothing to put in order.
void leaveAtOnceWhenCutOff() {
    std::atexit([] {
        if (sdlWindow)
            std::_Exit(EXIT_FAILURE);
    });
}

} // namespace

SDL_Renderer* renderer() { return sdlRenderer; }
bool drawsInSoftware() {
    SDL_RendererInfo info{};
    return SDL_GetRendererInfo(sdlRenderer, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE);
}

void openWindow(const WindowSettings& wanted) {
    settings = wanted;
    quitting = false;
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "1");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight"); // a phone would turn the game upright
    if (settings.hidden)
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
    if (SDL_Init(SDL_INIT_VIDEO | SDL_INIT_EVENTS) != 0)
        throw std::runtime_error(std::string("no video: ") + SDL_GetError());
    SDL_AddEventWatch(hearPhone, nullptr);
    if (settings.hidden) {
        hiddenScreen = SDL_CreateRGBSurfaceWithFormat(0, settings.width, settings.height, 32, SDL_PIXELFORMAT_ARGB8888);
    } else {
        leaveAtOnceWhenCutOff();
        sdlWindow = SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                     settings.width, settings.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    }
    openRenderer();
    if (sdlWindow) { // a phone gives its whole screen, whatever was asked for
        SDL_GetRendererOutputSize(sdlRenderer, &settings.width, &settings.height);
        if (settings.height > settings.width) // one that was held upright is still turning
            std::swap(settings.width, settings.height);
        SDL_RenderSetLogicalSize(sdlRenderer, settings.width, settings.height); // a window that changes shows it all
    }
    if (!settings.silent)
        audio::open();
}

void closeWindow() {
    if (!sdlRenderer)
        return;
    SDL_DelEventWatch(hearPhone, nullptr);
    http::close();
    touches::cancelAll();
    dropScenes();
    dropTimers();
    audio::close();
    pumps.clear();
    appHandlers.clear();
    {
        std::lock_guard lock(postedLock);
        posted.clear();
    }
    freeReleasedObjects();
    fonts::drop();
    dropGraphics();
    SDL_DestroyRenderer(std::exchange(sdlRenderer, nullptr));
    if (sdlWindow)
        SDL_DestroyWindow(std::exchange(sdlWindow, nullptr));
    if (hiddenScreen)
        SDL_FreeSurface(std::exchange(hiddenScreen, nullptr));
    SDL_Quit();
}

Size screenSize() { return {static_cast<float>(settings.width), static_cast<float>(settings.height)}; }

void runFrame(double seconds, bool isSeen) {
    clock::advance(seconds);
    touches::shown();
    takeInput();
    runPumps();
    stepTimers(seconds);
    stepActions(seconds);
    stepSceneEntry(seconds);
    freeReleasedObjects();
    painter().beginFrame(isSeen);
    guarded("drawing", [] { drawScenes(painter()); });
    painter().endFrame();
}

void runLoop() {
    using Clock = std::chrono::steady_clock;
    auto last = Clock::now();
    while (!quitting) {
        auto now = Clock::now();
        runFrame(std::min(LONGEST_FRAME, std::chrono::duration<double>(now - last).count()));
        last = now;
        SDL_RenderPresent(sdlRenderer);
        auto spent = std::chrono::duration<double>(Clock::now() - now).count();
        if (spent < 1.0 / 60) // without vertical sync the display sets no pace
            SDL_Delay(static_cast<Uint32>((1.0 / 60 - spent) * 1000));
    }
}

void quit() { quitting = true; }
bool isQuitting() { return quitting; }

void pumpEachFrame(std::function<void()> pump) { pumps.push_back(std::move(pump)); }

void post(std::function<void()> work) {
    std::lock_guard lock(postedLock);
    posted.push_back(std::move(work));
}

void onAppEvent(std::function<void(AppEvent)> handler) { appHandlers.emplace_back(std::move(handler)); }

void raiseAppEvent(AppEvent event) {
    if (event == AppEvent::EnterBackground)
        touches::cancelAll();
    if (event == AppEvent::MemoryLow)
        textures::removeUnused();
    for (auto& handler : std::vector<Callback<void(AppEvent)>>(appHandlers))
        handler.call("app event", event);
}

bool saveScreen(const std::string& file) {
    SDL_Surface* picture =
        SDL_CreateRGBSurfaceWithFormat(0, settings.width, settings.height, 24, SDL_PIXELFORMAT_RGB24);
    bool saved =
        picture &&
        SDL_RenderReadPixels(sdlRenderer, nullptr, SDL_PIXELFORMAT_RGB24, picture->pixels, picture->pitch) == 0 &&
        IMG_SavePNG(picture, file.c_str()) == 0;
    SDL_FreeSurface(picture);
    return saved;
}

} // namespace engine
