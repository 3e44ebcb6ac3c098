#include "host/audio/limiter.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace Host {

namespace {

constexpr float secondsAhead = 0.004f, secondsToRecover = 0.15f;

}  // namespace

Limiter::Limiter(int channels, int rate)
    : channels_(channels),
      frames_(std::max(1.0f, secondsAhead * rate)),
      delay_(frames_ * channels_),
      gains_(frames_, 1.0f),
      recovery_(1 - std::exp(-1 / (secondsToRecover * rate))),
      sumOfGains_(frames_) {}

// The gain reaches what a frame needs while that frame waits, and stays there until it has gone out: two blocks always
// hold the whole wait. Their mean over the wait has no corners that one would hear.
float Limiter::NextGain(float loudest) {
    if (inBlock_++ > frames_) {
        lastBlockLow_ = std::exchange(blockLow_, 1.0f);
        inBlock_ = 1;
    }
    blockLow_ = std::min(blockLow_, kCeiling / std::max(loudest, kCeiling));
    gain_ = std::min({blockLow_, lastBlockLow_, gain_ + (1 - gain_) * recovery_});
    sumOfGains_ += gain_ - std::exchange(gains_[at_], gain_);
    return static_cast<float>(sumOfGains_ / frames_);
}

void Limiter::Process(std::span<float> samples) {
    for (std::size_t i = 0; i + channels_ <= samples.size(); i += channels_) {
        std::span<float> frame = samples.subspan(i, channels_);
        float loudest = 0;
        for (float sample : frame) loudest = std::max(loudest, std::abs(sample));
        float gain = NextGain(loudest);
        for (std::size_t c = 0; c < channels_; ++c) {
            frame[c] = gain * std::exchange(delay_[at_ * channels_ + c], frame[c]);
        }
        at_ = (at_ + 1) % frames_;
    }
}

}  // namespace Host
