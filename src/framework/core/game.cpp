#include "framework/core/game.h"

#include "host/base/log.h"

namespace Corvane {

namespace {

std::vector<std::unique_ptr<ISingleton>>& Singletons() {
    static std::vector<std::unique_ptr<ISingleton>> singletons;
    return singletons;
}

// One that is added meanwhile takes part from the next walk on.
void Walk(void (ISingleton::*step)()) {
    auto& singletons = Singletons();
    for (std::size_t i = 0, count = singletons.size(); i < count; ++i) {
        ISingleton& singleton = *singletons[i];
        Host::Guarded(singleton.Name(), [&] { (singleton.*step)(); });
    }
}

}  // namespace

void Game::Add(std::unique_ptr<ISingleton> singleton) {
    singleton->Register();
    Singletons().push_back(std::move(singleton));
    Singletons().back()->Awake();
}

void Game::Update() {
    Walk(&ISingleton::Update);
}

void Game::LateUpdate() {
    Walk(&ISingleton::LateUpdate);
}

void Game::Close() {
    while (!Singletons().empty()) {
        std::unique_ptr<ISingleton> last = std::move(Singletons().back());
        Singletons().pop_back();
        last->Dispose();
    }
}

}  // namespace Corvane
