/*
 * Decides when the store's button is offered, wears a red dot or gets the guiding finger. A tap
 * counts towards the guide only while the finger is due, and goes on to MainButton::OnTap in
 * either case.
 */
#include "screens/store/store_btn.h"

#include "features/equipment/suitcase.h"
#include "features/store/gems.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "shell/game_stats.h"

namespace Corvane {

bool ESStoreBtn::IsOffered() const {
    return InGameStoreHelper::IsOpen(*this);
}

bool ESStoreBtn::HasRedDot() const {
    return SuitcaseComponentSystem::HasRedDot(*SuitcaseHelper::GetComponent(*this)) ||
           !DailyGemRewardComponentSystem::HasGetReward(*InGameStoreHelper::Get<DailyGemRewardComponent>(*this)) ||
           VehicleSpeedUpComponentSystem::IsFree(*InGameStoreHelper::Get<VehicleSpeedUpComponent>(*this));
}

bool ESStoreBtn::NeedsFinger() const {
    if (!HasDone(GameStatsType::HasClickStoreBtn))
        return SuitcaseComponentSystem::IsActivate(*SuitcaseHelper::GetComponent(*this));
    // The second finger waits for the suitcase reward, however long ago the first tap was.
    return HasDone(GameStatsType::HasGotSuitcaseReward) && !HasDone(GameStatsType::HasClickStoreBtn2);
}

void ESStoreBtn::OnTap() {
    if (NeedsFinger()) {
        bool isFirst = !HasDone(GameStatsType::HasClickStoreBtn);
        SetDone(isFirst ? GameStatsType::HasClickStoreBtn : GameStatsType::HasClickStoreBtn2);
        // The step is recorded first, so that this refresh can already drop the finger.
        Refresh();
    }
    MainButton::OnTap();
}

}  // namespace Corvane
