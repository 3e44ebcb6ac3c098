/*
 * Plays a late game with drags, two fingers and windows, and compares the picture that the
 * renderer keeps up to date with one drawn wholly anew. Each frame moves the input, advances the
 * game and draws, in that order. The share of partly drawn frames is counted too.
 */
#include <functional>

#include "start/game_test.h"
#include "host/draw/renderer.h"
#include "host/input/input.h"
#include "model/world/world.h"
#include "ui/framework/window.h"
#include "view/late_game.h"

namespace Corvane {

using PictureTest = GameTest;
using Host::Input;
using Host::Vec2;

// Only what changes is drawn; what players see must be the same as if all of it were.
TEST_F(PictureTest, IsNoOtherThanOneDrawnAnew) {
    const Vec2 size{311, 673};
    Host::Screen::SetSize(size);
    Start();
    LateGame::BuildAll(*WorldComponentSystem::GetCurrent(Get<WorldComponent>()));
    Advance(20'000);

    Host::Renderer renderer;
    int frames = 0, partlyDrawn = 0;
    auto play = [&](int count, const std::function<void(float part)>& move) {
        for (int i = 0; i < count; ++i) {
            // The part runs from 0 to just below 1, for 20 frames to 0.95; lifting the finger then
            // covers the rest of the way.
            move(static_cast<float>(i) / count);
            Advance(20);
            const auto& picture = renderer.Draw();
            int changed = 0;
            for (const auto& area : renderer.Changed()) changed += area.width * area.height;
            ++frames;
            // Adds one if the changed areas together are smaller than the picture.
            partlyDrawn += changed < picture.width * picture.height;
            // Every fourth frame is compared, beginning with the first, so 20 frames give five
            // comparisons.
            if (i % 4 != 0) continue;
            ASSERT_TRUE(picture.pixels == renderer.DrawAnew().pixels) << "frame " << frames;
        }
    };
    auto drag = [&](Vec2 from, Vec2 way) {
        Input::Press(0, from);
        play(20, [&](float part) { Input::Move(0, from + way * part); });
        Input::Lift(0, from + way);
        play(20, [](float) {});
    };

    play(160, [](float) {});  // long enough for things at rest to count as the ground of those that move
    drag(size * 0.5f, {0, -200});
    Input::Press(0, {100, 300});
    Input::Press(1, {200, 400});
    play(40, [](float part) { Input::Move(1, {200 + 90 * part, 400 + 200 * part}); });
    Input::Lift(0, {100, 300});
    Input::Lift(1, {290, 600});
    UIComponentSystem::ShowWindow("UISetting");
    play(30, [](float) {});
    UIComponentSystem::ShowWindow("UISwitchLanguage");
    play(30, [](float) {});
    drag(size * 0.5f, {0, 150});
    UIComponentSystem::HideWindow("UISwitchLanguage");
    UIComponentSystem::HideWindow("UISetting");
    play(30, [](float) {});
    // Without this, a renderer that draws everything each time would pass. All plays together make
    // 370 frames, so at least 124 must be partly drawn.
    EXPECT_GT(partlyDrawn, frames / 3);
}

}  // namespace Corvane
