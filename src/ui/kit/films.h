#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "config/ad_placement.h"
#include "framework/events/publish.h"
#include "model/events/app_events.h"
#include "ui/kit/buttons.h"

// Rewards for a film. A reward belongs to the thing that the widget is about, so players get it also when the widget is
// gone by the time the film ends.
namespace Corvane {

bool HasFilms();  // until the player buys an end to them

// Runs `reward` once the film was watched, or at once where none is needed. Nothing else of the interface can be
// touched until then. The event may be none.
void ShowRewarded(AdPlacement placement, AdEvent event, std::function<void()> reward, std::vector<int> details = {});

// A reward was taken at once because there are no films any more: it counts as one watched.
void CountFilm();

// What a film brings to `self.data`, and what the widget does then if it is still there.
template <class T>
struct FilmReward {
    using Thing = std::remove_reference_t<decltype(*std::declval<T&>().data)>;

    AdPlacement placement;
    AdEvent event = nullptr;
    std::function<void(Thing& thing)> reward;
    std::function<void(Thing& thing)> countFree =
        nullptr;  // in place of the film, where free ones have to pause now and then
    void (*then)(T& self) = [](T& self) { self.Refresh(); };
};

template <class T>
void ShowRewarded(T& self, const std::type_identity_t<FilmReward<T>>& film) {
    ShowRewarded(film.placement, film.event,
                 [film, widget = Link<T>(Ref<T>(self)), thing = Ref<typename FilmReward<T>::Thing>(self.data)] {
                     if (thing->IsDisposed()) return;
                     film.reward(*thing);
                     Ref<T> alive = widget;
                     if (alive && !alive->IsDisposed()) film.then(*alive);
                 });
}

// A tap brings the film:
//
//     OnAd(esAdBtn, *this, {.placement = &DocAdEventConfig::CargoHubUnlockReward, .reward = CargoHubSystem::DoUnlock});
template <class T>
void OnAd(ButtonWidget& button, T& self, const std::type_identity_t<FilmReward<T>>& film) {
    OnClick(button, self, [film](T& self) {
        PlayUpgradeSound();
        ShowRewarded(self, film);
    });
}

// Two buttons at one place: for a film, or free once there are no films.
struct FilmOrFree {
    FilmOrFree(Widget* owner, const char* film, const char* free) : esAdBtn(owner, film), esGetBtn(owner, free) {}
    WidgetElement<ESAdBtn> esAdBtn;
    WidgetElement<ESGetBtn> esGetBtn;
};
// Free ones may have to pause.
void ShowOffer(FilmOrFree& self, bool isOffered, bool isPausing = false);

template <class T>
void OnAd(FilmOrFree& buttons, T& self, const std::type_identity_t<FilmReward<T>>& film) {
    OnAd(buttons.esAdBtn, self, film);
    OnClick(buttons.esGetBtn, self, [film](T& self) {
        PlayUpgradeSound();
        Ref<typename FilmReward<T>::Thing> thing = self.data;
        CountFilm();
        film.reward(*thing);
        if (film.countFree) film.countFree(*thing);
        if (!self.IsDisposed()) film.then(self);
        Publish(self, RewardShownEvent{});
    });
}

}  // namespace Corvane
