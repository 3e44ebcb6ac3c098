#pragma once

namespace Corvane {

// What the economy asks of the store, the boosts and the films.
void AnswerStore();

}  // namespace Corvane
