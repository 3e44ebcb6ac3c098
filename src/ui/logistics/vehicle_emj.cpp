/*
 * Shows a random face on a vehicle now and then while a loop runs. StartEmj makes a token and
 * starts ShowFaces, which rolls for a face, pauses and repeats until the token is cancelled or the
 * widget is disposed. The token also marks a running loop, so a second start changes nothing.
 */
#include "ui/logistics/vehicle_emj.h"

#include <algorithm>

#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "shell/assets.h"
#include "view/seams.h"

namespace Corvane {

namespace {

void ShowFaceByChance(ESVehicleEmj& self) {
    const auto& rules = *Config().TbVehicleConfig;
    // The empty list is ruled out before RandomArray has to pick from it. With a probability of
    // 0.3 a roll of 0.2 shows a face, and one of 0.5 hides the bubble.
    bool isShown = !rules.EmjList.empty() && rules.EmjProbability > RandomGenerator::RandFloat01();
    SetActive(self, isShown);
    if (!isShown) return;
    const std::string& face = RandomGenerator::RandomArray(rules.EmjList);
    self.E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(face);
}

float NextPause() {
    constexpr float usualPause = 3, shortestPause = 0.1f;  // a pause of nothing would never let the loop end
    const std::vector<float>& range = Config().TbVehicleConfig->EmjTime;
    if (range.size() < 2) return usualPause;
    return std::max(shortestPause, RandomGenerator::RandFloat(range[0], range[1]));
}

// The loop has its own copy of the token, so it still sees the cancel after StopEmj has emptied
// the widget's field.
Host::Task<> ShowFaces(Ref<ESVehicleEmj> self, Host::CancelToken token) {
    while (!token.IsCancelled() && !self->IsDisposed()) {
        ShowFaceByChance(*self);
        co_await WaitGameTime(NextPause(), token);
    }
}

void StopEmj(ESVehicleEmj& self) {
    self.token.Cancel();
    // Without this Exists would stay true and StartEmj would refuse to begin again.
    self.token = {};
    SetActive(self, false);
}

void StartEmj(ESVehicleEmj& self) {
    if (self.token.Exists()) return;
    self.token = Host::CancelToken::Make();
    ShowFaces(Ref<ESVehicleEmj>(self), self.token).Forget();
}

}  // namespace

void ESVehicleEmj::ShowWindow(const Ref<Entity>&) {
    StopEmj(*this);
}

void ESVehicleEmj::Hear(OverlayCall call) {
    if (call == OverlayCall::StartEmj) StartEmj(*this);
    if (call == OverlayCall::StopEmj) StopEmj(*this);
}

}  // namespace Corvane
