#pragma once

#include <functional>

namespace Brasklo {

// Plays one of the films in templates/publisher/films over the whole game. After a moment it can be closed.
// `ended` tells whether it was watched.
void PlayFilm(std::function<void(bool wasWatched)> ended);

}  // namespace Brasklo
