#pragma once

#include <cstdint>

#include "framework/entity/scene.h"

// The whole game, features and all, without a picture. It lives as long as somebody plays it.
namespace Corvane::SilentGame {

void Start(std::uint32_t seed);
EntityScene& Scene();

template <class T>
T& Get() {
    return *Scene().GetComponent<T>();
}

void Pass(int seconds);         // somebody plays
void StayAway(double seconds);  // the game is closed, and opened again

}  // namespace Corvane::SilentGame
