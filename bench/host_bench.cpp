/*
 * Times the drawing of a crowded scene at two screen heights, and the animation of sixty skeletons
 * without drawing. LateGame fills the global scene with sprites, canvases and labels and owns the
 * renderer. A benchmark calls Move, and Zoom for a pinch, before Draw to have something changed in
 * the frame, or leaves them out to measure a still picture. The scene is shared by the process, so
 * it is cleared after each use.
 */
#include <benchmark/benchmark.h>

#include <cmath>

#include "folders.h"
#include "host/assets/assets.h"
#include "host/base/clock.h"
#include "host/clips/skeleton.h"
#include "host/draw/renderer.h"
#include "host/text/format.h"

using namespace Host;

namespace {

// About what the player sees late in the game: grounds, roads, workshops with their overlays, vehicles that turn and
// drive, people that move, and the interface above it all.
class LateGame {
public:
    explicit LateGame(int height) {
        // Comes first, because Add loads its pictures through Assets.
        Assets::Open(InSource("content"));
        // The width follows from the height in the proportions of the design and is rounded to a
        // whole number.
        Screen::SetSize({std::round(height * kDesignSize.x / kDesignSize.y), static_cast<float>(height)});
        camera_ = Node::Make("Camera").Add<Camera>();
        camera_->isMain = true;
        camera_->orthographicSize = 13.44f;
        camera_->OnActivated();
        // Four grounds 9 units apart, centred on the origin: y is -13.5, -4.5, 4.5 and 13.5.
        for (int i = 0; i < 4; ++i) Add(Format("world_1/line_ground_{0}", {i + 1}), {0, 9.0f * i - 13.5f});
        for (int i = 0; i < 12; ++i) {
            // Three columns and four rows. House 4 stands in column 1 and row 1, at x 0 and y -3.
            Vec2 at{4.0f * (i % 3) - 4, 6.0f * (i / 3) - 9};
            houses_.push_back(Add(Format("producers/producer_{0}", {i + 1}), at));
            AddOverlay(at);
        }
        const char* decoration[] = {"bush_1", "fence", "flowers_1", "tree_1", "rock", "cow", "sheep", "road"};
        for (int i = 0; i < 560; ++i) {
            // The remainders scatter the pictures the same way in each run, without a random
            // generator. Picture 1, a fence, lands at x 3.7 - 6 = -2.3 and y 5.3 - 13 = -7.7. The
            // pair of remainders repeats only after 1,560 pictures, so no two of the 560 share a
            // place.
            Add(std::string("world_1/") + decoration[i % 8], {(i * 37 % 120) / 10.0f - 6, (i * 53 % 260) / 10.0f - 13});
        }
        for (int i = 0; i < 100; ++i) {
            Node vehicle = Node::Make("Vehicle");
            vehicle.Add<SortingGroup>()->order = 1;
            Add(Format("vehicles/vehicle_1_{0}", {i % 5 + 1}), {}, vehicle);
            // The picture and the goods are children of the vehicle, so Move has to place the
            // vehicle alone.
            Add(Format("goods/item_{0}", {i % 12 + 1}), {}, vehicle).SetLocalScale({0.5f, 0.5f});
            vehicles_.push_back(vehicle);
        }
        Node interface = Canvas({1242, 2688});
        // Five columns and six rows. Label 7 is in column 2 and row 1, at x 0 and y 800.
        for (int i = 0; i < 30; ++i) AddLabel(interface, {(i % 5) * 220.0f - 440, (i / 5) * 100.0f + 700}, "1.25K");
    }
    // The nodes live in the scene and not in this object; without this the next LateGame would be
    // built on top of them.
    ~LateGame() { Scene::Clear(); }

    void Move() {
        ++frame_;
        for (std::size_t i = 0; i < houses_.size(); ++i) {
            // Swings between -0.02 and 0.02, so a house grows wider as it gets lower. The index
            // shifts the phase, which keeps the houses from moving in step.
            float breath = 0.02f * std::sin(frame_ / 20.0f + i);
            houses_[i].SetLocalScale({1 + breath, 1 - breath});
        }
        for (std::size_t i = 0; i < vehicles_.size(); ++i) {
            // Grows by 1/200 a frame, and 31 frames lie between neighbouring vehicles. Those whose
            // index is a multiple of 7 stay at x 0 and move in y alone.
            float way = (frame_ + 31.0f * i) / 200;
            // One vehicle in four gets a new angle each frame; the others keep 90, 180 or 270
            // degrees, so both kinds of sprite are drawn.
            bool isTurning = i % 4 == 0;
            vehicles_[i].SetLocalPosition({std::cos(way) * (i % 7), std::sin(way * 0.7f) * 12});
            vehicles_[i].SetLocalAngle(isTurning ? way * 50 : 90 * (i % 4));
        }
        // Of the 150 labels, 120 on the houses and 30 on the interface, 15 get a new text each
        // frame. Frame 25 gives 2.5K.
        for (std::size_t i = 0; i < labels_.size(); i += 10) labels_[i]->SetText(Format("{0:0.#}K", {frame_ * 0.1}));
    }
    // Advances the same counter as Move, so a frame that calls both goes two steps on. The size
    // swings between 10 and 14.
    void Zoom() { camera_->orthographicSize = 12 + 2 * std::sin(++frame_ / 50.0f); }

