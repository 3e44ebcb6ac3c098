/*
 * Keeps the program's singletons in one list that owns them, walks it for every frame and empties
 * it from the back on Close. AddSingleton registers a service before its Awake, so it can already
 * be found by its class there.
 */
#include "framework/core/game.h"

#include <algorithm>
#include <typeinfo>
#include <vector>

#include "framework/core/log.h"

namespace Corvane {

namespace {

std::vector<std::unique_ptr<ISingleton>>& Singletons() {
    static std::vector<std::unique_ptr<ISingleton>> singletons;
    return singletons;
}

// One that is added meanwhile takes part from the next walk on.
void Walk(void (ISingleton::*step)()) {
    auto& singletons = Singletons();
    // An index survives the reallocation that an addition during a step can cause; an iterator
    // wouldn't.
    for (std::size_t i = 0, count = singletons.size(); i < count; ++i) {
        ISingleton& singleton = *singletons[i];
        if (!singleton.IsDisposed()) LogPrinter::Guarded(singleton.Name(), [&] { (singleton.*step)(); });
    }
}

}  // namespace

void Game::AddSingleton(std::unique_ptr<ISingleton> singleton) {
    ISingleton& added = *singleton;
    if (std::ranges::any_of(Singletons(), [&](const auto& other) { return typeid(*other) == typeid(added); })) {
        throw Host::KeyTaken("already exist singleton: " + std::string(added.Name()));
    }
    added.Register();
    Singletons().push_back(std::move(singleton));
    added.Awake();
}

void Game::Update() {
    Walk(&ISingleton::Update);
}

void Game::LateUpdate() {
    Walk(&ISingleton::LateUpdate);
}

void Game::Close() {
    while (!Singletons().empty()) {
        // Taken off the list before Destroy, so that after a failure Close can be called again for
        // the rest.
        std::unique_ptr<ISingleton> last = std::move(Singletons().back());
        Singletons().pop_back();
        last->Destroy();
    }
}

}  // namespace Corvane
