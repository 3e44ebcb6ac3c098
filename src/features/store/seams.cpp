/*
 * Fills the hooks in Seams() with lambdas that read the state of ads and boosts. Each looks up its
 * component when it is called, so the answers follow the current scene.
 */
#include "features/store/seams.h"

#include "features/store/ads.h"
#include "features/store/side_bar_ads.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/entity/root.h"
#include "model/seams.h"

namespace Corvane {

void AnswerStore() {
    Seams().isRewardAdEnable = [] {
        // Without an AdComponent, reward ads count as enabled.
        return !AdComponent::Instance || AdComponentSystem::IsRewardAdEnable(*AdComponent::Instance);
    };
    Seams().sideBarBoost = [](ESideBarAdType type) -> std::optional<float> {
        auto boosts = Root::Instance().Scene()->GetComponent<SideBarAdComponent>();
        auto boost = boosts ? SideBarAdComponentSystem::GetChild(*boosts, type) : nullptr;
        // A missing component, a missing row and a boost that is not running all give the same
        // empty answer.
        if (!boost || !SideBarAdSystem::IsAction(*boost)) return std::nullopt;
        return boost->DocData().RewardValue;
    };
    Seams().isVehicleSpeedUp = [] {
        return InGameStoreHelper::Get<VehicleSpeedUpComponent>(*Root::Instance().Scene())->isSpeedUp;
    };
}

}  // namespace Corvane
