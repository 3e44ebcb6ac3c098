/*
 * Turns the host's callbacks into calls of the framework, from loading the game's scene to closing
 * the game.
 */
#include "start/game_loop.h"

#include "framework/core/game.h"
#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/application.h"
#include "host/scene/scene.h"
#include "shell/global.h"
#include "start/parts.h"

namespace Corvane {

void Launcher::OnCreated() {
    Host::Scene::Load("game");
}

void GameLoop::Restart() {
    // The request can come from a button of the loading window, so closing waits until that click
    // is over.
    Host::Application::RunNextFrame([] {
        // Guarded, so that a failed close still lets the new scene load.
        LogPrinter::Guarded("end of the game", Game::Close);
        Global::Instance.GetNode().Destroy();  // it outlives scenes, and the new one has its own
        Host::Scene::Load("game");
    });
}

void GameLoop::OnStart() {
    StartGame(AllParts()).Forget();
}

void GameLoop::OnFrame() {
    // A pause stops both updates; focus and quit still get through.
    if (!TimeScaleComponentSystem::IsGamePaused()) Game::Update();
}

void GameLoop::OnAfterFrame() {
    if (!TimeScaleComponentSystem::IsGamePaused()) Game::LateUpdate();
}

void GameLoop::OnFocus(bool focused) {
    Root::Instance().Focus(focused);
}

void GameLoop::OnPause(bool paused) {
    Root::Instance().Pause(paused);
}

void GameLoop::OnQuit() {
    Game::Close();
}

}  // namespace Corvane
