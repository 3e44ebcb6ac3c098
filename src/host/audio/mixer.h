#pragma once

namespace Host {

inline constexpr int kSoundsAtOnce = 32;  // more are left out

// Everything that sounds goes through one mixer; false on a machine without a sound device. Opens it when first needed.
bool OpenMixer();

// Of everything that sounds; for the time in the background.
void MuteAudio(bool muted);

}  // namespace Host
