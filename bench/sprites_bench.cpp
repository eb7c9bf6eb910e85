// A crowd of small moving sprites against one geometry call, and against a loop that only writes vertices.
#include "bench/compare.h"

#include "engine/app.h"
#include "engine/painter.h"
#include "engine/scene.h"
#include "engine/sprite.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <cstdlib>
#include <new>

using namespace engine;

namespace {

// Raised by the operator new below, thus by the whole program, the standard containers included.
// What calls malloc directly is not counted.
size_t allocations = 0;

constexpr int PICTURES = 20, PARENTS = 100, CHILDREN = 100, SIDE = 8;

struct Crowd {
    std::vector<Ref<Texture>> pictures;
    std::vector<Ref<Sprite>> sprites;
    int step = 0;

    Crowd() {
        for (int i = 0; i < PICTURES; ++i) {
            // Each picture has its own grey: the last, 19, has 0xe4 in each of the three lower
            // bytes, so nothing carries over into the top one, which stays 0xff.
            std::vector<uint32_t> pixels(SIDE * SIDE, 0xff000000U | (0x0c0c0cU * static_cast<uint32_t>(i)));
            pictures.push_back(Texture::fromPixels(SIDE, SIDE, pixels.data()));
        }
        for (int p = 0; p < PARENTS; ++p) {
            auto parent = Node::create();
            // Ten parents across, 100 apart, and ten up, 70 apart. Bare::build repeats this sum
            // and the choice of picture below, so a change here has to be made there too.
            parent->setPosition(static_cast<float>(p % 10 * 100), static_cast<float>(p / 10 * 70));
            for (int c = 0; c < CHILDREN; ++c) {
                auto sprite = Sprite::create(pictures[static_cast<size_t>((p + c) % PICTURES)]);
                parent->addChild(sprite);
                sprites.push_back(std::move(sprite));
            }
            runningScene()->addChild(parent);
        }
        move();
    }

    // Relative to the parent: ten children across, 9 apart, and ten up, 7 apart. The step shifts
    // them by 0 to 9 and 0 to 6. At step 1 child 12 stands at 19, 8.
    Vec2 place(int index) const {
        return {static_cast<float>(index % 10 * 9 + step % 10), static_cast<float>(index / 10 % 10 * 7 + step % 7)};
    }

    void move() {
        ++step;
        for (int i = 0; i < PARENTS * CHILDREN; ++i)
            sprites[static_cast<size_t>(i)]->setPosition(place(i));
    }
};

// The same picture without nodes.
struct Bare {
    // Only a reference: the crowd must outlive this, and build() reads its current step through
    // place().
    const Crowd& crowd;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> order;

    explicit Bare(const Crowd& crowd)
        : crowd(crowd) {
        // Which corners make a triangle never changes, so the order is written once and build()
        // only overwrites vertices, without allocating.
        for (int i = 0; i < PARENTS * CHILDREN; ++i)
            for (int corner : {0, 1, 2, 0, 2, 3})
                order.push_back(4 * i + corner);
        vertices.resize(static_cast<size_t>(4 * PARENTS * CHILDREN));
        build();
    }

    void build() {
        SDL_Vertex* corner = vertices.data();
        for (int i = 0; i < PARENTS * CHILDREN; ++i, corner += 4) {
            const int parent = i / CHILDREN;
            const Texture::Place& picture =
                crowd.pictures[static_cast<size_t>((parent + i % CHILDREN) % PICTURES)]->place();
            // Adds the parent's position by hand, as there is no tree to do it.
            const Vec2 middle =
                crowd.place(i) + Vec2{static_cast<float>(parent % 10 * 100), static_cast<float>(parent / 10 * 70)};
            // The position is the middle of the sprite, and SDL counts downwards. A middle at 19,
            // 8 gives left 15, right 23, top 756 and bottom 764.
            const float left = middle.x - SIDE / 2.0F, right = left + SIDE, top = 768 - middle.y - SIDE / 2.0F,
                        bottom = top + SIDE;
            const float u = picture.x * picture.unitX, v = picture.y * picture.unitY, u2 = u + SIDE * picture.unitX,
                        v2 = v + SIDE * picture.unitY;
            const SDL_Color white{255, 255, 255, 255};
            corner[0] = {{left, top}, white, {u, v}};
            corner[1] = {{right, top}, white, {u2, v}};
            corner[2] = {{right, bottom}, white, {u2, v2}};
            corner[3] = {{left, bottom}, white, {u, v2}};
        }
    }

    void draw() {
        SDL_SetRenderDrawColor(renderer(), 0, 0, 0, 255);
        SDL_RenderClear(renderer());
        // One call takes one texture, so all twenty pictures must lie on the page of the first.
        SDL_Texture* page = crowd.pictures[0]->place().page;
        SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
        SDL_RenderGeometry(renderer(), page, vertices.data(), static_cast<int>(vertices.size()), order.data(),
                           static_cast<int>(order.size()));
        SDL_RenderFlush(renderer());
    }
};

} // namespace

// Replaces the operator for the whole program. The memory comes from malloc, so both forms of
// delete below must give it back with free.
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size))
        return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

int main() {
    openWindow({.hidden = true, .silent = true});
    runScene(Scene::create());
    bool good = true;
    {
        Crowd crowd;
        Bare bare(crowd);
        // The bare side draws the vertices built in its constructor again and again; their making
        // is measured only in the next comparison.
        good &= bench::compare(
            "a frame of 10,000 moving sprites", 1.25,
            [&] {
                crowd.move();
                runFrame(1.0 / 60);
            },
            [&] { bare.draw(); });
        good &= bench::compare(
            "the same built, not drawn", 4,
            [&] {
                crowd.move();
                painter().beginFrame(false); // forgets what was collected
                runningScene()->visit(painter(), {}, 1);
            },
            [&] {
                // Moves the step on without touching the sprites, so that build() has new places
                // to write each time.
                ++crowd.step;
                bare.build();
            },
            501);
        // This frame takes in what the last move changed, so that the hundred counted ones find
        // nothing new. A single allocation in them fails the bench, while compare() forgives up to
        // twice its goal.
        runFrame(1.0 / 60);
        const size_t before = allocations;
        for (int i = 0; i < 100; ++i)
            runFrame(1.0 / 60);
        std::printf("%-50s %zu (goal 0)\n", "allocations in 100 idle frames", allocations - before);
        good &= allocations == before;
    }
    closeWindow();
    return good ? 0 : 1;
}
