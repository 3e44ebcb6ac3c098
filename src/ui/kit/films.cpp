#include "ui/kit/films.h"

#include "config/tables.h"
#include "model/seams.h"
#include "ui/seams.h"
#include "view/seams.h"

namespace Corvane {

void ShowRewarded(AdPlacement placement, AdEvent event, std::function<void()> reward, std::vector<int> details) {
    SeamsOfUi().showRewarded((*Config().TbAdEventConfig).*placement, [event, reward, details] {
        if (event) SeamsOfViews().trackCustomEvent((*Config().TbDesignEventConfig).*event, details);
        reward();
    });
}

void ShowOffer(FilmOrFree& self, bool isOffered, bool isPausing) {
    bool hasAds = Seams().isRewardAdEnable();
    SetActive(self.esAdBtn, isOffered && hasAds);
    SetActive(self.esGetBtn, isOffered && !hasAds && !isPausing);
}

}  // namespace Corvane
