#include "ui/kit/films.h"

#include "config/enums/season.h"
#include "config/rows/ad.h"
#include "config/tables.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ad_view.h"
#include "model/seams.h"
#include "ui/framework/window.h"

namespace Corvane {

bool HasFilms() {
    return Seams().isRewardAdEnable();
}

void ShowRewarded(AdPlacement placement, AdEvent event, std::function<void()> reward, std::vector<int> details) {
    auto grant = [=] {
        if (event) ADSdkWrapper::TrackCustomEvent((*Config().TbDesignEventConfig).*event, details);
        reward();
    };
    AdViewComponentSystem::ShowRewarded((*Config().TbAdEventConfig).*placement, grant,
                                        [] { UIComponentSystem::ShowWindow("UIAdNotReady"); });
}

void CountFilm() {
    if (!HasFilms()) Seams().addBattlePassTask(TaskType::WatchAd, 1);
}

void ShowOffer(FilmOrFree& self, bool isOffered, bool isPausing) {
    bool hasFilms = HasFilms();
    SetActive(self.esAdBtn, isOffered && hasFilms);
    SetActive(self.esGetBtn, isOffered && !hasFilms && !isPausing);
}

}  // namespace Corvane
