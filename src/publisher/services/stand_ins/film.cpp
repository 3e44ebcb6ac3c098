/*
 * Shows a film with a countdown and reports how it ended. The close button and the end of the
 * countdown run the same closure, with false or true.
 */
#include "publisher/services/stand_ins/film.h"

#include <cmath>

#include "host/assets/template.h"
#include "host/clips/clip_player.h"
#include "host/scene/tween.h"
#include "host/ui/widgets.h"

namespace Brasklo {

namespace {

constexpr float kSeconds = 5, kSecondsBeforeClosing = 2;

Host::Node NextFilm() {
    static std::size_t shown = 0;
    const std::string folder = "templates/";
    auto films = Host::Assets::PathsIn(folder + "publisher/films", Host::Template::kExtension);
    if (films.empty()) throw Host::KeyMissing("there are no films");
    // Takes the films in turn: with three of them the places are 0, 1, 2, 0. Instantiate wants the
    // path without "templates/", so that part is cut off.
    return Host::Instantiate(films[shown++ % films.size()].substr(folder.size()));
}

}  // namespace

void PlayFilm(std::function<void(bool)> ended) {
    Host::Node film = NextFilm();
    film.Find("Film").Get<Host::Animator>()->Play("Film");
    auto end = [film, ended = std::move(ended)](bool wasWatched) {
        // The film goes first, so that `ended` may start another.
        film.Destroy();
        ended(wasWatched);
    };

    Host::Node close = film.Find("E_CloseBtn");
    close.Get<Host::Button>()->AddListener([end] { end(false); });
    auto rest = film.FindDeep("E_Rest").Get<Host::Label>();
    Host::CountTo(film, kSeconds, 0, kSeconds,
                  [=](double seconds) {
                      // Rounded up, so 4.2 seconds left read as 5.
                      rest->SetText(std::to_string(std::lround(std::ceil(seconds))));
                      // Closing is allowed once less than 3 of the 5 seconds are left.
                      if (seconds < kSeconds - kSecondsBeforeClosing) close.SetActive(true);
                  })
        .SetEase(Host::Ease::Linear)
        .UseRealTime()
        .OnCompleted([end] { end(true); });
}

}  // namespace Brasklo
