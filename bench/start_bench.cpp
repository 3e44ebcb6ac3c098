/*
 * Times the moments of the whole game in which a player would wait: the first picture, the first
 * drawing of a built-up game, a periodic save and a change of language. StartedGame launches the
 * game with a temporary folder for its files and takes it down again. LateGame goes on from there,
 * steps until loading is over and builds up all worlds. Both work on global state and one folder,
 * so one must be gone before the next is made.
 */
#include <benchmark/benchmark.h>

#include <filesystem>
#include <nlohmann/json.hpp>

#include "config/rows/app.h"
#include "config/tables.h"
#include "folders.h"
#include "framework/entity/root.h"
#include "host/assets/assets.h"
#include "host/draw/renderer.h"
#include "host/scene/application.h"
#include "host/storage/file_store.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "shell/l10n.h"
#include "shell/rich_text.h"
#include "start/parts.h"
#include "start/save.h"

namespace Corvane {
namespace {

struct StartedGame {
    StartedGame() {
        // Folder, content and screen size are in place before Launch, which starts the game on
        // them.
        Host::FileStore::SetFolder(folder);
        Host::Assets::Open(InBuild("content"));
        Host::Screen::SetSize({621, 1344});
        Launch();
    }
    ~StartedGame() {
        // The game is shut down before its folder is removed.
        Host::Application::Quit();
        Host::Application::Reset();
        std::filesystem::remove_all(folder);
    }

    std::filesystem::path folder = std::filesystem::temp_directory_path() / "start_bench";
};

// The whole game with everything built in all worlds.
struct LateGame : StartedGame {
    LateGame() {
        // Steps once before asking, then goes on until the state no longer reports loading.
        do {
            Host::Application::Step(0.016f);
        } while (GameState().at("loading"));
        for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(*Root::Instance().Scene()))) {
            WorldSystem::UnlockAllProductionLine(*world);
            for (auto& producer : ProducerHelper::GetAll(*world)) {
                // The loop after this adds vehicles until AdAddVehicle returns false, so the limit
                // is set by that function and not here.
                ProducerSystem::GuideUnlock(*producer, *producer->GetParent<ProducerComponent>());
                while (ProducerSystem::AdAddVehicle(*producer)) continue;
            }
        }
    }
};

// Until the player sees anything: under 300 ms.
void FirstPicture(benchmark::State& state) {
    for (auto _ : state) {
        // Made and destroyed inside the loop, so the time covers the launch and also the shutdown.
        StartedGame game;
        Host::Application::Step(0.016f);
        Host::Renderer().Draw();
    }
}
BENCHMARK(FirstPicture)->Unit(benchmark::kMillisecond);

// From the loading screen to the game, with all its pictures.
void FirstPictureOfTheGame(benchmark::State& state) {
    LateGame game;
    // A new renderer each time, so nothing that one keeps from its last picture helps the next.
    for (auto _ : state) Host::Renderer().Draw();
}
BENCHMARK(FirstPictureOfTheGame)->Unit(benchmark::kMillisecond)->UseRealTime();

// What the frame of a periodic save spends on it: under 2 ms.
void PeriodicSave(benchmark::State& state) {
    LateGame game;
    auto& saves = *SaveIOComponent::Instance;
    for (auto _ : state) {
        SaveFileTimer(saves);
        // Leaves the writing out of the time. The wait also keeps the next save from starting
        // while this one is still being written.
        state.PauseTiming();
        SaveIOComponentSystem::WaitForWriting(saves);  // a minute lies between two saves
        state.ResumeTiming();
    }
    // Read after the last wait, when the file is complete.
    state.counters["bytes"] = static_cast<double>(std::filesystem::file_size(SaveIOComponentSystem::GetSaveFilePath()));
}
BENCHMARK(PeriodicSave)->Unit(benchmark::kMicrosecond);

// A screen full of labels in another language, drawn: within a frame of 16 ms.
void ChangeOfLanguage(benchmark::State& state) {
    LateGame game;
    Host::Node screen = Host::Node::FindRoot("/UI/Popup");
    auto texts = Config().TbL10N.DataList();
    // Takes the first 60 rows of the table, which must have at least as many.
    for (int i = 0; i < 60; ++i) {
        Host::Node node = Host::Node::Make("Label", screen);
        auto label = node.Add<Host::Label>();
        // Three columns 400 apart. The division is not a whole one, so each label sits 40 above
        // the one before: label 0 is at y -1,200, label 4 at x 0 and y -1,040.
        node.GetOrAdd<Host::RectTransform>()->SetAnchoredPosition(
            {(i % 3 - 1) * 400.0f, (static_cast<float>(i) / 3 - 10) * 120});
        node.Add<RTextL10NScript>();
        RichTextHelper::SetTextL10N(label, texts[i].Key, {1, 2, 3, 4, 5, 6});
    }
    Host::Renderer renderer;
    // Keeps the first drawing by this renderer out of the measured changes.
    renderer.Draw();
    int language = 0;
    for (auto _ : state) {
        // Goes 1, 2, up to 14, then 0 and round again, so two iterations in a row ask for
        // different languages.
        L10NEventSystem::ChangeLanguage(static_cast<LanguageType>(++language % 15));
        renderer.Draw();
    }
}
BENCHMARK(ChangeOfLanguage)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Corvane
