// Many labels, some of which change with each frame, against their bare quads.
#include "bench/compare.h"

#include "engine/app.h"
#include "engine/font.h"
#include "engine/label.h"
#include "engine/scene.h"
#include "engine/texturePlace.h"
#include "engine/window.h"

#include <SDL.h>
#include <fmt/format.h>

using namespace engine;

namespace {

// CHANGING divides LABELS evenly, so ten steps change each label once.
constexpr int LABELS = 1000, CHANGING = 100;

struct Labels {
    std::vector<Ref<Label>> labels;
    int step = 0;

    // Needs a running scene, for the labels become its children. They stand in eight columns, 128
    // apart, and 125 rows, 6 apart: label 999 lies at 896, 744. The anchor at 0, 0 makes the
    // position the lower left corner, from which Bare reckons its pen.
    Labels() {
        for (int i = 0; i < LABELS; ++i) {
            auto label = Label::create(text(i), TextStyle{.size = 16});
            label->setAnchor(0, 0);
            label->setPosition(static_cast<float>(i % 8 * 128), static_cast<float>(i / 8 * 6));
            runningScene()->addChild(label);
            labels.push_back(std::move(label));
        }
    }

    // The second number runs from 1000 to 9999 and so keeps four digits, whatever the step.
    std::string text(int index) const { return fmt::format("Tahap {} / {}", index, 1000 + step % 9000); }

    void change() {
        ++step;
        for (int i = 0; i < CHANGING; ++i) {
            // Step 1 changes labels 100 to 199, step 9 the last hundred, step 10 the first. The
            // others keep the text of an earlier step.
            int index = (step * CHANGING + i) % LABELS;
            labels[static_cast<size_t>(index)]->setText(text(index));
        }
    }
};

// The quads of the same texts, ready-made.
struct Bare {
    std::vector<SDL_Vertex> vertices;
    std::vector<int> order;
    SDL_Texture* page = nullptr;

    explicit Bare(const Labels& labels) {
        auto font = fonts::system({"Helvetica", 16});
        for (const auto& label : labels.labels) {
            // Heights grow upwards here: the baseline lies above the label's lower edge by what
            // the line has below its ascent.
            Vec2 pen = label->position() + Vec2{0, font->lineHeight() - font->ascent()};
            for (char c : label->text()) {
                // Takes each byte for one character, which holds because the texts are plain
                // ASCII.
                const Glyph& glyph = font->glyph(static_cast<char32_t>(c));
                // A glyph without a picture leaves no quad but still moves the pen.
                if (glyph.frame)
                    add(glyph, pen);
                pen.x += glyph.advance;
            }
        }
    }

    void add(const Glyph& glyph, Vec2 pen) {
        const Texture::Place& place = glyph.frame.texture->place();
        // draw() hands over one texture for all quads, so the glyphs must lie on the same page.
        page = place.page;
        const float left = pen.x + glyph.box.x, right = left + glyph.box.width;
        // SDL counts downwards from the top of a picture 768 high: a lower edge at height 744
        // comes to 24.
        const float bottom = 768 - pen.y - glyph.box.y, top = bottom - glyph.box.height;
        const float u = place.x * place.unitX, v = place.y * place.unitY, u2 = u + glyph.box.width * place.unitX,
                    v2 = v + glyph.box.height * place.unitY;
        const SDL_Color white{255, 255, 255, 255};
        const int first = static_cast<int>(vertices.size());
        vertices.insert(vertices.end(), {{{left, top}, white, {u, v}},
                                         {{right, top}, white, {u2, v}},
                                         {{right, bottom}, white, {u2, v2}},
                                         {{left, bottom}, white, {u, v2}}});
        // Two triangles share the diagonal from corner 0 to 2. The second quad, whose first vertex
        // is 4, gets 4 5 6 and 4 6 7.
        for (int corner : {0, 1, 2, 0, 2, 3})
            order.push_back(first + corner);
    }

    void draw() const {
        SDL_SetRenderDrawColor(renderer(), 0, 0, 0, 255);
        SDL_RenderClear(renderer());
        SDL_SetTextureBlendMode(page, SDL_BLENDMODE_BLEND);
        SDL_RenderGeometry(renderer(), page, vertices.data(), static_cast<int>(vertices.size()), order.data(),
                           static_cast<int>(order.size()));
        SDL_RenderFlush(renderer());
    }
};

} // namespace

int main() {
    openWindow({.hidden = true, .silent = true});
    runScene(Scene::create());
    bool good = false;
    {
        // The inner block lets go of the labels before the window is closed.
        Labels labels;
        runFrame(1.0 / 60);
        Bare bare(labels);
        good = bench::compare(
            "a frame of 1,000 labels, 100 of them changed", 1.2,
            [&] {
                labels.change();
                runFrame(1.0 / 60);
            },
            [&] { bare.draw(); });
    }
    closeWindow();
    return good ? 0 : 1;
}
