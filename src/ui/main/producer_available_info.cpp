/*
 * Lets the player cut short the build of a producer, by a film or by currency. The widget shows
 * only while the producer is unlocked and its build timer runs.
 */
#include "ui/main/producer_available_info.h"

#include "config/rows/ad.h"
#include "model/kit/available.h"

namespace Corvane {

void ESProducerAvailableInfo::RegisterUIEvent() {
    OnAd(esAdSkipBtn, *this,
         {.placement = &DocAdEventConfig::ProducerAvailableAdSkipReward,
          .reward = [](Producer& producer) { ProducerSystem::OnAdAvailable(producer); }});
}

void ESProducerAvailableInfo::Refresh() {
    if (!uiTransform) return;
    SetActive(*this, data && ProducerSystem::IsUnlock(*data) &&
                         AvailableComponentSystem::HasTimer(*data->GetComponent<AvailableComponent>()));
    SetActive(esAdSkipBtn, HasFilms());
}

void ESProducerAvailableInfoSystem::OnGem(ESProducerAvailableInfo& self) {
    // Only a successful payment finishes the build; the refresh follows either way.
    if (AvailableHelper::AvailableByCurrency(*self.data->GetComponent<AvailableComponent>())) {
        ProducerSystem::FinishAvailable(*self.data);
    }
    self.Refresh();
}

}  // namespace Corvane
