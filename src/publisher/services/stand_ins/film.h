#pragma once

#include <functional>

namespace Brasklo {

// Plays one of the films in templates/publisher/films over the whole game. Some may be closed before their end.
// `ended` tells whether it was watched.
void PlayFilm(bool canBeClosed, std::function<void(bool wasWatched)> ended);

}  // namespace Brasklo
