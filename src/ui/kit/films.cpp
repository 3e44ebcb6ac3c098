#include "ui/kit/films.h"

#include "config/enums/season.h"
#include "config/rows/ad.h"
#include "config/tables.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ad_view.h"
#include "host/assets/template.h"
#include "host/base/clock.h"
#include "model/seams.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

// What the player is about to get for a film must not be taken for less meanwhile. So nothing else of the interface can
// be touched from the tap that asks for the film until its reward is there, or can't come any more.
class FilmShield : public Host::Script {
public:
    static Host::Part<FilmShield> Raise() { return Host::Instantiate("widgets/film_shield").Add<FilmShield>(); }
    static void Lower(Host::Part<FilmShield> shield) {
        if (shield) shield.GetNode().Destroy();
    }

    void OnCreated() override {
        using namespace ADSdkWrapper;
        listeners_ = {OnRewardShownEvent([this] { isShown_ = true; }), OnRewardCloseEvent([this] {
                          isShown_ = false;
                          rest_ = secondsToReward;
                      })};
    }
    void OnDestroyed() override {
        for (const auto& listener : listeners_) listener.Remove();
    }
    void OnFrame() override {
        if (!isShown_) rest_ -= Host::GetClock().unscaledFrameDelta;
        if (rest_ <= 0) GetNode().Destroy();
    }

private:
    static constexpr float secondsToFilm = 3;  // a service that takes longer may never answer
    static constexpr float secondsToReward = 0.3f;

    std::vector<ADSdkWrapper::FilmListener> listeners_;
    bool isShown_ = false;
    float rest_ = secondsToFilm;
};

}  // namespace

bool HasFilms() {
    return Seams().isRewardAdEnable();
}

void ShowRewarded(AdPlacement placement, AdEvent event, std::function<void()> reward, std::vector<int> details) {
    auto shield = FilmShield::Raise();
    auto grant = [=] {
        FilmShield::Lower(shield);
        if (event) ADSdkWrapper::TrackCustomEvent((*Config().TbDesignEventConfig).*event, details);
        reward();
    };
    auto fail = [=] {
        FilmShield::Lower(shield);
        UIComponentSystem::ShowWindow("UIAdNotReady");
    };
    AdViewComponentSystem::ShowRewarded((*Config().TbAdEventConfig).*placement, grant, fail);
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