    Renderer renderer;

private:
    Node Add(const std::string& picture, Vec2 at, Node parent = {}) {
        Node node = Node::Make("Sprite", parent);
        node.Add<SpriteRenderer>()->picture = Assets::Load<Picture>("pictures/" + picture);
        node.SetLocalPosition(Vec3(at));
        return node;
    }
    // Inside this class the name Canvas means this method, so the part of that name has to be
    // written with Host in front.
    Node Canvas(Vec2 size, Host::Canvas::Space space = Host::Canvas::Space::Screen) {
        Node node = Node::Make("Canvas");
        node.Add<RectTransform>()->SetSizeDelta(size);
        node.Add<Host::Canvas>()->space = space;
        return node;
    }
    void AddOverlay(Vec2 at) {
        // Two columns and five rows around the centre of the canvas: label 3 is at x 80 and y -50.
        Node canvas = Canvas({400, 300}, Host::Canvas::Space::World);
        canvas.SetLocalPosition(Vec3(at));
        for (int i = 0; i < 10; ++i) AddLabel(canvas, {(i % 2) * 160.0f - 80, (i / 2) * 50.0f - 100}, "Lv. 25");
    }
    void AddLabel(Node canvas, Vec2 at, const char* text) {
        Node node = Node::Make("Label", canvas);
        auto rect = node.Add<RectTransform>();
        rect->SetSizeDelta({200, 60});
        rect->SetAnchoredPosition(at);
        auto label = node.Add<Label>();
        label->SetText(text);
        label->outline = {0, 0, 0, 1};
        label->outlineWidth = 4;
        labels_.push_back(label);
    }

    Part<Camera> camera_;
    std::vector<Node> vehicles_, houses_;
    std::vector<Part<Label>> labels_;
    int frame_ = 0;
};

// At the height of a window on a desktop, and of a phone's screen.
void BothSizes(benchmark::internal::Benchmark* measure) {
    // The argument is the screen height. Real time decides the number of iterations, while the CPU
    // time shown covers all threads of the process.
    measure->Arg(993)->Arg(1792)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();
}

void FirstFrame(benchmark::State& state) {
    // A new LateGame is built, drawn and destroyed in each iteration, so loading the content and
    // filling the scene are part of the time.
    for (auto _ : state) LateGame(static_cast<int>(state.range(0))).renderer.Draw();
}
BENCHMARK(FirstFrame)->Apply(BothSizes)->Iterations(3);

void Frame(benchmark::State& state) {
    LateGame game(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        game.Move();
        game.renderer.Draw();
    }
}
// The count is fixed because the picture depends on the frame number: both sizes go through the
// same 600 frames.
BENCHMARK(Frame)->Apply(BothSizes)->Iterations(600);

// On four cores and at the larger size under 8 ms.
void FrameOfAPinch(benchmark::State& state) {
    LateGame game(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        game.Move();
        game.Zoom();
        game.renderer.Draw();
    }
}
BENCHMARK(FrameOfAPinch)->Apply(BothSizes)->Iterations(300);

// Nothing moves: under a tenth of FrameDrawnAnew.
void StillFrame(benchmark::State& state) {
    LateGame game(static_cast<int>(state.range(0)));
    for (int i = 0; i < 30; ++i) game.renderer.Draw();  // until every picture is ready
    for (auto _ : state) game.renderer.Draw();
}
BENCHMARK(StillFrame)->Apply(BothSizes);

// The same unmoved scene and the same frames ahead of the loop as in StillFrame, so the two differ
// only in the call they time.
void FrameDrawnAnew(benchmark::State& state) {
    LateGame game(static_cast<int>(state.range(0)));
    for (int i = 0; i < 30; ++i) game.renderer.Draw();
    for (auto _ : state) benchmark::DoNotOptimize(game.renderer.DrawAnew());
}
BENCHMARK(FrameDrawnAnew)->Apply(BothSizes);

void SixtySkeletons(benchmark::State& state) {
    auto clips = std::make_shared<ClipSet>();
    Clip clip{.name = "walk", .seconds = 1};
    for (int i = 0; i < 6; ++i) {
        clips->parts.push_back("Part" + std::to_string(i));
        // The index points into clips->parts. The keys pair a time with a value: the part rises by
        // 1 until 0.5 and is back at 1, and turns to 20 at 0.3.
        clip.parts.push_back(
            {.index = i, .move = {{{0, {0, 0}}, {0.5f, {0, 1}}, {1, {0, 0}}}}, .turn = {{{0, 0}, {0.3f, 20}, {1, 0}}}});
    }
    clips->clips.push_back(clip);
    std::vector<Part<Skeleton>> skeletons;
    for (int i = 0; i < 60; ++i) {
        Node body = Node::Make("Body");
        // The children bear the names listed in the clip set and are made before the skeleton is
        // added and starts to play.
        for (const auto& part : clips->parts) Node::Make(part, body).Add<SpriteRenderer>();
        skeletons.push_back(body.Add<Skeleton>());
        // Set before PlayAnim, which asks for a clip by its name.
        skeletons.back()->clips = clips;
        skeletons.back()->PlayAnim("walk");
    }
    // Set by hand, as the loop calls OnFrame directly and nothing else here advances the clock.
    GetClock().frameDelta = 1.0f / 60;
    for (auto _ : state) {
        for (auto& skeleton : skeletons) skeleton->OnFrame();
    }
    Scene::Clear();
}

BENCHMARK(SixtySkeletons)->Unit(benchmark::kMicrosecond);

}  // namespace
